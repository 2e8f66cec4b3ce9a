/*
 * Counts down to the next play ticket and asks the server for the true state when the time is up.
 * The reply then overwrites the count, the time and the number of messages. No countdown or
 * question starts before startTicketSystem() or while the player has a full set. Buying is
 * separate: its reply takes effect through recvBuyTicketRequest(), which also sets the gems.
 */
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "rules/Limits.h"

namespace kirzo {

namespace {

constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;

}

void UserTickets::getPlayTicketRequest() {
    if (!isTicketSystemOn || ticketCnt >= fullTickets) return;
    User* user = User::getInstance();
    const auto parameters = Dictionary::create({
        {"sno", user->memberNo}
    });
    auto question = HttpConnector::create({user, [this](Ref* reply) { recvGetPlayTicketSuccess(reply); }});
    question->setIsShowLoading(false);
    question->connect(serverAddress + "charget.qvx", parameters);
    request = question;
}

void UserTickets::timeUpTicketRecover() {
    if (!isTicketSystemOn || ticketCnt >= fullTickets || request) return;
    // The initial timeNotTold is 2 to the power of 31, where a float is too coarse to hold one
    // less, so an untold time never runs out. After a failed question the time is still 0 or
    // below, and a later tick asks again.
    ticketRecoverTime -= 1;
    if (ticketRecoverTime <= 0) getPlayTicketRequest();
}

void UserTickets::recvGetPlayTicketSuccess(Ref* object) {
    if (const auto* reply = dynamic_cast<Dictionary*>(object)) readTicketState(reply);
}

// Tickets from friends are waiting messages.
void UserTickets::readTicketState(const Dictionary* reply) {
    readValue(reply->at("ticketRecoverTime"), ticketRecoverTime);
    readValue(reply->at("ticketCnt"), ticketCnt);
    readValue(reply->at("messagecnt"), User::getInstance()->messagecnt);
}

void UserTickets::sendBuyTicketRequest(const Answer<Dictionary>& success) {
    const auto parameters = Dictionary::create({
        {"sno", User::getInstance()->memberNo}
    });
    auto purchase = HttpConnector::create(success);
    purchase->individualRetryDialog = true;
    purchase->connect(serverAddress + "buyticket.qvx", parameters);
}

void UserTickets::recvBuyTicketRequest(const Dictionary* reply) {
    readTicketState(reply);
    readValue(reply->at("afterGem"), User::getInstance()->gem);
}

RemainingTime UserTickets::getRemainingTime(int64_t until) {
    // With `now` at 0 or more, the difference can't overflow. 192600 seconds give 2 days, 5 hours
    // and 30 minutes.
    const int64_t now = std::max<int64_t>(KirzoGKBUtil::getNow(), 0);
    const int64_t seconds = until > now ? until - now : 0;
    return {clampToInt(seconds / day), int(seconds % day / hour), int(seconds % hour / minute)};
}

}
