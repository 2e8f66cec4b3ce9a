#include "game/screens/gacha/reveal/BuddyCard.h"

#include "game/phone/Display.h"
#include "game/screens/gacha/reveal/BuddyCardTables.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// Stars stand around this place.
constexpr float starCenter = 319, starStep = 108, narrowStarStep = 96;

void playRankStars(Node* layer, int rank) {
    auto stars = Figure::create();
    KeyframePlayer player(*stars);
    player.build(rankStarsParts, {{"rank", getBuddyRareFilename(BuddyRareFileType::large, rank)}});
    const float step = rank > 5 ? narrowStarStep : starStep;
    for (int star = 0; star < BUDDY_RANKS; ++star) {
        Node* place = player.part(format("place%d", star + 1).c_str());
        place->setPosition(starCenter + step * (star - (rank - 1) / 2.0f), 0);
        place->setVisible(star < rank);
    }
    stars->setPosition(0, lift());
    layer->addChild(stars, 1);
    player.play(rankStars);
}

}

void playBuddyCard(Node* layer, const DrawnBuddy& buddy, bool isObtained, const Callback& isOpen) {
    const auto& [attr, rank, level, type, isKept] = buddy;
    auto card = Figure::create();
    KeyframePlayer player(*card);
    player.give("attack", ZTNumberLayer::create(getStaticBuddyData(attr, rank, level, type).attack,
                                                {plainLevelDigits}));
    player.give("level", ZTNumberLayer::create(level, {plainLevelDigits}));
    player.build(buddyCardParts, {{"picture", getBuddyFilename(BuddyFileType::large, attr, rank, type)},
                                  {"name", getBuddyLogoFilename(BuddyLogoFileType::medium, attr, rank, type)},
                                  {"element", getBuddyElementIconFilename(attr, type, false)},
                                  {"attackLogo", getBuddyAttackLogoFilename(attr)}});
    const float surplus = 2 * lift();
    player.part("plates")->setPosition(0, surplus / 2);
    player.part("portrait")->setPosition(0, surplus);
    for (const char* part : {"get", "getFlash"}) player.part(part)->setVisible(isObtained);
    layer->addChild(card, 1);
    player.play(buddyCard, isOpen);
    playRankStars(layer, rank);
}

}
