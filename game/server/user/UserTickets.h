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
    bool isTicketSystemOn = false;              // from the log-in on

    void getPlayTicketRequest();    // asks the server how many there are
    void timeUpTicketRecover();     // every second
    void recvGetPlayTicketSuccess(const Dictionary* reply);
    void recvGetPlayTicketFailed() { isTicketRequestInFlight = false; }

    static RemainingTime getRemainingTime(int64_t until);    // seconds since 1970; nothing left of the past

private:
    bool isTicketRequestInFlight = false;
};

}
