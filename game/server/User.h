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

// The first screen after the title.
enum class StartScene { home = 0, lastRanking = 1, starterChoice = 2, lastWorldRanking = 3 };

// Everything the game knows about the player, in one place for all screens:
//
//     User::getInstance()->addCoin(100);
//
// Its parts are in user/, one header each. Setters take a whole reply and pick what they need; the tables
// beside them say what a missing key means. What this phone remembers is saved at every change.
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
    static void refreshInstance();    // another account: starts afresh
    User();

    void setLoginData(const Dictionary* reply);    // the log-in reply, which fills nearly everything
    void setUserData(const Dictionary* reply);     // the totals in most other replies
    void setRunResult(const Dictionary* reply);    // everything new after a run, except quests
    void setQuestRemuneration(const Dictionary* reply);
    void setEventResult(const Dictionary* totals);

    int countFreeDraws() const;    // including those that golden tickets pay for
    bool isShowFusionTutorial() const;

    // Last week's ranking appears at every start until the server has paid its reward.
    StartScene checkStartSceneNext(bool isLastRankingShown = false);
    void saveLastRankingTime();

private:
    struct Goods;
    static const Goods goods[];
    void setGoods(const Dictionary* totals, const char* Goods::*key, bool areAllSent);

    Ptr<ZTTimer> ticketTimer;
};

}
