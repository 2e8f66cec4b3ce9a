// Everything the game server knows: the player, the friends, the phone's switches and what tests force to
// happen next. The rules that more than one request needs are its functions. World (World.h) owns the one
// ledger, locks it, and saves it after every change.
#pragma once

#include "backend/Goods.h"
#include "backend/Player.h"

enum class QuestConditionType;

namespace backend {

// --- Other people --------------------------------------------------------------------------------

struct Person {
    std::string sno, mid, name, photo;    // `sno` is empty for a friend without the game
    double week = 0;                      // this week's final score
    double lastWeek = 0, best = 0;
    double usual = 0;    // the first `best`; later weeks depend on it
    Hero hero;
    std::vector<TeamPlace> party;
    int lends = 1, hiredToday = 0;
    int64_t ticketSent = 0, ticketAsked = 0;    // when the player last sent one, and asked for one
    template <class V> void fields(V& v) {
        v("sno", sno), v("mid", mid), v("name", name), v("photo", photo), v("week", week),
            v("lastWeek", lastWeek);
        v("best", best), v("hero", hero), v("party", party), v("lends", lends), v("hiredToday", hiredToday);
        v("ticketSent", ticketSent), v("ticketAsked", ticketAsked), v("usual", usual);
    }
};

// The player's result of a past period, until a log-in announces it and pays the present.
struct PeriodResult {
    Json::Value reply;
    std::optional<Gift> owed;    // empty: an older version has paid it
    template <class V> void fields(V& v) { v("reply", reply), v("owed", owed); }
};

struct WorldWar {
    int open = 1, classId = 1, groupNo = 1;
    int upRank = 5, downRank = 13;
    int score = 0;    // best final score of the period, 0 = not entered
    int showFlg = 1;
    int bestClass = 0, bestScore = 0;
    int64_t bestClassTime = 0, bestScoreTime = 0;
    std::vector<Person> rivals;
    std::vector<PeriodResult> ended;
    template <class V> void fields(V& v) {
        v("open", open), v("classId", classId), v("groupNo", groupNo), v("upRank", upRank),
            v("downRank", downRank);
        v("score", score), v("showFlg", showFlg), v("bestClass", bestClass), v("bestScore", bestScore);
        v("bestClassTime", bestClassTime), v("bestScoreTime", bestScoreTime), v("rivals", rivals),
            v("ended", ended);
    }
};

// --- Switches of the phone, and results that tests force -----------------------------------------

struct PhoneState {
    std::vector<int> loginCodes, purchaseCodes;    // answers to the next calls, then 0 again
    // How many of the next calls fail, -1 = all:
    int failBalance = 0, failRankings = 0, failFriends = 0, failProfiles = 0, failScores = 0;
    int linked = 1, launchingState = 0, loggedIn = 0;
    int language = 1, lowSpec = 0;    // 1 Japanese, 2 English
    int messengerInstalled = 1;
    int dialogButton = 1;    // the one that the player presses in a native dialog, 0 = cancel
    // How often the shop answers a purchase, and the seconds before each. Payment and credit are immediate.
    int shopAnswers = 1;
    double shopDelay = 0;
    std::vector<std::string> installedApps;
    std::string version = "1.0.0";
    template <class V> void fields(V& v) {
        v("loginCodes", loginCodes), v("purchaseCodes", purchaseCodes), v("failBalance", failBalance);
        v("failRankings", failRankings), v("failFriends", failFriends), v("failProfiles", failProfiles);
        v("failScores", failScores), v("linked", linked), v("launchingState", launchingState);
        v("loggedIn", loggedIn), v("language", language), v("lowSpec", lowSpec);
        v("messengerInstalled", messengerInstalled), v("dialogButton", dialogButton);
        v("installedApps", installedApps), v("version", version);
        v("shopAnswers", shopAnswers), v("shopDelay", shopDelay);
    }
};

struct Next {
    std::vector<Drawn> draws;        // the next buddies drawn, first to last
    std::vector<int> fusion;         // the next successes of a fusion, 1 to 3
    std::optional<Gift> treasure;    // the next treasure's content
    // For every start until cleared:
    std::optional<int> raid, metalBossRate, collectionColor, collectionDistance;
    template <class V> void fields(V& v) {
        v("draws", draws), v("fusion", fusion), v("treasure", treasure), v("raid", raid);
        v("metalBossRate", metalBossRate), v("collectionColor", collectionColor);
        v("collectionDistance", collectionDistance);
    }
};

// A request and its answer: if the answer gets lost, the repeated request gets the same one.
struct Kept {
    std::string request, reply;
    template <class V> void fields(V& v) { v("request", request), v("reply", reply); }
};

// A refused request: it changes nothing, and the player gets this reply.
struct Refusal {
    Json::Value reply{Json::objectValue};
    Refusal() = default;
    Refusal(const char* key, const Json::Value& value) { reply[key] = value; }
};

constexpr int maxCount = 999999999;
constexpr int secondsPerTicket = 600;
constexpr int64_t answerTime = 600;    // seconds until a friend who was asked for a ticket sends one
constexpr int64_t daySeconds = 86400, weekSeconds = 7 * daySeconds;
constexpr int64_t thirdTabSeconds = 3 * daySeconds;    // for each lottery on the third tab

class Ledger {
public:
    Player player;
    std::vector<Person> friends;
    Person master;    // the Kirzo Guru; his team is for hire, too
    WorldWar worldWar;
    PhoneState phone;
    Next next;
    int day = 0, week = 0;    // the current day and week
    int thirdTab = 5;         // the lottery on the third tab: 5 retry, 9 select, 0 closed
    int64_t thirdTabEnd = 0;
    int salesGem = 0, salesFusion = 0, salesLottery = 0;
    std::vector<Kept> kept;    // this change's answers; World moves them to a table of their own
    std::string cipherKey;     // 64 hexadecimal digits, made at the first start
    int seed = 1;              // for the next draw; 0: draws are unpredictable

