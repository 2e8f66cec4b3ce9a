/*
 * Stacks the parts of a dialog from the bottom up. The buttons have fixed places at the foot; each
 * row after them reads `top`, puts itself above that height and raises it by what it used. The
 * order of the calls in build is therefore the order of the rows on the screen. Only when all rows
 * are in place is the height known, so the close button in the corner and the size of the board
 * come last.
 */
#include "game/ui/DialogLayout.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTExternalSprite.h"

#include <algorithm>

namespace kirzo {

namespace {

// The buttons of each kind: the first is on the right, a single one in the middle. The second calls ok2 if
// there is a small close button, otherwise cancel.
constexpr struct {
    const char* first;
    const char* second;
    bool hasSmallClose;
} kinds[] = {
    {"btn_close_01.png", nullptr, false},                               // OK
    {"btn_yes_01.png", "btn_no_01.png", false},                         // CONFIRM
    {"btn_retry_01.png", "btn_title_01.png", false},                    // RETRY
    {"btn_buy_m_01.png", "btn_coax_01.png", true},                      // LIFE
    {nullptr, "btn_coax_01.png", true},                                 // LIFE2
    {"btn_buy_gem_01.png", "btn_close_01.png", false},                  // BUY_GEM
    {"btn_buy_gem_m_01.png", "btn_buy_gold_m_01.png", true},            // BUY_GEM_OR_COIN
    {"btn_upgrade_gem_m_01.png", "btn_upgrade_gold_m_01.png", true},    // BUY_WEAPON
    {"btn_buy_gold_01.png", "btn_close_01.png", false},                 // BUY_GOLD
    {"btn_select_buddy_m_01.png", "btn_union_m_01.png", true},          // MAX_BUDDY
};

// Heights are measured upwards from the lower edge of `content`. The rows begin at contentBottom,
// which leaves the space below it to the buttons.
constexpr int boardBottom = 24, contentBottom = 188, plateRise = 228, patternTop = 186;
constexpr float middle = 321, buttonTop = 176, leftButton = 78, rightButton = 328, onlyButton = 198;
constexpr int messageSize = 30;
constexpr float lineRoom = 484, priceRoom = 144;    // widest line and price; longer ones are drawn smaller

}

void DialogLayout::build(ZTDialog* dialog) {
    DialogLayout layout(dialog);
    layout.addButtons();
    layout.addInfoText();
    layout.addMessage();
    layout.addPrices();
    layout.addPicture();
    layout.addExtraNode();
    layout.addSmallCloseButton();
    layout.fitBoard();
}

DialogLayout::DialogLayout(ZTDialog* dialog) : dialog(dialog), top(contentBottom) {
    dialog->addChild(NodeUtil::createTouchBlockLayer(veilOpacity, dialogPriority));
    content = add(dialog, Layer::create(), {}, lowerLeft);
    // The height of 0 is provisional; fitBoard sets the real one after the last row.
    board = add(content, Board::create(0, plateRise, patternTop), {0, boardBottom}, lowerLeft);
    board->setPlate(crestPlate);
}

void DialogLayout::addButtons() {
    // The type is used as an index, so the rows of `kinds` must keep the order of ZTDialogType.
    const auto& kind = kinds[int(dialog->getType())];
    const char *first = kind.first, *second = kind.second;
    if (dialog->getType() == ZTDialogType::RETRY) {    // the title screen needs no button that leads to it
        if (titleScreen.isRunning()) second = nullptr;
        else if (dialog->isIndividual()) first = nullptr;
    }
    const Callback ok(dialog, &ZTDialog::onPushOk), ok2(dialog, &ZTDialog::onPushOk2),
        cancel(dialog, &ZTDialog::onPushCancel);
    // The place of each button depends on whether the other one exists, so both pointers must be
    // final by now. A RETRY dialog over the running title screen has lost its second button, and
    // the first moves from 328 to 198.
    if (first) {
        addButton<TopPriorityMenu>(content, first, {second ? rightButton : onlyButton, buttonTop}, ok,
                                   upperLeft);
    }
    if (second) {
        addButton<TopPriorityMenu>(content, second, {first ? leftButton : onlyButton, buttonTop},
                                   kind.hasSmallClose ? ok2 : cancel, upperLeft);
    }
}

void DialogLayout::addInfoText() {
    std::vector<std::string> lines = splitLines(dialog->infoText);
    if (lines.empty()) return;
    int y = 203;
    // Rows grow upwards, so the last line is placed first.
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
        y += 32;
        add(content, ZTLabelTTF::create(*line, 24, {900, 56}), {middle, float(y)}, upperCenter)
            ->setColor(softText);
    }
    // Sets `top` from fixed numbers and doesn't add to it, so this row has to be the lowest. Two
    // lines stand at 235 and 267, which puts the logo and the new `top` at 306.
    top = y + 39;
    addSprite(content, "logo_item_info_01.png", {284, float(top)}, upperLeft);
}

