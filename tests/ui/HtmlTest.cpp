/*
 * Lays out pieces of markup and checks the lines, styles, heights and links that come out, also
 * for broken or enormous input. A helper puts each text into a cell of a scroll view, reads its
 * labels back as numbered lines, and turns every tapped link into strings. Those strings are
 * handed over and cleared at each check, so an empty list means that nothing was opened since the
 * last one. Taps go to real places on the screen, so clipping, scrolling and removed pages count
 * as they do for a player.
 */
#include "game/ui/ZTParaHtmlLayer.h"
#include "tests/support/Screen.h"

#include <cmath>
#include <ctime>

using namespace kirzo;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int lineWidth = 472, fontSize = 28, lineHeight = fontSize + 8;

// A page in a table's cell; it records where tapped links lead.
class Page {
public:
    Page(Screen& screen, const std::string& markup, Size view = {600, 600}) {
        // The callback holds a pointer to this object, so a Page must stay where it was built and
        // can't be copied or moved while its links are in use.
        const Callback onLink(watcher.get(), [this](Ref* link) {
            auto* goal = dynamic_cast<Node*>(link)->getUserObject<Dictionary>();
            for (const std::string& key : goal->keys()) goals.push_back(key + " " + goal->getText(key));
        });
        text = ZTParaHtmlLayer::create(markup, lineWidth, onLink, fontSize);
        auto list = ScrollView::create(view);
        auto cell = Node::create();
        cell->addChild(text);
        list->getContainer()->addChild(cell);
        list->setPosition(20, 200);
        screen.layer->addChild(list);
    }

    // "0 One": the line, counted from the top, and its text.
    std::vector<std::string> lines() const {
        std::vector<std::string> lines;
        // Only labels below this text are read: pages from earlier in a test may still be on the
        // same layer.
        for (Node* node : nodesBelow(text)) {
            if (!dynamic_cast<ZTLabelTTF*>(node)) continue;
            const float fromTop = text->getContentSize().height - upperEdge(node);
            lines.push_back(std::to_string(std::lround(fromTop / lineHeight)) + " " +
                            dynamic_cast<ZTLabelTTF*>(node)->getString());
        }
        return lines;
    }
    std::vector<std::string> takeGoals() { return std::exchange(goals, {}); }

    Ptr<ZTParaHtmlLayer> text;

private:
    // Goes through world coordinates, so it works however deep the label is nested below the text.
    float upperEdge(Node* node) const {
        return text->convertToNodeSpace(node->convertToWorldSpace({0, node->getContentSize().height})).y;
    }

    Ptr<Node> watcher = Node::create();
    std::vector<std::string> goals;
};

}

TEST(Html, BreaksLinesBetweenWords) {
    Screen screen;
    EXPECT_THAT(Page(screen, "One<br>two<BR/>three").lines(), ElementsAre("0 One", "1 two", "2 three"));
    EXPECT_THAT(Page(screen, "Collect pearls of five colours and win a buddy!").lines(),
                ElementsAre("0 Collect pearls of five colours and", "1 win a buddy!"));
    EXPECT_THAT(Page(screen, "").lines(), IsEmpty());
    // A word without spaces has to be broken inside, or it would stay on one line.
    EXPECT_GT(Page(screen, std::string(200, 'W')).lines().size(), 5u);
}

TEST(Html, AStyleEndsOnlyAtItsOwnClosingTag) {
    Screen screen;
    // The closing p must not end the font around it, so C is still red and 20 high. After the font
    // ends, D has the page's own style again; the closing b without an opening one and the tag
    // inside quotes must change nothing for E.
    Page page(screen, "<font size=20 color=\"#ff0000\">A<p>B</p>C</font>D</b>E<span x='<b>'>F");
    for (const auto& [text, size, color] : {std::tuple{"A", 20, Color3{255, 0, 0}},
                                            {"B", 20, {255, 0, 0}},
                                            {"C", 20, {255, 0, 0}},
                                            {"D", 28, {82, 67, 55}},
                                            {"E", 28, {82, 67, 55}}}) {
        auto* label = screen.find<ZTLabelTTF>(text);
        ASSERT_TRUE(label) << text;
        EXPECT_EQ(label->getStyle().size, size) << text;
        EXPECT_EQ(label->getColor(), color) << text;
    }
}

TEST(Html, CentredTextStaysCentredWhenItWraps) {
    Screen screen;
    Page page(screen, "<center>A long centred text that does not fit on one line</center><br>After");
    const float left = NodeUtil::getNodeRect(page.text).x;
    std::vector<std::string> lines = page.lines();
    // The loop below indexes the first two lines, so the test has to stop here if there are fewer.
    ASSERT_EQ(lines.size(), 3u);
    for (int line : {0, 1}) {
        // substr(2) cuts off the line's number and the space, which leaves the label's text to
        // search for.
        const Rect rect = NodeUtil::getNodeRect(screen.find(lines[line].substr(2)));
        EXPECT_NEAR(rect.x + rect.width / 2, left + lineWidth / 2, 2);
    }
    EXPECT_NEAR(NodeUtil::getNodeRect(screen.find("After")).x, left, 1);
}

TEST(Html, TappingALinkReportsWhereItLeads) {
    Screen screen;
    Page page(screen,
              "<a href=\"http://x/?width=3\" target=\"_BLANK\">Web</a><br><a href=\"\" id=5>Nowhere</a><br>"
              "<app id=\"7\">App</app><br>Text");
    screen.tap("Web");
    // The target is recognised in capitals too.
    EXPECT_THAT(page.takeGoals(), ElementsAre("href http://x/?width=3", "isTargetBlank true"));
    screen.tap("Nowhere");
    // An empty address is still reported, with nothing after the space.
    EXPECT_THAT(page.takeGoals(), ElementsAre("href ", "isTargetBlank false"));
    screen.tap("App");
    EXPECT_THAT(page.takeGoals(), ElementsAre("appLinkId 7"));
    screen.tap("Text");
    EXPECT_THAT(page.takeGoals(), IsEmpty());
}

