/*
 * Drives a TableView through loading, scrolling, reloading, taps and removal, and checks which
 * rows it asks for and where they land. List is data source, delegate and parent of its table at
 * once: it logs the requested indexes and writes touches and its own destruction to the notes it
 * shares with the fixture. Row 0 lies at the bottom of the content, so a vertical table starts
 * with its last rows in view. Tests change the rows or makeCell and then call reloadData to have
 * the table take them up.
 */
#include "tests/engine/Fingers.h"

#include <algorithm>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A screen with a list of rows, 100 high, in a window of 200 x 400 at (100, 100).
class List : public Layer, public TableViewDataSource, public TableViewDelegate {
public:
    explicit List(std::vector<std::string>& notes) : notes(notes) {}
    ~List() override { notes.push_back("gone"); }

    void showTable() {
        // The list may be called from a button inside this very table, so the table can be removed
        // here while one of its rows is still handling a tap.
        if (table) table->removeFromParent();
        const Ptr<TableView> made = TableView::create(this, {200, 400});
        made->setDirection(ScrollView::Direction::vertical);
        made->setDelegate(this);
        made->setPosition(100, 100);
        // The direction must be set by now, because it decides how the rows are laid out and at
        // which end the first load starts.
        made->reloadData();
        addChild(made);
        // This pointer is weak: made keeps the table alive up to here, and from now on its parent
        // does.
        table = made;
    }

    Size cellSizeForTable(TableView*) override { return {200, 100}; }
    int numberOfCellsInTableView(TableView*) override { return rows; }
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override {
        asked.push_back(index);
        return makeCell ? makeCell(table, index) : TableViewCell::create();
    }
    void tableCellTouched(TableView*, TableViewCell* cell) override {
        notes.push_back("row " + std::to_string(cell->getIndex()));
        if (whenTouched) whenTouched();
    }

    // Emptying the log lets a test see just the rows requested since its last look.
    std::vector<int> takeAsked() { return std::exchange(asked, {}); }

    int rows = 10;
    WeakPtr<TableView> table;
    std::function<Ptr<TableViewCell>(TableView*, int)> makeCell;
    std::function<void()> whenTouched;

private:
    std::vector<std::string>& notes;
    std::vector<int> asked;
};

class Lists : public Fingers {
protected:
    // The scene keeps the list alive, not the returned pointer, which dangles once the list is
    // removed and nobody else holds it.
    List* addList(int rows = 10) {
        const Ptr<List> list = make<List>(notes);
        list->rows = rows;
        list->showTable();
        scene->addChild(list);
        return list;
    }
    static std::vector<int> indexes(TableView* table) {
        std::vector<int> result;
        for (const auto& cell : table->visibleCells()) result.push_back(cell->getIndex());
        // Sorted so that tests don't depend on the order in which the table keeps its cells.
        std::sort(result.begin(), result.end());
        return result;
    }
};

TEST_F(Lists, AShortListSitsAtTheTopAndItsLowestRowIsRowZero) {
    TableView* table = addList(3)->table;
    // Three rows are 300 high in a window of 400, so the offset is 400 - 300 = 100. With the
    // window at y = 100, row 0 starts at 200 and row 2 ends at the window's top, 500.
    EXPECT_EQ(table->minContainerOffset().y, 100);
    EXPECT_EQ(table->getContentOffset().y, 100);
    EXPECT_EQ(table->cellAtIndex(0)->convertToWorldSpace({0, 0}), (Point{100, 200}));
    EXPECT_EQ(table->cellAtIndex(2)->convertToWorldSpace({0, 0}), (Point{100, 400}));
}

