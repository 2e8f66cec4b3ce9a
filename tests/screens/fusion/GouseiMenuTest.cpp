// The fusion screen: what its slots accept, what a fusion takes and gives, and how it is shown.
#include "game/screens/fusion/GouseiMenu.h"
#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddySelectListTable.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/FusionShow.h"
#include "game/screens/fusion/MaterialSetArea.h"
#include "game/screens/fusion/TutorialGoseiMenu.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/LoggedIn.h"

using namespace kirzo;

namespace {

constexpr const char *fuse = "btn_union_l_01.png", *done = "btn_close_l_01.png", *skip = "btn_skip_01.png";

class Fusion : public LoggedIn {
public:
    // In each row the second value is the rank, the third the level and the fifth the number that
    // put() and level() take. The party is emptied before the screen opens, so a material belongs
    // to it only if a test puts it there.
    explicit Fusion(const std::string& buddies, const Start& start = {})
        : LoggedIn(start,
                   R"({"player": {"buddies": )" + buddies + R"(, "gold": {"free": 90000, "paid": 0}}})") {
        for (int place = 0; place < partyPlaces; ++place) user().unsetActiveBuddy(place);
        open(GouseiMenu::scene());
    }
    MaterialSetArea& slots() { return *find<MaterialSetArea>(); }
    // The heights in this and the next method are measured from winHeight, so they follow the size
    // of the display.
    Point base() { return {111, float(winHeight - 201)}; }
    Point materials() { return {500, float(winHeight - 382)}; }
    // The number must have a cell in the table, as the result isn't checked for null.
    Point placeOf(int no) {
        return find<BuddySelectListTable>()->getBuddyTableCell(no)->convertToWorldSpace({});
    }
    void put(int no, Point place) {
        drag(placeOf(no), place);
        step(0.5);
    }
    void tapAndWait(const char* button, double seconds = 0.5) {
        tap(button);
        step(seconds);
    }
    // A companion that no longer exists has level 0, so a check for a higher level also fails if
    // it is gone.
    int level(int no) { return user().getBuddy(no) ? user().getBuddy(no)->level : 0; }
};

}

TEST(Fusion, LevelsUpACompanionAndKeepsItSelected) {
    Fusion game("[[0, 3, 1, 0, 1], [1, 1, 5, 0, 2], [2, 4, 12, 0, 3]]");
    game.world().set(R"({"next": {"fusion": [3, 2]}})");
    // Companion 3 will be used as a material, so fusing has to ask first: otherwise the player
    // would lose a party member without warning.
    game.user().setActiveBuddy(2, 3);
    game.put(1, game.base());
    game.put(2, game.materials());
    game.put(3, game.materials());
    EXPECT_EQ(game.slots().getMaterials().size(), 2);
    EXPECT_TRUE(game.shows("ico_union_strength_01.png"));

    game.tapAndWait(fuse);    // one of them is in the party
    ASSERT_TRUE(game.find<ZTDialog>());
    EXPECT_TRUE(game.requests("composition").empty());
    game.tapAndWait("btn_yes_01.png", 1.5);
    EXPECT_TRUE(game.shows("logo_success_02.png"));
    EXPECT_TRUE(game.stepUntil([&] { return game.shows("logo_union_lvup_01.png"); }));
    EXPECT_TRUE(game.stepUntil([&] { return game.shows(done); }, 60));
    game.step(2.5);
    EXPECT_FALSE(game.shows(skip));
    EXPECT_GT(game.level(1), 1);
    EXPECT_EQ(game.user().getBuddyCount(), 1);
    // Using up companion 3 must also empty its place in the party, or the place would refer to a
    // number that no longer exists.
    EXPECT_EQ(game.user().getActiveBuddyNo(2), -1);
    EXPECT_EQ(game.differences(), "");

    game.tapAndWait(done, 1.5);
    EXPECT_FALSE(game.find<FusionShow>());
    ASSERT_TRUE(game.slots().getBase());
    EXPECT_EQ(game.slots().getBase()->buddyData->no, 1);
}

TEST(Fusion, EvolvesACompanionOnlyWithEnoughOthersOfTheSameKindAndRank) {
    // Number 1 is the base. Numbers 2 and 3 share its kind and rank, and their levels don't
    // matter; number 4 is of another kind and number 5 of a lower rank. That leaves the two
    // materials counted below.
    Fusion game("[[0, 3, 10, 0, 1], [0, 3, 1, 0, 2], [0, 3, 4, 0, 3], [1, 3, 1, 0, 4], [0, 2, 1, 0, 5]]");
    game.open(GouseiMenu::scene(1));
    ASSERT_TRUE(game.find<ZTDialog>());
    game.find<ZTDialog>()->onPushOk();
    game.step(0.3);
    EXPECT_EQ(game.count("logo_material_01.png"), 2)
        << "the others of the same kind and rank, not the base itself";
    game.put(4, game.materials());
    EXPECT_TRUE(game.slots().getMaterials().empty());
    game.put(2, game.materials());
    // One of the two materials isn't enough, so no forecast is requested yet. The second one
    // completes the set and causes exactly one request.
    EXPECT_TRUE(game.requests("composition", "anticipation").empty());
    game.put(3, game.materials());
    EXPECT_EQ(game.requests("composition", "anticipation").size(), 1);

    game.tapAndWait(fuse);
    EXPECT_TRUE(game.stepUntil([&] { return game.shows("logo_union_evo_01.png"); }));
    EXPECT_TRUE(game.stepUntil([&] { return game.shows(done); }));
    EXPECT_EQ(game.user().getBuddy(1)->rank, 4);
    EXPECT_EQ(game.differences(), "");
}

