#include "game/ui/ZTRootLayer.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/BlockMultiTouchLayer.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

constexpr int designWidth = 640, designHeight = 960;
constexpr const char* fill = "tile_bg_c01.png";

}

ZTRootLayer::ZTRootLayer(bool menuMode, std::string bgmFileName)
    : isStageLayout(!menuMode), bgmFileName(std::move(bgmFileName)) {
    setKeypadEnabled(true);
    if (!menuMode) return;
    TextureCache::shared().removeUnused();
    addChild(BlockMultiTouchLayer::create(this));
}

void ZTRootLayer::onEnterTransitionDidFinish() {
    auto* scene = dynamic_cast<Scene*>(getParent());
    if (!scene) return;    // an overlay of another screen
    if (!bgmFileName.empty()) playBackgroundMusic(bgmFileName);
    if (!isFitted) fitToScreen(scene);
    isFitted = true;
}

// The fills come after the layer and cover what it draws outside the design.
void ZTRootLayer::fitToScreen(Node* scene) {
    const float extraHeight = float(winHeight) - designHeight;
    const Size design = Director::shared().getWinSize();
    if (isStageLayout && extraHeight > 0) {
        setPosition(0, extraHeight);
        addTile(scene, fill, {0, 0}, {designWidth, extraHeight});
    } else if (design.width > designWidth) {
        const float margin = float(displayHorizontalMargin);
        setPosition(margin, 0);
        addTile(scene, fill, {0, 0}, {margin, design.height});
        addTile(scene, fill, {design.width - margin, 0}, {margin, design.height});
    }
}

void ZTRootLayer::endApplication() { Director::shared().end(); }

void ZTRootLayer::onCloseDialog() { isCloseDialogShown = false; }

void ZTRootLayer::onResume() { resumeBackgroundMusic(); }

void ZTRootLayer::keyBackClicked() {
    if (isCloseDialogShown) return;
    isCloseDialogShown = true;
    const Callback yes(this, &ZTRootLayer::endApplication), no(this, &ZTRootLayer::onCloseDialog);
    if (AtlasLoadManager::isAtlasLoaded()) ZTDialog::showDialog(ZTDialogType::CONFIRM, t00234, yes, no);
    else androidShowNativeDialog(t00234, yes, no);    // the pictures of ours are not there yet
}

}
