/*
 * Applies the game's rules to the state in memory: purse, buddies, quests, friends' scores and
 * calendar. The day and week come from `now`; catchUp() compares them with the stored `day` and
 * `week` and applies what fell due in between. Prices, level presents and gifts of money or items
 * end in add(), which enforces the limits. Quests take two steps: countQuests() records progress
 * and settleQuests() pays, both through questNow(), which first restarts an outdated daily quest.
 */
#include "backend/Ledger.h"

#include "backend/Friends.h"
#include "backend/Replies.h"
#include "backend/WorldWar.h"
#include "rules/BuddyStats.h"
#include "rules/Heroes.h"
#include "rules/Limits.h"
#include "rules/Quests.h"

#include <algorithm>
#include <ctime>
#include <functional>
#include <random>

namespace backend {

namespace {

// Takes from one half of a purse first, then from the other.
void take(int& first, int& second, int n) {
    // For example, 40 from halves of 30 and 50 empties the first and leaves 40 in the second.
    const int part = std::min(first, n);
    first -= part;
    second -= std::min(second, n - part);
}

}

// The lookup takes the level before the type, the reverse of the order here; all are ints, so a
// mix-up would compile.
int buddyExpAt(int attr, int rank, int type, int level) {
    return getStaticBuddyData(attr, rank, level, type).exp;
}

// --- The calendar --------------------------------------------------------------------------------

int Ledger::zoneAt(int64_t time) const {
    if (zone) return *zone;
    tzset();    // the player may have travelled since
    const std::time_t moment = time;
    std::tm local{};
    localtime_r(&moment, &local);
    return int(local.tm_gmtoff);
}

int64_t Ledger::dayStart(int number) const {
    // `midnight` is the day's start as if local time were UTC, so the zone is subtracted: with a
    // zone of 32400, day 1 starts at 86400 - 32400 = 54000. The inner calls estimate the moment,
    // and the outer one takes the zone in force then.
    const int64_t midnight = number * daySeconds, start = midnight - zoneAt(midnight - zoneAt(midnight));
    // Say the zone goes from -10800 to -7200 at midnight. The line above yields midnight + 7200,
    // which is still 23:00 of the day before; the zone there is -10800, and the later result,
    // midnight + 10800, is the true start.
    return std::max(start, midnight - zoneAt(start));    // summer time may begin at midnight
}

void Ledger::begin() {
    player.stampStart = player.ticketClock = now;
    day = player.loginDay = today();
    week = thisWeek();
    player.invitationEnd = now + campaigns()["invitations"]["days"].asInt() * daySeconds;
    thirdTabEnd = now + thirdTabSeconds;
    for (Message& message : player.messages) message.sent = now;
    for (const Json::Value& quest : campaigns()["quests"])
        if (conditionsOf(quest)[0].type == QuestConditionType::logins) {
            Quest& today = questNow(quest);
            // Marked as paid, so that countQuests() and settleQuests() pass over the log-in that
            // is handled here.
            today.done[0] = today.paid = today.clears = 1;
            if (!player.loginDays) give(quest["gifts"]);
        }
    if (!player.loginDays) {    // a new player isn't asked for a review yet
        player.canReviewTime = now + weekSeconds;
        player.loginDays = 1;
    }
    makeRivals(*this);
    complete();
}

void Ledger::complete() {
    // Raises the next number above those in use before the loop below hands out new ones, or two
    // buddies could share one.
    for (const Buddy& b : player.buddies) player.nextBuddyNo = std::max(player.nextBuddyNo, b.no + 1);
    for (Buddy& b : player.buddies) {
        if (b.no == 0) b.no = player.nextBuddyNo++;
        b.exp = std::max(b.exp, buddyExpAt(b.attr, b.rank, b.type, b.level));
    }
    // addBuddy() finds its insertion point by binary search, which needs this order.
    std::ranges::sort(player.buddies, {}, &Buddy::no);
    fitExperience();
    if (player.team.empty())
        for (const Buddy& b : player.buddies)
            if (const int place = int(player.team.size()); place < partyPlaces)
                player.team.push_back({place, b.attr, b.rank, b.level, b.type});
    if (player.team.size() && player.leader.level < player.heroes[0].level) player.leader = player.heroes[0];
}

void Ledger::raiseLevel() {
    // One gain can cover several levels, and each of them pays its own presents.
    while (player.level < topUserLevel() && player.exp >= userLevel(player.level + 1).exp) {
        const UserLevel& reached = userLevel(++player.level);
        add(Goods::gems, reached.gems);
        add(Goods::scroll, reached.scrolls);
    }
}

void Ledger::fitExperience() {
    const int from = userLevel(player.level).exp, next = userLevel(player.level + 1).exp;
    // A `next` of 0 means no upper bound. In a level that runs from 100 to below 250, experience
    // of 99 or 250 becomes 100, while 249 stays. If a surplus should count, raiseLevel() has to
    // run first.
    if (player.exp < from || (next && player.exp >= next)) player.exp = from;
}

// Corrects times written while the clock was ahead. Campaigns keep their dates, or a clock that is wrong for
// a moment would end them for ever.
void Ledger::correctTimes() {
    for (int64_t* time : {&player.ticketClock, &master.ticketSent, &master.ticketAsked})
        *time = std::min(*time, now);
    for (Person& friendly : friends) {
        friendly.ticketSent = std::min(friendly.ticketSent, now);
        friendly.ticketAsked = std::min(friendly.ticketAsked, now);
    }
    for (Message& message : player.messages) message.sent = std::min(message.sent, now + answerTime);
    thirdTabEnd = std::min(thirdTabEnd, now + thirdTabSeconds);
}

void Ledger::catchUp() {
    // Comes first, because a ticketClock ahead of `now` would make `back` negative and take
    // tickets away.
    correctTimes();
    int64_t& clock = player.ticketClock;
    if (const int missing = fullTickets - player.tickets; missing > 0) {
        const int back = int(std::min<int64_t>(missing, (now - clock) / secondsPerTicket));
        player.tickets += back;
        // Uses up only the time that was paid out: with 3 tickets missing and 1500 seconds gone, 2
        // come back, the clock moves by 1200, and 300 seconds count towards the next.
        clock += back * secondsPerTicket;
    }
    if (player.tickets >= fullTickets) clock = now;

    if (day != today()) {
        day = today();
        for (Person& friendly : friends) friendly.hiredToday = 0;
        master.hiredToday = 0;
        writeLetters(*this);
    }
    // closeWeek() needs the old `week` to tell how many weeks have passed, so it is updated
    // afterwards.
    if (thisWeek() > week) closeWeek();
    week = thisWeek();
    // Goes period by period: if the end passed 4 days ago, the lottery changes twice and is the
    // same again, and the new end lies 2 days ahead. A closed tab (0) stays closed.
    for (; thirdTab && now >= thirdTabEnd; thirdTabEnd += thirdTabSeconds) thirdTab = thirdTab == 5 ? 9 : 5;
}

void Ledger::closeWeek() {
    closeWorldWar(*this);
    player.scores.lastWeek = player.scores.week;    // even if the player was away in the weeks after it
    player.scores.week = 0;
    beginFriendsWeek(*this, thisWeek() - week);
}

int Ledger::random(int below) {
    // `below` must be above 0. With a seed, the first number gives the result and the second
    // becomes the next seed, so one seed fixes the whole sequence: with seed 1, random(100) gives
    // 48271 % 100 = 71. This generator doesn't yield 0, so a fixed sequence can't slip into the
    // unpredictable mode.
    if (!seed) return int(std::random_device()() % unsigned(below));
    std::minstd_rand generator(seed);
    const int number = int(generator() % unsigned(below));
    seed = int(generator());
    return number;
}

// --- Money and items -----------------------------------------------------------------------------

int Ledger::count(Goods goods) const {
    if (goods == Goods::gold) return player.gold.sum();
    if (goods == Goods::gems) return player.gems.sum();
    if (goods == Goods::ticket) return player.tickets;
    const auto found = player.items.find(itemName(goods));
    return found == player.items.end() ? 0 : found->second;
}

void Ledger::add(Goods goods, int n) {
    const int limit = goods == Goods::gold     ? maxGold
                      : goods == Goods::gems   ? maxGems
                      : goods == Goods::scroll ? maxScrolls
                                               : maxCount;
    // With a limit of 100, adding 5 to 98 adds 2. A stock already above its limit keeps what it
    // has, because the room then counts as 0 and not as a negative number.
    n = std::clamp(n, -count(goods), std::max(0, limit - count(goods)));
    // Gold is taken from the paid half first, gems from the free half first. What is added counts
    // as free.
    if (goods == Goods::gold)
        n < 0 ? take(player.gold.paid, player.gold.free, -n) : void(player.gold.free += n);
    else if (goods == Goods::gems)
        n < 0 ? take(player.gems.free, player.gems.paid, -n) : void(player.gems.free += n);
    else (goods == Goods::ticket ? player.tickets : player.items[itemName(goods)]) += n;
}

bool Ledger::pay(Goods goods, int price) {
    if (price < 0 || price > count(goods)) return false;
    add(goods, -price);
    return true;
}

void Ledger::give(const Gift& gift) {
    const GoodsRow& row = goodsRow(gift.goods);
    switch (row.pays) {
    case Goods::buddy:
        if (isMetalType(gift.type)) player.metal[metalKey(gift.attr, gift.type)] += gift.num;
        else
            for (int i = 0; i < gift.num; ++i)
                addBuddy(gift.attr, gift.rank, std::max(1, gift.level), gift.type);
        break;
    case Goods::mascot:
        if (!hero(MOKKA)) player.heroes.push_back({MOKKA, 1, 0, 0});
        else add(Goods::gems, gemsForMascot);
        break;
    case Goods::bonusStage: player.bonusStages[1] += gift.num; break;
    default: add(row.pays, row.amount ? row.amount : gift.num);
    }
}

int Ledger::ticketSeconds() const {
    // Relies on catchUp() having run for the same `now`; then the result is between 1 and 600
    // while tickets are missing.
    return player.tickets >= fullTickets ? 0 : int(secondsPerTicket - (now - player.ticketClock));
}

// --- Buddies and heroes --------------------------------------------------------------------------

Buddy* Ledger::buddy(int no) {
    const auto found = std::ranges::find(player.buddies, no, &Buddy::no);
    return found == player.buddies.end() ? nullptr : &*found;
}

void Ledger::addBuddy(int attr, int rank, int level, int type, int no) {
    if (!checkValidityBuddy(attr, rank, level, type)) throw std::invalid_argument("no such buddy");
    const Buddy fresh{
        attr, rank, level, type, no ? no : player.nextBuddyNo++, buddyExpAt(attr, rank, type, level), 0};
    player.buddies.insert(std::ranges::upper_bound(player.buddies, fresh.no, {}, &Buddy::no), fresh);
}

void Ledger::removeBuddy(int no) {
    if (getSubBuddyKeyByNo(no)) player.metal[no] = std::max(0, player.metal[no] - 1);
    else std::erase_if(player.buddies, [no](const Buddy& b) { return b.no == no; });
}

Hero* Ledger::hero(int kind) {
    const auto found = std::ranges::find(player.heroes, kind, &Hero::kind);
    return found == player.heroes.end() ? nullptr : &*found;
}

int Ledger::ownedMetal(int key) const {
    const auto found = player.metal.find(key);
    return found == player.metal.end() ? 0 : found->second;
}

// --- Quests --------------------------------------------------------------------------------------

// The player's progress in a quest; a daily one starts again each day.
Quest& Ledger::questNow(const Json::Value& quest) {
    Quest& own = player.quests[quest["id"].asInt()];
    // Gives `done` one entry for each condition, which the loops over the conditions rely on.
    // `clears` survives the restart.
    if (own.done.empty() || (quest["daily"].asBool() && own.day != today())) {
        own.done.assign(quest["conditions"].size(), 0);
        own.paid = 0;
        own.day = today();
    }
    return own;
}

void Ledger::countQuests(QuestConditionType type, int n) {
    for (const Json::Value& quest : campaigns()["quests"]) {
        Quest& own = questNow(quest);
        const std::vector<Condition> conditions = conditionsOf(quest);
        // The room left up to maxCount is worked out by subtraction, so the sum can't overflow. A
        // paid quest counts no further until it restarts.
        for (size_t i = 0; !own.paid && i < conditions.size(); ++i)
            if (conditions[i].type == type) own.done[i] += std::min(n, maxCount - own.done[i]);
    }
}

std::vector<Gift> Ledger::give(const Json::Value& list) {
    std::vector<Gift> gifts(list.size());
    for (Json::ArrayIndex i = 0; i < list.size(); ++i) {
        read(list[i], gifts[i]);
        give(gifts[i]);
    }
    return gifts;
}

Json::Value Ledger::settleQuests() {
    Json::Value cleared(Json::arrayValue), reward(Json::objectValue);
    for (const Json::Value& quest : campaigns()["quests"]) {
        Quest& own = questNow(quest);
        const std::vector<Condition> conditions = conditionsOf(quest);
        bool done = !own.paid;
        for (size_t i = 0; i < conditions.size(); ++i) done = done && own.done[i] >= conditions[i].count;
        if (!done) continue;
        // Keeps the next call from paying again; a daily quest opens again once questNow()
        // restarts it.
        own.paid = 1;
        ++own.clears;
        cleared.append(quest["id"]);
        for (const Gift& gift : give(quest["gifts"]))
            addQuestReward(*this, goodsRow(gift.goods).pays, reward);
    }
    Json::Value part;
    part["questInfoList"] = questInfoList(*this);
    if (!cleared.empty()) {
        part["clearQuestIdList"] = cleared;
        part["questRemuneration"] = reward;
        part["subBuddyList"] = subBuddyList(*this);
    }
    return part;
}

// --- People --------------------------------------------------------------------------------------

Person* Ledger::person(const std::string& sno) {
    if (sno == master.sno) return &master;
    const auto found = std::ranges::find(friends, sno, &Person::sno);
    // Friends without the game share the empty sno, so a match on it would just pick the first of
    // them.
    return found == friends.end() || sno.empty() ? nullptr : &*found;
}

Person* Ledger::rival(const std::string& sno) {
    const auto found = std::ranges::find(worldWar.rivals, sno, &Person::sno);
    return found == worldWar.rivals.end() ? nullptr : &*found;
}

std::vector<const Person*> Ledger::ranking(double Person::*score) const {
    std::vector<const Person*> rows;
    for (const Person& friendly : friends)
        if (!friendly.sno.empty() && friendly.*score > 0) rows.push_back(&friendly);
    // Stable, so friends with equal scores keep their order in `friends`.
    std::ranges::stable_sort(rows, std::greater(), [score](const Person* p) { return p->*score; });
    return rows;
}

int Ledger::lastWeekPlace() const {
    if (player.scores.lastWeek <= 0) return 0;
    int place = 1;
    // Only better scores count, so equal ones share a place: 500 against friends with 800, 500 and
    // 300 is place 2.
    for (const Person* friendly : ranking(&Person::lastWeek))
        place += friendly->lastWeek > player.scores.lastWeek;
    return place;
}

}
