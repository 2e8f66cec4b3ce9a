/*
 * Fills the slots around the leader and, on each update, moves the members and settles what
 * becomes of a fallen one: a cure and restart, or a death animation and then hiding. Masters
 * choose whom to support at the start, after a revival, after a cure and once a master has
 * finished dying. A slot holds either a Buddy or a plain Cannon as placeholder, so code that needs
 * a Buddy has to tell them apart before it casts.
 */
#include "game/stage/party/RegularBuddyCluster.h"

#include "game/stage/party/CureBuddy.h"
#include "game/stage/party/MasterBuddy.h"

#include <algorithm>

namespace kirzo {

namespace {

// Rank decides and level only breaks a tie. Equals count as higher too.
bool isHigher(const Buddy* a, const Buddy* b) {
    return std::pair(a->rank, a->level) >= std::pair(b->rank, b->level);
}

}

template <class T> std::vector<T*> RegularBuddyCluster::specialists() const {
    std::vector<T*> list;
    for (const Ptr<Cannon>& member : buddys) {
        auto* specialist = dynamic_cast<T*>(member.get());
        if (!specialist) continue;
        // Inserting before the first member that isn't higher keeps the list sorted. Of two equals
        // the later slot comes first.
        const auto place =
            std::ranges::find_if(list, [&](const T* other) { return isHigher(specialist, other); });
        list.insert(place, specialist);
    }
    return list;
}

void RegularBuddyCluster::createBuddy(int slot, int attribute, int rank, int level, int type) {
    auto buddy = createBuddyEntity(attribute, rank, level, type, calcBuddyPosition(slot));
    if (!buddy) return createUnmannedBuddy(slot);
    buddy->setFormationIndex(slot);
    addBuddy(buddy, slot);
    buddy->start();
}

void RegularBuddyCluster::createUnmannedBuddy(int slot) {
    addBuddy(Cannon::create(calcBuddyPosition(slot)), slot);
}

void RegularBuddyCluster::start() {
    BuddyCluster::start();
    supportFromMaster();
}

void RegularBuddyCluster::revival() {
    BuddyCluster::revival();
    supportFromMaster();
}

void RegularBuddyCluster::update(float dt) {
    for (int slot = 0; slot < int(buddys.size()); ++slot) {
        // The copied pointer keeps the member alive through this step, even if its slot is
        // refilled meanwhile.
        const Ptr<Cannon> member = buddys[slot];
        member->update(dt);
        if (member->isDead() && member->isVisible()) mourn(member);
        member->setAimPos(calcBuddyPosition(slot));
    }
}

// Runs on every update while the member is dead and visible. The isDispDie flag limits the death
// animation to one, and hiding the member ends the calls.
void RegularBuddyCluster::mourn(Cannon* member) {
    if (!member->isDispDie() && !leader->isDeadWalk()) {
        if (checkCure(member)) {
            restart(member);
            member->invincibleFlash(true);
            return supportFromMaster();
        }
        createDieAnimation(member);
        member->settedDispDie();
    }
    if (!member->isDeadFinish()) return;
    member->setVisible(false);
    if (static_cast<Buddy*>(member)->attribute == MASTER) supportFromMaster();
}

// Only the best of those who can help tries.
bool RegularBuddyCluster::checkCure(Cannon* fallen) {
    if (leader->isDead()) return false;
    for (CureBuddy* cure : specialists<CureBuddy>())
        if (cure->canCure(fallen)) return cure->applyCure(fallen);
    return false;
}

// ---- Masters

void RegularBuddyCluster::supportFromMaster() {
    for (MasterBuddy* master : specialists<MasterBuddy>()) {
        if (master->isDead()) continue;
        master->supportTargets();
        for (int rest = master->getRestSupportNum(); rest > 0; --rest) {
            Buddy* buddy = choiceMasterSuportBuddy();
            if (!buddy) break;
            master->addTargetBuddy(buddy);
        }
    }
}

// Draws members until one is an attacker without a master.
Buddy* RegularBuddyCluster::choiceMasterSuportBuddy() const {
    Members members = buddys;
    // Each drawn member is swapped behind the shrinking range, so none is drawn twice and the
    // search ends after at most one pass. The shuffle works on a copy, because the order of buddys
    // is the formation.
    for (size_t left = members.size(); left > 0; --left) {
        std::swap(members[left - 1], members[randomInt(int(left))]);
        Cannon* const member = members[left - 1];
        if (member->isPlaceholder() || member->isDead() || member->isSupported(SupporterType::masterBuddy))
            continue;
        auto* buddy = static_cast<Buddy*>(member);
        if (isAttacker(buddy->attribute)) return buddy;
    }
    return nullptr;
}

}