    template <class V> void fields(V& v) {
        v("player", player), v("friends", friends), v("master", master), v("worldWar", worldWar),
            v("phone", phone), v("next", next), v("day", day), v("week", week), v("thirdTab", thirdTab),
            v("thirdTabEnd", thirdTabEnd), v("salesGem", salesGem);
        v("salesFusion", salesFusion), v("salesLottery", salesLottery), v("kept", kept),
            v("cipherKey", cipherKey), v("seed", seed);
    }

    // World sets these. Time stands still while a request is handled.
    int64_t now = 0;
    std::optional<int> zone;    // seconds east of Greenwich; if not set, the computer's own, with summer time
    // If the clock is set back past midnight, or the player travels west, the current day continues, so that
    // no day brings its presents twice.
    int dayOf(int64_t time) const { return orBegun(int((time + zoneAt(time)) / daySeconds), day); }
    int today() const { return dayOf(now); }
    int thisWeek() const { return orBegun((today() + 3) / 7, week); }
    int weekday() const { return (today() + 3) % 7; }    // 0 is Monday
    int zoneAt(int64_t time) const;
    // At midnight; weeks start on Monday
    int64_t dayStart(int number) const;
    int64_t weekStart(int number) const { return dayStart(7 * number - 3); }
    int64_t weekEnd() const { return weekStart(thisWeek() + 1); }
    int secondsToMidnight() const { return int(dayStart(today() + 1) - now); }
    void begin();            // after a preset was read: its campaigns start today, with the first log-in done
    void complete();         // after every merge: gives new buddies their numbers and experience
    void raiseLevel();       // sets the level that the experience is worth, and gives its presents
    void fitExperience();    // sets the experience to fit the player's level
    void catchUp();          // applies what happened since the last change: tickets, new days, closed weeks

    int random(int below);
    int percent() { return random(100); }

    // Money and items
    int count(Goods goods) const;
    void add(Goods goods, int n);        // n below 0 takes away, never more than there is
    bool pay(Goods goods, int price);    // false: too little, nothing taken
    void give(const Gift& gift);
    std::vector<Gift> give(const Json::Value& list);    // as the data files write gifts
    int ticketSeconds() const;                          // until the next ticket, 0 if the player has enough

    // Buddies and heroes
    Buddy* buddy(int no);
    void addBuddy(int attr, int rank, int level, int type, int no = 0);
    void removeBuddy(int no);    // for a metal key: lowers its count by one
    Hero* hero(int kind);
    int ownedMetal(int key) const;

    // Quests
    void countQuests(QuestConditionType type, int n);
    Json::Value settleQuests();    // rewards cleared quests; returns a reply's quest part

    // People
    Person* person(const std::string& sno);    // a friend or the Master
    Person* rival(const std::string& sno);
    std::vector<const Person*> ranking(double Person::*score) const;    // friends with a score, best first
    int lastWeekPlace() const;    // the player's place in last week's friend ranking, 0 = none

private:
    static int orBegun(int number, int begun) { return number + 1 == begun ? begun : number; }
    void correctTimes();
    Quest& questNow(const Json::Value& quest);
    void closeWeek();
};

int buddyExpAt(int attr, int rank, int type, int level);

}
