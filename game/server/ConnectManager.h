#pragma once

#include "game/Engine.h"

namespace kirzo {

// Sends a friend one heart, which is a play ticket, and a message about it.
class ConnectManager : public Ref {
public:
    // `rowIndex` is the friend's row in this week's ranking, -1 without a score. If the server refuses
    // because a heart was already sent, that counts as success.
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
