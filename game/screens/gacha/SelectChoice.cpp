/*
 * Shows one framed pair of candidates, or five, and records which one of each pair the player
 * wants. The constructor copies the draw, lays out the pairs from the tables below and selects the
 * first candidate of each. Taps go through choose(), which changes the copy and the cursors
 * together, and getDraw() hands that copy to whoever handles the decision. For a fresh draw, lucky
 * slots also get an effect; their dialogs are separate and come from tellOfCheese().
 */
#include "game/screens/gacha/SelectChoice.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/server/BuddyMaster.h"
#include "game/server/Event.h"
#include "game/ui/Add.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>

namespace kirzo {

namespace {

using namespace keyframes;

// A frame with two candidates and an arrow between them. Positions are relative to its middle.
struct PairLayout {
    // The corner pictures are centred on this rectangle's corners, so the drawn frame reaches half
    // a corner picture further out on each side.
    Size frame;    // between the centres of its corners
    Point first, other, arrow;
    float luckScale;
    // Both delays, 1 and 1.5, are shorter than the duplicate effect, which takes 59 frames at 30 a
    // second, or about 2 seconds.
    double dialogDelay;    // seconds
};
constexpr PairLayout single{{448, 244}, {144, -8}, {-130, -8}, {3, -5}, 1, 1};
constexpr PairLayout ofFive{{294, 212}, {83, -6}, {-71, -6}, {2, -3}, 0.6f, 1.5};

constexpr Point onlyPlace{319, 527};
// One at the top, then two rows of two. The index is the slot, so the order has to match that of
// fiveLucks.
constexpr Point fivePlaces[] = {{320, 771}, {160, 525}, {480, 525}, {160, 279}, {480, 279}};
// The effect's centre lies 244 below the single pair's middle at 527, and so under the frame,
// whose lower edge is at 527 - 122 = 405. With five pairs it lies 60 to 68 below the middle, still
// within the frame's half height of 106.
constexpr Point onlyLuck{319, 283};
constexpr Point fiveLucks[] = {{319, 703}, {159, 461}, {479, 461}, {159, 219}, {479, 219}};

constexpr Size titleBox{564, 20};
constexpr float nameRoom = 108;    // on a card
constexpr int goldCheese = 7;      // its number as a present
constexpr int luckDepth = 3;
constexpr float corner = 26, slice = 4;    // sizes of the frame's pictures

const PairLayout& layoutOf(const GachaDraw& draw) { return draw.isFive ? ofFive : single; }

// `slot` matters for a draw of five only; a single draw has one place. The lift shifts the pairs
// by the same amount as their effects in playLuck().
Point placeOfPair(const GachaDraw& draw, int slot) {
    return (draw.isFive ? fivePlaces[slot] : onlyPlace) + Point{0, lift()};
}

// Puts the frame together from nine pictures: four corners at their own size, edges stretched
// along one direction, and a centre stretched along both.
void addFrame(Node* parent, Point middle, Size size) {
    const char *rows[] = {"t", "c", "b"}, *columns[] = {"l", "c", "r"};
    // The stretched pieces fill what is left between the corners. For the single pair that is 448
    // - 26 = 422 across, so a piece 4 wide is scaled by 105.5; the height gives (244 - 26) / 4 =
    // 54.5.
    const float width = (size.width - corner) / slice, height = (size.height - corner) / slice;
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            // Columns run from left to right and rows from top to bottom. As y grows upwards, the
            // row's sign is turned round: for the single pair, row 0 lies 122 above the middle and
            // row 2 lies 122 below it.
            const Point offset{float(column - 1) * size.width / 2, float(1 - row) * size.height / 2};
            addSprite(parent, format("frame_sgacha_bg_%s_%s.png", rows[row], columns[column]),
                      middle + offset)
                ->setScale(column == 1 ? width : 1, row == 1 ? height : 1);
        }
    }
}

// The amount appears twice, in the message and as the number that goes with the picture.
void showDaburiPresentDialog(int cheese) {
    auto dialog = ZTDialog::create();
    dialog->message = std::string(t00470) + "\n" + format(t00207, t00210, cheese);
    dialog->imageFileName = Event::getPresentImageFileName(goldCheese);
    dialog->number = cheese;
    dialog->showOkDialog();
}

