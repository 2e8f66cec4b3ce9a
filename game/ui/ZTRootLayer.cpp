/*
 * Starts a screen's music, fits its layer to the display and handles the question whether to close
 * the app. Fitting waits for the end of the first enter transition, when the parent is known, and
 * moves the layer and adds fills and rails beside it. The flag isCloseDialogShown links the back
 * key with leave(): while it is set, a further back key is ignored and leave() stores its callback
 * for onCloseDialog().
 */
#include "game/ui/ZTRootLayer.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/BlockMultiTouchLayer.h"
#include "game/ui/ZTDialog.h"

#include <climits>

namespace kirzo {

namespace {

constexpr int designWidth = 640, designHeight = 960;
constexpr float railWidth = 9;
constexpr Color4 railColor{0x3b, 0x1f, 0x3f, 255}, inlayColor{0xff, 0xc8, 0x3a, 255};

// Dark wood with a golden inlay.
void addRail(Node* screen, const Rect& place) {
    constexpr float inset = railWidth / 3;
    // The shape of the rectangle tells the direction: one exactly railWidth wide is upright. The
    // inlay is 3 of the 9 points wide and lies in the middle.
    const Size inlay = place.width == railWidth ? Size{inset, place.height} : Size{place.width, inset};
    add(screen, ColorLayer::create(railColor, place.width, place.height), {place.x, place.y}, lowerLeft,
        INT_MAX);
    add(screen, ColorLayer::create(inlayColor, inlay.width, inlay.height),
        {place.x + (place.width - inlay.width) / 2, place.y + (place.height - inlay.height) / 2}, lowerLeft,
        INT_MAX);
}

}

ZTRootLayer::ZTRootLayer(bool menuMode, std::string bgmFileName)
    : isStageLayout(!menuMode), bgmFileName(std::move(bgmFileName)) {
    setKeypadEnabled(true);
    if (!menuMode) return;
    TextureCache::shared().removeUnused();
    addChild(BlockMultiTouchLayer::create(this));
}

void ZTRootLayer::onEnterTransitionDidFinish() {
    if (!dynamic_cast<Scene*>(getParent())) return;    // it is an overlay on another screen
    if (!bgmFileName.empty()) playBackgroundMusic(bgmFileName);
    // A screen can be entered again, and a second fitting would add the fills and rails twice.
    if (!isFitted) fitToScreen();
    isFitted = true;
}

// The fills cover what the screen draws outside the design; rails line its edge.
void ZTRootLayer::fitToScreen() {
    const Size display = Director::shared().getWinSize();
    const float extraHeight = float(winHeight) - designHeight, margin = float(displayHorizontalMargin);
    // With a winHeight of 1136 a stage moves up by 176, and the fill covers -176 to 0 in the
    // layer's own coordinates. Height comes first: such a stage gets no side fills.
    if (isStageLayout && extraHeight > 0) {
        setPosition(0, extraHeight);
        addFill({0, -extraHeight}, {designWidth, extraHeight});
        addRail(this, {0, -railWidth, designWidth, railWidth});
    } else if (display.width > designWidth) {
        setPosition(margin, 0);
        // The layer is still centred, but its own picture fills the sides. The flag must be set
        // before the first transition ends.
        if (coversSides) return;
        addFill({-margin, 0}, {margin, display.height});
        addFill({designWidth, 0}, {margin, display.height});
        addRail(this, {-railWidth, 0, railWidth, display.height});
        addRail(this, {designWidth, 0, railWidth, display.height});
    }
}

void ZTRootLayer::addFill(Point place, Size size) {
    // The highest z order puts the fill over whatever the screen draws there. The rails share it
    // and are added later, so they lie on top of the fill.
    addTile(this, "tile_bg_c01.png", place, size)->setZOrder(INT_MAX);
}

void ZTRootLayer::endApplication() { Director::shared().end(); }

void ZTRootLayer::onCloseDialog() {
    // The flag is cleared before the callback runs, so a leave() inside it goes on at once. An
    // override must call this method, or the back key stays dead and leave() keeps waiting.
    isCloseDialogShown = false;
    std::exchange(afterCloseDialog, {})();
}

void ZTRootLayer::leave(const Callback& next) {
    // There is room for one callback; a second leave() during the dialog replaces the first.
    if (isCloseDialogShown) afterCloseDialog = next;
    else next();
}

void ZTRootLayer::onResume() { resumeBackgroundMusic(); }

void ZTRootLayer::keyBackClicked() {
    if (isCloseDialogShown) return;
    isCloseDialogShown = true;
    const Callback yes(this, &ZTRootLayer::endApplication), no(this, &ZTRootLayer::onCloseDialog);
    if (AtlasLoadManager::isAtlasLoaded()) ZTDialog::showDialog(ZTDialogType::CONFIRM, t00234, yes, no);
    else androidShowNativeDialog(t00234, yes, no);    // our own dialog's pictures aren't loaded yet
}

}
