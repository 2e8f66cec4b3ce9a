#include "game/screens/home/MenuFrom.h"

#include "game/screens/home/MainMenu.h"
#include "game/screens/prepare/ShopMenu.h"

namespace kirzo {

Ptr<Scene> screenBehind(MenuFrom from) {
    return from == MenuFrom::home ? MainMenu::scene() : ShopMenu::scene();
}

}
