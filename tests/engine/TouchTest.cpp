/*
 * Sends fingers and the back key through the dispatcher and compares the notes that the layers
 * write. Pad is the recording layer: its settings decide when it is asked, whether it takes the
 * touch and whether others get it too. Lower priorities are asked first, and among equals the one
 * registered last. A touch that is claimed and swallowed goes no further, and its later moves and
 * its end go to the layers that claimed it.
 */
#include "tests/engine/Fingers.h"

#include <climits>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Notes every touch that it is asked about or gets.
class Pad : public Layer {
public:
    static Ptr<Pad> create(std::vector<std::string>& notes, std::string name, int priority = 0,
                           bool claims = true, bool swallows = true) {
        Ptr<Pad> pad = make<Pad>(notes);
        pad->name = std::move(name);
        pad->priority = priority;
        pad->claims = claims;
        pad->swallows = swallows;
        // Touches are enabled last, since registering reads priority and swallows.
        pad->setTouchEnabled(true);
        return pad;
    }
    explicit Pad(std::vector<std::string>& notes) : notes(notes) {}

    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, priority, swallows); }
    bool onTouchBegan(Touch* touch, TouchEvent*) override {
        // The first finger has number 0 and is noted without it, so "screen down 1" means a second
        // finger.
        notes.push_back(name + " down" + (touch->getId() ? " " + std::to_string(touch->getId()) : ""));
        if (whenPressed) whenPressed();
        // This reads the pad after whenPressed, which may have removed it, so the pad has to
        // outlive its own removal.
        return claims;
    }
    void onTouchMoved(Touch*, TouchEvent*) override { notes.push_back(name + " moves"); }
    void onTouchEnded(Touch*, TouchEvent*) override { notes.push_back(name + " up"); }
    void onTouchCancelled(Touch*, TouchEvent*) override { notes.push_back(name + " cancelled"); }
    void keyBackClicked() override { notes.push_back(name + " back"); }

    std::function<void()> whenPressed;
    int priority = 0;

private:
    std::vector<std::string>& notes;
    std::string name;
    bool claims = true, swallows = true;
};

class Touches : public Fingers {
protected:
    Ptr<Pad> add(std::string name, int priority = 0, bool claims = true, bool swallows = true) {
        Ptr<Pad> pad = Pad::create(notes, std::move(name), priority, claims, swallows);
        scene->addChild(pad);
        return pad;
    }
};

TEST_F(Touches, AreOfferedByPriorityAndThenToTheLayerAddedLast) {
    // Added first but asked fifth, after INT_MIN, -128 twice and -1. It swallows the touch, so
    // "link" with its higher number hears nothing. The layers that decline don't hear of the move
    // or the lift either.
    add("screen", 0);
    add("lowest", INT_MIN, false);
    add("older", -128, false);
    add("newer", -128, false);
    add("link", INT_MAX - 1, true);
    add("watcher", -1, true, false);    // claims, but lets others have the touch as well
    press({10, 10});
    EXPECT_THAT(takeNotes(),
                ElementsAre("lowest down", "newer down", "older down", "watcher down", "screen down"));
    slide({20, 10});
    lift({20, 10});
    EXPECT_THAT(takeNotes(), ElementsAre("watcher moves", "screen moves", "watcher up", "screen up"));
}

TEST_F(Touches, ALayerEnabledLaterIsAskedBeforeTheLayersOnTopOfIt) {
    auto screen = Pad::create(notes, "screen");
    // Both children have priority 0, and the one with the higher z-order wins although it was
    // added first: the order of entering the scene counts, not that of addChild.
    screen->addChild(Pad::create(notes, "top"), 5);
    screen->addChild(Pad::create(notes, "bottom"), 1);
    scene->addChild(screen);
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("top down", "top up"));

    screen->setTouchEnabled(false);
    screen->setTouchEnabled(true);    // switched on late: now the last registered
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("screen down", "screen up"));
}

TEST_F(Touches, ANewFingerGetsTheLowestFreeNumber) {
    add("screen");
    press({1, 1}, 17);
    press({2, 2}, 4);
    // Finger 17 had number 0 and finger 4 has number 1. Lifting 17 frees 0, which finger 99 then
    // gets, so its note has no number.
    lift({1, 1}, 17);
    press({3, 3}, 99);
    EXPECT_THAT(takeNotes(), ElementsAre("screen down", "screen down 1", "screen up", "screen down"));
}

TEST_F(Touches, BlockingASecondFingerDoesntDisturbTheFirst) {
    class SecondFingers : public Layer {
    public:
        void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, INT_MIN, true); }
        // Declines the first finger, which goes on to the screen, and claims and swallows the
        // others.
        bool onTouchBegan(Touch* touch, TouchEvent*) override { return touch->getId() != 0; }
    };
    add("screen");
    auto blocker = make<SecondFingers>();
    blocker->setTouchEnabled(true);
    scene->addChild(blocker);
    press({1, 1});
    // The second finger leaves no note and doesn't end the first one's touch, so the slide still
    // arrives.
    tap({2, 2}, 1);
    slide({3, 3});
    EXPECT_THAT(takeNotes(), ElementsAre("screen down", "screen moves"));
}

