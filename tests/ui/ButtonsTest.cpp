// Buttons that show a cell of a picture, slide, or sit next to a number.
#include "game/phone/SoundManager.h"
#include "game/ui/CurrencyParts.h"
#include "game/ui/SlideButton.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Button, KeepsItsSizeAndStillWorksWhenItsPictureChanges) {
    Screen screen;
    ZTMenuItemSprite* button = addButton(screen.layer, "btn_yes_01.png", {320, 500}, screen.note("tapped"));
    const Size cell = button->getNormalImage()->getContentSize();
    button->setPicture("btn_no_01.png");
    EXPECT_EQ(button->getNormalImage()->getContentSize(), cell);
    // The pressed look is the next cell of the same picture, so it starts one cell's width from
    // the left.
    EXPECT_EQ(dynamic_cast<Sprite*>(button->getSelectedImage())->getTextureRect().x, cell.width);
    screen.tap("btn_no_01.png");
    EXPECT_THAT(screen.takeNotes(), ElementsAre("tapped"));
}

TEST(SlideButton, SetsTheVolumeAndStopsAtBothEnds) {
    Screen screen;
    const auto& volume = *SoundManager::sharedInstance();
    setEffectsVolume(0.5f);
    screen.layer->addChild(SlideButton::create({300, 500}, SlideType::effects));
    screen.step();
    // Where the knob stands at half volume, (397, 484). Its whole way is 164 points long, so a
    // drag by 41 adds a quarter: 0.5 becomes 0.75.
    const Point knob{300 - 18 + 82 + 33, 500 + 18 - 34};
    screen.drag(knob, {knob.x + 41, knob.y});
    EXPECT_NEAR(volume.getSeVolume(), 0.75, 0.01);
    screen.drag({knob.x + 41, knob.y}, {knob.x - 300, knob.y});
    EXPECT_EQ(volume.getSeVolume(), 0);
    EXPECT_TRUE(screen.shows("btn_sound_02.png"));
    // At volume 0 the knob rests 82 points left of the middle, and a drag has to start on it.
    screen.drag({knob.x - 82, knob.y}, {knob.x + 300, knob.y});
    EXPECT_EQ(volume.getSeVolume(), 1);
    EXPECT_FALSE(screen.shows("btn_sound_02.png"));
    // The knob is now at the right end, so a finger in the middle doesn't touch it and the drag
    // changes nothing.
    screen.drag({knob.x, knob.y}, {knob.x - 50, knob.y});
    EXPECT_EQ(volume.getSeVolume(), 1) << "beside the knob";
}

TEST(SlideButton, SavesTheVolumeOnlyWhenTheFingerLetsGo) {
    Screen screen;
    setBackgroundMusicVolume(0.5f);
    screen.layer->addChild(SlideButton::create({300, 500}, SlideType::music));
    screen.step();
    const auto kept = [&] { return screen.world().loadText("bgmvolume"); };
    const auto before = kept();
    screen.fingerDown({397, 484});
    screen.fingerTo({420, 484});
    // A step with the finger still down gives a save that waits for the next frame its chance to
    // show up.
    screen.step();
    EXPECT_EQ(kept(), before) << "saving on every move would delay frames";
    screen.fingerUp({420, 484});
    screen.step();
    EXPECT_NE(kept(), before);
}

TEST(CurrencyParts, ATapAnywhereOnTheGemCounterOpensTheStore) {
    Screen screen;
    auto gems = GemParts::create(true, screen.note("store"));
    add(screen.layer.get(), gems, {300, 500}, lowerLeft);
    EXPECT_TRUE(screen.shows("ico_sale_02.png"));
    gems->setNum(70);
    gems->countUp(100);
    // Long enough for the counter to run from 70 to its end at 100.
    screen.step(1.6);
    EXPECT_EQ(screen.find<ZTNumberLayer>()->getNum(), 100);
    // Ten points from the counter's left edge, to show that the whole counter takes taps and not
    // just a button on it.
    screen.tap(Point{310, 500});
    EXPECT_THAT(screen.takeNotes(), ElementsAre("store"));
    gems->setEnabled(false);
    screen.tap(Point{310, 500});
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
}
