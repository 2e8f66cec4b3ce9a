#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// The card of a single draw opens from a sliver, GET! rises over it, and the stars of its rank stamp down.
class BuddyCard : public Node {
public:
    static Ptr<BuddyCard> create(const DrawnBuddy& buddy, bool isObtained) {
        return make<BuddyCard>(buddy, isObtained);
    }
    BuddyCard(const DrawnBuddy& buddy, bool isObtained);
    void play(const Callback& isOpen);    // called when the card can be read
    void reset();                         // to its start pose, from which running animations continue

private:
    void buildCard(const DrawnBuddy& buddy, bool isObtained);
    void buildStars(int rank);

    const Ptr<Figure> card = Figure::create(), stars = Figure::create();
    KeyframePlayer cardParts{*card}, starParts{*stars};
};

}
