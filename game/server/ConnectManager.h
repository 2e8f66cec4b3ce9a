#pragma once

#include "game/Engine.h"

namespace kirzo {

// Sends one heart, a play ticket, to a friend and tells him so by messenger.
class ConnectManager : public Ref {
public:
    // `rowIndex` is his place among the rows of this week's ranking, -1 for one without a score. A heart that the server
    // refuses counts as a failure; one that was already sent does not.
    static void connectToSendHeart(const std::string& memberNo, int rowIndex, const Callback& success = {},
                                   const Callback& failure = {});

    ConnectManager(const std::string& memberNo, const Callback& success, const Callback& failure)
        : memberNo(memberNo), success(success), failure(failure) {}

private:
    void connectToSendHeartSuccess(Dictionary* reply);
    void connectToSendHeartFailed() { failure(); }
    void tellFriend(int bonusCoin);

    std::string memberNo;
    Callback success, failure;
};

}
