/*
 * Sends a friend a heart and deals with the server's answer. The static function creates one
 * object for each request, which keeps the friend's number and the callbacks until the connector
 * calls one of its methods. A success also sends the friend a message and informs the quests. Both
 * a success and a refusal for an earlier heart store a sending time.
 */
#include "game/server/ConnectManager.h"

#include "game/phone/Texts.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"

#include <cstdlib>

namespace kirzo {

namespace {

constexpr int alreadySentAgo = 9000;    // seconds; the real time is unknown, so wait another half hour

}

void ConnectManager::connectToSendHeart(const std::string& memberNo, int rowIndex, const Callback& success,
                                        const Callback& failure) {
    // A row of -1 or one beyond the ranking sends the key 0, a valid row 1.
    const bool hasScore = rowIndex >= 0 && rowIndex < User::getInstance()->getRankingCount();
    const auto heart = Dictionary::create({
        {"target", memberNo       },
        {"key",    int(hasScore)  },
        {"m",      "send"         },
        {"sver",   protocolVersion}
    });
    auto manager = make<ConnectManager>(memberNo, success, failure);
    HttpConnector::create({manager, &ConnectManager::connectToSendHeartSuccess},
                          {manager, &ConnectManager::connectToSendHeartFailed})
        ->connect(serverAddress + "heart.qvx", heart);
}

void ConnectManager::connectToSendHeartSuccess(Dictionary* reply) {
    const int64_t now = KirzoGKBUtil::getNow();
    const bool isSent = reply->getText("result") == "success";
    if (isSent) {
        tellFriend(reply->getInt("bonusCoin"));
        QuestManager::onReceiveQuestResponse(reply);
    } else ZTDialog::showDialog(ZTDialogType::OK, t00139);

    // Each refusal has shown its dialog by now, but only one with another code than Already counts
    // as a failure.
    if (!isSent && reply->getText("code") != "Already") return failure();
    // With the clock at 20000, a new heart stores 20000 and an earlier one 11000.
    User::getInstance()->saveSentTime(memberNo, isSent ? now : now - alreadySentAgo);
    success();
}

void ConnectManager::tellFriend(int bonusCoin) {
    User* user = User::getInstance();
    // The chosen message is itself a pattern, filled below with the sender's nickname and the
    // coins.
    const std::string words = user->getSingleMessageFromMessageList(MessageMastType::present);
    KirzoGKBUtil::sendAppLinkMessageWithSno(std::strtoll(memberNo.c_str(), nullptr, 10),
                                            format(words, user->getNickname(), bonusCoin));
}

}