void DialogLayout::addMessage() {
    std::vector<std::string> lines = splitLines(dialog->message);
    top += 12;
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
        top += 38;
        auto* label = add(content, ZTLabelTTF::create(*line, messageSize, {700, 30}), {middle, float(top)},
                          upperCenter);
        label->setColor(darkText);
        label->setScale(std::min(1.0f, lineRoom / androidGetStringWidth(*line, messageSize)));
    }
}

void DialogLayout::addPrices() {
    constexpr const char* signs[] = {"num_shop_sign_en_01.png", "ico_gem_03.png", "ico_coin_03.png",
                                     "ico_gem_03.png"};
    // Must stay ahead of the lookup in `signs`, whose entries follow the order of the price types
    // that have a price.
    if (dialog->priceType == PriceType::none) return;
    const bool two = dialog->priceType == PriceType::gemsAndGold;
    // With two prices the first one moves 120 to the right, and the second, in gold, takes the
    // left side with "or" between them.
    const float y = float(top), right = two ? 120 : 0;
    const NumberStyle style{.digits = shopDigits,
                            .anchor = centerLeft,
                            .decimals = dialog->priceFractionDigits,
                            .pointWidth = 22};
    addSprite(content, "num_check_bg_01.png", {220 + right, y + 72}, upperLeft);
    addSprite(content, signs[int(dialog->priceType)], {226 + right, y + 70}, upperLeft);
    auto number = ZTNumberLayer::create(dialog->price, style, dialog->priceFraction);
    number->fitInto(priceRoom);
    add(content, number, {382 + right, y + 52});
    if (two) {
        addSprite(content, "logo_or_01.png", {322, y + 60}, upperCenter);
        addSprite(content, "num_check_bg_01.png", {200, y + 72}, upperCenter);
        addSprite(content, "ico_coin_03.png", {125, y + 72}, upperCenter);
        addNumber(content, dialog->secondPrice, {.digits = shopDigits}, {278, y + 50})->fitInto(priceRoom);
    }
    // The same 72 as in the upper edge of the plates behind the numbers, so the next row starts
    // right above them.
    top += 72;
}

void DialogLayout::addPicture() {
    if (dialog->imageFileName.empty()) return;
    const float y = float(top);
    addSprite(content, "item_bg_s_01.png", {256, y + 148}, upperLeft);
    add(content, ZTExternalSprite::create(dialog->imageFileName), {256, y + 148}, upperLeft);
    // A negative number means no badge; 0 does get one. The badge reaches 10 above the picture,
    // which `top` doesn't count.
    if (dialog->number >= 0) {
        addNumber(content, dialog->number,
                  {.digits = questBadgeDigits, .anchor = upperLeft, .badge = "quest"}, {362, y + 158});
    }
    top += 148;
}

void DialogLayout::addExtraNode() {
    // The node is shown only if its owner has also given a height, because the row takes its size
    // from there and not from the node.
    if (dialog->extraNodeHeight <= 0 || !dialog->extraNode) return;
    Node* node = dialog->extraNode;
    const bool isAnchored = dynamic_cast<Sprite*>(node);    // others are placed by their lower left corner
    const Point anchor = isAnchored ? node->getAnchorPoint() : Point{};
    const Size size = node->getContentSize();
    // Centres the node on 320 and makes up for its anchor. With an extraNodeWidth of 200, a sprite
    // 200 wide and anchored in its middle goes to 320 - 100 + 100 = 320, while other nodes go to
    // 220.
    node->setPosition(320 - dialog->extraNodeWidth / 2 + int(anchor.x * size.width),
                      top + int(anchor.y * size.height));
    content->addChild(dialog->extraNode);
    top += dialog->extraNodeHeight;
}

// Needs the final `top`, since it sits 76 above the last row. It takes over cancel in the kinds
// whose second button calls ok2.
void DialogLayout::addSmallCloseButton() {
    if (!kinds[int(dialog->getType())].hasSmallClose) return;
    addButton<TopPriorityMenu>(content, "btn_close_xs_01.png", {524, top + 76.0f},
                               {dialog, &ZTDialog::onPushCancel}, upperLeft);
}

// Stretches the board up to the content and centres the whole on the screen.
void DialogLayout::fitBoard() {
    // The body starts at boardBottom, not at 0. With `top` at 400 it becomes 376 high, and the
    // whole with its plate 400 + 228 = 628; on a screen 960 high the content then moves up by (960
    // - 628) / 2 = 166.
    board->setHeight(float(top - boardBottom));
    content->setPosition(0, float(winHeight - (top + plateRise)) / 2);
}

}
