// Everything the game server knows: the player, his friends, the phone's switches and what tests force to
// happen next. The rules that more than one request needs are its functions; every change of money, items and
// buddies goes through them. World (World.h) owns the one ledger, locks it, and saves it after every change.
#pragma once

#include "backend/Record.h"

namespace backend {

// --- What can be owned, won or paid --------------------------------------------------------------

enum class Goods {
    gold,
    gems,
    frog,
    scroll,
    ticket,
    silverCheese,
    goldCheese,
    buddy,
    bonusStage,
    goldRush,
    leaderChange,
    startDash,
    lastRun,
    mascot,
    goldenTicket
};

// A present, written in the data as ["gold", 1000] or ["buddy", 1, attribute, rank, level, type].
struct Gift {
    std::string goods;
    int num = 1, attr = 0, rank = 0, level = 0, type = 0;
    template <class V> void fields(V& v) {
        v("goods", goods), v("num", num), v("attr", attr), v("rank", rank), v("level", level),
            v("type", type);
    }
};

struct GoodsRow {
    const char* name;
    Goods pays;        // what the player gets
    int type, kind;    // the numbers of this present in quests, and everywhere else
    int treasure;      // and as the treasure of a run, 0 = never
    int amount;        // seasonal presents always bring this much; 0 = as many as the present says
};
const GoodsRow& goodsRow(const std::string& name);    // throws for an unknown name

// --- The player ----------------------------------------------------------------------------------

struct Purse {
    int free = 0, paid = 0;
    int sum() const { return free + paid; }
    template <class V> void fields(V& v) { v("free", free), v("paid", paid); }
};

struct Buddy {
    int attr = 0, rank = 1, level = 1, type = 0;
    int no = 0;     // 1 the starter, 2 the tutorial draw, others from 3 on; 0 in a preset: the next one
    int exp = 0;    // counted from level 1 on; below its level's start in a preset: the start
    int shown = 0;
    template <class V> void fields(V& v) {
        v("attr", attr), v("rank", rank), v("level", level), v("type", type), v("no", no), v("exp", exp),
            v("shown", shown);
    }
};

struct Hero {
    int kind = 0, level = 1, type = 0;
    int selectedtype = 0;    // 0 shows an evolved mascot in its first form
    template <class V> void fields(V& v) {
        v("kind", kind), v("level", level), v("type", type), v("selectedtype", selectedtype);
    }
};

struct TeamPlace {
    int position = 0, attr = 0, rank = 1, level = 1, type = 0;
    template <class V> void fields(V& v) {
        v("position", position), v("attr", attr), v("rank", rank), v("level", level), v("type", type);
    }
};

struct Message {
    std::string id, from;
    int type = 1;     // 1 ticket, 2 request, 3 ticket with gold
    int bonus = 0;    // the gold of kind 3, paid within the hour
    int64_t sent = 0;
    template <class V> void fields(V& v) {
        v("id", id), v("from", from), v("type", type), v("bonus", bonus), v("sent", sent);
    }
};

struct Quest {
    std::vector<int> done;                // progress by condition
    int day = 0, paid = 0, clears = 0;    // day of the progress; paid for it; times paid in all
    int seen = 0;
    template <class V> void fields(V& v) {
        v("done", done), v("day", day), v("paid", paid), v("clears", clears), v("seen", seen);
    }
};

// A buddy on the table of an undecided draw.
struct Drawn {
    int attr = 0, rank = 1, type = 0, level = 1, slot = 0, round = 0, retry = 0;
    template <class V> void fields(V& v) {
        v("attr", attr), v("rank", rank), v("type", type), v("level", level), v("slot", slot),
            v("round", round), v("retry", retry);
    }
};

struct OpenDraw {
    int five = 0;
    std::vector<Drawn> buddies;
    template <class V> void fields(V& v) { v("five", five), v("buddies", buddies); }
};

// The run between its start and its result.
struct Run {
    int golden = 0;
    int lastRun = 0, startDash = 0, leaderChange = 0, goldRush = 0;    // items that the start took
    int raid = 0, bonusStage = 0;
    std::string hired;
    template <class V> void fields(V& v) {
        v("golden", golden), v("lastRun", lastRun), v("startDash", startDash),
            v("leaderChange", leaderChange), v("goldRush", goldRush), v("raid", raid),
            v("bonusStage", bonusStage), v("hired", hired);
    }
};

struct Scores {
    double week = 0, lastWeek = 0, best = 0;
    template <class V> void fields(V& v) { v("week", week), v("lastWeek", lastWeek), v("best", best); }
};

struct Player {
    std::string sno = "10001", token, authcode, name = "Kirzo", mid = "mupo10001", photo;
    int japanese = 1;
    int level = 1, exp = 0;
    Purse gold, gems;
    int tickets = 5;
    int64_t ticketClock = 0;    // since when the next ticket is on its way
    std::map<std::string, int> items;
    std::vector<Buddy> buddies;
    std::map<int, int> metal;    // counts by SubBuddyKey
    int nextBuddyNo = 3;
    std::vector<Hero> heroes{Hero{}};
    std::vector<TeamPlace> team;    // as others see it, from the last start
    Hero leader;
    int lends = 1, hires = 0;    // how often friends hired the team since the last log-in

