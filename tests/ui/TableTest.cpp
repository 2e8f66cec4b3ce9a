// Where a table comes to rest, and what it reports then.
#include "game/ui/ZTTableView.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;

namespace {

// Supplies cells of one size and records each page on which the table reports that it has come to
// rest.
class Rows : public Ref, public TableViewDataSource, public ZTTableViewDelegate {
public:
    Rows(Size size, int count) : size(size), count(count) {}
    Size cellSizeForTable(TableView*) override { return size; }
    int numberOfCellsInTableView(TableView*) override { return count; }
    Ptr<TableViewCell> tableCellAtIndex(TableView*, int) override { return TableViewCell::create(); }
    void onPagingEnded(ZTTableView*, int page) override { pages.push_back(page); }

    Size size;
    int count;
    std::vector<int> pages;
};

// Builds a table with its lower left corner at 0, 300 and fills it last, when direction, delegate
// and position are set. The parameter view hides the member of the same name, hence this->view.
struct Table {
    Table(Screen& screen, Size cell, int count, Size view, bool paging)
        : rows(make<Rows>(cell, count)), view(ZTTableView::create(rows.get(), view, paging)) {
        this->view->setDirection(paging ? ScrollView::Direction::horizontal
                                        : ScrollView::Direction::vertical);
        this->view->setZTTableViewDelegate(rows.get());
        this->view->setPosition(0, 300);
        screen.layer->addChild(this->view);
        this->view->reloadData();
    }

    // Declared before the view because members are initialised in this order and the view is
    // created from rows. It also keeps the data source alive, as the view is given a plain
    // pointer.
    Ptr<Rows> rows;
    Ptr<ZTTableView> view;
};

// Returns 0 if the bar doesn't exist, if it or a node above it is hidden, or if it has faded out,
// so the tests needn't tell these cases apart.
float opacityOfBar(Screen& screen) {
    Node* bar = screen.find("scrollbar_02.png");
    return bar && bar->isVisibleWithAncestors() ? bar->tint()->getOpacity() : 0;
}

}

TEST(Table, ScrollingStopsOnAWholePage) {
    Screen screen;
    Table table(screen, {640, 200}, 4, {640, 200}, true);
    screen.step(1);
    // The first page is reported as well, without any scrolling. Taking the list out empties it
    // for the next check.
    EXPECT_THAT(std::exchange(table.rows->pages, {}), ElementsAre(0));

    // Page n rests at -640 * n, so -960 is halfway between pages 1 and 2. One point further, -961
    // goes on to page 2, while -960 itself ends on page 1.
    for (auto [offset, rest, page] :
         {std::tuple{-700, -640, 1}, {-961, -1280, 2}, {-960, -640, 1}, {-1900, -1920, 3}}) {
        table.view->setContentOffset({float(offset), 0});
        screen.step(2);
        EXPECT_FLOAT_EQ(table.view->getContentOffset().x, rest) << offset;
        EXPECT_THAT(std::exchange(table.rows->pages, {}), ElementsAre(page)) << offset;
    }
}

TEST(Table, PageButtonsDontGoBeyondTheFirstOrLastPage) {
    Screen screen;
    Table table(screen, {640, 200}, 2, {640, 200}, true);
    std::vector<float> rests;
    for (int step : {-1, 1, 1, -1}) {
        table.view->scrollPage(step, 0.15f);
        screen.step(1);
        rests.push_back(table.view->getContentOffset().x);
    }
    EXPECT_THAT(rests, ElementsAre(0, -640, -640, 0));
    // The four presses bring three reports: the first stays on page 0, the third finds the last
    // page already reached and reports nothing new.
    EXPECT_THAT(table.rows->pages, ElementsAre(0, 1, 0));
}

TEST(Table, APageButtonTurnsExactlyOnePageAtATime) {
    Screen screen;
    Table table(screen, {640, 200}, 14, {640, 200}, true);
    // Thirteen turns lead from the first to the last of 14 pages. The position is checked after
    // each, so a small error can't add up unnoticed.
    for (int page = 1; page <= 13; ++page) {
        table.view->scrollPage(1, 0.15f);
        screen.step(61 / 60.0);
        EXPECT_FLOAT_EQ(table.view->getContentOffset().x, -640 * page);
    }
}

TEST(Table, ASecondTapWhileThePageTurnsAlsoCounts) {
    Screen screen;
    Table table(screen, {640, 200}, 40, {640, 200}, true);
    // A turn of 0.15 seconds is nine frames, so the second tap comes one to ten frames after that
    // time. The ten rounds turn 20 pages in all, and with 40 the last page is never in the way.
    for (int frames = 10; frames < 20; ++frames) {    // between two taps
        const float from = table.view->getContentOffset().x;
        for (const double seconds : {frames / 60.0, 1.0}) {
            table.view->scrollPage(1, 0.15f);
            screen.step(seconds);
        }
        EXPECT_FLOAT_EQ(table.view->getContentOffset().x, from - 2 * 640) << frames;
    }
}

TEST(Table, AShortSwipeTurnsThePage) {
    Screen screen;
    Table table(screen, {640, 200}, 3, {640, 200}, true);
    table.view->setNoInertia(true);
    screen.drag({500, 400}, {350, 400});    // far less than half a page, but leftwards
    screen.step(1);
    EXPECT_FLOAT_EQ(table.view->getContentOffset().x, -640);
    // Half a page would be 320, but 100 to the right is enough to turn back: the direction decides
    // here, not the distance.
    screen.drag({300, 400}, {400, 400});
    screen.step(1);
    EXPECT_FLOAT_EQ(table.view->getContentOffset().x, 0);
}

TEST(Table, TheScrollBarShowsThePositionAndDisappearsAfterScrolling) {
    Screen screen;
    // The rows are 2000 high in a view of 500, so 1500 can be scrolled. The bar stays hidden until
    // a finger touches the table.
    Table table(screen, {600, 100}, 20, {600, 500}, false);
    EXPECT_EQ(opacityOfBar(screen), 0);

    screen.fingerDown({300, 400});
    screen.step();
    EXPECT_EQ(opacityOfBar(screen), 255);
    const float above = NodeUtil::getNodeRect(screen.find("scrollbar_01.png")).maxY();
    // The upper edge of the view is at 300 + 500 = 800.
    EXPECT_NEAR(above, 800, 1);    // at the top
    screen.fingerTo({300, 700});
    screen.step();
    // Dragging upwards by 300 shows later rows, so the upper edge of this part must have moved
    // down.
    EXPECT_LT(NodeUtil::getNodeRect(screen.find("scrollbar_01.png")).maxY(), above - 30);
    screen.fingerUp({300, 700});
    screen.step(5);
    EXPECT_EQ(opacityOfBar(screen), 0);

    screen.fingerDown({300, 400});
    screen.step();
    // The bar is showing at this moment and has to disappear together with its table.
    table.view->removeFromParent();
    EXPECT_EQ(screen.find("scrollbar_02.png"), nullptr);
}

TEST(Table, HasNoScrollBarIfAllRowsFit) {
    Screen screen;
    // Three rows are 300 high and the view is 500, so even a touch brings up no bar.
    Table table(screen, {600, 100}, 3, {600, 500}, false);
    screen.fingerDown({300, 700});
    screen.step();
    EXPECT_EQ(opacityOfBar(screen), 0);
}
