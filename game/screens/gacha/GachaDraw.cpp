/*
 * Translates between the lottery's server messages and the game's state in User and GachaDraw. A
 * draw starts with makeDrawRequest, and takeDraw stores its reply. If the player has to decide,
 * makeRetryRequest or makeSelectRequest sends the marks set in the draw, and takeDecision applies
 * the answer and closes the open draw. getOpenDraw rebuilds such an undecided draw from User, so
 * that it can go on from the same point.
 */
#include "game/screens/gacha/GachaDraw.h"

#include "game/screens/gacha/GachaKinds.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int slots = UserGacha::drawSlots;

// ---- Requests

Ptr<Dictionary> makeRequest(int kind, bool isFive, const char* action) {
    auto request = Dictionary::create({{"sno", User::getInstance()->memberNo},
                                       {"kind", kind},
                                       {"sver", protocolVersion},
                                       {"isfive", int(isFive)}});
    // A null action leaves "m" out, as the request for a new draw does.
    if (action) request->set("m", action);
    return request;
}

void setSlot(Dictionary* request, int slot, bool flag) {
    // Slots count from 0 here but from 1 in the request: slot 0 becomes "slot1". The flags are
    // sent as text, not as numbers.
    request->set(format("slot%d", slot + 1), std::string(flag ? "1" : "0"));
}

// ---- Replies

struct DrawnRow : DrawnBuddy {
    // These are needed just for sorting. Assigning a row to a DrawnBuddy cuts them off.
    int slot = 0, round = 0, wasRedrawn = 0, isLucky = 0, cheese = 0;
};
// clang-format off
// Draws and choices use "slot", the retry lottery uses "slotno".
const Field<DrawnRow> drawnFields[] = {
    {"attr",   &DrawnRow::attr,       0        },
    {"rank",   &DrawnRow::rank,       1        },
    {"level",  &DrawnRow::level,      1        },
    {"type",   &DrawnRow::type,       0        },
    {"slot",   &DrawnRow::slot,       unchanged},
    {"slotno", &DrawnRow::slot,       unchanged},
    {"round",  &DrawnRow::round,      0        },
    {"retry",  &DrawnRow::wasRedrawn, 0        },
    {"islucy", &DrawnRow::isLucky,    0        },
    {"cheese", &DrawnRow::cheese,     0        },
};
// clang-format on

std::vector<DrawnRow> readDrawn(const Dictionary* result, int count) {
    std::vector<DrawnRow> rows;
    // A missing result gives no rows, which takeDecision relies on when nothing was replaced.
    if (result) rows = readRows(result->getArray("getBuddyList"), drawnFields);
    // The callers use slot as an index without another check, so rows outside the draw must go
    // here.
    std::erase_if(rows, [&](const DrawnRow& row) { return row.slot < 0 || row.slot >= count; });
    return rows;
}

// Sorts the companions by slot and round; false if one is missing.
bool sortDrawn(const std::vector<DrawnRow>& rows, bool isSelect, GachaDraw& draw) {
    const size_t count = draw.isFive ? slots : 1;
    // One mark per round and slot: in a draw of five, slot 2 of round 1 has mark 1 * 5 + 2 = 7. A
    // duplicate row sets the same mark again and so can't hide a missing one.
    std::vector<int> found(2 * count);
    draw.buddies.assign(count, {});
    draw.others.assign(isSelect ? count : 0, {});
    for (const DrawnRow& row : rows) {
        // Round 1 holds the other candidates. It is refused outside the select lottery, where
        // others is empty and has no place for them.
        if (row.round < 0 || row.round > int(isSelect)) continue;
        found[row.round * count + row.slot] = 1;
        if (row.round == 0) draw.buddies[row.slot] = row;
        else draw.others[row.slot] = {row, row.isLucky == 1, row.cheese};
    }
    // A select draw of five needs 10 marks, a plain one 5; single draws need 2 and 1.
    return std::ranges::count(found, 1) == int(isSelect ? 2 * count : count);
}

void takeBuddies(const Dictionary* reply) {
    User* user = User::getInstance();
    // Without a list in the reply, the stored companions stay as they are.
    if (const Array* buddies = reply->getArray("buddylist")) user->setAllBuddyList(buddies);
    user->setSubBuddy(reply);
}

DrawnBuddy drawnBuddy(const GetGachaBuddyInfo& info) { return {info.attr, info.rank, info.level, info.type}; }

}

// ---- Open draws

bool hasOpenDraw() { return User::getInstance()->isRetryGacha || User::getInstance()->isSelectGacha; }

// Call this only if hasOpenDraw is true, because without a retry draw it assumes a select draw. If
// both are open, the retry draw comes first.
GachaDraw getOpenDraw() {
    const User& user = *User::getInstance();
    GachaDraw draw;
    draw.kind = user.isRetryGacha ? retryLottery : selectLottery;
    draw.isFive = user.isRetryGacha ? user.isRetryGachaFive : user.isSelectGachaFive;
    for (int slot = 0; slot < (draw.isFive ? slots : 1); ++slot) {
        if (user.isRetryGacha) {
            draw.buddies.push_back(drawnBuddy(user.getGetGachaBuddyInfo(slot)));
        } else {
            draw.buddies.push_back(drawnBuddy(user.getSelectGetGachaBuddyInfo(slot, 0)));
            // Luck and cheese keep their defaults, since nothing here restores them from User.
            draw.others.push_back({drawnBuddy(user.getSelectGetGachaBuddyInfo(slot, 1))});
        }
    }
    return draw;
}

