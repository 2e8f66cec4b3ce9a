#pragma once

#include "game/Engine.h"

namespace kirzo {

struct RemainingTime {
    int days = 0, hours = 0, minutes = 0;
};

// Play tickets: a run costs one, and while fewer than 5 are left, the next one is on its way.
class UserTickets {
public:
    int ticketCnt = 0;
    float ticketRecoverTime = 2147483648.0f;    // seconds until the next one

    void startTicketSystem() { isTicketSystemOn = true; }    // the log-in has told how many there are
    void getPlayTicketRequest();                             // asks the server again
    void timeUpTicketRecover();                              // every second

    void sendBuyTicketRequest(const Answer<Dictionary>& success);    // five of them, for gems
    void recvBuyTicketRequest(const Dictionary* reply);

    static RemainingTime getRemainingTime(int64_t until);    // seconds since 1970; nothing left of the past

private:
    void recvGetPlayTicketSuccess(Ref* reply);

    bool isTicketSystemOn = false;
    WeakPtr<Ref> request;    // under way; gone however it ends
};

}
