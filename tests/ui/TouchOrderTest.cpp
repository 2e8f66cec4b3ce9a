// Which node gets the touch if several would take it.
#include "game/ui/LoadingOverlay.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTInnerTableMenu.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr Point spot{320, 850};    // outside every dialog

// Rows of 100, each with a button on its left.
class Rows : public Ref, public TableViewDataSource {
public:
    explicit Rows(Screen& screen) : screen(screen) {}
    Size cellSizeForTable(TableView*) override { return {600, 100}; }
    int numberOfCellsInTableView(TableView*) override { return 10; }
    Ptr<TableViewCell> tableCellAtIndex(TableView*, int index) override {
        auto cell = TableViewCell::create();
        addButton<ZTInnerTableMenu>(cell, "btn_yes_01.png", {150, 50},
                                    screen.note("row " + std::to_string(index)));
        return cell;
    }
    Ptr<TableView> show() {
        auto table = TableView::create(this, {600, 350});
        // With the table at 20 and the buttons at 150 in their rows, the buttons are at 170 on the
        // screen.
        table->setPosition(20, 300);
        screen.layer->addChild(table);
        table->reloadData();
        return table;
    }

private:
    Screen& screen;
};

}

TEST(TouchOrder, ATapGoesToTheTopmostMenuUnlessSomethingCoversIt) {
    Screen screen;
    const auto tap = [&] {
        screen.step(0.3);
        screen.tap(spot);
    };
    auto* top = addButton<TopPriorityMenu>(screen.layer, "btn_yes_01.png", spot, screen.note("top"));
    auto* second = addButton<SecondPriorityMenu>(screen.layer, "btn_yes_01.png", spot, screen.note("second"));
    addButton(screen.layer, "btn_yes_01.png", spot, screen.note("ordinary"));

    tap();
    // Hides the menu around the button, so the next tap has to find the menu below it.
    top->getParent()->setVisible(false);
    tap();
    second->getParent()->setVisible(false);
    tap();
    EXPECT_THAT(screen.takeNotes(), ElementsAre("top", "second", "ordinary"));

    // The veil stops the second menu although that is visible again, but the topmost menu still
    // gets its taps.
    const auto veil = NodeUtil::createTouchBlockLayer(153);
    screen.layer->addChild(veil);
    second->getParent()->setVisible(true);
    tap();
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
    top->getParent()->setVisible(true);
    tap();
    EXPECT_THAT(screen.takeNotes(), ElementsAre("top"));

    // Added to the scene itself, above the layer, this overlay stops even the topmost menu. It is
    // removed again so that the dialog below is tested on its own.
    const auto overlay = LoadingOverlay::create();
    Director::shared().getRunningScene()->addChild(overlay, loadingZ);
    tap();
    overlay->removeFromParent();
    EXPECT_THAT(screen.takeNotes(), IsEmpty());

    // The tap lands beside the dialog, and still nothing behind it may react.
    ZTDialog::showDialog(ZTDialogType::OK, "A dialog");
    tap();
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
}

TEST(TouchOrder, ButtonsInATableWorkOnlyWhereTheyAreVisible) {
    Screen screen;
    auto rows = make<Rows>(screen);
    const auto table = rows->show();
    // Row 0 is the lowest. It now runs from 250 to 350 with its button around 300, where the table
    // begins, and the button of row 1 is at 400.
    table->setContentOffset({0, -50});    // half of row 0 is below the edge

    screen.tap(Point{170, 320});
    screen.tap(Point{170, 280});    // on its hidden half
    screen.tap(Point{170, 400});
    EXPECT_THAT(screen.takeNotes(), ElementsAre("row 0", "row 1"));
}

TEST(TouchOrder, TheMouseWheelScrollsAListWithoutPressingButtons) {
    Screen screen;
    auto rows = make<Rows>(screen);
    const auto table = rows->show();
    addButton(screen.layer, "btn_yes_01.png", spot, screen.note("yes"));
    const float top = table->getContentOffset().y;
    // The first place is on a row's button, the second on a button outside the table. Only the
    // first scrolls the list, so after both rounds it is 60 from where it began, not 120.
    for (const Point place : {Point{170, 400}, spot}) {
        screen.fingerDown(place, wheelFinger);
        screen.step();
        screen.fingerTo(place + Point{0, 60}, wheelFinger);
        screen.step();
        // The wheel's touch is cancelled instead of lifted, so it can't end as a press.
        Director::shared().touchCancelled(wheelFinger, {});
        screen.step();
        EXPECT_EQ(table->getContentOffset().y, top + 60);
    }
    // Buttons make their sound when touched, so silence shows that the wheel didn't even begin to
    // press one.
    EXPECT_THAT(screen.takeSounds(), IsEmpty());
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
}

TEST(TouchOrder, AButtonMakesItsSoundAsSoonAsItIsTouched) {
    Screen screen;
    addButton(screen.layer, "btn_yes_01.png", spot, screen.note("yes"));
    screen.fingerDown(spot);
    screen.step();
    EXPECT_THAT(screen.takeSounds(), Contains("KT_kirzose014.m4a"));
    // The finger leaves the button before it is lifted, so the sound has been heard but the action
    // doesn't follow.
    screen.fingerTo({20, 20});
    screen.step();
    screen.fingerUp({20, 20});
    screen.step();
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
}

TEST(TouchOrder, AButtonHeldDownWhileADialogOpensDoesNothing) {
    Screen screen;
    addButton(screen.layer, "btn_yes_01.png", spot, screen.note("yes"));
    screen.fingerDown(spot);
    screen.step();
    ZTDialog::showDialog(ZTDialogType::OK, "A dialog");
    // The finger never left the button, but the dialog has opened over it in the meantime.
    screen.fingerUp(spot);
    screen.step();
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
}

TEST(TouchOrder, TouchBlockersAndFullScreenButtonsCatchTapsOnATallDisplay) {
    Screen screen({.width = 720, .height = 1280});
    addButton(screen.layer, "btn_yes_01.png", spot, screen.note("yes"));
    auto blocker = NodeUtil::createTouchBlockLayer(0);
    screen.layer->addChild(blocker);
    // Leaves no note because of the blocker. The single yes expected below comes from the second
    // tap, after the blocker is gone.
    screen.tap(spot);
    blocker->removeFromParent();
    screen.step(0.3);
    screen.tap(spot);
    EXPECT_THAT(screen.takeNotes(), ElementsAre("yes"));

    screen.step(0.3);
    // Covers the ordinary button too, so the same spot now answers with the new note.
    screen.layer->addChild(NodeUtil::createDisplayAllCoverBtn(true, screen.note("anywhere")));
    screen.tap(spot);
    // Far above 960, the height of the normal layout, where a button of just that size would miss
    // the tap.
    screen.tap(Point{5, 1130});
    EXPECT_THAT(screen.takeNotes(), ElementsAre("anywhere", "anywhere"));
}
