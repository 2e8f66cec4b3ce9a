#include "game/stage/dialogs/GameNoGemDialog.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr float bodyBottom = 24, textBottom = 200, lineHeight = 38, topEdgeHeight = 228;
constexpr Color3 textColor{82, 67, 55};

}

Ptr<GameNoGemDialog> GameNoGemDialog::create(const Callback& buy, const Callback& close) {
    const std::vector<std::string> lines = splitLines(t00038);
    const float top = textBottom + lineHeight * lines.size();
    auto dialog = make<GameNoGemDialog>();
    auto box = Layer::create();
    box->setPosition(0, (winHeight - (top + topEdgeHeight)) / 2);
    dialog->addChild(box);

    addSprite(box, "dialog_bg_03.png", {10, bodyBottom}, upperLeft);
    const float height = top - bodyBottom;
    addTile(box, "tile_dialog_bg_02_03.png", {578, bodyBottom}, {32, height});
    addTile(box, "tile_dialog_bg_02_02.png", {94, bodyBottom}, {484, height});
    addTile(box, "tile_dialog_bg_02_01.png", {30, bodyBottom}, {64, height});
    addSprite(box, "dialog_bg_01.png", {10, top + topEdgeHeight}, upperLeft);
    addSprite(box, "dialog_pattern_01.png", {54, 210}, upperLeft);
    float y = top;
    for (const std::string& line : lines) {
        addLabel(box, line, 30, {321, y}, upperCenter, textColor);
        y -= lineHeight;
    }
    addButton<TopPriorityMenu>(box, "btn_buy_gem_01.png", {328, 176}, buy, upperLeft);
    addButton<TopPriorityMenu>(box, "btn_close_01.png", {78, 176}, close, upperLeft);
    return dialog;
}

}
