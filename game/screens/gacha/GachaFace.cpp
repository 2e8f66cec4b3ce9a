/*
 * Builds the lottery menu and adapts it to the open tab. The variants of a button are created
 * together, and refresh shows those that fit the prices and counts in User. selectTab stores the
 * tab, moves the backdrop and refreshes. The draws themselves run in the callbacks passed in.
 * Prices and single draws hang on front, a separate node that the owner must place, so the face
 * passes its visibility on to it.
 */
#include "game/screens/gacha/GachaFace.h"

#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/gacha/GachaBackdrop.h"
#include "game/screens/gacha/GachaBanners.h"
#include "game/screens/gacha/GachaKinds.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/screens/gacha/GachaPrice.h"
#include "game/screens/gacha/GachaTabs.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

// The free button takes the middle between the two paid ones: (171 + 475) / 2 = 323.
constexpr Point singlePlace{171, 293}, freePlace{323, 293}, fivePlace{475, 293};
constexpr Size sentenceBox{396, 48}, timeBox{436, 20};
constexpr float smallText = 20;

bool isJapanese() { return LanguageManager::getLanguage() == LanguageCode::japanese; }

std::string timeText(const std::string& pattern, int seconds) {
    // The pattern needs three integers, for days, hours and minutes. 93,830 seconds become 1, 2
    // and 3; the remaining 50 seconds are dropped.
    return format(pattern, seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60);
}

std::string getRemainingTimeText(int kind) {
    // The free lottery has a fixed text. The gold lottery counts down to the next free draw with
    // User's own timer, the others with the restsec of their entry.
    if (kind == freeLottery) return t00435;
    if (kind != goldLottery) return timeText(t00002, getGacha(kind).restsec);
    return timeText(isJapanese() ? "%d日%d時間%d分" : "%dd %dh %dm", User::getInstance()->freeGachaRestTime);
}

ZTLabelTTF* addBoxedLabel(Node* parent, Size box, Point place) {
    return add(parent, ZTLabelTTF::create("", smallText, box), place, upperCenter);
}

}

GachaFace::GachaFace(GachaBackdrop* backdrop, const Buttons& buttons)
    : front(Node::create()), backdrop(backdrop) {
    const float top = float(winHeight);
    addSprite(this, "eff_gacha_bg_02.png", {303, top - 318})->setBlend(additiveBlend);
    addSprite(this, "eff_gacha_bg_01.png", {320, top - 392.5f});
    banners = add(this, GachaBanners::create(), {0, 0}, lowerLeft);
    addDrawButtons(buttons);
    fiveEventMark = addSprite(this, "ico_event_01.png", {588, 132});
    fiveEventMark->runAction(pulse());
    addButton(this, "btn_close_s_01.png", {86, 90}, buttons.close);
    tabs = add(this, GachaTabs::create([this](int tab) { selectTab(tab); }), {0, 0}, lowerLeft);
    addPanel();
    header = add(this, HeaderLayer::create(HeadFrom::gacha), {0, 0}, lowerLeft);
    // Must stay last, because it uses the labels, buttons, tabs and header created above.
    refresh();
}

void GachaFace::addDrawButtons(const Buttons& buttons) {
    // The sale button lies on the same spot and has the same callback. updateDraws shows at most
    // one of the two.
    fiveDrawButton = addButton(this, "btn_recall_5_01.png", fivePlace, buttons.drawFive);
    saleFiveDrawButton = addButton(this, "btn_recall_5_sale_01.png", fivePlace, buttons.drawFive);
    drawButton = addButton(front.get(), "btn_recall_01.png", singlePlace, buttons.draw);
    saleDrawButton = addButton(front.get(), "btn_recall_sale_01.png", singlePlace, buttons.draw);
    freeDrawButton = addButton(front.get(), "btn_free_summon_01.png", freePlace, buttons.draw);
    ticketDrawButton = addButton(front.get(), "btn_ticket_summon_01.png", freePlace, buttons.draw);
    singlePrice = add(front.get(), GachaPrice::create(), {0, 0});
    // A price is laid out for the single draw, so the second is shifted by the distance between
    // the buttons, 304 to the right.
    fivePrice = add(front.get(), GachaPrice::create(), fivePlace - singlePlace);
    freeCountBadge = addNumber(front.get(), 0, {.digits = badgeDigits, .badge = "trial"}, {432, 360});
}

