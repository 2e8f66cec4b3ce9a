#include "game/app/KirzoGKBUtil.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"

namespace kirzo {

namespace {

constexpr int fullTickets = 5;    // from then on no further one is on its way
constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;

}

void UserTickets::startTicketSystem() {
    isTicketSystemOn = true;
    isTicketRequestInFlight = false;    // one that ended in a system error never answered
}

void UserTickets::getPlayTicketRequest() {
    if (!isTicketSystemOn || ticketCnt >= fullTickets) return;
    User* user = User::getInstance();
    auto parameters = Dictionary::create();
    parameters->set("sno", user->memberNo);
    auto request = HttpConnector::create({user, [this](Ref* reply) { recvGetPlayTicketSuccess(reply); }},
                                         {user, [this] { recvGetPlayTicketFailed(); }});
    request->setIsShowLoading(false);
    request->connect(serverAddress + "charget.qvx", parameters);
    isTicketRequestInFlight = true;
}

void UserTickets::timeUpTicketRecover() {
    if (!isTicketSystemOn || ticketCnt >= fullTickets || isTicketRequestInFlight) return;
    ticketRecoverTime -= 1;
    if (ticketRecoverTime <= 0) getPlayTicketRequest();
}

void UserTickets::recvGetPlayTicketSuccess(Ref* object) {
    isTicketRequestInFlight = false;
    const auto* reply = dynamic_cast<Dictionary*>(object);
    if (!reply) return;
    ticketRecoverTime = float(reply->getInt("ticketRecoverTime", int(ticketRecoverTime)));
    ticketCnt = reply->getInt("ticketCnt", ticketCnt);
}

RemainingTime UserTickets::getRemainingTime(int64_t until) {
    const int64_t seconds = std::max<int64_t>(until - KirzoGKBUtil::getNow(), 0);
    return {int(seconds / day), int(seconds % day / hour), int(seconds % hour / minute)};
}

}
