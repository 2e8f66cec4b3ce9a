#pragma once

#include "game/screens/prepare/ShopParty.h"
#include "rules/Buddies.h"

namespace kirzo {

// The team that a friend lends for the next run, with the friend's photo.
class RentalParty : public ShopParty {
public:
    static Ptr<RentalParty> create(const Callback& showOwn) { return make<RentalParty>(showOwn); }
    explicit RentalParty(const Callback& showOwn);

protected:
    Node* takeBuddy(int slot) override { return buddies[slot]; }
    void clear() override { panel->setVisible(false); }

private:
    void createRentalLayer(const Callback& showOwn);
    void createRentalBuddy(int slot);
    void pushRentalDetail();

    Node* panel;
    WeakPtr<Node> buddies[partyPlaces];
};

}