// clang-format off
// SUCCESS! flashes up over a candidate that came twice, amid rings and sparkles. 59 frames.
const Part duplicateBonusParts[] = {
    {"ring1",     "eff_success_light_04.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"ring2",     "eff_success_light_04.png", "figure", 0, {0.501, 0.5}, {.additive = true}},
    {"ring3",     "eff_success_light_04.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"logo",      "logo_success_01.png",      "figure", 0, {0.5, 0.5}},
    {"logoFlash", "eff_success_logo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle1",  "eff_success_light_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle2",  "eff_success_light_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle3",  "eff_success_light_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle4",  "eff_success_light_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle5",  "eff_success_light_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle6",  "eff_success_light_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
};

// Counts are frames at 30 a second. The rings start 5 frames apart and last 30, the sparkles start
// 4 apart from frame 9 and last 10, and each is removed one frame after it has faded: ring2 waits
// 5, runs 30 and goes at 36. The logo fades in over 6, holds for 43 and fades out over 10, which
// makes the 59 after which the figure itself is removed. A longer row needs a later removal, both
// its own and the figure's.
const State duplicateBonus{.rate = 30, .rows = {
    {"ring1",     {0, 0},        0.6,   0,    0,    "scale t15 1 t15 1.4; turn (t15 5)2;"
                                                    "fade t15 153 t15 0; then d31 remove"},
    {"ring2",     {0.1, 0},      0.6,   44.9, 0,    "scale d5 t15 1 t15 1.4; turn d5 (t15 5)2;"
                                                    "fade d5 t15 153 t15 0; then d36 remove"},
    {"ring3",     {0, 0},        0.6,   24.2, 0,    "scale d10 t15 1 t15 1.4; turn d10 (t15 5)2;"
                                                    "fade d10 t15 153 t15 0; then d41 remove"},
    {"logo",      {1, 0},        1.6,   keep, 0,    "scale t6 0.98 t2 1.02 t1 1; fade t6 255 d43 t10 0;"
                                                    "then d59 remove"},
    {"logoFlash", {-0.1, 2},     1.6,   keep, 0,    "scale t4 1.187 t2 0.98 t2 1.02 t1 1;"
                                                    "fade d4 t2 229 t2 50 t1 0; then d10 remove"},
    {"sparkle1",  {-137, -22},   0.667, keep, 0,    "scale d9 t5 1.083 t5 1.5; fade d9 t5 229 t5 0;"
                                                    "then d20 remove"},
    {"sparkle2",  {140, 47},     0.578, keep, 0,    "scale d13 t5 0.939 t5 1.3; fade d13 t5 229 t5 0;"
                                                    "then d24 remove"},
    {"sparkle3",  {-64.5, 28.5}, 0.7,   keep, 0,    "scale d17 t5 1.138 t5 1.575; fade d17 t5 229 t5 0;"
                                                    "then d28 remove"},
    {"sparkle4",  {42.2, -24.1}, 0.689, keep, 0,    "scale d21 t5 1.119 t5 1.55; fade d21 t5 229 t5 0;"
                                                    "then d32 remove"},
    {"sparkle5",  {-91, 30.5},   0.5,   keep, 0,    "scale d25 t5 0.813 t5 1.125; fade d25 t5 229 t5 0;"
                                                    "then d36 remove"},
    {"sparkle6",  {83.1, 31.5},  0.722, keep, 0,    "scale d29 t5 1.174 t5 1.625; fade d29 t5 229 t5 0;"
                                                    "then d40 remove"},
    {"figure",    keep,          keep,  keep, keep, "then d59 call remove"},
}};
// clang-format on

}

// Inside this body `draw` is the caller's object, which hides the member of the same name. The
// member is the copy that choose() changes.
SelectChoice::SelectChoice(const GachaDraw& draw, bool isFresh, const Callback& decide) : draw(draw) {
    const float top = float(winHeight);
    addSprite(this, "num_money_bg_02.png", {320, top - 46});
    add(this, ZTLabelTTF::create(draw.isFive ? t00367 : t00469, 20, titleBox), {320, top - 36.4f},
        upperCenter);
    addButton(this, "btn_sgacha_decision_01.png", {322, draw.isFive ? 80.0f : 90.0f}, decide);

    const PairLayout& layout = layoutOf(draw);
    // There is one entry in `others` for each slot, and `buddies` must have at least as many,
    // since both are read with the same index.
    for (int slot = 0; slot < int(draw.others.size()); ++slot) {
        const Point middle = placeOfPair(draw, slot);
        addFrame(this, middle, layout.frame);
        addSprite(this, draw.isFive ? "arrow_sgacha_select_01.png" : "arrow_sgacha_select_02.png",
                  middle + layout.arrow);
        Node* first = addCandidate(draw.buddies[slot], middle + layout.first,
                                   {this, [=, this] { choose(slot, false); }});
        Node* other = addCandidate(draw.others[slot].buddy, middle + layout.other,
                                   {this, [=, this] { choose(slot, true); }});
        cursors.push_back({first, other});
        // Has to follow the push_back, because choose() looks up this slot's cursors. Both cursors
        // are visible until this call hides one. It also clears any isChosen that came with the
        // draw, so a rebuilt screen starts with the first candidates again.
        choose(slot, false);
    }
    if (isFresh) playLuck();
}

// The card is the button; the head sticks out over its edge. Returns the cursor that marks the card.
Node* SelectChoice::addCandidate(const DrawnBuddy& buddy, Point place, const Callback& choose) {
    // A structured binding has to name each member, which is why isKept appears here without being
    // used.
    const auto& [attr, rank, level, type, isKept] = buddy;
    auto addPart = [&](const Ptr<Sprite>& part, Point offset, float scale) {
        // The scale is set only if add() returned a sprite, so a candidate without one of its
        // pictures still gets the rest of its card.
        if (Sprite* sprite = add(this, part, place + offset)) sprite->setScale(scale);
    };
    addButton(this, "btn_sgacha_select_01.png", place, choose);
    Node* cursor = addSprite(this, "cursor_sgacha_select_01.png", place);
    addPart(createBuddyIcon(BuddyFileType::medium, attr, rank, type), {-7, 71}, 0.8f);
    const auto name = createBuddyLogo(BuddyLogoFileType::small, attr, rank, type);
    // Without a logo, the width falls back to the room available, which avoids reading the frame
    // of a null pointer.
    const float nameWidth = name ? name->getFrame()->part.width : nameRoom;    // trimmed
    // Names are shown at 0.8 unless that would be wider than 108. The limit is a width of 108 /
    // 0.8 = 135: a name 180 wide is scaled by 0.6, while one 100 wide stays at 0.8 and is not
    // enlarged.
    addPart(name, {-7, -31.8f}, std::min(0.8f, nameRoom / nameWidth));
    addPart(createBuddyRareIcon(BuddyRareFileType::extraSmall, rank), {-6, -8}, 1);
    addPart(Sprite::create(getBuddyElementIconFilename(attr, type, true)), {29.4f, -59.4f}, 0.8f);
    // CURE and MASTER have logos of their own; other attributes share the first.
    const int attackLogo = attr == CURE ? 2 : attr == MASTER ? 3 : 1;
    addPart(Sprite::create(format("logo_attack_s_%02d.png", attackLogo)), {-34.4f, -86.6f}, 0.8f);
    // The attack is looked up for the level drawn, so it goes with the level printed beside it.
    const int attack = getStaticBuddyData(attr, rank, level, type).attack;
    addNumber(this, level, {smallPriceDigits}, place + Point{-25.7f, -59.4f})->setScale(0.7f);
    addNumber(this, attack, {smallPriceDigits}, place + Point{29.3f, -85.4f})->setScale(0.7f);
    return cursor;
}

// The one place that changes a choice. Setting the flag and both cursors together keeps exactly
// one cursor visible in the slot and the draw in step with the screen.
void SelectChoice::choose(int slot, bool isOther) {
    draw.others[slot].isChosen = isOther;
    cursors[slot].first->setVisible(!isOther);
    cursors[slot].other->setVisible(isOther);
}

// ---- Two of the same

void SelectChoice::playLuck() {
    const PairLayout& layout = layoutOf(draw);
    for (int slot = 0; slot < int(draw.others.size()); ++slot) {
        if (!draw.others[slot].isLucky) continue;
        // The place is chosen by slot, not by counting lucky ones, so a slot that is skipped
        // leaves its place empty.
        const Point place = (draw.isFive ? fiveLucks[slot] : onlyLuck) + Point{0, lift()};
        playEffect(this, place, luckDepth, duplicateBonusParts, duplicateBonus)->setScale(layout.luckScale);
    }
}

// The action runs on `screen` and works on a copy of the slots, so it does not depend on this
// layer, which may be gone when the delay is over. The delay itself is worked out now, while the
// layer still exists.
void SelectChoice::tellOfCheese(Node* screen) const {
    const auto showDialogs = [others = draw.others] {
        // Lucky slots get a dialog each, whichever candidate was chosen, and the dialogs are
        // requested in one go, in slot order.
        for (const GachaDraw::Other& other : others)
            if (other.isLucky) showDaburiPresentDialog(other.cheese);
    };
    screen->runAction(sequence(delay(layoutOf(draw).dialogDelay), call({screen, showDialogs})));
}

}
