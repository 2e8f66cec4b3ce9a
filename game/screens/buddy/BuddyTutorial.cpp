/*
 * Lays tutorial pages over the companions' screen. The constructor picks the first page from the
 * menu tour step in User, or else from the fusion and feature flags there. show() builds the page
 * from its row in `looks`, moves it to fit the screen and the grid, and locks paging, sorting and
 * buttons. end() undoes all that, and show() calls it first, so one page replaces another cleanly.
 * The tour step moves on in the constructor, placed() and leave().
 */
#include "game/screens/buddy/BuddyTutorial.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddySelectListTable.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Tutorial.h"
#include "game/ui/ZTBlackoutLayer.h"

namespace kirzo {

namespace {

constexpr Point up{1, -1};

// Only the first party place is looked at: with one companion who is already there, 1 > 1 is false
// and nobody is free.
bool isAnybodyFree() {
    const User& user = *User::getInstance();
    return user.getBuddyCount() > int(bool(user.getActiveBuddy(0)));
}

// The hand moves from the grid up to the party, over and over.
Action beckonUp(Point way) {
    // The last move takes no time and brings the hand back while it is invisible. Without it, each
    // round would start further along.
    return forever(sequence(fadeTo(4 / 30.0, 255), delay(0.5), moveBy(2 / 3.0, way), delay(0.5),
                            fadeTo(5 / 30.0, 0), moveBy(0, {-way.x, -way.y})));
}

}

// Heights are from the bottom of the screen, or from its top for pages about the grid.
struct BuddyTutorial::Look {
    Page page;
    bool isFromTop;
    struct Hole {
        int width;
        // The lower left corner of the circle's square, not its middle: width 160 at {240, -608}
        // has its middle at {320, -528}.
        Point place;
    } hole;
    Point hand;
    Speech speech;
    // Points to the text variable, which is read when the page is shown and not when the table is
    // built.
    const char* const* text;
    const char* const* title = nullptr;
};

// clang-format off
const BuddyTutorial::Look BuddyTutorial::looks[] = {
    {Page::summon,    false, {234, {170, 14}},   {265, 209},  {.bottom = 325, .height = 40, .arrow = {336, 294}}, &t00028},
    {Page::formation, true,  {160, {240, -608}}, {453, -541}, {.bottom = -761, .height = 40, .arrow = {304, -644}, .arrowScale = up}, &t00170},
    {Page::wayBack,   false, {160, {4, 14}},     {69, 209},   {.bottom = 325, .height = 38, .arrow = {134, 294}}, &t00172},
    {Page::fusion,    false, {236, {392, 14}},   {493, 209},  {.bottom = 357, .height = 112, .arrow = {492, 326}}, &t00184, &t00183},
    {Page::sale,      true,  {160, {82, -610}},  {305, -535}, {.look = SpeechLook::newFeature, .bottom = -783, .height = 76, .arrow = {179, -630}, .arrowScale = up}, &t00404},
    {Page::sort,      true,  {160, {-26, -592}}, {197, -515}, {.look = SpeechLook::newFeature, .bottom = -782, .height = 76, .arrow = {179, -630}, .arrowScale = up}, &t00551},
    {Page::favorite,  true,  {160, {82, -610}},  {305, -535}, {.look = SpeechLook::newFeature, .bottom = -783, .height = 76, .arrow = {179, -630}, .arrowScale = up}, &t00549},
};
// clang-format on

bool BuddyTutorial::isFormation() { return User::getInstance()->menuTutorialStep == MenuTour::formation; }

bool BuddyTutorial::clearsParty() {
    const MenuTour step = User::getInstance()->menuTutorialStep;
    return step == MenuTour::summon || step == MenuTour::formation;
}

void BuddyTutorial::leave() {
    MenuTour& step = User::getInstance()->menuTutorialStep;
    if (step == MenuTour::summon) step = MenuTour::draw;
    if (step == MenuTour::wayBack) step = MenuTour::ready;
}

BuddyTutorial::BuddyTutorial(SelectBuddyMenu* screen, BuddySelectListTable* grid, BuddyListData* list)
    : screen(screen), grid(grid), listData(list) {
    // The formation page waits for a companion to be placed, so it is skipped if nobody is free.
    // This has to happen before choosePage() reads the step.
    if (isFormation() && !isAnybodyFree()) User::getInstance()->menuTutorialStep = MenuTour::wayBack;
    show(choosePage());
}

BuddyTutorial::Page BuddyTutorial::choosePage() const {
    const User& user = *User::getInstance();
    switch (user.menuTutorialStep) {
    case MenuTour::summon: return Page::summon;
    case MenuTour::formation: return Page::formation;
    case MenuTour::wayBack: return Page::wayBack;
    default: break;
    }
    return user.isShowFusionTutorial() ? Page::fusion : chooseNews();
}

// These pages lead to dialogs that only open after the menu tour.
BuddyTutorial::Page BuddyTutorial::chooseNews() const {
    const User& user = *User::getInstance();
    // The first feature whose flag is still unset wins, in the order sale, sort, favorite. Nothing
    // in this class sets the flags, so showNextNews() repeats a page until its flag has been set
    // elsewhere.
    if (!user.menuTutorialFlg) return Page::none;
    const bool hasBuddies = user.getBuddyCount() > 0;
    if (!user.sellTutorial && (hasBuddies || !listData->getMetalBuddyArray().empty())) return Page::sale;
    if (!user.sortTutorial) return Page::sort;
    return !user.favoriteTutorial && hasBuddies ? Page::favorite : Page::none;
}

void BuddyTutorial::showNextNews() { show(chooseNews()); }

bool BuddyTutorial::takesAllTouches() const {
    return page == Page::summon || page == Page::wayBack || page == Page::fusion;
}

bool BuddyTutorial::allowsDetails(int listIndex) const {
    // With the sale or favorite page open, only the first companion responds, the one that
    // wayToCell() looks for.
    return page == Page::none || ((page == Page::sale || page == Page::favorite) && listIndex == 0);
}

// On a taller screen the grid is lower, and the first companion in it may already be in the party.
Point BuddyTutorial::wayToCell(const Look& look) const {
    if (!look.isFromTop || look.page == Page::sort) return {};
    const BuddyTableCell* cell = grid->findCell([&](const BuddyTableCell& cell) {
        return look.page == Page::formation ? cell.getRestCount() > 0 : cell.listIndex == 0;
    });
    if (!cell) return {};
    const float radius = float(look.hole.width) / 2;
    // The result is how far the cell is from the place planned in `looks`. On a screen 960 high, a
    // hole of width 160 at height -608 has its middle at 960 - 608 + 80 = 432. A cell at 400 gives
    // -32, and show() moves the page down by that much.
    const Point hole = look.hole.place + Point{radius, radius + float(winHeight)};
    return screen->convertToNodeSpace(cell->convertToWorldSpace({})) - hole;
}

void BuddyTutorial::show(Page next) {
    end();
    if (next == Page::none) return;
    page = next;
    // The result isn't checked, so each page except `none` must have a row in `looks`.
    const Look& look = *std::ranges::find(looks, next, &Look::page);
    const bool isNews = look.speech.look == SpeechLook::newFeature;
    // Without metal companions, the grid starts with a plain one.
    if (next == Page::favorite || next == Page::formation) {
        // The grid must be reloaded before wayToCell() searches its cells. end() brings the metal
        // companions back.
        listData->withMetal = false;
        grid->reroadTable();
    }
    const Point toCell = wayToCell(look), screenBase{0, look.isFromTop ? float(winHeight) : 0};
    const Point base = screenBase + toCell;

    Node* veil = isNews ? add(this, Layer::create(), {}, lowerLeft) : addTutorialVeil(this);
    ZTBlackoutLayer* hole = addSpotlight(veil, look.hole.width, 1, look.hole.place + base);
    Speech speech = look.speech;
    // A single line fits on the sheet's edge pieces.
    if (splitLines(*look.text).size() == 1) speech.height = 0;
    speech.bottom += base.y;
    speech.arrow = speech.arrow + base;
    addSpeech(veil, speech, *look.text, look.title ? *look.title : "");
    if (next == Page::formation) {
        ZTBlackoutLayer* target = addSpotlight(veil, 160, 1, Point{332, -296} + screenBase);
        hole->setBrother(target, hole);
        target->setBrother(target, hole);
        // The start moves with the cell but the party place doesn't, so the way is corrected by
        // the same offset. If the cell is 32 lower, the hand climbs 340 instead of 308. It starts
        // invisible because beckonUp() begins by fading it in.
        addHand(veil, "ico_cursor_03.png", look.hand + base, beckonUp(Point{96, 308} - toCell))
            ->setOpacity(0);
    } else if (isNews) {
        Sprite* hand = addHand(veil, "ico_cursor_02.png", look.hand + base, beckonLeft());
        hand->setScaleY(-1);
        hand->setRotation(-90);
    } else {
        // No base is added: the pages that get here are placed from the bottom of the screen,
        // where it is zero.
        addHand(veil, "ico_cursor_02.png", look.hand);
    }
    addWayOn(veil);

    grid->setPagingLock(true);
    // The sort page leaves sorting free, since that is what the player should try.
    grid->setSortLock(next != Page::sort);
    screen->setButtonsEnabled(false);
}

// Some pages continue on a tap anywhere, one only on its button.
void BuddyTutorial::addWayOn(Node* veil) {
    // The same three pages are named in takesAllTouches(). The others get no button here:
    // formation continues through placed(), for example.
    const Callback gacha(screen, &SelectBuddyMenu::showGacha), close(screen, &SelectBuddyMenu::closeResult),
        fusion(screen, &SelectBuddyMenu::showGousei);
    if (page == Page::summon) veil->addChild(NodeUtil::createDisplayAllCoverBtn(true, gacha));
    if (page == Page::wayBack) veil->addChild(NodeUtil::createDisplayAllCoverBtn(true, close));
    if (page == Page::fusion) addButton<TopPriorityMenu>(veil, "btn_union_01.png", {511, 88}, fusion);
}

void BuddyTutorial::placed() {
    if (page != Page::formation) return;
    User::getInstance()->menuTutorialStep = MenuTour::wayBack;
    show(Page::wayBack);
}

void BuddyTutorial::explain(BuddyDetailDialog* dialog) {
    // The page must be read before end() resets it to `none`.
    if (page == Page::sale) dialog->showTutorial(BuddyDetailDialog::Lesson::sale);
    if (page == Page::favorite) dialog->showTutorial(BuddyDetailDialog::Lesson::favorite);
    end();
}

void BuddyTutorial::end() {
    // Does nothing if no page is open, so show() and explain() can call it without checking. The
    // grid is reloaded only if the page had hidden the metal companions.
    if (std::exchange(page, Page::none) == Page::none) return;
    removeAllChildren();
    if (!std::exchange(listData->withMetal, true)) grid->reroadTable();
    grid->setPagingLock(false);
    grid->setSortLock(false);
    screen->setButtonsEnabled(true);
}

}