    int menuTutorialDone = 0, fusionTutorialDone = 0, gachaGiftDone = 0;
    int64_t canReviewTime = 0;
    int reviewed = 0;

    int loginDay = 0, loginDays = 0, firstLogin = 0;
    int stampCampaign = 1, stamps = 0, stampNew = 0, stampDay = 0;
    int64_t stampStart = 0;
    std::map<int, Quest> quests;
    std::vector<std::string> invited;
    int64_t invitationEnd = 0;
    std::vector<int> appLinks;    // links whose present was taken

    int runs = 0, golden = 4;    // runs settled; runs until the next golden one
    int treasureDistance = 0;    // where the treasure waits, 0 = none is due
    std::optional<Run> run;
    int rouletteGold = 0;               // gold of a bonus stage, until the roulette has turned
    int raidBoss = 0, raidLevel = 1;    // place in the order of bosses, and how often it began anew
    int raidHp = 0;                     // left of the boss, 0 = a fresh one
    std::map<int, int> bonusStages;     // plays left by id

    int freeDrawDay = 0, freeDraws = 0;    // day of the last free draw; further free draws
    std::optional<OpenDraw> retry, select;
    std::optional<Drawn> tutorialDraw;    // kept so that a repeat gets the same buddy, sold or not
    std::optional<Drawn> starter;

    Scores scores;
    int rankingPaid = 0;    // week whose friend ranking was paid
    std::vector<Message> messages;
    int nextMessage = 1;

