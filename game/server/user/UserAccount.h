#pragma once

#include "game/server/user/SavedValue.h"

namespace kirzo {

// How fast the hero follows the finger.
enum class MoveSpeedType { slow = 0, normal = 1, fast = 2 };

// The tour of the menus on which a new player is led, station by station.
enum class MenuTour {
    party = 1,             // before a run: companions can come along
    firstCompanion = 2,    // before a run: a tap leads to the companions
    summon = 3,            // companions: a tap leads to the lottery
    draw = 4,              // lottery: a draw that costs nothing, and the way back
    formation = 7,         // companions: whoever was drawn comes into the party
    wayBack = 8,           // companions: a tap leads back
    ready = 9,             // before a run: it can begin
    finished = 0,          // or not due
};

// A user level, counted from the first. `exp` is the total at which it starts; gems and scrolls are the reward of
// reaching it.
struct UserLevelMaster {
    int level = 0, exp = 0, gems = 0, unused = 0, scrolls = 0;
};

// Who plays, how far he has come, and what this phone remembers of him.
class UserAccount {
public:
    static constexpr int maxLevel = 40;

    UserAccount();

    // From the log-in
    std::string memberNo;    // decimal; empty before the log-in
    int loginDay = 0;        // the phone's number of the day
    int level = 0, exp = 0;
    bool tutorialFlg = false;            // the first run's tutorial is done
    bool menuTutorialFlg = false;        // and that of the menus
    bool compositTutorialFlg = false;    // the fusion tutorial is due
    MenuTour menuTutorialStep = MenuTour::party;
    std::string authcode;         // goes with the requests that one phone at a time may send
    int64_t canReviewTime = 0;    // when the player may be asked for a review again
    int messagecnt = 0;           // waiting messages
    int isIosNotice = 0;
    int goldTicketCnt = 0;      // runs until the next golden one
    bool firstLogin = false;    // the first of this day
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
    SavedValue<bool> levelUpped{"levelupped"};    // since he last saw his party before a run
    SavedValue<int> firstNewLevel{"firstNewLevel", maxLevel + 1};    // that he has reached since then
    SavedValue<bool> sellTutorial{"sellTutorial"}, sortTutorial{"sortTutorial"},
        favoriteTutorial{"favoriteTutorial"}, formationTutorial{"formationTutorial"},
        worldWarTutorial{"worldWarTutorial"};                 // seen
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
