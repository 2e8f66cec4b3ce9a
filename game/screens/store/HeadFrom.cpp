/*
 * Opens the gem and gold stores and finds the way back from them. A store usually replaces the
 * screen it came from, which is then built anew by screenOf() on leaving. Only the result screen
 * stays on the scene stack below the store. The same HeadFrom value has to be used for opening and
 * leaving, because it decides between the two ways.
 */
#include "game/screens/store/HeadFrom.h"

#include "game/phone/SoundManager.h"
#include "game/screens/buddy/FriendBuddyRentalMenu.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/character/SelectCharacterMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/screens/store/PurchaseGoldMenu.h"
#include "game/screens/store/SelectScrollBuyMenu.h"

namespace kirzo {

namespace {

Ptr<Scene> screenOf(HeadFrom from) {
    switch (from) {
    case HeadFrom::preparation: return ShopMenu::scene();
    case HeadFrom::scrolls: return SelectScrollBuyMenu::scene();
    case HeadFrom::gacha: return GachaMenu::scene();
    case HeadFrom::buddies: return SelectBuddyMenu::scene();
    case HeadFrom::fusion: return GouseiMenu::scene();
    case HeadFrom::heroes: return SelectCharacterMenu::scene();
    case HeadFrom::rentalFromHome: return FriendBuddyRentalMenu::scene(MenuFrom::home);
    case HeadFrom::rentalFromPreparation: return FriendBuddyRentalMenu::scene(MenuFrom::preparation);
    // The gem store was opened from the gold store. The new gold store gets `gold` as its origin,
    // which its own close button turns into home.
    case HeadFrom::gold: return PurchaseGoldMenu::scene(from);
    case HeadFrom::result:
    case HeadFrom::stage:    // never asked for, because these two are still open
    case HeadFrom::home: break;
    }
    return MainMenu::scene();
}

void open(const Ptr<Scene>& store, HeadFrom from) {
    // A pushed scene has to be matched by popScene() in leaveStore(). Replacing it here would lose
    // the result screen, and screenOf() can't rebuild it.
    if (from == HeadFrom::result) Director::shared().pushScene(store);
    else Director::shared().replaceScene(store);
}

}

void openGemStore(HeadFrom from) { open(GemMenu::scene(from), from); }

void openGoldStore(HeadFrom from) { open(PurchaseGoldMenu::scene(from), from); }

void leaveStore(HeadFrom from) {
    playSoundEffect(buttonSound);
    if (from == HeadFrom::result) Director::shared().popScene();
    else Director::shared().replaceScene(screenOf(from));
}

}