    template <class V> void fields(V& v) {
        v("sno", sno), v("token", token), v("authcode", authcode), v("name", name), v("mid", mid),
            v("photo", photo);
        v("japanese", japanese), v("level", level), v("exp", exp), v("gold", gold), v("gems", gems);
        v("tickets", tickets), v("ticketClock", ticketClock), v("items", items), v("buddies", buddies);
        v("metal", metal), v("nextBuddyNo", nextBuddyNo), v("heroes", heroes), v("team", team),
            v("leader", leader);
        v("lends", lends), v("hires", hires), v("menuTutorialDone", menuTutorialDone);
        v("fusionTutorialDone", fusionTutorialDone), v("gachaGiftDone", gachaGiftDone);
        v("canReviewTime", canReviewTime), v("reviewed", reviewed), v("loginDay", loginDay),
            v("loginDays", loginDays);
        v("firstLogin", firstLogin), v("stampCampaign", stampCampaign), v("stamps", stamps),
            v("stampNew", stampNew), v("stampDay", stampDay);
        v("stampStart", stampStart), v("quests", quests), v("invited", invited),
            v("invitationEnd", invitationEnd);
        v("appLinks", appLinks), v("runs", runs), v("golden", golden),
            v("treasureDistance", treasureDistance);
        v("run", run), v("rouletteGold", rouletteGold), v("raidBoss", raidBoss), v("raidLevel", raidLevel),
            v("raidHp", raidHp);
        v("bonusStages", bonusStages), v("freeDrawDay", freeDrawDay), v("freeDraws", freeDraws),
            v("retry", retry);
        v("select", select), v("tutorialDraw", tutorialDraw), v("starter", starter), v("scores", scores);
        v("rankingPaid", rankingPaid), v("messages", messages), v("nextMessage", nextMessage);
    }
};

// --- Other people --------------------------------------------------------------------------------

struct Person {
    std::string sno, mid, name, photo;    // no member number: a friend without the game
    double week = 0, lastWeek = 0, best = 0;
    Hero hero;
    std::vector<TeamPlace> party;
    int lends = 1, hiredToday = 0;
    int64_t ticketSent = 0, ticketAsked = 0;    // when the player last sent one, and asked for one
    template <class V> void fields(V& v) {
        v("sno", sno), v("mid", mid), v("name", name), v("photo", photo), v("week", week),
            v("lastWeek", lastWeek);
        v("best", best), v("hero", hero), v("party", party), v("lends", lends), v("hiredToday", hiredToday);
        v("ticketSent", ticketSent), v("ticketAsked", ticketAsked);
    }
};

struct WorldWar {
    int open = 1, classId = 1, groupNo = 1;
    int upRank = 10, downRank = 25;
    int score = 0;    // best final score of the period, 0 = not entered
    int showFlg = 1;
    int bestClass = 0, bestScore = 0;
    int64_t bestClassTime = 0, bestScoreTime = 0;
    std::vector<Person> rivals;    // `week` is the score that each reaches at the end of the period
    Json::Value ended;             // the closed period's result, until a log-in has told it
    template <class V> void fields(V& v) {
        v("open", open), v("classId", classId), v("groupNo", groupNo), v("upRank", upRank),
            v("downRank", downRank);
        v("score", score), v("showFlg", showFlg), v("bestClass", bestClass), v("bestScore", bestScore);
        v("bestClassTime", bestClassTime), v("bestScoreTime", bestScoreTime), v("rivals", rivals),
            v("ended", ended);
    }
};

// --- Switches of the phone, and results that tests force -----------------------------------------

struct Phone {
    std::vector<int> loginCodes, purchaseCodes;    // answers of the next calls, then 0
    // How often the next calls fail, -1 = always:
    int failBalance = 0, failRankings = 0, failFriends = 0, failProfiles = 0, failScores = 0;
    int linked = 1, linkOnRequest = 0, linkPending = 0;
    int launchingState = 0, loggedIn = 0;
    int language = 1, lowSpec = 0;    // 1 Japanese, 2 English
    int messengerInstalled = 1;
    int dialogButton = 1;    // the button that a native dialog's player presses, 0 = cancel
    // The shop answers a purchase so often, each time after so many seconds. It is paid and credited at once.
    int shopAnswers = 1;
    double shopDelay = 0;
    std::vector<std::string> installedApps;
    std::string version = "1.0.0";
    template <class V> void fields(V& v) {
        v("loginCodes", loginCodes), v("purchaseCodes", purchaseCodes), v("failBalance", failBalance);
        v("failRankings", failRankings), v("failFriends", failFriends), v("failProfiles", failProfiles);
        v("failScores", failScores), v("linked", linked), v("linkOnRequest", linkOnRequest);
        v("linkPending", linkPending), v("launchingState", launchingState), v("loggedIn", loggedIn);
        v("language", language), v("lowSpec", lowSpec), v("messengerInstalled", messengerInstalled);
        v("dialogButton", dialogButton), v("installedApps", installedApps), v("version", version);
        v("shopAnswers", shopAnswers), v("shopDelay", shopDelay);
    }
};

struct Next {
    std::vector<Drawn> draws;        // the next buddies drawn, first to last
    std::vector<int> fusion;         // the next successes of a fusion, 1 to 3
    std::optional<Gift> treasure;    // the next treasure's content
    // Of every start until cleared:
    std::optional<int> raid, metalBossRate, collectionColor, collectionDistance;
    template <class V> void fields(V& v) {
        v("draws", draws), v("fusion", fusion), v("treasure", treasure), v("raid", raid);
        v("metalBossRate", metalBossRate), v("collectionColor", collectionColor);
        v("collectionDistance", collectionDistance);
    }
};

// A request's answer, kept until it has reached the player: if it is lost, the repeat gets the same one.
struct Kept {
    int number = 0;
    std::string request, reply;
    template <class V> void fields(V& v) { v("number", number), v("request", request), v("reply", reply); }
};

// A refused request: nothing is changed, the player gets this reply.
struct Refusal {
    Json::Value reply{Json::objectValue};
    Refusal() = default;
    Refusal(const char* key, const Json::Value& value) { reply[key] = value; }
};

constexpr int maxGems = 99999, maxScrolls = 999, maxCount = 999999999;
constexpr int fullTickets = 5, secondsPerTicket = 600;
constexpr int64_t daySeconds = 86400, weekSeconds = 7 * daySeconds;

class Ledger {
public:
    Player player;
    std::vector<Person> friends;
    Person master;    // his team is lent to everybody
    WorldWar worldWar;
    Phone phone;
    Next next;
    int64_t started = 0;      // when this world began; campaigns count from here
    int day = 0, week = 0;    // the running day and week
    int thirdTab = 5;         // the lottery on the third tab: 5 retry, 9 select, 0 closed
    int64_t thirdTabEnd = 0;
    int salesGem = 1, salesGold = 1, salesFusion = 0;
    std::vector<Kept> kept;
    int answers = 0;          // given so far, they number the kept ones
    std::string cipherKey;    // 64 hexadecimal digits, made at the first start
    int zone = 9 * 3600;      // seconds east of Greenwich
    int seed = 1;

