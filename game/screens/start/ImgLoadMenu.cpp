/*
 * Fills a bar while the pictures of companions and heroes are installed, then opens the screen the
 * player should see first. InstallBuddyImgManager drives it through two callbacks:
 * processLoadImage() moves the bar on by one picture, and finishLoadImage() leaves.
 */
#include "game/screens/start/ImgLoadMenu.h"

#include "game/screens/buddy/TutorialBuddySelectMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/LastRankingMenu.h"
#include "game/screens/social/LastWorldRankingMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr float barLength = 25;    // times the picture's width

Action blink() {
    return forever(sequence(fadeTo(0.2, 63), delay(0.13333334), fadeTo(0.23333333, 255), delay(0.43333334)));
}

// Home has no return of its own: it leaves the switch and shares the last line with any value not
// listed, so a scene always comes back.
Ptr<Scene> firstScreen() {
    switch (User::getInstance()->checkStartSceneNext()) {
    case StartScene::lastRanking: return LastRankingMenu::scene();
    case StartScene::starterChoice: return TutorialBuddySelectMenu::scene();
    case StartScene::lastWorldRanking: return LastWorldRankingMenu::scene();
    case StartScene::home: break;
    }
    return MainMenu::scene();
}

}

// The title's picture stays, on the scene below this layer.
Ptr<Scene> ImgLoadMenu::scene() {
    auto scene = Scene::create();
    TitleMenu::addPicture(scene);
    // Layer order 10 puts the gauge above the poster, which addPicture() places at 5.
    scene->addChild(make<ImgLoadMenu>(), 10);
    return scene;
}

ImgLoadMenu::ImgLoadMenu() : ZTRootLayer(true, menuMusic) { coversSides = true; }

bool ImgLoadMenu::init() {
    Node* gauge = TitleMenu::addGauge(this);
    addSprite(gauge, "logo_download_02.png", {200, 8}, upperRight)->setScaleX(barLength);
    // The bar hangs on its left end and grows to the right over the track, which hangs on its
    // right end. Until the first picture arrives it is as wide as its own picture.
    progressBar = addSprite(gauge, "logo_download_03.png", {-200, 8}, upperLeft);
    addSprite(gauge, "download_bg_01.png", {0, 0});
    addSprite(gauge, "logo_download_01.png", {-20, 0}, {0.358f, 0.5f})->runAction(blink());
    return ZTRootLayer::init();
}

void ImgLoadMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    startLoadImage();
}

void ImgLoadMenu::startLoadImage() {
    InstallBuddyImgManager::beginInstall({this, &ImgLoadMenu::finishLoadImage},
                                         {this, &ImgLoadMenu::processLoadImage});
}

void ImgLoadMenu::processLoadImage() {
    const int all = InstallBuddyImgManager::getImageCnt();
    // The count stops at the total, so extra calls can't push the bar past its track.
    if (done < all) ++done;
    // The product is taken first and is a float, so nothing is lost to whole-number division: 10
    // of 40 pictures give 25 * 10 / 40 = 6.25.
    progressBar->setScaleX(barLength * done / all);
}

void ImgLoadMenu::finishLoadImage() {
    // firstScreen() runs inside the callback, so the choice is made at the moment of leaving.
    leave({this, [] { Director::shared().replaceScene(firstScreen()); }});
}

}
