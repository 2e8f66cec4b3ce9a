/*
 * Builds a drawn companion's card and its row of stars as two separate figures and plays them side
 * by side. The constructor fills the parts from the tables in BuddyCardTables.h and moves them for
 * the screen's height and the rank. play() starts both figures in the same call, which keeps the
 * frame counts of the two tables aligned. reset() puts both back with the tables' poses and then
 * corrects positions that depend on height or rank.
 */
#include "game/screens/gacha/reveal/BuddyCard.h"

#include "game/phone/Display.h"
#include "game/screens/gacha/reveal/BuddyCardTables.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// The stars are centred on this x.
constexpr float starCenter = 319, starStep = 108, narrowStarStep = 96;

}

BuddyCard::BuddyCard(const DrawnBuddy& buddy, bool isObtained) {
    buildCard(buddy, isObtained);
    buildStars(buddy.rank);
}

void BuddyCard::buildCard(const DrawnBuddy& buddy, bool isObtained) {
    const auto& [attr, rank, level, type, isKept] = buddy;
    // "attack" and "level" have no picture in the parts table, so the numbers are handed over
    // under those names before build() puts the parts together.
    cardParts.give("attack", ZTNumberLayer::create(getStaticBuddyData(attr, rank, level, type).attack,
                                                   {plainLevelDigits}));
    cardParts.give("level", ZTNumberLayer::create(level, {plainLevelDigits}));
    cardParts.build(buddyCardParts,
                    {{"picture", getBuddyFilename(BuddyFileType::large, attr, rank, type)},
                     {"name", getBuddyLogoFilename(BuddyLogoFileType::medium, attr, rank, type)},
                     {"element", getBuddyElementIconFilename(attr, type, false)},
                     {"attackLogo", getBuddyAttackLogoFilename(attr)}});
    // Moving these two empty parents moves what hangs below them, so the positions in the table
    // can stay the same for each screen height.
    cardParts.part("plates")->setPosition(0, lift());
    cardParts.part("portrait")->setPosition(0, 2 * lift());
    for (const char* part : {"get", "getFlash"}) cardParts.part(part)->setVisible(isObtained);
    addChild(card);
}

void BuddyCard::buildStars(int rank) {
    starParts.build(rankStarsParts, {{"rank", getBuddyRareFilename(BuddyRareFileType::large, rank)}});
    // Six stars at the wide step would span 540, from 49 to 589. At 96 they span 480, from 79 to
    // 559.
    const float step = rank > 5 ? narrowStarStep : starStep;
    for (int star = 0; star < BUDDY_RANKS; ++star) {
        Node* place = starParts.part(format("place%d", star + 1).c_str());
        // (rank - 1) / 2 is the middle of the row, and dividing by 2.0f keeps the half for even
        // ranks. Rank 4 gives 319 + 108 * (0 - 1.5) = 157 for the first star, then 265, 373 and
        // 481. Stars beyond the rank get a place too, but are hidden.
        place->setPosition(starCenter + step * (star - (rank - 1) / 2.0f), 0);
        place->setVisible(star < rank);
    }
    stars->setPosition(0, lift());
    addChild(stars);
}

void BuddyCard::play(const Callback& isOpen) {
    // isOpen goes with the card's table alone, where the row for "plates" calls it at frame 14;
    // the stars run without a callback.
    cardParts.play(buddyCard, isOpen);
    starParts.play(rankStars);
}

void BuddyCard::reset() {
    // The order matters: the second pose holds just the few parts that differ, and overrides what
    // the first has set. For example, the picture's scale becomes 0.404 instead of 0.04.
    for (const State* pose : {&buddyCard, &buddyCardReset}) cardParts.pose(*pose);
    // The first entry spells out std::pair so that the type of the list can be deduced; the others
    // follow it. The counts must match the numbered parts in the table.
    for (const auto& [light, count] : {std::pair{"rays%d", 8}, {"glow%d", 4}, {"sparkle%d", 8}}) {
        for (int i = 1; i <= count; ++i) {    // on tall screens these stay in the middle, below the portrait
            Node* part = cardParts.part(format(light, i).c_str());
            // The portrait above these parts is raised by 2 * lift(), so taking one lift off
            // leaves them raised by one. The poses above have just set y again, so repeated resets
            // don't add up.
            part->setPositionY(part->getPositionY() - lift());
        }
    }
    starParts.pose(rankStars);
    for (int star = 0; star < BUDDY_RANKS; ++star) {
        const Node* place = starParts.part(format("place%d", star + 1).c_str());
        for (const auto& [layer, x] : starsReset) {
            Node* part = starParts.part(format(layer, star + 1).c_str());
            // The table holds x within the figure, but the part hangs below its place, so the
            // place's x is taken off. With rank 3, the first place is at 319 - 108 = 211; the
            // first star gets 103 - 211 = -108 and appears at 103.
            part->setPositionX(x[star] - place->getPositionX());
            // The figure is already raised by one lift, and this second one brings the sixth star
            // to the portrait's two.
            if (star == 5) part->setPositionY(part->getPositionY() + lift());    // up with the portrait
        }
    }
}

}
