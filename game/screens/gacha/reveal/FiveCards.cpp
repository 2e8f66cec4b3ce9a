/*
 * Shows up to five drawn buddies by playing keyframe tables, one set of effects per slot. The
 * tables place everything for the first card, and cornerOf shifts each effect to its own slot. The
 * buddy supplies the pictures and numbers, and its rank decides which lights and title run. A
 * redraw leaves kept cards untouched. The glitter is a separate call that does its own waiting.
 */
#include "game/screens/gacha/reveal/FiveCards.h"

#include "game/phone/Display.h"
#include "game/screens/gacha/reveal/FiveCardsTables.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

constexpr int firstGlitteringRank = 2;
constexpr double glitterDelay = 0.8;    // seconds
constexpr int behindCard = 0, cardDepth = 1;
// Must equal the place of "picture" in fiveCard and keptCard, because cornerOf subtracts it again:
// slot 1 gets x 124 - 320 = -196, so a part at x 320 lands on 124.
constexpr Point topPlace = {320, -180};

struct Title {
    const char* picture;
    Point place;
};
const Title titles[] = {{"logo_rare_s_01.png", {321, -181.4f}},
                        {"logo_rare_s_02.png", {321.3f, -181.5f}},
                        {"logo_rare_s_03.png", {321, -162}},
                        {"logo_rare_s_04.png", {321, -162}},
                        {"logo_rare_s_05.png", {321, -162}}};

Point cornerOf(int slot) { return placeOfFive(slot) - topPlace; }

void showCard(Node* layer, int slot, const DrawnBuddy& buddy, const State& state) {
    const auto& [attr, rank, level, type, isKept] = buddy;
    const int attack = getStaticBuddyData(attr, rank, level, type).attack;
    playEffect(layer, cornerOf(slot), cardDepth, fiveCardParts, state, {},
               {{"attack", ZTNumberLayer::create(attack, {smallLevelDigits})},
                {"level", ZTNumberLayer::create(level, {smallLevelDigits})}},
               {{"picture", getBuddyFilename(BuddyFileType::medium, attr, rank, type)},
                {"name", getBuddyLogoFilename(BuddyLogoFileType::small, attr, rank, type)},
                {"element", getBuddyElementIconFilename(attr, type, true)},
                {"stars", getBuddyRareFilename(BuddyRareFileType::face, rank)}});
}

void playLights(Node* layer, int slot, int rank) {
    const Point corner = cornerOf(slot);
    playEffect(layer, corner, behindCard, fiveCardLightParts, fiveCardLight);
    // The halo belongs to rank 3 alone, while the next two add up: rank 5 gets both stars and
    // sparks.
    if (rank == 3) playEffect(layer, corner, behindCard, fiveCardHaloParts, fiveCardHalo);
    if (rank >= 4) playEffect(layer, corner, behindCard, fiveCardStarsParts, fiveCardStars);
    if (rank >= 5) playEffect(layer, corner, behindCard, fiveCardSparksParts, fiveCardSparks);
    if (rank < 2) return;
    // Ranks 2 to 6 use entries 0 to 4, so a higher rank needs another title first.
    const Title& title = titles[rank - 2];
    playEffect(layer, corner + title.place, cardDepth, fiveCardTitleParts, fiveCardTitle, {}, {},
               {{"title", title.picture}});
}

}

Point placeOfFive(int slot) {
    constexpr Point places[] = {{320, 180}, {124, 340}, {516, 340}, {190, 588}, {450, 588}};
    return {places[slot].x, belowTop(places[slot].y)};
}

void showKeptCard(Node* layer, int slot, const DrawnBuddy& buddy) { showCard(layer, slot, buddy, keptCard); }

void playFiveCards(Node* layer, const std::vector<DrawnBuddy>& buddies, bool isObtained, bool isRedraw,
                   const Callback& areOpen) {
    for (int slot = 0; slot < int(buddies.size()); ++slot) {
        if (isRedraw && buddies[slot].isKept) continue;    // already there
        showCard(layer, slot, buddies[slot], fiveCard);
        playLights(layer, slot, buddies[slot].rank);
    }
    // Played outside the loop and hidden rather than skipped, because its table makes the call to
    // areOpen: that must come even for candidates or when all cards were kept.
    auto get = playEffect(layer, {0, float(winHeight)}, behindCard, fiveGetParts, fiveGet, areOpen);
    get->setVisible(isObtained);
}

void playFiveGlitter(Node* layer, const std::vector<DrawnBuddy>& buddies) {
    // Copies the vector, since the caller's may be gone when the delay ends.
    const auto glitter = [=] {
        for (int slot = 0; slot < int(buddies.size()); ++slot) {
            if (buddies[slot].rank >= firstGlitteringRank)
                playEffect(layer, cornerOf(slot), behindCard, cardGlitterParts, cardGlitter);
        }
    };
    layer->runAction(sequence(delay(glitterDelay), call({layer, glitter})));
}

}
