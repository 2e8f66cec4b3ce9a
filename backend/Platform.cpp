#include "backend/Platform.h"

#include "backend/Friends.h"
#include "backend/Replies.h"
#include "rules/Limits.h"
#include "rules/Quests.h"

#include <algorithm>

namespace backend {

namespace {

// The quest for each pack, from the smallest to the largest. The two in the middle share one.
constexpr QuestConditionType packQuests[] = {QuestConditionType::gemPack1, QuestConditionType::gemPack2,
                                             QuestConditionType::gemPack3, QuestConditionType::gemPack3,
                                             QuestConditionType::gemPack4, QuestConditionType::gemPack5};
const std::string addressMark = "{address}";

int takeCode(std::vector<int>& codes) {
    if (codes.empty()) return 0;
    const int code = codes.front();
    codes.erase(codes.begin());
    return code;
}

int sell(Ledger& ledger, const std::string& packId) {
    const Json::Value packs = gemPacks(ledger);
    for (Json::ArrayIndex i = 0; i < packs.size(); ++i) {
        const std::string id = packs[i]["purchaseid"].asString();
        if (packId.empty() || id.substr(1) != packId.substr(1)) continue;
        if (const int code = takeCode(ledger.phone.purchaseCodes)) return code;
        const int sale = packs[i]["salesGem"].asInt(), gems = sale > 0 ? sale : packs[i]["gem"].asInt();
        ledger.player.gems.paid += std::clamp(gems, 0, maxGems - ledger.count(Goods::gems));
        if (i < std::size(packQuests)) ledger.countQuests(packQuests[i], 1);
        return 0;
    }
    return 1;
}

int64_t toNumber(const std::string& sno) { return sno.empty() ? -1 : std::stoll(sno); }

}

bool Platform::fails(int PhoneState::*times) {
    return world.change([times](Ledger& ledger) {
        int& left = ledger.phone.*times;
        const bool failing = left != 0;
        if (left > 0) --left;
        return failing;
    });
}

std::string Platform::photoAddress(std::string photo) {
    return photo.starts_with(addressMark) ? world.address() + photo.substr(addressMark.size()) : photo;
}

// --- Account and money ---------------------------------------------------------------------------

int Platform::login() {
    return world.change([](Ledger& ledger) {
        const int code = takeCode(ledger.phone.loginCodes);
        if (code == 0) ledger.phone.loggedIn = 1;
        return code;
    });
}

int Platform::status() { return phoneState().loggedIn; }
int64_t Platform::memberNo() {
    return world.peek([](const Ledger& ledger) { return toNumber(ledger.player.sno); });
}
std::string Platform::accessToken() {
    return world.peek([](const Ledger& ledger) { return ledger.player.token; });
}
PhoneState Platform::phoneState() {
    return world.peek([](const Ledger& ledger) { return ledger.phone; });
}
int Platform::today() {
    return world.peek([this](const Ledger& ledger) { return ledger.dayOf(now()); });
}

int64_t Platform::balance() { return fails(&PhoneState::failBalance) ? -1 : world.look().count(Goods::gems); }

int Platform::purchase(const std::string& packId) {
    return world.change([&](Ledger& ledger) { return sell(ledger, packId); });
}

// --- Rankings ------------------------------------------------------------------------------------

std::optional<Platform::Ranking> Platform::ranking(int first, int count, bool weekly, bool previousWeek) {
    if (fails(&PhoneState::failRankings)) return std::nullopt;
    Ledger ledger = world.look();
    showScoresSoFar(ledger);
    const Player& player = ledger.player;
    const Scores& own = player.scores;
    const auto column = !weekly ? &Person::best : previousWeek ? &Person::lastWeek : &Person::week;

    Ranking ranking;
    ranking.resetTime = ledger.weekEnd();
    ranking.mine = {toNumber(player.sno), 0,
                    !weekly        ? own.best
                    : previousWeek ? own.lastWeek
                                   : own.week,
                    photoAddress(player.photo), player.name};
    std::vector<Score>& rows = ranking.rows;
    for (const Person* friendly : ledger.ranking(column))
        rows.push_back(
            {toNumber(friendly->sno), 0, friendly->*column, photoAddress(friendly->photo), friendly->name});
    size_t ownRow = rows.size();
    if (ranking.mine.score > 0) {    // ahead of friends with the same score
        const auto place = std::ranges::lower_bound(rows, ranking.mine.score, std::greater(), &Score::score);
        ownRow = size_t(place - rows.begin());
        rows.insert(place, ranking.mine);
    }
    for (size_t i = 0; i < rows.size(); ++i) rows[i].grade = int(i) + 1;
    if (ranking.mine.score > 0) ranking.mine = rows[ownRow];

    const int from = std::clamp(first, 1, int(rows.size()) + 1) - 1;
    rows = {rows.begin() + from, rows.begin() + from + std::clamp(count, 0, int(rows.size()) - from)};
    return ranking;
}

bool Platform::reportScore(double score) {
    if (fails(&PhoneState::failScores)) return false;
    world.change([score](Ledger& ledger) {
        Scores& own = ledger.player.scores;
        own.week = std::max(own.week, score);
        own.best = std::max(own.best, score);
    });
    return true;
}

// --- Friends -------------------------------------------------------------------------------------

std::optional<std::vector<Platform::Friend>> Platform::friends(int first, int count) {
    if (fails(&PhoneState::failFriends)) return std::nullopt;
    const Ledger ledger = world.look();
    std::vector<Friend> page;
    for (int i = std::max(0, first); i < int(ledger.friends.size()) && int(page.size()) < count; ++i) {
        const Person& friendly = ledger.friends[i];
        page.push_back({toNumber(friendly.sno), friendly.name, photoAddress(friendly.photo), friendly.mid});
    }
    return page;
}

std::optional<std::vector<Platform::Friend>> Platform::profiles(const std::vector<int64_t>& memberNos) {
    if (fails(&PhoneState::failProfiles)) return std::nullopt;
    Ledger ledger = world.look();
    const Player& player = ledger.player;
    std::vector<Friend> found;
    for (const int64_t number : memberNos) {
        const std::string sno = std::to_string(number);
        if (sno == player.sno) found.push_back({number, player.name, photoAddress(player.photo), player.mid});
        else if (const Person* person = ledger.person(sno); person && number > 0)
            found.push_back({number, person->name, photoAddress(person->photo), person->mid});
    }
    return found;
}

}
