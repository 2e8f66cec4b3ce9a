/*
 * Copies the server's replies into the one User object and chooses the screen that comes next at
 * the start. Tables connect the keys of each reply with the members, so the same goods end up in
 * the same member whatever a reply calls them. Numbers read through the tables replace the old
 * ones and are never added. A log-in fills nearly everything, then starts the ticket system and
 * brings back unconfirmed quest counts. The choice of the start screen relies on the time that
 * saveLastRankingTime() stores, so those two must change together.
 */
#include "game/server/User.h"

#include "game/phone/ZTTimer.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/ReplyFields.h"

namespace kirzo {

namespace {

constexpr int day = 24 * 60 * 60, week = 7 * day;    // seconds
constexpr int highestUserLevel = 99;                 // more than anybody can reach
constexpr int fusionLevel = 5;                       // the player level for the fusion lesson
constexpr const char* lastRankingKey = "lastrankingdt";

// Never destroyed: the statics that it needs would be gone first.
Ptr<User>& theUser = *new Ptr<User>;

// In "userdata"
const Field<User> accountFields[] = {
    {"sno",                    &User::memberNo,               unchanged},
    {"level",                  &User::level,                  unchanged},
    {"exp",                    &User::exp,                    unchanged},
    {"ticketRecoverTime",      &User::ticketRecoverTime,      unchanged},
    {"tutorialFlg",            &User::tutorialFlg,            unchanged},
    {"menuTutorialFlg",        &User::menuTutorialFlg,        unchanged},
    {"compositTutorialFlg",    &User::compositTutorialFlg,    unchanged},
    {"dispNewGachaFlag",       &User::dispNewGachaFlag,       unchanged},
    {"canReviewTime",          &User::canReviewTime,          unchanged},
    {"isTreasureAppear",       &User::isTreasureAppear,       unchanged},
    {"treasureAppearDistance", &User::treasureAppearDistance, unchanged},
};

// In the log-in reply itself
const Field<User> loginFields[] = {
    {"goldTicketCnt", &User::goldTicketCnt, unchanged},
    {"isIosNotice",   &User::isIosNotice,   0        },
    {"authcode",      &User::authcode,      0        },
};

// In the log-in reply itself, and in the reply to a finished run
const Field<User> newsFields[] = {
    {"firstLogin", &User::firstLogin, unchanged},
    {"messagecnt", &User::messagecnt, unchanged},
};

// clang-format off
// Goods that have different names in the "userData" of a finished run, and the next run's treasure
const Field<User> runFields[] = {
    {"kawarimi",             &User::kawarimiItemCnt,   0},
    {"hiryu",                &User::hiryuItemCnt,      0},
    {"startDash",            &User::startDashItemCnt,  0},
    {"multiGold",            &User::multiGoldItemCnt,  0},
    {"superGoldGachaTicket", &User::supergoldgachacnt, 0},

    {"isTreasureAppear",       &User::isTreasureAppear,       unchanged},
    {"treasureAppearDistance", &User::treasureAppearDistance, unchanged},
};
// clang-format on

}

// Each reply has its own names for the same goods. All values are totals.
struct User::Goods {
    // One row covers the same goods in three kinds of reply, so new goods need all three names.
    decltype(Field<User>::member) member;
    const char* login;             // in "userdata"
    const char* userData;          // in "userData" and in an event's result
    const char* quest;             // in "questRemuneration"
    // Used only when setGoods() is told that all goods were sent; otherwise a missing key changes
    // nothing.
    std::optional<int> missing;    // the value if "userData" lacks it
};
const User::Goods User::goods[] = {
    {&User::coin,              "coin",              "coin",              "gold",                 unchanged},
    {&User::gem,               "gem",               "gem",               "gem",                  unchanged},
    {&User::ticketCnt,         "ticketCnt",         "ticket",            "ticketCnt",            unchanged},
    {&User::bomItemCnt,        "bomItemCnt",        "bom",               "bom",                  unchanged},
    {&User::continueItemCnt,   "continueItemCnt",   "continue",          "continue",             unchanged},
    {&User::kawarimiItemCnt,   "kawarimiItemCnt",   "kawarimiItemCnt",   "kawarimi",             0        },
    {&User::hiryuItemCnt,      "hiryuItemCnt",      "hiryuItemCnt",      "lastSpurt",            0        },
    {&User::startDashItemCnt,  "startDashItemCnt",  "startDashItemCnt",  "startDash",            0        },
    {&User::multiGoldItemCnt,  "multiGoldItemCnt",  "multiGoldItemCnt",  "multiGold",            0        },
    {&User::goldMaterialCnt,   "goldMaterialCnt",   "goldMaterialCnt",   "goldCheese",           unchanged},
    {&User::silverMaterialCnt, "silverMaterialCnt", "silverMaterialCnt", "silverCheese",         unchanged},
    {&User::supergoldgachacnt, "supergoldgachacnt", "supergoldgachacnt", "superGoldGachaTicket", unchanged},
};

// Creates the user on first use. Don't keep the pointer across refreshInstance(), which puts a new
// object in its place.
User* User::getInstance() {
    if (!theUser) theUser = make<User>();
    return theUser;
}

void User::refreshInstance() {
    // The old user's timer calls back into that object, so it has to stop before the object is
    // replaced.
    if (theUser) theUser->ticketTimer->stopTimer();
    theUser = make<User>();
}

User::User() {
    // Started with the object itself, so refreshInstance() can stop the timer of any existing user
    // without checking for one.
    ticketTimer = ZTTimer::startTimer(1, {this, [this] { timeUpTicketRecover(); }}, true);
}

int User::countFreeDraws() const {
    // Added in 64 bits because either number may be near the limit: 2147483647 + 1 would overflow
    // an int. A negative sum, such as -3 + 1, counts as 0.
    return std::max(0, clampToInt(int64_t(getFreeGachaCnt()) + supergoldgachacnt));
}

bool User::isShowFusionTutorial() const {
    return compositTutorialFlg && level >= fusionLevel && getBuddyCount() > 0;
}

// `key` selects the column of names that fits the reply. With `areAllSent`, a "userData" without
// "startDashItemCnt" sets that count to 0, while one without "coin" keeps the old coins. Without
// it, whatever is missing keeps its value.
void User::setGoods(const Dictionary* totals, const char* Goods::*key, bool areAllSent) {
    for (const Goods& row : goods)
        readField(totals->at(row.*key), *this, {row.*key, row.member, areAllSent ? row.missing : unchanged});
}

// The reply must not be null. Values that it lacks mostly stay as they are, so a fresh start needs
// refreshInstance() first.
void User::setLoginData(const Dictionary* reply) {
    readFields(reply, *this, loginFields);
    readFields(reply, *this, newsFields);
    if (const Dictionary* userdata = reply->getDictionary("userdata")) {
        readFields(userdata, *this, accountFields);
        // The server's number is forced into the range: 150 becomes 99 and -1 becomes 0.
        level = std::clamp(level, 0, highestUserLevel);
        setGoods(userdata, &Goods::login, false);
    }
    setLevelInfo(reply);

    if (const Array* heroes = reply->getArray("charaList")) {
        // A log-in sends the whole list, so heroes that aren't in it must go. Without a list,
        // nothing is forgotten. Quest rewards call setCharacters() without this step, because they
        // bring only additions.
        forgetCharacters();
        setCharacters(heroes);
    }
    setShotMast(reply);
    setCharaInfo(reply);

    setShopInfo(reply);
    setGoldShopInfo(reply);
    setSalesGold(reply);
    setSalesCompositionFlg(reply);

    if (const Dictionary* gachas = reply->getDictionary("gachainfo")) {
        setGachaInfo(gachas);
        setGachaBannerInfo(gachas);
        setRetryGachaInfo(gachas);
        setFreeGachaUserInfo(gachas);
        setSelectGachaInfo(reply);
    }
    // The reply itself is read as well as "gachainfo", and even when that is missing. It comes
    // second, so it has the last word.
    setFreeGachaUserInfo(reply);

    setMessageListFromMap(reply);
    setUrlMast(reply);
    setNotifyData(reply);

    if (!isRentalInUse) finishedRentalBuddy();    // forgets a team that was viewed but not hired
    setMyRentalOpenFlag(reply);
    setRentalRemuneration(reply);
    setIsOpenWorldRanking(reply);
    setWorldRankingInfo(reply);
    setWorldRankingLastWeek(reply);
    setRankingPresent(reply);

    setLoginStampMaster(reply);
    setUserLoginStampInfo(reply);
    setOpenedBonusStage(reply->getArray("bonusStage"));
    setReceiveQuestResponse(reply);
    setQuestRemuneration(reply);
    setUserInviteEventInfo(reply->getDictionary("invitationEventData"));
    if (Array* events = reply->getArray("clearSupplyEventList")) setSupplyEventClearList(events);
    if (reply->has("notice")) setEventNoticeInfo(reply->getText("notice"));

    // Comes late because the ticket count and `ticketRecoverTime` must already be those of this
    // reply.
    startTicketSystem();
    QuestManager::restoreSentCounts();
}

void User::setUserData(const Dictionary* reply) {
    // A missing or empty record is skipped altogether. Read as a list of all goods, an empty one
    // would set four of the counts to 0.
    if (const Dictionary* totals = readRecord(reply, "userData")) setGoods(totals, &Goods::userData, true);
}

void User::setRunResult(const Dictionary* reply) {
    setUserData(reply);
    // Must follow setUserData(), which looks for the long names and sets four counts to 0 when
    // they are missing. In the other order, a "startDash" of 3 would be read and then lost. The
    // short names decide here: without "startDash" the count becomes 0, even if "startDashItemCnt"
    // was sent.
    if (const Dictionary* totals = readRecord(reply, "userData")) readFields(totals, *this, runFields);
    readFields(reply, *this, newsFields);
    if (const Array* buddies = reply->getArray("buddylist")) setAllBuddyList(buddies);
    setSubBuddy(reply);
    setLoginStampMaster(reply);
    setUserLoginStampInfo(reply);
    setOpenedBonusStage(reply->getArray("bonusStage"));
    setWorldRankingInfo(reply);
}

// Goods that the result doesn't mention keep their counts, unlike in setUserData().
void User::setEventResult(const Dictionary* totals) { setGoods(totals, &Goods::userData, false); }

void User::setQuestRemuneration(const Dictionary* reply) {
    const Dictionary* rewards = reply->getDictionary("questRemuneration");
    if (!rewards) return;
    setGoods(rewards, &Goods::quest, false);
    // The recovery time is taken only along with a new ticket count. If the count came without a
    // usable time, the old time stays.
    if (rewards->has("ticketCnt")) readValue(rewards->at("ticketRecoverTime"), ticketRecoverTime);
    if (const Array* buddies = rewards->getArray("buddyList")) setAllBuddyList(buddies);
    if (const Array* stages = rewards->getArray("bonusStage")) setOpenedBonusStage(stages);
    setCharacters(rewards->getArray("addCharaList"));
    // Takes the whole reply, not the rewards inside it.
    setSubBuddy(reply);
}

// Setting the clock back, or travelling to another time zone, which shifts the week by up to a day, must
// neither repeat a ranking nor skip one.
void User::saveLastRankingTime() {
    // Stores a point one day into the current week, not the present moment. With a reset on day 20
    // that is day 14. It isn't before this week's start, day 13, nor before day 14 if the reset
    // shifts to day 21. Once the next reset is day 27, it lies before day 20 and the week counts
    // as over. Without a reset time, the present has to do.
    const int64_t time = rankingResetTime > 0 ? rankingResetTime - week + day : KirzoGKBUtil::getNow();
    ZTLocalDataManager::saveData(LongLongValue::create(time), lastRankingKey);
}

StartScene User::checkStartSceneNext(bool isLastRankingShown) {
    const Ptr<Ref> lastRanking = ZTLocalDataManager::loadData(lastRankingKey);
    const int64_t shown = lastRanking ? toInt64(lastRanking.get()) : 0;
    // A time beyond both the reset and the present would otherwise hold the ranking back until the
    // clock caught up. Both tests are needed: on the first day of a week, the time stored for it
    // is still ahead of the clock, but not beyond the reset.
    const bool isAhead = shown >= rankingResetTime && shown > KirzoGKBUtil::getNow();    // clock was wrong
    const bool isWeekOver =
        lastRanking && rankingResetTime > 0 && (shown < rankingResetTime - week || isAhead);
    // A player without a stored time has no old ranking to see; the week is counted from here.
    if (!lastRanking) saveLastRankingTime();

    // Nothing is stored here, so the week counts as over until saveLastRankingTime() is called.
    // Passing true for `isLastRankingShown` lets the screens below have their turn.
    if (isWeekOver && !isLastRankingShown) return StartScene::lastRanking;
    // Only for players from level 3 who have finished the menu tour but own no companion.
    if (!menuTutorialFlg && menuTutorialStep == MenuTour::finished && getBuddyCount() == 0 && level > 2)
        return StartScene::starterChoice;
    // A rank of 0 or less means that there is no result to show.
    return getWorldRankingLastWeekData()->rank > 0 ? StartScene::lastWorldRanking : StartScene::home;
}

}
