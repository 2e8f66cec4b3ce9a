/*
 * Builds a new scene for the screen to return to, the home screen or the shop.
 */
#include "game/screens/home/MenuFrom.h"

#include "game/screens/home/MainMenu.h"
#include "game/screens/prepare/ShopMenu.h"

namespace kirzo {

Ptr<Scene> screenBehind(MenuFrom from) {
    switch (from) {
    case MenuFrom::home: return MainMenu::scene();
    case MenuFrom::preparation: break;
    }
    return ShopMenu::scene();
}

}