TEST(Fusion, SkippingTheAnimationAtAnyMomentShowsTheResult) {
    Fusion game("[[0, 5, 1, 0, 1], [2, 1, 1, 0, 2], [2, 1, 1, 0, 3], [2, 1, 1, 0, 4], [2, 1, 1, 0, 5]]");
    game.put(1, game.base());
    // Each round uses up one companion, numbers 2 to 5 in turn, while number 1 stays selected as
    // the base.
    int material = 2;
    for (const double moment : {0.2, 1.6, 3.0, 5.5}) {
        game.put(material++, game.materials());
        // The 0.2 seconds are added to each moment, so the waits before skipping are 0.4, 1.8, 3.2
        // and 5.7 seconds, each in a different part of the animation.
        game.tapAndWait(fuse, moment + 0.2);
        game.tapAndWait(skip, 5);
        EXPECT_TRUE(game.shows(done)) << moment;
        EXPECT_FALSE(game.shows(skip)) << moment;
        EXPECT_EQ(game.count("eff_rare_04.png"), 5) << moment;
        game.tapAndWait(done, 1.5);
        // The next round drags from the fusion screen, so going on while the animation still
        // covers it would make no sense.
        ASSERT_FALSE(game.find<FusionShow>()) << moment;
    }
    EXPECT_EQ(game.differences(), "");
}

TEST(Fusion, ChangesNothingIfTheServerRefusesIt) {
    Fusion game("[[0, 3, 1, 0, 1], [2, 4, 12, 0, 2]]");
    game.put(1, game.base());
    game.put(2, game.materials());
    game.world().set(R"({"player": {"gold": {"free": 5, "paid": 0}}})");    // spent on another phone
    // The game still counts 90000 gold and sends the fusion; the server, which knows of only 5,
    // refuses it. Level and gold must then stay as they were.
    game.tapAndWait(fuse);
    ASSERT_TRUE(game.find<ZTDialog>());
    game.find<ZTDialog>()->onPushOk();
    game.step(0.3);
    EXPECT_EQ(game.level(1), 1);
    EXPECT_EQ(game.user().coin, 90000);

    game.put(1, game.materials());    // it is already in use
    EXPECT_EQ(game.slots().getMaterials().size(), 1);
    // Works out to x 500 - 297 - 105.6 = 97.4, on the first material. Dropping it in the middle of
    // the screen takes it out of its slot.
    game.drag(game.materials() - Point{297, 0} + Point{-105.6f, 0}, {320, 300});    // the screen works again
    game.step(0.5);
    EXPECT_TRUE(game.slots().getMaterials().empty());
    game.put(2, game.materials());
    game.user().coin = 5;
    // Now the game itself knows that the gold is short. It must offer to sell some without sending
    // anything, so the number of requests is compared before and after.
    const size_t sent = game.requests("composition").size();
    game.tapAndWait(fuse);
    ASSERT_TRUE(game.find<ZTDialog>());
    EXPECT_EQ(game.find<ZTDialog>()->getType(), ZTDialogType::BUY_GOLD);
    EXPECT_EQ(game.requests("composition").size(), sent);
}

// The fusion is done and paid for, but the game can't know what is left.
TEST(Fusion, AfterAnIncompleteReplyTheGameReloadsTheCompanions) {
    Fusion game("[[0, 3, 1, 0, 1], [2, 4, 12, 0, 2]]");
    game.put(1, game.base());
    game.put(2, game.materials());
    // The server carries out the fusion, but its reply lacks the list of companions. The game has
    // to leave this screen and fetch them again until one of the two is left.
    game.world().fault({.name = "composition", .remove = {"buddylist"}});
    game.tapAndWait(fuse);
    ASSERT_TRUE(game.find<ZTDialog>());
    game.find<ZTDialog>()->onPushOk();
    EXPECT_TRUE(game.stepUntil([&] { return !game.find<GouseiMenu>() && game.user().getBuddyCount() == 1; }));
    EXPECT_EQ(game.differences(), "");
}

