#include "backend/Friends.h"

#include "rules/Buddies.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace backend {

namespace {

// What a friend reaches in a week, in percent of `usual`. The first friend keeps pace with the player
// instead: percent of the player's last week, unless the player hardly played.
struct Percent {
    int from, to;
};
constexpr Percent plainWeek{10, 69}, greatWeek{100, 249}, besideThePlayer{60, 130};
constexpr int greatWeekEvery = 20;
constexpr double steps[] = {0.55, 0.7, 0.85, 1};    // parts of that result: friends improve three times
constexpr int restEvery = 7;                        // weeks

constexpr int companionLevels = 2;    // gained in a week, at most
constexpr int heroLevelEvery = 4, highestHeroLevel = 15;

constexpr int64_t thankfulTime = 2 * daySeconds;            // after the player sent a heart
constexpr int thankfulLetterEvery = 4, letterEvery = 16;    // days

// Friends take turns to skip a week, because a quest asks for sushi for friends without a score. The first
// friend always plays.
bool rests(const Ledger& ledger, const Person& friendly) {
    const auto place = &friendly - ledger.friends.data();
    return place > 0 && place % restEvery == ledger.thisWeek() % restEvery;
}

double weekResult(Ledger& ledger, const Person& friendly) {
    if (rests(ledger, friendly)) return 0;
    const double own = ledger.player.scores.lastWeek;
    const bool keepsPace = own > friendly.usual / 10 && &friendly == &ledger.friends.front();
    const Percent& percent = keepsPace                       ? besideThePlayer
                             : ledger.random(greatWeekEvery) ? plainWeek
                                                             : greatWeek;
    const int drawn = percent.from + ledger.random(percent.to - percent.from + 1);
    return std::floor((keepsPace ? own : friendly.usual) * drawn / 100);
}

void train(Ledger& ledger, Person& friendly, int weeks) {
    for (TeamPlace& buddy : friendly.party) {
        const int highest = getBuddyMaxLevel(buddy.attr, buddy.rank, buddy.type);
        buddy.level = std::min(highest, buddy.level + ledger.random(companionLevels * weeks + 1));
    }
    const int gained = (weeks + ledger.random(heroLevelEvery)) / heroLevelEvery;
    friendly.hero.level = std::min(highestHeroLevel, friendly.hero.level + gained);
}

}

void writeLetters(Ledger& ledger) {
    constexpr int ticket = 1, request = 2;
    std::vector<Message>& letters = ledger.player.messages;
    for (const Person& friendly : ledger.friends) {
        const bool hasWritten = std::ranges::find(letters, friendly.sno, &Message::from) != letters.end();
        if (friendly.sno.empty() || hasWritten) continue;
        const bool isThankful = ledger.now < friendly.ticketSent + thankfulTime;
        if (ledger.random(isThankful ? thankfulLetterEvery : letterEvery) == 0)
            letters.push_back({std::to_string(ledger.player.nextMessage++), friendly.sno,
                               ledger.random(3) ? ticket : request, 0, ledger.now});
    }
}

void beginFriendsWeek(Ledger& ledger, int weeks) {
    for (Person& friendly : ledger.friends) {
        if (friendly.sno.empty()) continue;
        if (!friendly.usual) friendly.usual = friendly.best;
        friendly.lastWeek = friendly.week;
        friendly.best = std::max(friendly.best, friendly.week);
        friendly.week = weekResult(ledger, friendly);
        train(ledger, friendly, weeks);
    }
}

void showScoresSoFar(Ledger& copy) {
    const int64_t elapsed = copy.now - copy.weekStart(copy.thisWeek());
    for (Person& friendly : copy.friends) {
        std::mt19937 moment(std::hash<double>()(friendly.week));    // different for each friend and each week
        int passed = 0;
        for (int i = 0; i < 3; ++i) passed += int64_t(moment() % weekSeconds) <= elapsed;
        friendly.week = std::floor(friendly.week * steps[passed]);
        friendly.best = std::max(friendly.best, friendly.week);
    }
}

}
