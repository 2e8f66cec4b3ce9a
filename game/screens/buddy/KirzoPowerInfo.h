#pragma once

#include "game/Engine.h"
#include "game/server/user/UserBuddyData.h"
#include "game/stage/party/Cannon.h"
#include "rules/Buddies.h"

namespace kirzo {

class ZTNumberLayer;
class ZTLabelTTF;

// A party's total power, which counts up to its new value, and the bonus that its Masters give. The owner
// passes in every party member, then calls resetKirzoPower().
class KirzoPowerInfo : public Node {
public:
    static Ptr<KirzoPowerInfo> create(Point power, Point bonus) { return make<KirzoPowerInfo>(power, bonus); }
    KirzoPowerInfo(Point power, Point bonus);

    void entryActiveBuddy(int slot, const UserBuddyData* buddy);    // null: nobody
    void exitActiveBuddy(int slot) { entryActiveBuddy(slot, nullptr); }
    void resetKirzoPower();
    int getTotalPower() const { return totalPower; }

    WeakPtr<Cannon> character;    // the hero, whose power counts, too

private:
    void showBonus(std::vector<const UserBuddyData*>& masters, int raised);

    Ptr<UserBuddyData> partyEntries[partyPlaces];
    int totalPower = 0;
    ZTNumberLayer* powerNumber;
    Sprite* bonusBg;
    ZTLabelTTF* bonusLabel;
};

}