TEST(Html, LinksIgnoreScrollingAndTapsOutsideTheView) {
    Screen screen;
    // The view is only 30 high, less than one line, so the page is easily moved out of it.
    Page page(screen, "<a href=\"x\">Web</a><br>", {600, 30});
    auto* link = screen.find<ZTLabelTTF>("Web");
    const Rect rect = NodeUtil::getNodeRect(link);
    const Point inside{rect.x + 5, rect.y + 5};

    screen.fingerDown(inside);
    screen.step();
    EXPECT_EQ(link->getColor(), (Color3{255, 0, 0}));
    // Moving 60 points up turns the press into scrolling: the link loses its red at once, and
    // letting go must not open it.
    screen.fingerTo({inside.x, inside.y + 60});
    screen.step();
    EXPECT_EQ(link->getColor(), (Color3{82, 67, 55}));
    screen.fingerUp({inside.x, inside.y + 60});
    screen.step();
    page.text->setPosition(0, 100);    // above the view
    // The tap goes to where the label now is, but the view doesn't show that place. The check
    // below covers this tap and the scrolling before it.
    screen.tap("Web");
    EXPECT_THAT(page.takeGoals(), IsEmpty());
}

TEST(Html, ADoubleClickDoesntOpenALinkOnTheNextPage) {
    Screen screen;
    Page first(screen, "<a href=\"x\">First</a>");
    const Rect link = NodeUtil::getNodeRect(screen.find("First"));
    const Point place{link.x + 5, link.y + 5};
    screen.tap(place);
    first.text->removeFromParent();
    // The new page puts its link at the same place, where the second tap of a double click would
    // land.
    Page second(screen, "<a href=\"y\">Second</a>");
    screen.tap(place);
    EXPECT_THAT(second.takeGoals(), IsEmpty());
    // After 0.3 seconds the same tap counts, so the pause only holds back quick second taps.
    screen.step(0.3);
    screen.tap(place);
    EXPECT_THAT(second.takeGoals(), ElementsAre("href y", "isTargetBlank false"));
}

// A notice's row is as high as its page, even with one line; a ticker's first line hangs from a point.
TEST(Html, IsAsTallAsItsLinesAndPlacedByItsAnchorPoint) {
    Screen screen;
    // A break at the very end adds no empty line, so "One" with and without it is 36 high, and an
    // empty page is 0.
    for (const auto& [markup, lines] : {std::pair{"", 0}, {"One", 1}, {"One<br>", 1}, {"One<br>two", 2}}) {
        EXPECT_EQ(Page(screen, markup).text->getContentSize().height, lines * lineHeight) << markup;
    }
    Page page(screen, "One<br>two");
    page.text->setAnchorPoint(upperLeft);
    const Rect first = NodeUtil::getNodeRect(screen.find("One"));
    // With the anchor in the upper left corner, the page hangs down from its position, y 0 in the
    // cell. The first line may start up to 8 points away from it.
    EXPECT_NEAR(page.text->getParent()->convertToNodeSpace({first.x, first.maxY()}).y, 0, 8);
}

TEST(Html, ALinkDoesntStayPressedWhenItsPageIsRemoved) {
    Screen screen;
    Page page(screen, "<a href=\"x\">Web</a>");
    // Held here because the page loses its parent below and is put back into the same cell.
    const Ptr<Node> cell = page.text->getParent();
    const Rect link = NodeUtil::getNodeRect(screen.find("Web"));
    screen.fingerDown({link.x + 5, link.y + 5});
    screen.step();
    page.text->removeFromParentAndCleanup(false);
    // The page isn't on the screen when the finger lifts, so it can't learn of this from the
    // touch. The next press must still give exactly one report.
    screen.fingerUp({link.x + 5, link.y + 5});
    screen.step();
    cell->addChild(page.text);
    screen.tap("Web");
    EXPECT_THAT(page.takeGoals(), ElementsAre("href x", "isTargetBlank false"));
}

// Notices come from outside.
TEST(Html, HostileMarkupCantHangTheGame) {
    Screen screen;
    // In turn: bytes that are never valid UTF-8, one endless word, a huge font, a negative size
    // with an unfinished tag, nothing but opening brackets, and heights at and beyond the largest
    // int, where adding up lines could overflow.
    const std::string hostile[] = {std::string(60, '\xFF'),
                                   std::string(100000, 'x'),
                                   "<font size=30000>large</font>",
                                   "<font size=-5><a href",
                                   std::string(999, '<'),
                                   "<img src=\"\" height=2147483647><hr height=99999999999999999999><br>x"};
    for (const std::string& markup : hostile) {
        const std::clock_t start = std::clock();    // processor time: the machine may be busy
        Page page(screen, markup);
        // The division is between whole numbers, so anything under 40 full seconds passes.
        EXPECT_LT((std::clock() - start) / CLOCKS_PER_SEC, 40) << markup.substr(0, 20);
        EXPECT_LE(page.lines().size(), 10000u);
        const float height = page.text->getContentSize().height;
        // The two comparisons also turn away NaN and infinity.
        EXPECT_TRUE(height >= 0 && height < 1'000'000) << markup.substr(0, 20);
    }
}
