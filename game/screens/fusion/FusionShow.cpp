/*
 * Plays a fusion as a chain of callbacks. The gathering leads to feed, which repeats itself for
 * each material and then starts burst; its sparkles lead to showOutcome, and the gauge or
 * evolution title to showResult. The buddy and the light effects live in hung, the gauge, title
 * and level-up panel in centred. skip may cut in at different stages, so it stops the chain and
 * builds the final picture itself, using areLightsOn to see whether the new buddy already stands
 * there.
 */
#include "game/screens/fusion/FusionShow.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/buddy/BuddyTableCell.h"
#include "game/screens/fusion/EvolutionTitle.h"
#include "game/screens/fusion/FusedBuddyPanel.h"
#include "game/screens/fusion/FusionGauge.h"
#include "game/screens/fusion/FusionShowTables.h"
#include "game/screens/fusion/SuccessWord.h"
#include "game/screens/gacha/reveal/GachaSmoke.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

using namespace keyframes;

namespace {

// Where the materials line up, for one to five of them
constexpr const char* seats[][5] = {
    {"middle"},
    {"left", "right"},
    {"left", "middle", "right"},
    {"farLeft", "left", "right", "farRight"},
    {"farLeft", "left", "middle", "right", "farRight"},
};

// These are 10 and 35 frames at 30 a second. The last material is swallowed from frame 19 to 24
// after its start, so the buddy is at rest again when the burst begins.
constexpr double nextMaterial = 10 / 30.0, lastMaterial = 35 / 30.0;    // seconds until the next step
constexpr int behind = 0, smokeDepth = 1, buddyDepth = 2, inFront = 3;
// Where the moves of fusionGather and fusionBurst leave the buddy: 104 + 213 + 3.038 is about 320,
// and -186.5 - 160.2 + 1.889 about -345. If those tables change, this must follow, or skipping
// ends in a different place.
constexpr Point finalPlace{320, -345};
constexpr const char* jingle = "KT_kirzobgm011.m4a";
constexpr float jingleTime = 3;

}

FusionShow::FusionShow(const FusionResult& result, const MaterialInfo* base, const Slots& slots,
                       const Callback& closed)
    : result(result), closed(closed) {
    add(this, hung, {0, float(winHeight)}, lowerLeft);
    // Cancels the offset of hung, so that the smoke has its origin at the bottom of the screen.
    add(hung.get(), smoke, {0, -float(winHeight)}, lowerLeft, smokeDepth);
    add(this, centred, {0, lift()}, lowerLeft, 1);
    levelUpPanel = add(centred.get(), LevelUpPanel::create(result.buddy), {}, lowerLeft);
    skipButton = addButton(this, "btn_skip_01.png", {554, 73}, {this, &FusionShow::skip}, center, 2);

    stage.build(fusionGatherParts);
    addBuddy(base->buddyData);
    addMaterials(slots);
    // The rows of fusionGather name the buddy and the materials, so both must have been given to
    // the stage by now.
    stage.play(fusionGather, {this, &FusionShow::feed});
}

void FusionShow::addBuddy(const UserBuddyData* buddy) {
    ZTExternalSprite::setPicture(buddyPicture, getBuddyFilename(BuddyFileType::large, buddy));
    hung->addChild(buddyPicture, buddyDepth);
    stage.give("buddy", buddyPicture);
}

// Takes one to five materials, as seats has a row for each count: the second of four goes to
// "left". At least one is needed, since feed takes the first without asking; GouseiMenu sends no
// request without materials.
void FusionShow::addMaterials(const Slots& slots) {
    for (size_t i = 0; i < slots.size(); ++i) {
        const MaterialInfo& slot = *slots[i];
        Ptr<Node> picture = slot.isCheese() ? createCheeseSprite(slot.buddyData->no, false)
                                            : createBuddyIcon(BuddyFileType::medium, slot.buddyData);
        if (!picture) picture = Sprite::create();    // not downloaded yet
        // Slot positions count from the bottom of the screen, those in hung from the top: at a
        // height of 960, a y of 500 becomes -460.
        add(hung.get(), picture, slot.getPosition() - hung->getPosition());
        stage.give(seats[slots.size() - 1][i], picture);
        materials.push_back({picture, slot.isCheese()});
    }
}