void GachaFace::addPanel() {
    addSprite(this, "chara_info_frame_03.png", {320, 444});
    addSprite(this, "chara_info_frame_02_03.png", {598, 487})->setScaleY(14.5f);
    addSprite(this, "chara_info_frame_02_02.png", {320, 487})->setScale(131, 14.5f);
    addSprite(this, "chara_info_frame_02_01.png", {42, 487})->setScaleY(14.5f);
    addSprite(this, "chara_info_frame_01.png", {320, 530});
    sentenceLabel = addBoxedLabel(this, sentenceBox, {321, 502});
    nameLogo = addSprite(this, "logo_gacha_name_06.png", {319, 547});
    // The details button exists just in Japanese. No member keeps it, so nothing later may expect
    // it.
    if (isJapanese())
        addButton(this, "btn_gacha_detail_01.png", {552, 482}, {this, &GachaFace::pushGachaDetail});
    remainTimeBg = addSprite(this, "limited_remain_bg_01.png", {322, 404});
    remainTimeLabel = addBoxedLabel(this, timeBox, {371, 416});
}

void GachaFace::setVisible(bool visible) {
    Layer::setVisible(visible);
    // front is not a child added by this class, so hiding the layer alone would leave its prices
    // and buttons on screen.
    front->setVisible(visible);
    // Showing the face also brings back the banners that beginPayment has hidden.
    banners->setVisible(visible);
}

// In the menu tour, the ticket's button replaces that of the lesson, which goes now.
void GachaFace::beginPayment() {
    // This is undone in two places: setVisible(true) restores the banners, while the badge and the
    // ticket's button need refresh.
    banners->setVisible(false);
    freeCountBadge->setVisible(false);
    ticketDrawButton->setVisible(User::getInstance()->menuTutorialStep == MenuTour::draw);
}

// ---- What is on offer

int GachaFace::getKind() const { return getGachaIdFromSelectNo(selectNo); }

void GachaFace::selectTab(int tab) {
    // Must come before refresh, which derives the lottery from it.
    selectNo = tab;
    backdrop->showTab(tab);
    refresh();
}

void GachaFace::refresh() {
    const User& user = *User::getInstance();
    const int kind = getKind();
    sentenceLabel->setString(getGachaSentence(kind));
    nameLogo->setPicture(format("logo_gacha_name_%02d.png", kind));
    fiveEventMark->setVisible(getGacha(kind).eventflg5 == 1);
    header->setNum(user.coin, user.gem);
    banners->showKind(kind);
    tabs->update(selectNo);
    // The lottery behind the first tab can change between free and gold, so its machine may need
    // another picture even if the tab stays the same.
    backdrop->updateMachine();
    updateDraws(kind);
    updateRemainingTime(kind);
}

// While a draw is free, it is the only choice. The menu tour has its own button.
void GachaFace::updateDraws(int kind) {
    const DrawPrice single = getDrawPrice(kind, false), five = getDrawPrice(kind, true);
    const User& user = *User::getInstance();
    // Until the tour is finished, this hides the draw buttons, prices and badge, whatever the
    // prices say.
    const bool isOffered = getGacha(kind).gachaid != 0 && user.menuTutorialStep == MenuTour::finished;
    const bool isPaid = isOffered && !single.isFree;
    drawButton->setVisible(isPaid && !single.isSale);
    saleDrawButton->setVisible(isPaid && single.isSale);
    freeDrawButton->setVisible(isOffered && kind == freeLottery);
    ticketDrawButton->setVisible(isOffered && single.usesTicket);
    // Five draws also depend on the single one: isPaid is false while that is free, so a free draw
    // can't be passed over by mistake.
    fiveDrawButton->setVisible(isPaid && !five.isSale);
    saleFiveDrawButton->setVisible(isPaid && five.isSale);
    singlePrice->show(single);
    fivePrice->show(five);
    singlePrice->setVisible(isPaid);
    fivePrice->setVisible(isPaid);
    // The free lottery has its own count, and other lotteries show supergoldgachacnt. The number
    // is set even when the badge is hidden below.
    freeCountBadge->setNum(kind == freeLottery ? user.getFreeGachaCnt() : user.supergoldgachacnt);
    freeCountBadge->setVisible(isOffered && single.isFree);
}

void GachaFace::updateRemainingTime(int kind) {
    remainTimeBg->setPicture(kind == goldLottery ? "limited_remain_bg_02.png" : "limited_remain_bg_01.png");
    // The superior gold lottery shows no time. Its label still gets a text, which stays hidden.
    remainTimeBg->setVisible(kind != superiorGoldLottery);
    remainTimeLabel->setVisible(kind != superiorGoldLottery);
    remainTimeLabel->setString(getRemainingTimeText(kind));
}

void GachaFace::pushGachaDetail() {
    playSoundEffect(buttonSound);
    const int page = getKind() - 1;    // the pages' numbers skip the third lottery
    KirzoGKBUtil::showWebView(User::getInstance()->getUrlMast(UrlViewType(page)));
}

}
