/*
 * Lays out the dialog that tells the player gems are short, with its height fitted to the number
 * of text lines. The two buttons just run the caller's callbacks, so the caller has to add the
 * returned dialog to its layer and take it off again.
 */
#include "game/stage/dialogs/GameNoGemDialog.h"

#include "game/phone/Texts.h"
#include "game/stage/CourseShape.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"

namespace kirzo {

namespace {

// Heights inside the box, measured from its bottom. The buttons have fixed places below
// textBottom, and the text grows upwards from there.
constexpr float bodyBottom = 24, textBottom = 200, lineHeight = 38, topEdgeHeight = 228;
constexpr Color3 textColor{82, 67, 55};

}

Ptr<GameNoGemDialog> GameNoGemDialog::create(const Callback& buy, const Callback& close) {
    const std::vector<std::string> lines = splitLines(t00038);
    // Three lines give 200 + 3 * 38 = 314.
    const float top = textBottom + lineHeight * lines.size();
    auto dialog = make<GameNoGemDialog>();
    auto box = Layer::create();
    // Centres the whole board in the height of the course. With three lines it is 314 + 228 = 542
    // high.
    box->setPosition(0, (courseHeight - (top + topEdgeHeight)) / 2);
    dialog->addChild(box);

    // The body reaches from bodyBottom to the top of the text, 290 high for three lines, and the
    // top edge comes on top of it.
    add(box.get(), Board::create(top - bodyBottom, topEdgeHeight, 186), {0, bodyBottom}, lowerLeft)
        ->setPlate(crestPlate);
    // Each line hangs from y: three lines start at 314, 276 and 238, and the last one ends at
    // textBottom.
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
