// What the game server knows about the player.
#pragma once

#include "backend/Record.h"

namespace backend {

struct Purse {
    int free = 0, paid = 0;
    int sum() const { return free + paid; }
    template <class V> void fields(V& v) { v("free", free), v("paid", paid); }
};

struct Buddy {
    int attr = 0, rank = 1, level = 1, type = 0;
    int no = 0;     // 1 the starter, 2 the tutorial draw, others from 3 on; 0 in a preset: the next free one
    int exp = 0;    // counted from level 1; a preset may leave it out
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
    int bonus = 0;    // the gold with type 3, if taken within an hour
    int64_t sent = 0;
    template <class V> void fields(V& v) {
        v("id", id), v("from", from), v("type", type), v("bonus", bonus), v("sent", sent);
    }
};

struct Quest {
    std::vector<int> done;                // progress by condition
    int day = 0, paid = 0, clears = 0;    // day of the progress; whether it is paid; times paid in all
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
    int lastRun = 0, startDash = 0, leaderChange = 0, goldRush = 0;    // items that the start took
    int raid = 0, bonusStage = 0;
    int day = 0;    // on which it started
    std::string hired;
    template <class V> void fields(V& v) {
        v("lastRun", lastRun), v("startDash", startDash), v("leaderChange", leaderChange),
            v("goldRush", goldRush), v("raid", raid), v("bonusStage", bonusStage), v("day", day),
            v("hired", hired);
    }
};

struct Scores {
    double week = 0, lastWeek = 0, best = 0;
    template <class V> void fields(V& v) { v("week", week), v("lastWeek", lastWeek), v("best", best); }
};

struct Player {
    std::string sno = "10001", token, authcode, name = "Kirzo", mid = "mupo10001";
    std::string photo = "{address}photo/mupo10001.png";
    int japanese = 1;
    int level = 1, exp = 0;
    Purse gold, gems;
    int tickets = 5;
    int64_t ticketClock = 0;    // when the wait for the next ticket began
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
    std::string newsTold;    // the news last shown; it opens by itself only once

    int loginDay = 0, loginDays = 0, firstLogin = 0;
    int stampCampaign = 1, stamps = 0, stampNew = 0;
    int64_t stampStart = 0;
    std::map<int, Quest> quests;
    std::vector<std::string> invited;
    int64_t invitationEnd = 0;
    std::vector<int> appLinks;    // links whose present was taken

    int runs = 0;                // settled
    int treasureDistance = 0;    // where the treasure waits, 0 = none is due
    std::optional<Run> run;
    int rouletteGold = 0;               // gold of a bonus stage that the roulette can still change
    int raidBoss = 0, raidLevel = 1;    // place in the order of bosses; each time around, the level rises
    int raidHp = 0;                     // what the boss has left, 0 = a fresh boss
    std::map<int, int> bonusStages;     // plays left by id

    int freeDrawDay = 0, freeDraws = 0;    // day of the last free draw; extra free draws
    std::optional<OpenDraw> retry, select;
    std::optional<Drawn> tutorialDraw;    // kept so that a repeat gets the same buddy
    std::optional<Drawn> starter;

    Scores scores;
    int rankingPaid = 0;    // the week in which the friend ranking was last paid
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
            v("stampNew", stampNew);
        v("stampStart", stampStart), v("quests", quests), v("invited", invited),
            v("invitationEnd", invitationEnd);
        v("appLinks", appLinks), v("runs", runs), v("treasureDistance", treasureDistance);
        v("run", run), v("rouletteGold", rouletteGold), v("raidBoss", raidBoss), v("raidLevel", raidLevel),
            v("raidHp", raidHp);
        v("bonusStages", bonusStages), v("freeDrawDay", freeDrawDay), v("freeDraws", freeDraws),
            v("retry", retry);
        v("select", select), v("tutorialDraw", tutorialDraw), v("starter", starter), v("scores", scores);
        v("rankingPaid", rankingPaid), v("messages", messages), v("nextMessage", nextMessage);
        v("newsTold", newsTold);
    }
};

}
