#include "game/screens/home/MainMenu.h"

#include "game/screens/prepare/ShopMenu.h"

namespace kirzo {

bool MainMenu::init() {
    addButton(this, "btn_start_01.png", {320, 200}, {this, &MainMenu::startRun}, center, 1);
    return ZTRootLayer::init();
}

void MainMenu::startRun() { Director::shared().replaceScene(ShopMenu::scene()); }

}
