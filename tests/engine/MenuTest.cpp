/*
 * Drives menus with simulated fingers and checks which buttons act, and in what order. A test
 * hangs menus in `scene`, moves fingers with press, slide, lift and tap, and compares what
 * takeNotes() hands back. A button notes "sound" when it becomes selected and its name when its
 * callback runs, so a lone "sound" means a press that led to nothing, or a button whose callback
 * was replaced. Where buttons overlap, the tests count on the one added last to get the touch.
 * Some tests step the clock between taps, because a button that has just appeared ignores touches
 * for a while.
 */
#include "tests/engine/Fingers.h"

#include <climits>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A button that makes a sound when a finger comes down on it.
class Button : public SpriteMenuItem {
public:
    // The base class goes first, so the sound runs on a button that is already pressed. The test
    // that loses the menu's touches during the press relies on this order.
    void selected() override {
        SpriteMenuItem::selected();
        // Calling an empty std::function would throw.
        if (sound) sound();
    }
    std::function<void()> sound;
};

// Each of these menus registers with the same number, so that number can't decide which of two
// dialogs gets a touch; only their order in the scene is left to do so.
class TopMenu : public Menu {
public:
    static Ptr<TopMenu> create() { return make<TopMenu>(); }
    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, INT_MIN + 1, true); }
};

class Menus : public Fingers {
protected:
    // The texture rect alone gives the sprite its size, so no image has to be loaded. A button
    // takes its own size from such a picture.
    static Ptr<Sprite> picture(float width = 100, float height = 50) {
        Ptr<Sprite> sprite = Sprite::create();
        sprite->setTextureRect({0, 0, width, height});
        return sprite;
    }
    // A button of 100 x 50 around `place` that notes its name.
    Ptr<Button> addButton(Menu* menu, std::string name, Point place) {
        Ptr<Button> button = make<Button>();
        // The three pictures are separate sprites, one for each state. The name is captured by
        // value because the callback runs long after this call has returned.
        button->initWithSprites(picture(), picture(), picture(),
                                Callback(scene, [this, name] { notes.push_back(name); }));
        button->sound = [this] { notes.push_back("sound"); };
        button->setPosition(place);
        menu->addChild(button);
        return button;
    }
    // The scene keeps the menu alive once the local pointer ends, so the returned raw pointer is
    // valid only while the menu stays in the tree.
    Menu* addMenu() {
        const Ptr<Menu> menu = Menu::create();
        scene->addChild(menu);
        return menu;
    }
};

TEST_F(Menus, AButtonActsOnlyIfTheFingerIsLiftedOnIt) {
    addButton(addMenu(), "ok", {300, 500});
    // The button reaches from 250 to 350 across and from 475 to 525 upwards. This point is one
    // unit inside two of its edges, and the next one, at 351, is one unit outside.
    tap({349, 476});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "ok"));
    tap({351, 500});
    EXPECT_THAT(takeNotes(), IsEmpty());

    press({300, 500});
    slide({300, 600});
    lift({300, 600});
    EXPECT_THAT(takeNotes(), ElementsAre("sound"));

    // No move has told the menu that the finger left, so the lift has to be judged by its own
    // position.
    press({300, 500});
    lift({300, 600});    // without a move in between
    EXPECT_THAT(takeNotes(), ElementsAre("sound"));
}

TEST_F(Menus, AButtonShowsOnlyThePictureForItsState) {
    enum State { normal, pressed, disabled };
    struct Case {
        bool hasSelected, hasDisabled;
        State state;
        // Index into `pictures`. A state without a picture of its own falls back to the normal
        // one, index 0, as in the pressed case without a selected picture.
        int shown;
    };
    const Case cases[] = {
        {true, true, normal, 0},   {true, true, pressed, 1},   {true, true, disabled, 2},
        {false, true, pressed, 0}, {true, false, disabled, 0}, {false, false, normal, 0},
    };
    for (const Case& each : cases) {
        const Ptr<Sprite> pictures[] = {picture(), each.hasSelected ? picture() : nullptr,
                                        each.hasDisabled ? picture() : nullptr};
        auto item = SpriteMenuItem::create(pictures[0], pictures[1], pictures[2], nullptr);
        if (each.state == pressed) item->selected();
        if (each.state == disabled) item->setEnabled(false);
        for (int i = 0; i < 3; ++i) {
            // A missing picture counts as not shown, so the null check also yields the value to
            // compare.
            EXPECT_EQ(pictures[i] && pictures[i]->isVisible(), i == each.shown) << "picture " << i;
        }
    }
}

