#pragma once

#include "game/server/user/UserAccount.h"
#include "game/server/user/UserBuddies.h"
#include "game/server/user/UserEvents.h"
#include "game/server/user/UserFriends.h"
#include "game/server/user/UserGacha.h"
#include "game/server/user/UserHeroes.h"
#include "game/server/user/UserLoginStamps.h"
#include "game/server/user/UserMessages.h"
#include "game/server/user/UserMoney.h"
#include "game/server/user/UserRankings.h"
#include "game/server/user/UserRun.h"
#include "game/server/user/UserShop.h"
#include "game/server/user/UserTickets.h"
#include "game/server/user/UserWorldRanking.h"

namespace kirzo {

class ZTTimer;

// Which screen follows the start.
enum class StartScene { home = 0, lastRanking = 1, starterChoice = 2, lastWorldRanking = 3 };

// Everything that the game knows of the player, in one place for all screens:
//
//     User::getInstance()->addCoin(100);
//
// What it holds is told by the headers in user/, a room each. Setters take a whole reply of the server and pick what is
// theirs; tables beside them say what a missing key means. What this phone remembers is saved at every change.
class User : public Ref,
             public UserAccount,
             public UserMoney,
             public UserHeroes,
             public UserBuddies,
             public UserShop,
             public UserTickets,
             public UserMessages,
             public UserRankings,
             public UserFriends,
             public UserWorldRanking,
             public UserGacha,
             public UserEvents,
             public UserLoginStamps,
             public UserRun {
public:
    static User* getInstance();
    static void refreshInstance();    // another account: everything anew
    User();

    void setLoginData(const Dictionary* reply);    // the log-in: every setter's share of it
    void setUserData(const Dictionary* reply);     // the totals that most other replies bring
    void setRunResult(const Dictionary* reply);    // all that is new after a run, but for quests
    void setQuestRemuneration(const Dictionary* reply);
    void setEventResult(const Dictionary* totals);

    int countFreeDraws() const;    // with those that golden tickets pay

    // Last week's ranking comes at every start until the server has paid its reward.
    StartScene checkStartSceneNext(bool isLastRankingShown = false);
    void saveLastRankingTime();

private:
    struct Goods;
    static const Goods goods[];
    void setGoods(const Dictionary* totals, const char* Goods::*key, bool areAllSent);

    Ptr<ZTTimer> ticketTimer;
};

}
