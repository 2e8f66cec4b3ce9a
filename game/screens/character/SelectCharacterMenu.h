#pragma once

#include "game/ui/ZTLabelTTF.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;
class HeroPrice;
class HeroSlots;
class HeroTrade;
class HeroUpgradePanel;
struct CharaInfo;

// The choice of the hero who leads the party. He is shown large, with his name and description. Players can
// buy new heroes here, and upgrade and evolve their own.
class SelectCharacterMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    SelectCharacterMenu();
    bool init() override;

    void pushDecide();
    void pushBack();

private:
    void addBackground();
    void addPortrait();
    void addDescription();
    void addLock();
    void addTrade();
    void addMascotLooks();

    void choose(int kind);
    void refresh();    // updates the counters, the slots and the hero
    void refreshMainChara();
    void showDecideButton();
    void showUnlocked(const CharaInfo& price);
    void wear(int mascotForm);

    int kind = 0;    // the hero shown
    Sprite *portrait, *logo;
    ZTLabelTTF* sentence;
    Ptr<Node> lock = Node::create();
    ZTNumberLayer* unlockLevel;
    ZTMenuItemSprite *decideButton, *santaButton, *kirzoButton;
    HeaderLayer* header;
    HeroSlots* slots;
    HeroPrice* price;
    HeroTrade* trade;
    HeroUpgradePanel* upgradePanel;
    Ptr<Node> effects = Node::create();    // end when another hero or look is chosen
};

}
