#pragma once

#include "game/server/user/SavedValue.h"

namespace kirzo {

// How fast the hero follows the finger.
enum class MoveSpeedType { slow = 0, normal = 1, fast = 2 };

// The steps of the tour that leads a new player through the menus.
enum class MenuTour {
    party = 1,             // before a run: companions can come along
    firstCompanion = 2,    // before a run: a tap leads to the companions
    summon = 3,            // companions: a tap leads to the lottery
    draw = 4,              // lottery: a draw that costs nothing, and the way back
    formation = 7,         // companions: the one just drawn joins the party
    wayBack = 8,           // companions: a tap leads back
    ready = 9,             // before a run: it can begin
    finished = 0,          // or not due yet
};

// A user level, counted from 1. `exp` is the total at which it starts; gems and scrolls are the reward for
// reaching it.
struct UserLevelMaster {
    int level = 0, exp = 0, gems = 0, unused = 0, scrolls = 0;
};

// The player's account, progress and settings, and the tutorials they have seen on this phone.
class UserAccount {
public:
    static constexpr int maxLevel = 40;

    UserAccount();

    // From the log-in
    std::string memberNo;    // decimal; empty before the log-in
    int loginDay = 0;        // the number of the day, by the phone's clock
    int level = 0, exp = 0;
    bool tutorialFlg = false;            // the first run's tutorial is done
    bool menuTutorialFlg = false;        // the tour of the menus is done
    bool compositTutorialFlg = false;    // the fusion tutorial hasn't been shown yet
    MenuTour menuTutorialStep = MenuTour::party;
    std::string authcode;         // proves to the server that this phone logged in last
    int64_t canReviewTime = 0;    // when the player may be asked for a review again
    int messagecnt = 0;           // waiting messages
    int isIosNotice = 0;
    int goldTicketCnt = 0;      // runs until the next golden one
    bool firstLogin = false;    // the first one today
    int dispNewGachaFlag = 0;
    bool isTreasureAppear = false;
    int treasureAppearDistance = 0;    // metres

    // Levels
    void setLevelInfo(const Dictionary* reply);
    int getNeedExpForLevelUp(int level) const;                               // 0 beyond the last level
    const UserLevelMaster* getUserLevelMasterForLevelUp(int level) const;    // null outside 1 to 40
    int getExpGaugePercent() const;
    bool getIsTutorial() const { return level < 3; }
    bool isShowFormationTutorial() const { return level >= 3 && !formationTutorial; }

    // Kept on this phone
    SavedValue<bool> levelUpped{"levelupped"};    // a new level since the party was last shown before a run
    SavedValue<int> firstNewLevel{"firstNewLevel", maxLevel + 1};    // the first level reached since then
    SavedValue<bool> sellTutorial{"sellTutorial"}, sortTutorial{"sortTutorial"},
        favoriteTutorial{"favoriteTutorial"}, formationTutorial{"formationTutorial"},
        worldWarTutorial{"worldWarTutorial"};                 // already seen
    SavedValue<bool> notFirstGamePlay{"notFirstGamePlay"};    // the starter is chosen
    SavedValue<int> buddylistSortPattern{"buddylistSortPattern", 1, 1, 5};
    SavedValue<int> moveSpeed{"movespeed", 1, 0, 2};

    void setLevelUpped(bool flag);    // true: the level is new
    void setSellTutorial(bool flag) { sellTutorial = flag; }
    void setSortTutorial(bool flag) { sortTutorial = flag; }
    void setFavoriteTutorial(bool flag) { favoriteTutorial = flag; }
    void setFormationTutorial(bool flag) { formationTutorial = flag; }
    void setWorldWarTutorial(bool flag) { worldWarTutorial = flag; }
    bool getNotFirstPlayFlg() const { return notFirstGamePlay; }
    void setNotFirstPlayFlg(bool flag) { notFirstGamePlay = flag; }
    void saveBuddyListSortPattern(int pattern) { buddylistSortPattern = pattern; }
    MoveSpeedType getMoveSpeedType() const { return MoveSpeedType(int(moveSpeed)); }
    void setMoveSpeedType(MoveSpeedType type) { moveSpeed = int(type); }
    float getMoveSpeedRate() const;    // 0.5, 1 or 1.5

private:
    UserLevelMaster levels[maxLevel];    // from level 1 on
};

}