void forgetOpenDraw(int kind) {
    User& user = *User::getInstance();
    (kind == retryLottery ? user.isRetryGacha : user.isSelectGacha) = false;
}

// ---- Requests

Ptr<Dictionary> makeListRequest() {
    const User& user = *User::getInstance();
    return Dictionary::create({{"sno", user.memberNo}, {"m", "list"}, {"authcode", user.authcode}});
}

// "name2" says which free draw it is, "name3" that a ticket pays for it.
Ptr<Dictionary> makeDrawRequest(int kind, bool isFive) {
    const User& user = *User::getInstance();
    auto request = makeRequest(kind, isFive, nullptr);
    // A ticket sends "name3" instead of "name2". Otherwise "name2" is 0 outside the free lottery,
    // 2 if freeGachaIsToday is set, and 1 if not.
    if (getDrawPrice(kind, isFive).usesTicket) request->set("name3", 1);
    else request->set("name2", kind != freeLottery ? 0 : user.freeGachaIsToday ? 2 : 1);
    request->set("authcode", user.authcode);
    return request;
}

Ptr<Dictionary> makeRetryRequest(const GachaDraw& draw, bool again) {
    auto request = makeRequest(draw.kind, draw.isFive, "retry");
    request->set("isretry", int(again));
    // Sends all five slots even for a single draw. The size is tested first, so slots 1 to 4
    // become "0" without reading past the end.
    for (int slot = 0; slot < slots; ++slot)
        setSlot(request, slot, slot < int(draw.buddies.size()) && draw.buddies[slot].isKept);
    request->set("authcode", User::getInstance()->authcode);
    return request;
}

Ptr<Dictionary> makeSelectRequest(const GachaDraw& draw) {
    auto request = makeRequest(draw.kind, draw.isFive, "select");
    // Sends just the slots that have a second candidate; "1" picks that one, "0" the first.
    for (int slot = 0; slot < int(draw.others.size()); ++slot)
        setSlot(request, slot, draw.others[slot].isChosen);
    request->set("authcode", User::getInstance()->authcode);
    return request;
}

// ---- Replies

void takeGachaList(const Dictionary* reply) {
    User* user = User::getInstance();
    user->setGachaInfo(reply);
    user->setGachaBannerInfo(reply);
    user->setRetryGachaInfo(reply);
    user->setSelectGachaInfo(reply);
    user->setFreeGachaUserInfo(reply);
}

bool takeDraw(const Dictionary* reply, GachaDraw& draw) {
    const Dictionary* result = reply->getDictionary("result");
    if (!result) return false;
    // Everything is read into a local draw and checked first, so a false result leaves both User
    // and the caller's draw unchanged.
    GachaDraw drawn;
    drawn.kind = result->getInt("kind");
    drawn.isFive = result->getInt("isfive") != 0;
    const DrawPrice price = getDrawPrice(drawn.kind, drawn.isFive);
    // A paid draw must report the new balance of the currency it used. A free one may leave it
    // out.
    const bool hasBalance = price.isFree || result->has(price.isInGems ? "gem" : "coin");
    const bool isSelect = result->getInt("isselect") == 1;
    // A gachaid of 0 means that the lottery is not on offer.
    if (!getGacha(drawn.kind).gachaid || !hasBalance ||
        !sortDrawn(readDrawn(result, drawn.isFive ? slots : 1), isSelect, drawn))
        return false;
    draw = drawn;

    User* user = User::getInstance();
    if (price.isInGems) readValue(result->at("gem"), user->gem);
    else user->coin = result->getInt("coin", user->coin);
    if (const Dictionary* totals = reply->getDictionary("userData"))
        user->goldMaterialCnt = totals->getInt("goldMaterialCnt", user->goldMaterialCnt);
    user->supergoldgachacnt = result->getInt("supergoldgachacnt", user->supergoldgachacnt);
    user->premiumGachaTrialCnt = result->getInt("premiumGachaTrialCnt", user->premiumGachaTrialCnt);
    user->setFreeGachaUserInfo(result);
    takeBuddies(reply);
    return true;
}

// Drawn companions are kept unless the server lists a replacement.
bool takeDecision(const Dictionary* reply, GachaDraw& draw) {
    if (!reply->has("result")) return false;
    // The choices must move into buddies before others is cleared. Replacements from the server
    // come last and overwrite both.
    for (int slot = 0; slot < int(draw.others.size()); ++slot) {
        if (draw.others[slot].isChosen) draw.buddies[slot] = draw.others[slot].buddy;
    }
    draw.others.clear();
    for (DrawnBuddy& buddy : draw.buddies) buddy.isKept = true;
    // The number of companions in the draw is the limit for slots, so the index below stays in
    // range.
    for (const DrawnRow& row : readDrawn(reply->getDictionary("result"), int(draw.buddies.size()))) {
        draw.buddies[row.slot] = row;
        // Set after the assignment, which has just overwritten isKept with the row's own value.
        draw.buddies[row.slot].isKept = row.wasRedrawn == 0;
    }
    takeBuddies(reply);
    forgetOpenDraw(draw.kind);
    return true;
}

}
