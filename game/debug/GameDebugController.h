#pragma once

#include "game/ui/ZTSpriteCluster.h"
#include "rules/Buddies.h"

namespace kirzo {

class ZTLabelTTF;

// Changes a running stage: a panel for the debug switches, another for the party, and actions that take
// effect at once. Only one panel is open at a time.
class GameDebugController : public ZTSpriteCluster {
public:
    static Ptr<GameDebugController> create() { return make<GameDebugController>(); }

    void debug_config();           // opens the switches ...
    void debug_buddyOrganize();    // ... or the party
    void debug_endConfig();
    bool isOpen() const { return panel != nullptr; }

    void debug();               // hit circles
    void debug_disp_param();    // shows scores where they are earned
    void debug_goAnother();     // opens the viewer for figures
    void debug_auto_move();     // moves the finger to a random place, if there is a stage

    static const char* getAttrName(int attribute);

private:
    void openPanel();

    // The switches
    void debug_config_create_btn(int tag);
    void debug_config_func(Node* pressed);
    void debug_config_gItem(Node* pressed);
    void createItemMenu();

    // The party
    void create_buddySettingBtn();
    void disp_regularBuddyFormation(int slot, int attribute, int rank, int level, bool empty);
    void selectBuddyIndex(Node* pressed);
    void enterSelectBuddy();
    void show_editBtnEachAttr(Node* pressed);
    void bo_rankUp() { changeRank(1); }
    void bo_rankDown() { changeRank(-1); }
    void bo_levelUp() { changeLevel(1); }
    void bo_levelDown() { changeLevel(-1); }
    void bo_typeUp() { changeType(1); }
    void bo_typeDown() { changeType(-1); }
    void changeRank(int step);
    void changeLevel(int step);
    void changeType(int step);
    void showNowSelectBuddyText();
    void showNowSelectRankText();
    void showNowSelecLevelText();
    void showNowSelecTypeText();

    Node *panel = nullptr, *panelMenu = nullptr, *itemMenu = nullptr;    // null while closed
    WeakPtr<ZTLabelTTF> selectionLabel, rankLabel, levelLabel, typeLabel;
    int slot = -1;
    int attribute = NOBODY, rank = 1, level = 1, type = PLAIN;
};

}
