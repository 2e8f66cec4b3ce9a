#pragma once

#include "game/screens/fusion/FusionReply.h"
#include "game/screens/fusion/LevelUpPanel.h"
#include "game/screens/fusion/MaterialInfo.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// The animation of a fusion: the materials fly into the base, which bursts into its new form; then its gauge
// fills, or it evolves; finally all its values appear. The player can skip to that.
class FusionShow : public Layer {
public:
    using Slots = std::vector<Ptr<MaterialInfo>>;
    static Ptr<FusionShow> create(const FusionResult& result, const MaterialInfo* base,
                                  const Slots& materials, const Callback& closed) {
        return make<FusionShow>(result, base, materials, closed);
    }
    FusionShow(const FusionResult& result, const MaterialInfo* base, const Slots& materials,
               const Callback& closed);

private:
    void addBuddy(const UserBuddyData* buddy);
    void addMaterials(const Slots& slots);
    void feed();    // the next material
    void cheer(int success);
    void burst();
    void openRays();
    void changeBuddyImage();
    void showLights();
    void showOutcome();
    void showResult();
    void showResultPanel(bool isStill);
    void skip();
    void hideSkipButton();
    void close();

    struct Material {
        Ptr<Node> node;
        bool isCheese;
    };

    const FusionResult result;
    const Callback closed;
    // `hung` hangs from the top edge, `centred` is in the middle of tall screens.
    Ptr<Node> hung = Node::create(), centred = Node::create();
    Ptr<Node> smoke = Node::create();
    KeyframePlayer stage{*hung};
    std::vector<Material> materials;
    size_t materialIndex = 0, successIndex = 0;
    Ptr<Sprite> buddyPicture = Sprite::create();
    WeakPtr<Node> rays, successWord;
    bool areLightsOn = false;
    LevelUpPanel* levelUpPanel;
    WeakPtr<Node> gauge, panel;
    ZTMenuItemSprite* skipButton;
};

}
