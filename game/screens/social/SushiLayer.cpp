/*
 * Keeps the tickets in the header in step with User by looking once a second. Each look compares
 * User's count with the one on show, rebuilds the icons and the counter beside them if it differs,
 * and otherwise only moves the time on; places that were gained sparkle. The reply to a purchase
 * runs the same refresh at once. The start of a run ends the updates, so that the ticket taken
 * away stays away. The two buttons lead to the messages and to a dialog for getting more tickets.
 */
#include "game/screens/social/SushiLayer.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/CoaxMenu.h"
#include "game/screens/social/MessageMenu.h"
#include "game/server/Refusal.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/GoldTicketMark.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

using namespace keyframes;

constexpr const char *ticketPicture = "ico_life_01.png", *ticketsPicture = "ico_life_02.png";
constexpr int barBelowTop = 130;
constexpr NumberStyle mailBadge{
    .digits = {"num_batch_b_01.png", 26, 40, -8}, .anchor = {0.423, 0.5}, .badge = "mini"};

// clang-format off
// A ticket is back: its place sparkles.
const Part ticketRegainedParts[] = {
    {"rays1",  "eff_get_life_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays2",  "eff_get_life_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"halo1",  "eff_get_life_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"halo2",  "eff_get_life_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark1", "eff_get_life_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark2", "eff_get_life_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark3", "eff_get_life_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark4", "eff_get_life_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark5", "eff_get_life_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark6", "eff_get_life_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Adding up the numbers after d and t, the longest rows end at 44, such as 14 + 15 + 15 for the
// rays, and the last spark ends at 43. The figure is removed at 44, so a longer row needs a later
// removal.
const State ticketRegained{.rate = 30, .rows = {
    {"rays1",  {0, 0},        0.714, 0,    0,    "scale d14 t15 0.989 t15 1.132;"
                                                 "turn d14 t15 14.8 t15 15.2; fade d14 t15 153 t15 0"},
    {"rays2",  {0, 0},        0.608, 15,   0,    "scale d14 t15 1.626 t15 0.964;"
                                                 "turn d14 t15 14.8 t15 15.2; fade d14 t15 153 t15 0"},
    {"halo1",  {-0.9, 0.2},   0.625, keep, 0,    "scale d14 t15 0.897 t15 1.169; fade d14 t15 153 t15 0"},
    {"halo2",  {-1.4, 1},     1.8,   keep, 0,    "scale t9 0.752 t3 0.92 t2 0.786; fade t9 204 t3 150 t2 0"},
    {"spark1", {-18, 14.6},   1,     keep, 0,    "scale d14 t5 1.676 t5 2.353; fade d14 t5 255 t5 0"},
    {"spark2", {11, -11.4},   0.497, keep, 0,    "scale d18 t5 0.834 t5 1.17; fade d18 t5 255 t5 0"},
    {"spark3", {16, 21.2},    0.788, keep, 0,    "scale d21 t5 1.32 t5 1.853; fade d21 t5 255 t5 0"},
    {"spark4", {-18, -16.4},  0.749, keep, 0,    "scale d25 t5 1.256 t5 1.763; fade d25 t5 255 t5 0"},
    {"spark5", {-1.6, 29.1},  0.588, keep, 0,    "scale d29 t5 0.986 t5 1.384; fade d29 t5 255 t5 0"},
    {"spark6", {-6.2, -18.9}, 0.463, keep, 0,    "scale d33 t5 0.776 t5 1.089; fade d33 t5 255 t5 0"},
    {"figure", keep,          keep,  keep, keep, "then d44 remove"},
}};
// clang-format on

}

// Places count from 1, while the icons array counts from 0: place 1 is at x = 156 and place 5 at
// 388.
Point SushiLayer::ticketPlace(int place) { return {98.0f + 58 * place, belowTop(barBelowTop)}; }

SushiLayer::SushiLayer(MenuFrom screen, const Callback& bought) : screen(screen), bought(bought) {
    addSprite(this, "num_money_bg_02.png", {320, belowTop(barBelowTop)});
    // Runs from right to left, so each icon is added after its right-hand neighbour.
    for (int i = places - 1; i >= 0; --i) icons[i] = addSprite(this, ticketPicture, ticketPlace(i + 1));
    addButtons();
    // Set before the first refresh, so that tickets the player already has do not sparkle as if
    // they had just come back.
    shownCount = User::getInstance()->ticketCnt;
    showTickets();
    schedule({this, &SushiLayer::refleshTicket}, 1);
}

void SushiLayer::addButtons() {
    addButton(this, "btn_s_plus_01.png", {584, belowTop(132)}, {this, &SushiLayer::pushHeartAdd}, center, 0,
              3);
    addButton(this, "btn_mail_01.png", {77, belowTop(135)}, {this, &SushiLayer::pushMessage});
    // The badge has to exist before showMessages(), which sets its number and hides it at 0.
    messages = addNumber(this, 0, mailBadge, {109, belowTop(110)});
    showMessages();
}

void SushiLayer::showMessages() {
    const int waiting = User::getInstance()->messagecnt;
    messages->setNum(waiting);
    messages->setVisible(waiting > 0);
}

void SushiLayer::refleshTicket() {
    showMessages();
    // Stores the new count and returns the old one in a single step. showTickets() reads
    // shownCount, so it must already be the new one.
    const int before = std::exchange(shownCount, User::getInstance()->ticketCnt);
    if (shownCount != before) showTickets();
    else if (minutes) showTime();
    startPlayTicketRecoverAnime(before, shownCount);
}

// The golden ticket comes after goldTicketCnt ordinary ones, counted from the right, if it is among the five.
void SushiLayer::showTickets() {
    // Every icon goes back to the ordinary picture first, because the golden one may have moved or
    // gone since the last time.
    for (int i = 0; i < places; ++i) {
        icons[i]->setPicture(ticketPicture);
        icons[i]->setVisible(i < shownCount);
    }
    if (goldMark) goldMark->removeFromParent();
    // A fresh node is made even if no golden ticket is in view, so imformGameStart() can hide it
    // without a test for null.
    goldMark = add(this, Node::create(), {}, {}, 1);
    const int shown = std::min(shownCount, places), untilGold = User::getInstance()->goldTicketCnt;
    // With four tickets shown and one before the golden one, icons[2] turns gold and the mark goes
    // to place 3, the same spot. A negative number, or one that reaches past the icons shown,
    // leaves them all ordinary.
    if (untilGold >= 0 && untilGold < shown) {
        icons[shown - untilGold - 1]->setPicture("ico_life_gold_01.png");
        addGoldTicketMark(goldMark, ticketPlace(shown - untilGold));
    }

    if (count) count->removeFromParent();
    count = add(this, Node::create(), {0, belowTop(barBelowTop)});
    // Both labels were children of the node just removed, so the pointers are cleared before a
    // branch may set them again.
    minutes = seconds = nullptr;
    // Below five the time is shown, above five the excess; at exactly five the node stays empty.
    if (shownCount < places) {
        minutes = addNumber(count, 0, {counterDigits}, {479, 0});
        addSprite(count, "num_free_colon_01.png", {497, 0});
        seconds = addNumber(count, 0, {.digits = counterDigits, .minDigits = 2}, {533, 0});
        showTime();
    } else if (shownCount > places) showExcess();
}

void SushiLayer::showTime() {
    const float time = User::getInstance()->ticketRecoverTime;
    // A time of 0 or less, or from timeNotTold upwards, is shown as 0:00. Otherwise fractions are
    // cut off: 125.7 becomes 125, which is shown as 2:05.
    const int rest = time > 0 && time < User::timeNotTold ? int(time) : 0;
    minutes->setNum(rest / 60);
    seconds->setNum(rest % 60);
}

void SushiLayer::showExcess() {
    addSprite(count, "num_free_plus_01.png", {436, 0});
    auto* excess = addNumber(count, shownCount - places, {counterDigits}, {});
    // The number moves right as it gets longer, but not left of 479: for getKeta() values of 1, 2
    // and 3, x is 479, 479 and 499.
    excess->setPosition(float(std::max(479, 439 + 20 * excess->getKeta(excess->getNum()))), 0);
}

void SushiLayer::startPlayTicketRecoverAnime(int from, int to) {
    // Covers only the places that were filled: from 2 to 4 tickets, places 3 and 4 sparkle. When
    // the count falls, or grows from 5 to 7, the loop starts beyond its end and nothing plays.
    for (int place = std::clamp(from, 0, places) + 1; place <= std::min(to, places); ++place) {
        playEffect(this, ticketPlace(place), 0, ticketRegainedParts, ticketRegained);
    }
}

void SushiLayer::imformGameStart(int place) {
    // Updates stop before the icon is hidden; a later refresh with a changed count would set the
    // visibility of all the icons again.
    unschedule({this, &SushiLayer::refleshTicket});
    goldMark->setVisible(false);
    // A place outside 1 to 5 hides no icon, but the updates have stopped all the same.
    if (place >= 1 && place <= places) icons[place - 1]->setVisible(false);
}

void SushiLayer::pushMessage() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(MessageMenu::scene(screen));
}

void SushiLayer::pushHeartAdd() {
    playSoundEffect(buttonSound);
    auto dialog = ZTDialog::create();
    dialog->message = t00146;
    dialog->imageFileName = ticketsPicture;
    dialog->ok2Selector = {this, &SushiLayer::pushCoax};
    dialog->showLife2Dialog();
}

void SushiLayer::recvSendBuySuccess(Dictionary* reply) {
    // A refused reply leaves the tickets as they are and does not call back.
    if (isRefused(reply)) return;
    // User has to take in the reply first, because the refresh reads the count from it. The owner
    // is called after that, so it finds User's new numbers.
    User::getInstance()->recvBuyTicketRequest(reply);
    refleshTicket();
    bought();
    auto dialog = ZTDialog::create();
    dialog->message = t00248;
    dialog->imageFileName = ticketsPicture;
    dialog->showOkDialog();
}

void SushiLayer::pushCoax() { Director::shared().replaceScene(CoaxMenu::scene()); }

}