TEST_F(Menus, AButtonCanUseOnePictureForTwoStates) {
    const Ptr<Sprite> veil = picture(640, 960);
    auto item = SpriteMenuItem::create(veil, veil, nullptr, nullptr);
    item->selected();
    EXPECT_TRUE(veil->isVisible());
    // The old normal picture would otherwise leave the item, but here it also serves as the
    // pressed one and has to stay.
    item->setNormalImage(picture());
    EXPECT_EQ(veil->getParent(), item.get()) << "still the pressed picture";
    // The veil and the new normal picture; the veil counts once although it was given for two
    // states.
    EXPECT_EQ(item->getChildrenCount(), 2);
}

TEST_F(Menus, AButtonsNewPictureStaysBehindItsBadge) {
    auto item = SpriteMenuItem::create(picture(), nullptr, nullptr, nullptr);
    const Ptr<Node> badge = Node::create();
    item->addChild(badge);
    // The old picture goes and the new one comes, so the count stays at two. The badge must remain
    // the last child, or the new picture would cover it. The size changes from 100 x 50 to 66 x
    // 68.
    item->setNormalImage(picture(66, 68));
    EXPECT_EQ(item->getContentSize(), (Size{66, 68}));
    EXPECT_EQ(item->getChildren().back(), badge);
    EXPECT_EQ(item->getChildrenCount(), 2);
}

TEST_F(Menus, AHiddenOrDisabledButtonLetsTouchesThrough) {
    struct Screen : Layer {
        // The incremented count converts to true, so the layer both counts and claims each touch
        // that gets past the menu.
        bool onTouchBegan(Touch*, TouchEvent*) override { return ++touches; }
        int touches = 0;
    };
    auto screen = make<Screen>();
    screen->setTouchEnabled(true);
    scene->addChild(screen);
    Menu* menu = addMenu();
    const Ptr<Button> button = addButton(menu, "ok", {300, 500});

    // Each entry blocks the button in a different way and can undo it, so that the next one starts
    // from a working button. At scale 0 the button has no area left to hit.
    const std::function<void(bool)> obstacles[] = {
        [&](bool on) { button->setEnabled(!on); },      [&](bool on) { button->setVisible(!on); },
        [&](bool on) { menu->setEnabled(!on); },        [&](bool on) { menu->setVisible(!on); },
        [&](bool on) { button->setScale(on ? 0 : 1); },
    };
    int expected = 0;
    for (const auto& obstacle : obstacles) {
        obstacle(true);
        tap({300, 500});
        EXPECT_EQ(screen->touches, ++expected);
        EXPECT_THAT(takeNotes(), IsEmpty());
        obstacle(false);
    }
    button->setCallback(nullptr);    // a veil: it claims the touch and does nothing
    // Unlike an invisible button, a transparent one still takes the touch, so the screen's count
    // stays at 5, one for each obstacle.
    button->setOpacity(0);
    tap({300, 500});
    EXPECT_EQ(screen->touches, expected);
}

TEST_F(Menus, ADialogBlocksTheButtonsBehindItButNotItsOwn) {
    addButton(addMenu(), "buy", {300, 500});
    // Centred at 320, 480, the veil covers everything from 0, 0 to 640, 960. It is added after
    // "buy" and before "close", so it lies over the first and under the second.
    auto veil = SpriteMenuItem::create(picture(640, 960), nullptr, nullptr, nullptr);
    veil->setPosition(320, 480);
    scene->addChild(Menu::create({veil}));
    addButton(addMenu(), "close", {300, 200});
    tap({300, 500});
    EXPECT_THAT(takeNotes(), IsEmpty());
    tap({300, 200});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "close"));
}

TEST_F(Menus, ATapClosesOnlyTheUpperOfTwoDialogs) {
    for (const char* name : {"lower", "upper"}) {
        const Ptr<TopMenu> dialog = TopMenu::create();
        scene->addChild(dialog);
        // The lambda holds the dialog as a raw pointer. A Ptr would close a ring from dialog to
        // button to callback and back, and the dialog would never be freed.
        addButton(dialog, name, {300, 500})
            ->setCallback(Callback(dialog, [this, name, dialog = dialog.get()] {
                notes.push_back(name);
                dialog->removeFromParent();
            }));
    }
    tap({300, 500});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "upper"));
    // The lower button has only just been uncovered. Without this pause the next tap would pass
    // for the second half of a double click and be ignored.
    step(20);
    tap({300, 500});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "lower"));
}

