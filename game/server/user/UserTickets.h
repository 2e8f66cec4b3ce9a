#pragma once

#include "game/Engine.h"

namespace kirzo {

struct RemainingTime {
    int days = 0, hours = 0, minutes = 0;
};

// Play tickets. A run costs one; while the player has fewer than 5, a new one arrives after a while.
class UserTickets {
public:
    int ticketCnt = 0;
    static constexpr float timeNotTold = 2147483648.0f;
    float ticketRecoverTime = timeNotTold;    // seconds until the next one

    void startTicketSystem() { isTicketSystemOn = true; }    // the log-in has said how many there are
    void getPlayTicketRequest();                             // asks the server again
    void timeUpTicketRecover();                              // called every second

    void sendBuyTicketRequest(const Answer<Dictionary>& success);    // five of them, for gems
    void recvBuyTicketRequest(const Dictionary* reply);

    static RemainingTime getRemainingTime(int64_t until);    // seconds since 1970; all 0 if it has passed

private:
    void recvGetPlayTicketSuccess(Ref* reply);
    void readTicketState(const Dictionary* reply);

    bool isTicketSystemOn = false;
    WeakPtr<Ref> request;    // under way; null once it has ended
};

}