TEST_F(Touches, ABlockingLayerTakesEveryTouchUntilItIsRemoved) {
    add("screen");
    auto blocker = Pad::create(notes, "blocker");
    // Registered by hand with another priority than the pad's own, which is 0.
    TouchDispatcher::shared().add(blocker, INT_MIN + 2, true);
    press({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("blocker down")) << "it blocks before it is in the scene";
    lift({1, 1});

    auto button = add("button", -128);
    // If entering registered the blocker anew with 0, the button at -128 would get the tap. If it
    // registered it a second time, the notes would be doubled.
    scene->addChild(blocker, -1);
    // Clears the "blocker up" left by the lift above.
    takeNotes();
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("blocker down", "blocker up"))
        << "entering keeps its priority, once";

    director.pushScene(Scene::create());
    // The new scene takes over with the next step, not within pushScene.
    step();
    tap({1, 1});
    EXPECT_THAT(takeNotes(), IsEmpty()) << "a covered scene takes no touches";
    director.popScene();
    step();
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("blocker down", "blocker up"));

    blocker->removeFromParent();
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("button down", "button up"));
}

TEST_F(Touches, PassThroughAHiddenDialog) {
    add("screen");
    auto dialog = Node::create();
    dialog->addChild(Pad::create(notes, "veil", -128));
    scene->addChild(dialog);
    // Only the parent is hidden, not the veil itself, which would be asked before the screen at
    // -128.
    dialog->setVisible(false);
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("screen down", "screen up"));
}

TEST_F(Touches, LayersCanBeAddedAndRemovedWhileATouchIsHandled) {
    add("screen");
    Ptr<Pad> next = add("next", -1);
    Ptr<Pad> first = add("first", -2, false);
    first->whenPressed = [&] {
        // This layer would be asked next, so the dispatcher must notice in the middle of its round
        // that it has gone.
        std::exchange(next, nullptr)->removeFromParent();    // nobody holds it any more
        // This function is stored in the pad being removed, and the next line still uses its
        // captures, so someone has to hold the pad until the call returns.
        std::exchange(first, nullptr)->removeFromParent();
        // Its priority of -3 comes before the layers already asked, so it gets its first touch
        // with the next tap.
        add("newcomer", -3);
    };
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("first down", "screen down", "screen up"));
    tap({1, 1});
    EXPECT_THAT(takeNotes(), ElementsAre("newcomer down", "newcomer up"));
}

TEST_F(Touches, TheNextFingerCountsAsTheFirstAfterTouchesAreCancelled) {
    add("screen");
    press({1, 1});
    // The screen is told that its touch is cancelled, so the lift that follows finds no touch and
    // leaves no note.
    TouchDispatcher::shared().forgetTouches();
    lift({1, 1});
    press({1, 1}, 1);
    EXPECT_THAT(takeNotes(), ElementsAre("screen down", "screen cancelled", "screen down"));
}

TEST_F(Touches, TheBackKeyGoesToTheNewestVisibleLayerThatHandlesIt) {
    // The layer named "silent" is the newest but has no keypad enabled, so the back key passes it
    // by.
    auto screen = add("screen"), overlay = add("overlay"), silent = add("silent");
    screen->setKeypadEnabled(true);
    overlay->setKeypadEnabled(true);
    const auto back = [&] {
        director.backKey();
        step();
        return takeNotes();
    };
    EXPECT_THAT(back(), ElementsAre("overlay back"));
    overlay->setVisible(false);
    EXPECT_THAT(back(), ElementsAre("screen back"));
    // The overlay is still there but hidden, so nobody is left to answer.
    screen->removeFromParent();
    EXPECT_THAT(back(), IsEmpty());
}

TEST_F(Touches, LayersKeepTheirTouchOrderWhileTheirSceneIsCovered) {
    auto early = add("early"), late = add("late");
    // Switching off and on makes this layer the last registered, though it entered the scene
    // first. The keypad calls below give the same order for the back key.
    early->setTouchEnabled(false);
    early->setTouchEnabled(true);
    late->setKeypadEnabled(true);
    early->setKeypadEnabled(true);
    const auto answers = [&] {
        tap({1, 1});
        director.backKey();
        step();
        return takeNotes();
    };
    EXPECT_THAT(answers(), ElementsAre("early down", "early up", "early back"));
    director.pushScene(Scene::create());
    step();
    EXPECT_THAT(answers(), IsEmpty());
    director.popScene();
    step();
    // Registering anew in the order of the scene would put "late" first here, so the old order has
    // to survive the cover.
    EXPECT_THAT(answers(), ElementsAre("early down", "early up", "early back"));

    // Unlike covering, leaving the scene gives up the place in the order. The local pointer keeps
    // the layer alive meanwhile.
    late->removeFromParent();
    scene->addChild(late);    // now it is on top
    EXPECT_THAT(answers(), ElementsAre("late down", "late up", "late back"));
}
}