// Notes when it is destroyed, and whether its handler ran to the end.
class Screen : public Layer {
public:
    explicit Screen(std::vector<std::string>& notes) : notes(notes) {}
    ~Screen() override { notes.push_back("gone"); }
    // Removes in turn the menu that is handling the touch, the running scene and the screen
    // itself. Nothing in the tree owns the screen when `title` is written, so the write is valid
    // only if the caller holds the screen until the handler returns.
    void leave(MenuItem* sender) {
        sender->getParent()->removeFromParent();
        Director::shared().replaceScene(Scene::create());
        removeFromParent();
        title = "left";
        notes.push_back(title);
    }

private:
    std::vector<std::string>& notes;
    std::string title = "here";
};

TEST_F(Menus, AHandlerMayRemoveItsMenuItsScreenAndTheScene) {
    {
        // The block ends the local pointers before the tap, which leaves the tree as the owner.
        // "gone" after "left" then shows that the screen lived just long enough.
        const Ptr<Screen> screen = make<Screen>(notes);
        const Ptr<Menu> menu = Menu::create();
        addButton(menu, "", {300, 500})->setCallback({screen.get(), &Screen::leave});
        screen->addChild(menu);
        scene->addChild(screen);
    }
    tap({300, 500});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "left", "gone"));
}

TEST_F(Menus, ASlidersKnobStaysPressedWhileItFollowsTheFinger) {
    struct Slider : Menu {
        void onTouchMoved(Touch* touch, TouchEvent* event) override {
            // Shifting the menu by the finger's own movement keeps the knob under the finger. This
            // comes before the base class call, which then judges the finger against the new
            // position.
            setPositionX(getPositionX() + touch->getLocation().x - touch->getPreviousLocation().x);
            static_cast<SpriteMenuItem*>(getChildren()[0].get())->setNormalImage(picture());
            Menu::onTouchMoved(touch, event);
        }
    };
    const Ptr<Slider> slider = make<Slider>();
    scene->addChild(slider);
    const Ptr<Button> knob = addButton(slider, "knob", {100, 100});
    press({100, 100});
    // Fifteen moves of 10 add up to the 150 expected below. A knob that stayed at 100 would end at
    // 150 and lose the finger on the way.
    for (float x = 110; x <= 250; x += 10) slide({x, 100});
    EXPECT_TRUE(knob->isSelected());
    lift({250, 100});
    EXPECT_FLOAT_EQ(slider->getPositionX(), 150);
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "knob"));
}

TEST_F(Menus, FadingAMenuFadesThePicturesOfItsButtons) {
    Menu* menu = addMenu();
    const Ptr<Button> button = addButton(menu, "ok", {300, 500});
    // A fade without duration is finished after a single step.
    menu->runAction(fadeOut(0));
    step();
    EXPECT_EQ(button->getNormalImage()->tint()->getOpacity(), 0);
    EXPECT_EQ(button->getSelectedImage()->tint()->getOpacity(), 0);
    button->setNormalImage(picture());    // takes on the current state
    EXPECT_EQ(button->getNormalImage()->tint()->getOpacity(), 0);
}

TEST_F(Menus, AMenuDisabledDuringAPressWorksWhenEnabledAgain) {
    Menu* menu = addMenu();
    TouchDispatcher& touches = TouchDispatcher::shared();
    // Two ways to lose touches and get them back: through the menu itself, or directly at the
    // dispatcher.
    struct Loss {
        std::function<void()> lose, regain;
    };
    const Loss losses[] = {
        {[&] { menu->setTouchEnabled(false); }, [&] { menu->setTouchEnabled(true); }},
        {[&] { touches.remove(menu); }, [&] { touches.add(menu, -500, true); }},
    };
    const Ptr<Button> button = addButton(menu, "ok", {300, 500});
    const auto sound = button->sound;
    for (const Loss& loss : losses) {
        for (bool whilePressed : {false, true}) {    // during the press itself, or later
            // In the second round the loss happens inside selected(), while the menu is still
            // dealing with the press. `lose` then runs again below, on a menu that has already
            // lost its touches.
            button->sound = whilePressed ? loss.lose : sound;
            press({300, 500});
            loss.lose();
            EXPECT_FALSE(button->isSelected());
            loss.regain();
            lift({300, 500});
            button->sound = sound;
            // What was noted so far differs between the rounds, because the sound was replaced in
            // one of them. Only the fresh tap counts.
            takeNotes();
            tap({300, 500});
            EXPECT_THAT(takeNotes(), ElementsAre("sound", "ok"));
        }
    }
}