void FusionShow::feed() {
    const Material& material = materials[materialIndex++];
    const auto swallow = [this] { stage.play(fusionSwallow); };
    playEffect(hung, {}, behind, fusionFeedParts, fusionFeed, {this, swallow}, {{"material", material.node}});
    // Cheese has no entry in successes, hence the separate index. For cheese, buddy, buddy, the
    // first buddy takes entry 0.
    if (!material.isCheese && successIndex < result.successes.size()) cheer(result.successes[successIndex++]);
    const bool isLast = materialIndex == materials.size();
    runAction(sequence(delay(isLast ? lastMaterial : nextMaterial),
                       call(this, isLast ? &FusionShow::burst : &FusionShow::feed)));
}

void FusionShow::cheer(int success) {
    const Ptr<Node> word = playSuccess(hung, inFront, success);
    if (!word) return;
    // The old word stays for another 10 frames while the new one appears.
    if (successWord) successWord->runAction(sequence(delay(nextMaterial), removeSelf()));
    successWord = word;
}

void FusionShow::burst() {
    stage.part("glow")->removeFromParent();    // the burst brings its own
    openRays();
    playEffect(hung, {}, behind, fusionBurstParts, fusionBurst, {this, &FusionShow::changeBuddyImage},
               {{"buddy", buddyPicture}});
    playEffect(hung, {}, inFront, fusionSparkleParts, fusionSparkles, {this, &FusionShow::showOutcome});
    playFusionSmoke(smoke);
}

void FusionShow::openRays() { rays = playEffect(hung, {}, behind - 1, fusionRayParts, fusionRaysOpen); }

void FusionShow::changeBuddyImage() {
    ZTExternalSprite::setPicture(buddyPicture, getBuddyFilename(BuddyFileType::large, result.buddy));
}

void FusionShow::showLights() {
    areLightsOn = true;
    // After a skip the rays may not have been opened yet, or have been removed with the other
    // effects.
    if (!rays) openRays();
    const Ptr<Node> picture = rays->getChildren().front();
    KeyframePlayer player(*rays);
    player.give("rays", picture);
    player.play(fusionRaysTurn);
    // Newly opened rays start at opacity 0, and fusionRaysTurn does not change it.
    picture->tint()->setOpacity(255);
    playEffect(hung, {}, inFront, fusionLightParts, fusionLights);
}

void FusionShow::showOutcome() {
    showLights();
    const Callback next(this, &FusionShow::showResult);
    if (result.isEvolution) playEvolutionTitle(centred, next);
    else gauge = add(centred.get(), FusionGauge::create(result, levelUpPanel, next), {}, lowerLeft);
}

// ---- The result

void FusionShow::showResult() {
    playJingle(jingle, jingleTime);
    if (gauge) gauge->removeFromParent();
    showResultPanel(false);
}

void FusionShow::showResultPanel(bool isStill) {
    panel = add(this,
                FusedBuddyPanel::create(result, isStill, {this, &FusionShow::close},
                                        {this, &FusionShow::hideSkipButton}),
                {}, lowerLeft, 1);
}

void FusionShow::skip() {
    hideSkipButton();
    // The next feed or burst waits as an action of this layer. Left running, it would add effects
    // to the final picture.
    endAllActions();
    hung->endAllActions();
    // Until the lights are on, the buddy may be in flight, shrunken, faded or still in its old
    // form, so it is set up afresh. Later, hung already shows the final state.
    if (!areLightsOn) {
        for (const Ptr<Node>& part : hung->childrenNow())
            if (part != smoke) part->removeFromParent();
        buddyPicture->endAllActions();
        addBuddy(result.buddy);
        buddyPicture->setPosition(finalPlace);
        buddyPicture->setScale(1);
        buddyPicture->setOpacity(255);
        showLights();
    }
    for (const Ptr<Node>& part : centred->childrenNow())
        if (part != levelUpPanel) part->removeFromParent();
    // The skip can also come while the animated result panel is still appearing.
    if (panel) panel->removeFromParent();
    if (result.isLevelUp()) levelUpPanel->show(result.endLevel);
    showResultPanel(true);
}

void FusionShow::hideSkipButton() { skipButton->setVisible(false); }

// The buddy and its lights stay visible in hung, as the owner still has to close the shutter over
// them.
void FusionShow::close() {
    hideSkipButton();
    centred->setVisible(false);
    panel->removeFromParent();
    closed();
}

}