    template <class V> void fields(V& v) {
        v("player", player), v("friends", friends), v("master", master), v("worldWar", worldWar),
            v("phone", phone), v("next", next), v("started", started), v("day", day), v("week", week),
            v("thirdTab", thirdTab), v("thirdTabEnd", thirdTabEnd), v("salesGem", salesGem);
        v("salesGold", salesGold), v("salesFusion", salesFusion), v("kept", kept), v("answers", answers),
            v("cipherKey", cipherKey), v("zone", zone);
        v("seed", seed);
    }

    // Time stands still while a request is worked on; World sets it.
    int64_t now = 0;
    int dayOf(int64_t time) const { return int((time + zone) / daySeconds); }
    int today() const { return dayOf(now); }
    // Weeks begin on Mondays at midnight.
    int thisWeek() const { return int((now + zone + 3 * daySeconds) / weekSeconds); }
    int64_t weekEnd() const { return (thisWeek() + 1) * weekSeconds - 3 * daySeconds - zone; }
    int secondsToMidnight() const { return int(daySeconds - (now + zone) % daySeconds); }
    void begin();       // a preset was just read: starts its campaigns today, the first log-in done
    void complete();    // after every merge: numbers and experience of new buddies
    void catchUp();     // what happened since the last change: tickets, new days, closed weeks

    int random(int below);
    int percent() { return random(100); }

    // Money and items
    int count(Goods goods) const;
    void add(Goods goods, int n);        // n below 0 takes away, never more than there is
    bool pay(Goods goods, int price);    // false: too little, nothing taken
    void give(const Gift& gift);
    std::vector<Gift> give(const Json::Value& list);    // as the data files write gifts
    int ticketSeconds() const;    // until the next ticket, 0 with all of them

    // Buddies and heroes
    Buddy* buddy(int no);
    const Buddy& addBuddy(int attr, int rank, int level, int type, int no = 0);
    void removeBuddy(int no);    // a metal key takes one off its count
    Hero* hero(int kind);
    int ownedMetal(int key) const;

    // Quests
    void countQuests(int conditionType, int n);
    Json::Value settleQuests();    // pays what is cleared; the quest part of a reply

    // People
    Person* person(const std::string& sno);    // a friend or the Master
    Person* rival(const std::string& sno);
    std::vector<const Person*> ranking(double Person::*score) const;    // friends with a score, best first
    int lastWeekPlace() const;    // the player's place in last week's friend ranking, 0 = none

private:
    Quest& questNow(const Json::Value& quest);
    void closeWeek(int weeks);
    void writeMessage();
};

int buddyExpAt(int attr, int rank, int type, int level);

// The data files, read once.
const Json::Value& masters();
const Json::Value& campaigns();
const Json::Value& people();
const Json::Value& presets();

}