// The first click has already changed the screen when the second one comes.
TEST_F(Menus, ADoubleClickDoesntPressAButtonThatHasJustAppeared) {
    constexpr Point place{300, 500};
    const auto click = [&] {
        step(5);
        tap(place);
    };
    // Expects that the screen has just changed after a tap and that a "buy" button now lies at
    // `place`. Two quick taps must do nothing, and a later one must buy.
    const auto expectBuyingLater = [&] {
        step(1, 5);    // slow to open, which mustn't use up the time
        // A second click seldom hits the very same point. 10 to the side is still on the button,
        // whose edge is 50 from its middle.
        tap(place + Point{10, 0});
        click();
        // This sound comes from the button that changed the screen. Its callback was replaced, so
        // it left no name, and the ignored taps left nothing.
        EXPECT_THAT(takeNotes(), ElementsAre("sound")) << "only the first click counts";
        step(12);
        click();
        EXPECT_THAT(takeNotes(), ElementsAre("sound", "buy"));
        // Keeps this purchase from counting as the first click of the next case.
        step(20);
    };
    const Ptr<Menu> dialog = Menu::create();
    addButton(dialog, "buy", place);
    addButton(addMenu(), "open", place)->setCallback(Callback(scene, [&] { scene->addChild(dialog); }));
    tap(place);
    expectBuyingLater();

    Menu *first = addMenu(), *second = addMenu();
    addButton(second, "buy", place);
    // A button can appear because its menu is shown or because it is shown itself.
    for (Node* hidden : {static_cast<Node*>(second), second->getChildren()[0].get()}) {
        hidden->setVisible(false);
        first->setVisible(true);
        addButton(first, "turn", place)->setCallback(Callback(scene, [&] {
            first->setVisible(false);
            hidden->setVisible(true);
        }));
        tap(place);
        expectBuyingLater();
    }
    // The "buy" of the dialog opened at the start is now the next one under `place`. Closing the
    // lesson therefore uncovers a button that was there all along.
    second->removeFromParent();

    Menu* lesson = addMenu();
    addButton(lesson, "close", place)->setCallback(Callback(scene, [&] { lesson->removeFromParent(); }));
    tap(place);
    expectBuyingLater();

    const auto above = Scene::create();
    const auto menu = Menu::create();
    above->addChild(menu);
    addButton(menu, "back", place)->setCallback(Callback(scene, [&] { director.popScene(); }));
    director.pushScene(above);
    // Lets the pushed scene take over before the tap. "back" is new as well, but the last tap is
    // more than 20 steps old, so it acts at once.
    step(2);
    tap(place);
    expectBuyingLater();
}

TEST_F(Menus, QuickTapsOnAButtonThatWasAlreadyThereAllCount) {
    struct Course : Layer {
        bool onTouchBegan(Touch*, TouchEvent*) override { return ++touches; }
        int touches = 0;
    };
    addButton(addMenu(), "throw", {300, 500});
    // No time passes between the taps, yet each counts, because none of them made the button
    // appear.
    for (int i = 0; i < 5; ++i) tap({300, 500});
    EXPECT_EQ(std::ranges::count(takeNotes(), "throw"), 5);

    auto course = make<Course>();
    course->setTouchEnabled(true);
    scene->addChild(course);
    tap({300, 700});
    auto next = make<Course>();
    next->setTouchEnabled(true);
    scene->addChild(next);
    tap({300, 700});
    EXPECT_EQ(next->touches, 1) << "only buttons wait";

    // The finger is lifted exactly where the button then appears. Since it travelled 200 on the
    // way, it must not count as a first click there.
    press({300, 800});
    slide({300, 600});
    lift({300, 600});
    addButton(addMenu(), "revive", {300, 600});
    tap({300, 600});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "revive")) << "steering isn't a tap";
}

TEST_F(Menus, AButtonHeldDuringASceneChangeDoesntStayPressed) {
    Menu* menu = addMenu();
    const Ptr<Button> button = addButton(menu, "ok", {300, 500});
    press({300, 500});
    // The finger is lifted while another scene runs, so this menu must let go of the button
    // without seeing the lift.
    director.pushScene(Scene::create());
    step();
    lift({300, 500});
    director.popScene();
    // Brings the old scene back and also waits until its button accepts touches again.
    step(20);
    EXPECT_FALSE(button->isSelected());
    takeNotes();
    tap({300, 500});
    EXPECT_THAT(takeNotes(), ElementsAre("sound", "ok"));
}

}
