/*
 * Checks helpers that measure nodes on the screen, cut and load pictures, animate numbers and fill
 * gauges, and with them the animated badges and the lookup of external pictures. Most tests put a
 * node on a Screen's layer, call a helper, let time pass with step and then compare what can be
 * seen. The photo test depends on its order, because photos stay placeholders until the loader is
 * told that preparation is finished.
 */
#include "game/phone/Texts.h"
#include "game/server/ServerAddress.h"
#include "game/ui/ZTExternalSprite.h"
#include "game/ui/ZTUIAnimationFactory.h"
#include "tests/support/Screen.h"

#include <cmath>

using namespace kirzo;

namespace {

// Shown in place of a photo that is not there yet, so the photo test takes its presence on the
// screen as a sign that loading is pending.
constexpr const char* noPhoto = "list_rank_ico_profile_non_01.png";

}

TEST(NodeUtil, FindsTheAreaThatANodeCoversOnTheScreen) {
    auto parent = Node::create(), child = Node::create();
    parent->setPosition(10, 20);
    parent->setScale(2);
    child->setContentSize(100, 50);
    child->setAnchorPoint(center);
    child->setPosition(200, 300);
    parent->addChild(child);
    // The child's lower left corner is at 200 - 50 = 150 and 300 - 25 = 275 in its parent. Doubled
    // and moved by 10 and 20 this gives 310 and 570, and the size doubles as well.
    EXPECT_EQ(NodeUtil::getNodeRect(child), (Rect{310, 570, 200, 100}));
    // Mirroring about the centre covers the same area, and the height must not come out negative.
    child->setScaleY(-1);
    EXPECT_EQ(NodeUtil::getNodeRect(child), (Rect{310, 570, 200, 100}));

    auto view = ScrollView::create({300, 200});
    view->setContentSize({300, 2000});
    // A scroll view counts with its visible 200, not with the 2000 of its content.
    EXPECT_EQ(NodeUtil::getNodeRect(view), (Rect{0, 0, 300, 200}));
}

TEST(NodeUtil, CropsAPartOfAPicture) {
    Screen screen;
    const TemporaryFolder folder;
    const Rect pressed{304, 0, 304, 148};
    // Draws one sprite alone on the layer and returns the pixels of the saved screen, so two ways
    // of cutting the same area can be compared by what they show.
    const auto look = [&](const Ptr<Sprite>& sprite) {
        screen.layer->removeAllChildren();
        add(screen.layer, sprite, {320, 480});
        screen.step();
        const std::string file = folder.path + "/cut.png";
        EXPECT_TRUE(screen.savePicture(file));
        return Picture::load(file).pixels;
    };
    for (const char* picture : {"btn_close_l_01.png", "btn_retry_l_01.png", "btn_get_l_01.png"})
        EXPECT_EQ(look(Sprite::create(NodeUtil::getSpriteFrameInstance(picture, pressed))),
                  look(Sprite::create(picture, pressed)))
            << picture;
    // A picture that can't be found gives an empty result.
    EXPECT_FALSE(NodeUtil::getSpriteFrameInstance("missing.png", pressed));
}

TEST(NodeUtil, CountsANumberUpOrDownToItsNewValue) {
    Screen screen;
    struct Count {
        int from, to;
        double seconds;    // until it gets there
    };
    // A short way ends early: 10 steps take 10 / 30 of a second although one second is asked for.
    // The last case comes close to the largest int, 2147483647, so it also covers counting with
    // very large values.
    for (const Count& count : {Count{0, 10, 10 / 30.0}, {1000, 0, 1}, {0, 2000000000, 1}}) {
        auto* number = addNumber(screen.layer, count.from, {shopDigits}, {320, 500});
        NodeUtil::countUpZTNumberLayer(number, count.from, 500, 0.5);    // the next one replaces it
        NodeUtil::countUpZTNumberLayer(number, count.from, count.to, 1);
        int last = count.from;
        // Stops 0.05 seconds before the expected end. Up to there each frame may only bring the
        // number closer to its target or leave it, and must not reach it. The 0.1 seconds after
        // the loop then cover the rest.
        for (double left = count.seconds - 0.05; left > 0; left -= 1 / 60.0) {
            screen.step();
            EXPECT_EQ(std::abs(count.to - number->getNum()) <= std::abs(count.to - last), true);
            last = number->getNum();
            EXPECT_NE(last, count.to);
        }
        screen.step(0.1);
        EXPECT_EQ(number->getNum(), count.to);
        // Neither the replaced count nor the finished one may leave an action running.
        EXPECT_EQ(number->countRunningActions(), 0);
        number->removeFromParent();
    }
}

TEST(NodeUtil, TheExperienceGaugeShowsThePercentage) {
    auto gauge = Sprite::create();
    gauge->setTextureRect({0, 0, 200, 20});
    auto label = ZTLabelTTF::create("", 20);
    initTextManager(2);
    NodeUtil::setExpGauge(gauge, label, 37, 200);
    // 37 percent of the full width of 200 is 74, and the height stays.
    EXPECT_EQ(gauge->getContentSize(), (Size{74, 20}));
    EXPECT_EQ(label->getString(), "37%");

    auto bar = Sprite::create(Texture::createFromPicture({100, 10, std::vector<uint8_t>(4000)}));
    // Without a given width the full width is that of the picture, 100. The repeated 50 shows that
    // the bar isn't measured at its current size, which would give 25 the second time.
    for (int percent : {50, 50, 80}) {
        NodeUtil::setExpGauge(bar, label, percent);
        EXPECT_EQ(bar->getContentSize().width, percent);
    }
}