TEST_F(Lists, LoadOnlyVisibleRowsAndKeepTheirPositionWhenReloaded) {
    List* list = addList(10);
    TableView* table = list->table;
    // The offset is 400 - 1000 = -600, which shows the content from 600 to 1000: rows 6 to 9.
    EXPECT_EQ(table->getContentOffset().y, -600) << "the first load shows the top";
    EXPECT_THAT(list->takeAsked(), ElementsAre(6, 7, 8, 9));

    // Now the content from 250 to 650 is in view, which is rows 2 to 6. Row 6 was loaded before,
    // so it isn't asked for again, while a reload asks for all five.
    table->setContentOffset({0, -250});
    EXPECT_THAT(list->takeAsked(), ElementsAre(2, 3, 4, 5));
    table->reloadData();
    EXPECT_EQ(table->getContentOffset().y, -250);
    EXPECT_THAT(list->takeAsked(), ElementsAre(2, 3, 4, 5, 6));
    // Five rows allow no offset below 400 - 500 = -100, so -250 is raised to that and rows 1 to 4
    // remain in view.
    list->rows = 5;
    table->reloadData();
    EXPECT_EQ(table->getContentOffset().y, -100) << "held to the new length";
    EXPECT_THAT(indexes(table), ElementsAre(1, 2, 3, 4));
    list->rows = 0;
    table->reloadData();
    EXPECT_THAT(table->visibleCells(), IsEmpty());
}

TEST_F(Lists, AListThatGetsShorterStopsScrollingToRemovedRows) {
    List* list = addList(100);
    list->table->setContentOffsetInDuration({0, -5000}, 0.15f);
    // Two steps leave the scroll unfinished. If it went on after the reload, it would carry the
    // table towards -5000, where three rows have nothing to show.
    step(2);
    list->rows = 3;
    list->table->reloadData();
    step(60);
    EXPECT_THAT(indexes(list->table), ElementsAre(0, 1, 2));
    EXPECT_EQ(list->table->getContentOffset().y, 100);
}

TEST_F(Lists, AnEmptyListShowsItsTopOnceItGetsRows) {
    List* list = addList(0);
    list->rows = 100;
    list->table->reloadData();
    EXPECT_THAT(indexes(list->table), ElementsAre(96, 97, 98, 99));
}

TEST_F(Lists, ARowCanScrollItsListWhileBeingDestroyed) {
    struct Row : TableViewCell {
        explicit Row(WeakPtr<TableView> table) : table(table) {}
        ~Row() override {
            // Scrolling from here re-enters the table while it is letting go of a row, so its
            // bookkeeping must already be consistent. The weak pointer covers rows that outlive
            // the table.
            if (table) table->setContentOffset(table->getContentOffset() + Point{0, 1});
        }
        WeakPtr<TableView> table;
    };
    List* list = addList(100);
    list->makeCell = [](TableView* table, int) { return make<Row>(table); };
    list->table->reloadData();
    // A jump of 450 is more than the window's height of 400, so no row stays in view from one step
    // to the next.
    for (int y = -5000; y < 0; y += 450) {
        list->table->setContentOffset({0, float(y)});
        EXPECT_GE(list->table->visibleCells().size(), 4u);
    }
}

TEST_F(Lists, AHorizontalListStartsAtTheLeft) {
    List* list = addList(10);
    list->table->setDirection(ScrollView::Direction::horizontal);
    list->table->reloadData();
    EXPECT_EQ(list->table->getContentOffset(), (Point{0, 0}));
    EXPECT_THAT(indexes(list->table), ElementsAre(0));
    // Cells are 200 wide, so the content from 300 to 500 touches cell 1 (200 to 400) and cell 2
    // (400 to 600).
    list->table->setContentOffset({-300, 0});
    EXPECT_THAT(indexes(list->table), ElementsAre(1, 2));
}

