// The lottery: draws for gold, gems or nothing, the retry lottery with one redraw, and the select lottery
// with two candidates for each place.
#include "backend/Handlers.h"
#include "rules/Buddies.h"
#include "rules/Limits.h"
#include "rules/Quests.h"

namespace backend {

namespace {

// Handles requests for new companions and decides when a drawn one joins the player. Gold, gem and
// free draws go through draw, which checks, takes the price and adds the companions at once. For
// the retry and select kinds draw only stores an OpenDraw in the player, and the matching retry or
// select call later hands the companions over and clears it. While either is open, no new draw of
// these two kinds is accepted. The tutorial's two companions take a separate path with fixed
// numbers, where repeated requests must not add a second copy. The routes table at the end ties
// the requests to these functions.
enum Kind { retryLottery = 5, freeLottery = 6, goldLottery = 7, superiorGoldLottery = 8, selectLottery = 9 };

constexpr int luckyCheese = 1;     // gold cheese for a pair of equal candidates
constexpr int firstRank = 3;       // of the starter and of the tutorial's draw
constexpr int costumeOdds = 20;    // each costume that fits comes once in this many draws
constexpr int graceSeconds = 600;

// Draws one companion in steps: rank from the odds of this kind, then element, then perhaps a rare
// kind or a costume. The slot and round are left for the caller to set.
Drawn drawBuddy(Ledger& ledger, int kind) {
    // Draws that were set in advance are used up first, from the front, and skip all the chances
    // below.
    std::vector<Drawn>& forced = ledger.next.draws;
    if (!forced.empty()) {
        const Drawn drawn = forced.front();
        forced.erase(forced.begin());
        return drawn;
    }
    const Json::Value& odds = masters()["gachaOdds"][std::to_string(kind)];
    Drawn drawn;
    // Walks through the shares until the lot falls inside one. With shares 50, 30 and 20, a lot of
    // 65 passes the first, leaves 15 and stops at the second rank. The shares must add up to more
    // than the highest lot, or the walk leaves the row.
    int lot = ledger.percent();
    while (lot >= odds[drawn.rank - 1].asInt()) lot -= odds[drawn.rank++ - 1].asInt();
    drawn.attr = ledger.random(BUDDY_ELEMENTS);
    // The rare kinds below are reached as CURE or MECHA plus 0 or 1, so a kind added before NOBODY
    // would have no way to be drawn. This stops the build until someone has looked here.
    static_assert(NOBODY == COSMO + 1, "A new kind of companion is drawn here, or nobody ever wins him.");
    if (drawn.rank != 1 && drawn.rank != 4 &&
        ledger.random(10) == 0)    // the rare kinds, which depend on the rank
        drawn.attr = (drawn.rank <= 3 ? CURE : MECHA) + ledger.random(2);
    else {
        // Only costumes whose rank for this element equals the drawn rank are candidates, so a
        // costume never changes the rank that the odds gave.
        std::vector<int> costumes;
        for (int type = SWEETS; type <= LATEST_COSTUME; ++type)
            if (getCostumeRank(drawn.attr, type) == drawn.rank) costumes.push_back(type);
        // One lot serves all candidates. With three costumes, lots 0, 1 and 2 pick one each and
        // the other 17 leave the plain type. With none, the lot is 0, which isn't below the size
        // of 0, so the type stays plain as well.
        const int lot = costumes.empty() ? 0 : ledger.random(costumeOdds);
        if (lot < int(costumes.size())) drawn.type = costumes[lot];
    }
    return drawn;
}

// The two lotteries take turns. The old one stays a little longer for players who still have its page open.
bool isOnThirdTab(const Ledger& ledger, int kind) {
    // Only the end of the turn is stored, so its beginning is counted back from there. During the
    // first 600 seconds after it either of the two kinds is accepted, later only the current one.
    const int64_t begun = ledger.thirdTabEnd - thirdTabSeconds;
    return ledger.thirdTab && (kind == ledger.thirdTab || ledger.now < begun + graceSeconds);
}

// Takes the price in whichever form the request names and throws Refusal if nothing could be paid.
// Callers must do their own checks before this call.
void buyDraw(Ledger& ledger, const Asked& asked, int kind, bool five) {
    Player& player = ledger.player;
    bool paid = false;
    if (kind == freeLottery) {
        // A free draw is either the one of the day, remembered by its day, or one from the
        // player's stock. Both are for single draws only.
        const bool today = asked.number("name2") == 1 && player.freeDrawDay != ledger.today();
        const bool further = asked.number("name2") == 2 && player.freeDraws > 0;
        if (today) player.freeDrawDay = ledger.today();
        if (further) --player.freeDraws;
        // The test for five comes first here and for the ticket below, so a draw of five never
        // reaches the payment of a ticket.
        paid = !five && (today || further);
    } else if (kind == superiorGoldLottery && asked.flag("name3"))
        paid = !five && ledger.pay(Goods::goldenTicket, 1);
    else {
        // Rows are found by position, so the table must list the kinds in order, starting with
        // kind 1.
        const Json::Value& row = masters()["gachaMaster"][kind - 1];
        // A sale needs both the day's flag from log-in and the row's own mark, and the row marks
        // single draws and draws of five separately. A sale on five, for example, reads issale5
        // and then salevalue2.
        const bool sale = ledger.salesLottery && row[five ? "issale5" : "issale"] == 1;
        const int price =
            row[sale ? (five ? "salevalue2" : "salevalue") : (five ? "value2" : "value")].asInt();
        paid = ledger.pay(row["paytype"] == 1 ? Goods::gold : Goods::gems, price);
    }
    if (!paid) throw Refusal();
}

Json::Value buddyRow(const Drawn& drawn) {
    return object({{"attr", drawn.attr}, {"rank", drawn.rank}, {"level", drawn.level}, {"type", drawn.type}});
}

// The key is a parameter because the answer to retry calls the slot by another name than the other
// answers do.
Json::Value drawnRow(const Drawn& drawn, const char* slotKey) {
    Json::Value row = buddyRow(drawn);
    row[slotKey] = drawn.slot;
    return row;
}

// Two candidates for every slot. Two equal ones bring gold cheese at once.
void drawPairs(Ledger& ledger, OpenDraw& open, Json::Value& result) {
    int cheese = 0;
    for (int slot = 0; slot < (open.five ? 5 : 1); ++slot) {
        // Starts empty for every slot, so only the second candidate is compared, and only with the
        // first one of its own slot.
        const Drawn* first = nullptr;
        for (int round = 0; round < 2; ++round) {
            Drawn drawn = drawBuddy(ledger, selectLottery);
            drawn.slot = slot;
            drawn.round = round;
            Json::Value row = drawnRow(drawn, "slot");
            // Level doesn't count for a pair. The comparison must come before the push_back below,
            // which may move the vector's elements and leave this pointer dangling.
            const bool lucky = first && std::tie(first->attr, first->rank, first->type) ==
                                            std::tie(drawn.attr, drawn.rank, drawn.type);
            row["round"] = round;
            row["islucy"] = int(lucky);
            row["cheese"] = lucky ? luckyCheese : 0;
            cheese += lucky ? luckyCheese : 0;
            result["getBuddyList"].append(row);
            open.buddies.push_back(drawn);
            first = &open.buddies.back();
        }
    }
    ledger.add(Goods::goldCheese, cheese);
    result["selectcheese"] = cheese;
}

// All refusals that depend on the kind or on free places come before buyDraw, so that a draw that
// can't take place costs nothing.
Json::Value draw(Ledger& ledger, const Asked& asked) {
    Player& player = ledger.player;
    const int kind = asked.number("kind");
    const bool five = asked.flag("isfive"), undecided = kind == retryLottery || kind == selectLottery;
    if (kind < retryLottery || kind > selectLottery) throw Refusal("errorCode", 1);
    // An open draw must be settled first, because the new one would overwrite companions that are
    // already paid for.
    if (undecided && (!isOnThirdTab(ledger, kind) || player.retry || player.select))
        throw Refusal("errorCode", 1);
    // Leaves room for the whole draw: five need five free places. This is also the check for the
    // two undecided kinds, as retry and select don't look at the limit again.
    if (int(player.buddies.size()) > maxBuddies - (five ? 5 : 1)) throw Refusal();
    buyDraw(ledger, asked, kind, five);

    Json::Value reply;
    Json::Value& result = reply["result"];
    OpenDraw open{five, {}};
    if (kind == selectLottery) {
        drawPairs(ledger, open, result);
        player.select = open;
    } else {
        for (int slot = 0; slot < (five ? 5 : 1); ++slot) {
            Drawn drawn = drawBuddy(ledger, kind);
            drawn.slot = slot;
            open.buddies.push_back(drawn);
            result["getBuddyList"].append(drawnRow(drawn, "slot"));
            // The retry lottery's companions wait in player.retry. Adding them here would give
            // them out twice.
            if (kind != retryLottery) ledger.addBuddy(drawn.attr, drawn.rank, drawn.level, drawn.type);
        }
        if (kind == retryLottery) player.retry = open;
    }
    // Undecided draws count for the quests now, at payment. The redraw and the choice count
    // nothing more.
    if (undecided) ledger.countQuests(QuestConditionType::premiumDraws, five ? 5 : 1);
    if (undecided && five) ledger.countQuests(QuestConditionType::premiumFives, 1);
    // Rewards are paid before the totals below are read, so the answer already includes them.
    put(reply, ledger.settleQuests());

    result["kind"] = kind;
    result["isfive"] = int(five);
    result["coin"] = ledger.count(Goods::gold);
    result["gem"] = ledger.count(Goods::gems);
    result["freegachainfo"] = freeDrawInfo(ledger);
    result["supergoldgachacnt"] = ledger.count(Goods::goldenTicket);
    result["premiumGachaTrialCnt"] = 0;
    result["isselect"] = int(kind == selectLottery);
    reply["userData"] = totals(ledger);
    put(reply, withBuddies(ledger, "buddylist"));
    return reply;
}

// Slots count from 0 here but from 1 in the request: slot 0 is asked for as slot1.
bool slotChosen(const Asked& asked, int slot) {
    return asked.flag(("slot" + std::to_string(slot + 1)).c_str());
}

// The one redraw of the retry lottery: the slots not kept are drawn again, then the player gets all.
Json::Value retry(Ledger& ledger, const Asked& asked) {
    std::optional<OpenDraw>& open = ledger.player.retry;
    if (!open) throw Refusal("errorCode", 1);
    Json::Value reply;
    for (Drawn& drawn : open->buddies) {
        // Without isretry every slot is kept, whatever the slot flags say.
        const bool again = asked.flag("isretry") && !slotChosen(asked, drawn.slot);
        if (again) {
            // The new draw replaces the whole record, so the slot has to be saved and put back.
            const int slot = drawn.slot;
            drawn = drawBuddy(ledger, retryLottery);
            drawn.slot = slot;
        }
        Json::Value row = drawnRow(drawn, "slotno");
        row["retry"] = int(again);
        reply["result"]["getBuddyList"].append(row);
        ledger.addBuddy(drawn.attr, drawn.rank, drawn.level, drawn.type);
    }
    reply["isretry"] = int(asked.flag("isretry"));
    reply["isfive"] = open->five;
    // Closes the draw so that it can't be paid out again. It comes after the last use of open,
    // which refers to the stored draw itself.
    open.reset();
    put(reply, withBuddies(ledger, "buddylist"));
    return reply;
}

Json::Value select(Ledger& ledger, const Asked& asked) {
    std::optional<OpenDraw>& open = ledger.player.select;
    if (!open) throw Refusal("errorCode", 1);
    Json::Value reply;
    for (const Drawn& drawn : open->buddies) {
        // An unmarked slot takes the candidate of round 0, a marked one that of round 1, so
        // exactly one of each pair passes. With only slot2 marked, the second pair gives its
        // second candidate and all others their first.
        if (drawn.round != int(slotChosen(asked, drawn.slot))) continue;
        reply["result"]["getBuddyList"].append(drawnRow(drawn, "slot"));
        ledger.addBuddy(drawn.attr, drawn.rank, drawn.level, drawn.type);
    }
    reply["isfive"] = open->five;
    open.reset();
    put(reply, withBuddies(ledger, "buddylist"));
    return reply;
}

Json::Value list(Ledger& ledger, const Asked&) { return gachaPart(ledger); }

// A new player's first two companions. Each is shown at once, so no list marks them as new.
void addFirst(Ledger& ledger, const Drawn& drawn, int no) {
    ledger.addBuddy(drawn.attr, drawn.rank, drawn.level, drawn.type, no);
    ledger.buddy(no)->shown = 1;
}

// The tutorial's draw always becomes buddy number 2, with a different element from the first one. A repeat
// brings the same buddy, even if he was sold.
Json::Value tutorialDraw(Ledger& ledger, const Asked&) {
    Player& player = ledger.player;
    std::optional<Drawn>& drawn = player.tutorialDraw;
    // Worked out before the draw is made, since a missing draw is one reason to add the buddy. The
    // other is that number 2 is gone while the tour is still running. After the tour a repeat only
    // shows the old result.
    const bool isDue = !drawn || (!player.menuTutorialDone && !ledger.buddy(2));
    if (!drawn) {
        const int first = player.starter.value_or(Drawn{}).attr;
        // Steps on from the first element by at least 1 and less than a full circle, so it can't
        // land on the same one. If there were five elements and the first was 3, the sums 4 to 7
        // would give 4, 0, 1 or 2.
        drawn = Drawn{(first + 1 + ledger.random(BUDDY_ELEMENTS - 1)) % BUDDY_ELEMENTS, firstRank};
    }
    if (isDue) addFirst(ledger, *drawn, 2);
    Json::Value reply = buddyRow(*drawn);
    reply["no"] = 2;
    return reply;
}

// The starter after the first run, buddy number 1. Players who sold him and have nobody else choose again.
Json::Value starter(Ledger& ledger, const Asked& asked) {
    std::optional<Drawn>& chosen = ledger.player.starter;
    // Once a starter is chosen and the player has any buddy, a repeated request gets the stored
    // choice and its selectAttr is ignored.
    if (!chosen || ledger.player.buddies.empty()) {
        const int attr = asked.number("selectAttr");
        // Only the plain elements can be chosen, not the rare kinds. Number 1 must be free, as
        // addFirst would otherwise use the number twice.
        if (attr < 0 || attr >= BUDDY_ELEMENTS || ledger.buddy(1)) throw Refusal("errorCode", 1);
        chosen = Drawn{attr, firstRank};
        addFirst(ledger, *chosen, 1);
    }
    Json::Value reply = buddyRow(*chosen);
    reply["errorCode"] = 0;
    return reply;
}

constexpr Route routes[] = {
    {"gacha", "list", list},
    {"gacha", "", draw},
    {"gacha", "retry", retry},
    {"gacha", "select", select},
    {"gacha", "tutorialPlayGacha", tutorialDraw},
    {"tutorialBuddySelect", "", starter},
};

}

// The span refers to a table with static storage, so it stays valid for the whole run of the
// program.
std::span<const Route> gachaRoutes() { return routes; }

}