TEST(NodeUtil, WaitsForTheTitleScreenBeforeDownloadingPhotos) {
    Screen screen;
    const std::string url = serverAddress + "img/chara/img_chara_s_100.png";
    auto* photo = add(screen.layer.get(), Sprite::create(), {100, 100});
    NodeUtil::setImageFromURL(photo, url, 88, 88, true);
    screen.step(0.5);
    EXPECT_TRUE(screen.shows(noPhoto));

    // Has to come after the check above, since from here on the waiting photo may load and replace
    // the placeholder.
    NodeUtil::setFinishingPreparationForBinaryLoad();
    EXPECT_TRUE(screen.stepUntil([&] { return !screen.shows(noPhoto); }, 5));
    EXPECT_NEAR(NodeUtil::getNodeRect(photo).width, 88, 0.01);

    auto* again = add(screen.layer.get(), Sprite::create(), {300, 100});
    // The same address a second time shows the photo at once, without a step in between.
    NodeUtil::setImageFromURL(again, url, 88, 88, true);
    EXPECT_FALSE(screen.shows(noPhoto));
    auto* other = add(screen.layer.get(), Sprite::create(), {300, 300});    // the same name in another place
    // Only the folder differs, so a lookup by the bare file name would wrongly find the loaded
    // photo.
    NodeUtil::setImageFromURL(other, serverAddress + "img/none/img_chara_s_100.png", 88, 88, true);
    EXPECT_TRUE(screen.shows(noPhoto));
}

TEST(NodeUtil, PicturesOtherThanPhotosAreCentredAndNeverEnlarged) {
    Screen screen;
    // The box is 100 by 50. A picture of 20 by 10 keeps its size, while 200 by 10 becomes 100 by
    // 10: only the side that is too long shrinks, and the proportions are not kept.
    for (const auto& [picture, shown] : {std::pair{Size{20, 10}, Size{20, 10}}, {{200, 10}, {100, 10}}}) {
        const int width = int(picture.width), height = int(picture.height);
        // With the picture in the cache under this name nothing has to be downloaded, and the
        // second round replaces the first picture.
        TextureCache::shared().put(
            "small",
            Texture::createFromPicture({width, height, std::vector<uint8_t>(4 * width * height, 255)}));
        for (Point anchor : {upperLeft, center, lowerRight}) {
            auto* sprite = add(screen.layer.get(), Sprite::create(), {320, 500}, anchor);
            NodeUtil::setImageFromURL(sprite, "small", 100, 50, false);
            const Rect rect = NodeUtil::getNodeRect(sprite);
            EXPECT_EQ((Size{rect.width, rect.height}), shown);
            // The sprite's anchor places the whole box, and the picture is in the middle of it.
            // With anchor 0 the box runs from 320 to 420, so the middle is at 370 for both widths.
            EXPECT_FLOAT_EQ(rect.x + rect.width / 2, 320 + (0.5f - anchor.x) * 100);
            EXPECT_FLOAT_EQ(rect.y + rect.height / 2, 500 + (0.5f - anchor.y) * 50);
        }
    }
}

TEST(Decorations, AnimatedBadgesStayInPlace) {
    Screen screen;
    auto parent = Node::create();
    screen.layer->addChild(parent);
    ZTUIAnimationFactory::createAnimation_EventLogo(100, 500, parent);
    Sprite* badge = ZTUIAnimationFactory::createAnimation_NewLogo(300, 500, parent, 7);
    EXPECT_EQ(badge->getZOrder(), 7);
    // Kept by index, so the comparison after 20 seconds needs the children to stay in the same
    // order.
    std::vector<Point> places;
    for (const Ptr<Node>& letter : parent->getChildren()) places.push_back(letter->getPosition());
    screen.step(0.2);
    // The badge pulses: it is near 1.3 after 0.2 seconds and near 1 again after 20.
    EXPECT_NEAR(badge->getScale(), 1.3f, 0.05f);
    screen.step(19.8);
    for (size_t i = 0; i < places.size(); ++i) {
        EXPECT_NEAR(parent->getChildren()[i]->getPositionY(), places[i].y, 0.6f);
    }
    EXPECT_NEAR(badge->getScale(), 1, 0.1f);
}

TEST(ExternalSprite, FindsAPictureWhetherDownloadedOrPackaged) {
    Screen screen;
    auto finds = [](const char* name) {
        auto sprite = ZTExternalSprite::create(name);
        return sprite != nullptr;
    };
    const std::string folder = Files::shared().getWritablePath();
    // Stands in for a download: 4 by 4 pixels of 4 bytes each, written to the folder that the
    // sprite has to search besides the packaged pictures.
    Picture{4, 4, std::vector<uint8_t>(64, 255)}.save(folder + "img_buddy_info_s_1_3.png");
    EXPECT_TRUE(finds("img_buddy_info_s_1_3.png"));
    EXPECT_FALSE(finds("img_buddy_info_s_9_9.png"));
    EXPECT_TRUE(finds("dialog_bg_03.png"));
    EXPECT_TRUE(finds("img_gacha_s_01.png"));
}