TEST_F(Lists, EachVisibleRowAppearsOnceWhetherNewOrReused) {
    std::map<int, Ptr<TableViewCell>> own;
    const std::function<Ptr<TableViewCell>(TableView*, int)> sources[] = {
        [](TableView*, int) { return TableViewCell::create(); },
        [&](TableView*, int index) {
            // This source hands out the same cell whenever an index comes up again, even if the
            // table still shows it, as happens in a reload.
            Ptr<TableViewCell>& cell = own[index];
            if (!cell) cell = TableViewCell::create();
            return cell;
        },
    };
    for (const auto& source : sources) {
        // The list starts empty so that no row is requested before makeCell is set.
        List* list = addList(0);
        list->rows = 10;
        list->makeCell = source;
        list->table->reloadData();
        for (float y = 0; y >= -600; y -= 37) {
            list->table->setContentOffset({0, y});
            // The offset falls by 37 a step, so this reloads at 0, -185, -370 and -555, in between
            // plain scrolling.
            if (int(y) % 5 == 0) list->table->reloadData();
            // A cell left behind in the container, or added twice, would make these two counts
            // differ.
            EXPECT_EQ(list->table->getContainer()->getChildrenCount(),
                      int(list->table->visibleCells().size()));
            EXPECT_GE(list->table->visibleCells().size(), 4u);
            for (const auto& cell : list->table->visibleCells())
                EXPECT_EQ(cell->getPositionY(), cell->getIndex() * 100);
        }
        list->removeFromParent();
    }
}

TEST_F(Lists, ATapSelectsARowButADragDoesnt) {
    addList(10);
    // The point is 350 above the window's bottom, and 350 + 600 = 950 in the content, which lies
    // in row 9.
    tap({150, 450});
    EXPECT_THAT(takeNotes(), ElementsAre("row 9"));
    press({150, 450});
    slide({150, 440});
    lift({150, 440});
    EXPECT_THAT(takeNotes(), IsEmpty());
}

TEST_F(Lists, AButtonInARowGetsTheTapAndCanReloadTheList) {
    for (bool replaces : {false, true}) {
        List* list = addList(10);
        list->makeCell = [&, list](TableView*, int index) {
            const Ptr<SpriteMenuItem> button =
                SpriteMenuItem::create(Sprite::create(), nullptr, nullptr, nullptr);
            button->setContentSize(80, 80);
            button->setPosition(50, 50);
            // Either way the callback throws out the row whose button is running it, so the button
            // must survive until its callback returns.
            button->setCallback(Callback(list, [&, list, index] {
                notes.push_back("buy " + std::to_string(index));
                if (replaces) list->showTable();
                else list->table->reloadData();
            }));
            const Ptr<TableViewCell> cell = TableViewCell::create();
            cell->addChild(Menu::create({button}));
            return cell;
        };
        list->table->reloadData();
        tap({150, 450});
        step(20);
        // This tap reaches a new button, made by the reload or by the new table, and shows that
        // touches still work after the swap.
        tap({150, 450});
        EXPECT_THAT(takeNotes(), ElementsAre("buy 9", "buy 9"));
        // At 150 from the row's left edge this is beside the button, so the tap falls through to
        // the row.
        tap({250, 450});
        EXPECT_THAT(takeNotes(), ElementsAre("row 9"));
        list->removeFromParent();
        // Drops the "gone" of the removed list before the next round.
        takeNotes();
    }
}

TEST_F(Lists, TouchingARowCanCloseTheList) {
    List* list = addList(10);
    list->whenTouched = [this, list] {
        // The list is still inside tableCellTouched, and this function is one of its members. The
        // expected order, with "gone" last, shows that it is kept alive until the call is over.
        list->removeFromParent();
        notes.push_back("closed");
    };
    tap({150, 450});
    EXPECT_THAT(takeNotes(), ElementsAre("row 9", "closed", "gone"));
}

TEST_F(Lists, AListIsEmptyOnceItsDataSourceIsGone) {
    List* list = addList(10);
    // A strong pointer, so that the table outlives the list that supplied its rows.
    const Ptr<TableView> table(list->table);
    list->removeFromParent();
    table->reloadData();
    EXPECT_THAT(table->visibleCells(), IsEmpty());
}

// A page of text in a row takes its third parent for the list, and its links work only inside that.
TEST_F(Lists, TheThirdParentOfAMenuInARowIsItsList) {
    List* list = addList(10);
    const Ptr<Menu> menu = Menu::create();
    // The chain upwards is cell, container, table. A node put in between would break it.
    list->table->cellAtIndex(9)->addChild(menu);
    EXPECT_EQ(menu->getParent()->getParent()->getParent(), list->table.get());
}

}
