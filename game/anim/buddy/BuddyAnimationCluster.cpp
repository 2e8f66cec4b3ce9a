/*
 * Switches a companion between two groups of parts, "body" for moving and "damage" for a still
 * picture. init builds the empty groups first, since subclasses then hang their pictures in them.
 * Each change of state hides both groups before the new state shows its own.
 */
#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

using namespace keyframes;

namespace {

const Part groups[] = {
    {"body", nullptr, "figure", 0, {0.5, 0.5}},
    {"damage", nullptr, "figure", 0, {0.5, 0.5}},
};
const Part damageParts[] = {
    {"damageImage", "{picture}", "damage", 0, {0.5, 0.5}},
};
const State damage{.show = {"damage"}};
const State rest{.hide = {"body", "damage"}};

// How picture names begin, by attribute. Those of cure and master buddies have an "s" and count from rank 2.
struct Code {
    const char* letter;
    int firstRank, digit;
};
// Indexed by attribute, so the order of the rows matters as much as their number.
constexpr Code codes[] = {{"", 1, 1},  {"", 1, 2},  {"", 1, 3}, {"", 1, 4},
                          {"s", 2, 2}, {"s", 2, 1}, {"", 1, 5}, {"", 1, 6}};
static_assert(std::size(codes) == BUDDY_ATTRS, "Add a row for the new kind of companion.");

}

bool BuddyAnimationCluster::init() {
    parts.build(groups);
    return true;
}

void BuddyAnimationCluster::setAnimation(BUDDY_ANIME_STATE state) {
    resetRotateAndScale();
    stopAction();
    resetAnimation();
    switch (state) {
    case BUDDY_ANIME_STATE::shot: setShotAnimation(); break;
    case BUDDY_ANIME_STATE::run: setRunAnimation(); break;
    case BUDDY_ANIME_STATE::damage: parts.play(damage); break;
    // For "none", both groups simply stay hidden.
    default: return;
    }
    this->state = state;
}

void BuddyAnimationCluster::resetAnimation() { parts.play(rest); }

// Expects a valid attribute and the groups from init. Row 4 of the table with rank 5 and type 2
// gives "bd", "s", 5 - 2 = 3, 2 and "_02", so bds32_02_damage.png.
void BuddyAnimationCluster::initDamageParts(int attribute, int rank, int type) {
    const Code& code = codes[attribute];
    parts.build(damageParts, {{"picture", format("bd%s%d%d%s_damage.png", code.letter, rank - code.firstRank,
                                                 code.digit, costumeSuffix(type))}});
}

std::string costumeSuffix(int type) { return type ? format("_%02d", type) : ""; }

}
