#include "game/screens/home/MainMenu.h"

#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/stage/course/NormalStageSet.h"

namespace kirzo {

bool MainMenu::init() {
    addButton(this, "btn_start_01.png", {320, 200}, {this, &MainMenu::startRun}, center, 1);
    return ZTRootLayer::init();
}

void MainMenu::startRun() {
    NormalStageSet::lotteryBGType();
    Director::shared().replaceScene(AtlasLoadingMenu::scene(AtlasLoadingType::toStage, {}, {}));
}

}
