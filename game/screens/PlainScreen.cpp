/*
 * Replaces the running scene with the main menu.
 */
#include "game/screens/PlainScreen.h"

#include "game/screens/home/MainMenu.h"

namespace kirzo {

void openHome() { Director::shared().replaceScene(MainMenu::scene()); }

}
