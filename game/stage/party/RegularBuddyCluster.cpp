#include "game/stage/party/RegularBuddyCluster.h"

#include "game/stage/party/CureBuddy.h"
#include "game/stage/party/MasterBuddy.h"

#include <algorithm>

namespace kirzo {

namespace {

bool isHigher(const Buddy* a, const Buddy* b) {
    return std::pair(a->rank, a->level) >= std::pair(b->rank, b->level);
}

template <class T> void lineUpToHigherBuddy(std::vector<Ptr<T>>& list, const Ptr<Buddy>& buddy) {
    Ptr<T> specialist = dynamic_cast<T*>(buddy.get());
    if (!specialist) return;
    auto place =
        std::find_if(list.begin(), list.end(), [&](auto& other) { return isHigher(specialist, other); });
    list.insert(place, specialist);
}

bool isAttacker(const Buddy* buddy) { return buddy->attribute != CURE && buddy->attribute != MASTER; }

}

RegularBuddyCluster::RegularBuddyCluster(Player* leader) : BuddyCluster(leader, false) {}
RegularBuddyCluster::~RegularBuddyCluster() = default;

void RegularBuddyCluster::createBuddy(int slot, int attribute, int rank, int level, int type) {
    auto buddy = createBuddyEntity(attribute, rank, level, type, calcBuddyPosition(slot));
    if (!buddy) return createUnmannedBuddy(slot);
    buddy->setFormationIndex(slot);
    lineUpToHigherBuddy(cures, buddy);
    lineUpToHigherBuddy(masters, buddy);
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
        const Ptr<Cannon> member = buddys[slot];
        member->update(dt);
        if (member->isDead() && member->isVisible()) mourn(member);
        member->setAimPos(calcBuddyPosition(slot));
    }
}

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

bool RegularBuddyCluster::checkCure(Cannon* fallen) {
    return !cures.empty() && !leader->isDead() && cures.front()->applyCure(fallen);
}

// ---- Masters

void RegularBuddyCluster::supportFromMaster() {
    for (const Ptr<MasterBuddy>& master : masters) {
        if (master->isDead()) continue;
        master->supportTargets();
        for (int rest = master->getRestSupportNum(); rest > 0; --rest) {
            Buddy* buddy = choiceMasterSuportBuddy();
            if (!buddy) break;
            master->addTargetBuddy(buddy);
        }
    }
}

// One of those without a master, drawn.
Buddy* RegularBuddyCluster::choiceMasterSuportBuddy() const {
    Buddy* choice = nullptr;
    int candidates = 0;
    for (const Ptr<Cannon>& member : buddys) {
        if (member->isPlaceholder() || member->isDead() || member->isSupported(SupporterType::masterBuddy))
            continue;
        auto* buddy = static_cast<Buddy*>(member.get());
        if (isAttacker(buddy) && randomInt(++candidates) == 0) choice = buddy;
    }
    return choice;
}

}