TEST(Fusion, AMaterialCanBecomeTheBaseButAFavouriteCantBeMaterial) {
    Fusion game("[[0, 3, 1, 0, 1], [2, 4, 12, 0, 2], [1, 1, 1, 0, 3]]");
    game.put(1, game.base());
    game.put(2, game.materials());
    const Point first = game.slots().getMaterials()[0]->getPosition();

    // The app is left in the middle of a drag. Lifting the finger after the return must not count
    // as dropping the material outside its slot.
    game.fingerDown(first);
    game.fingerTo({300, 300});
    game.leaveApp();
    game.returnToApp();
    game.fingerUp({300, 300});
    game.step(0.3);
    EXPECT_EQ(game.slots().getMaterials().size(), 1);    // everything stays where it was

    // Number 2 replaces number 1 as the base. The old base goes back to the list and doesn't take
    // the free slot, so no material is left.
    game.drag(first, game.base());
    game.step(0.5);
    EXPECT_EQ(game.slots().getBase()->buddyData->no, 2);
    EXPECT_TRUE(game.slots().getMaterials().empty());

    game.put(3, game.materials());
    EXPECT_EQ(game.slots().getMaterials().size(), 1);
    // Number 3 is made a favourite in its details while it lies in a slot. It has to leave the
    // slot, and putting it back must be refused with a dialog.
    game.tap(game.placeOf(3));
    game.step(0.5);
    game.tapAndWait("btn_info_checkbox_off_01.png");
    game.tapAndWait("btn_close_xs_01.png");
    EXPECT_TRUE(game.slots().getMaterials().empty()) << "a favourite leaves";
    game.put(3, game.materials());
    EXPECT_TRUE(game.find<ZTDialog>());
    EXPECT_TRUE(game.slots().getMaterials().empty());
}

TEST(Fusion, ADraggedCompanionOnlyEntersASlotThatCanTakeIt) {
    Fusion game("[[0, 3, 1, 0, 1], [0, 6, 30, 0, 2], [1, 1, 1, 0, 3]]");
    // The points beside the slots are near misses: 300 is 189 to the right of the base, and
    // besideMaterials is 65 above the first material.
    const Point base = game.base(), besideBase{300, base.y}, first{86, game.materials().y},
                besideMaterials{first.x, first.y + 65};
    // The cheese is put in like a companion, under the number -1, and appears as -1 in the results
    // below.
    constexpr int cheese = -1;
    // Drags, then writes down the slots: the base's number, then each material after a space. So "
    // 1" means no base and material 1, and "1 2 3" means base 1 with materials 2 and 3.
    const auto drag = [&](Point from, Point to) {
        game.drag(from, to);
        game.step(0.5);
        std::string slots =
            game.slots().getBase() ? std::to_string(game.slots().getBase()->buddyData->no) : "";
        for (const auto& slot : game.slots().getMaterials())
            slots += " " + std::to_string(slot->buddyData->no);
        return slots;
    };
    game.put(1, base);
    EXPECT_EQ(drag(base, besideBase), " 1") << "any frame makes the base a material";
    EXPECT_EQ(drag(first, besideBase), "1");
    game.put(2, game.materials());
    game.put(3, game.materials());
    // A drop this close to its own slot changes nothing, not even the order.
    EXPECT_EQ(drag(first, besideMaterials), "1 2 3");
    // Number 2 can't become the base, so it leaves the slots. Number 3 moves up into the first
    // one, and the latest forecast must be about number 3 alone.
    EXPECT_EQ(drag(first, besideBase), "1 3") << "he can't grow any more";
    EXPECT_TRUE(game.shows("ico_union_strength_01.png")) << "what is expected of the others";
    EXPECT_EQ(game.requests("composition", "anticipation").back().asked["right"][0], "3");

    EXPECT_EQ(drag(first, {320, 300}), "1");
    game.put(cheese, game.materials());
    // The cheese can't become the base either, but unlike number 2 it stays among the materials.
    EXPECT_EQ(drag(first, besideBase), "1 -1");
    // Four more make five cheeses, which fill the material slots. The base dragged beside its
    // place finds no free slot and therefore remains the base.
    for (int i = 0; i < 4; ++i) game.put(cheese, game.materials());
    EXPECT_EQ(drag(base, besideBase), "1 -1 -1 -1 -1 -1") << "no room for him";
}

TEST(Fusion, TheTutorialAppearsOnceAndLeavesTheChosenCompanionSelected) {
    // With the starter preset the lesson opens by itself and is reported once. Opening the screen
    // again must not bring it back.
    Fusion game("[[0, 3, 1, 0, 1], [2, 4, 12, 0, 2]]", {.preset = "starter"});
    ASSERT_TRUE(game.find<TutorialGoseiMenu>());
    EXPECT_EQ(game.requests("composition", "resetTutorial").size(), 1);
    game.tapAndWait("btn_close_xs_01.png");
    game.open(GouseiMenu::scene(1));
    ASSERT_FALSE(game.find<TutorialGoseiMenu>());
    // Started by its button, the lesson runs while companion 1 is the chosen base. After five
    // pages and the end button, that choice must still be in place.
    game.tapAndWait("btn_tutorial_union_01.png");
    for (int page = 0; page < 5; ++page) game.tapAndWait("btn_tutorial_next_01.png", 2.5);
    EXPECT_FALSE(game.find<ZTDialog>());
    game.tapAndWait("btn_tutorial_end_01.png");
    EXPECT_FALSE(game.find<TutorialGoseiMenu>());
    EXPECT_EQ(game.slots().getBase()->buddyData->no, 1);

    game.user().level = 5;
    game.open(SelectBuddyMenu::scene());
    EXPECT_FALSE(game.shows(t00183)) << "no lesson that sends the player here";
}
