/*
 * Lays out the campaign panel: background, one column for each milestone, the number of
 * invitations and, if known, the time left. Everything is read from User in the constructor and
 * not updated later, so after a change the panel has to be built anew.
 */
#include "game/screens/social/InvitationCampaign.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/server/Event.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTUIAnimationFactory.h"

namespace kirzo {

namespace {

constexpr Digits invitationDigits{"num_invit_01.png", 42, 56, -4};
constexpr NumberStyle countBadge{
    .digits = badgeDigits, .badge = "item", .prefix = "sign_plus", .prefixWidth = 28};

// Columns are 148 apart, so names fitted into 132 keep a gap of 16 between neighbours.
constexpr float presentRoom = 132;

// The layout gives y as the distance from the top edge, and this turns it into a point for the
// node.
Point fromTop(float x, float y) { return {x, belowTop(y)}; }

}

InvitationCampaign::InvitationCampaign() {
    const User* user = User::getInstance();
    addSprite(this, "invit_bg_01.png", fromTop(320, 266));
    addSprite(this, "logo_invitation_02.png", fromTop(318, 117));
    for (int i = 0; i < UserEvents::inviteMilestones; ++i) createInviteItem(i);
    addSprite(this, "logo_invit_number_01.png", fromTop(308, 200));
    addNumber(this, user->userInvitationCnt, {.digits = invitationDigits, .align = NumAlign::center},
              fromTop(321, 198));
    // An end that the server has not told leaves out the time display rather than showing a wrong
    // rest.
    if (user->inviteEventEnd != User::endNotTold) addTimeLeft();
    const Point logo = fromTop(279, 154);
    ZTUIAnimationFactory::createAnimation_EventLogo(logo.x, logo.y, this);
}

void InvitationCampaign::addTimeLeft() {
    addSprite(this, "limited_remain_bg_01.png", fromTop(322, 240));
    // Taken once, so the text does not count down while the panel is open.
    const RemainingTime rest = User::getRemainingTime(User::getInstance()->inviteEventEnd);
    addTextBox(this, format(t00312, rest.days, rest.hours, rest.minutes), 20, {436, 20}, Align::center,
               fromTop(371, 228), upperCenter);
}

// The place is both the index into inviteEventInfo and the column, so it must stay below
// inviteMilestones.
void InvitationCampaign::createInviteItem(int place) {
    const InviteEventInfo& milestone = User::getInstance()->inviteEventInfo[place];
    // Places 0 to 3 lie at 98, 246, 394 and 542.
    const float x = 98 + 148 * place;
    addSprite(this, "name_item_bg_01.png", fromTop(x, 460));
    addLabel(this, Event::getPresentItemName(milestone.presentId), 20, fromTop(x, 450), upperCenter, darkText)
        ->fitInto(presentRoom);
    addSprite(this, "item_bg_s_01.png", fromTop(x, 366));
    addSprite(this,
              Event::getPresentImageFileName(milestone.presentId, milestone.buddyAttr, milestone.buddyRank,
                                             milestone.buddyType),
              fromTop(x, 366));
    addNumber(this, milestone.presentCnt, countBadge, fromTop(x + 54, 318));
    // Added after the reward's picture at the same point, so that the check mark lies on top of
    // it.
    if (milestone.clearFlg) addSprite(this, "ico_check_box_on_02.png", fromTop(x, 366));
    addSprite(this, "invit_number_bg_01.png", fromTop(x, 272));
    addTextBox(this, format(t00255, milestone.clearCnt), 18, {156, 18}, Align::center, fromTop(x + 1, 262),
               upperCenter);
}

}
