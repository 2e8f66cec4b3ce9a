/*
 * Prepares the start of a run on both sides of the request to the server. makeStartRequest gathers
 * the items, the party, the stage and the runner from User; isCompleteStart checks the reply;
 * makeStartArgs combines the items and the reply into what the run needs. The opened bonus stage
 * is read from User anew each time, so it must stay the same from the request to the arguments.
 */
#include "game/screens/prepare/GameStart.h"

#include "game/phone/LanguageManager.h"
#include "game/phone/Texts.h"
#include "game/screens/prepare/StartItems.h"
#include "game/server/QuestManager.h"
#include "game/server/ReplyFields.h"
#include "game/server/User.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int longestBonusStage = 3600;    // seconds

// Pearls collected so far, according to the first listed quest that is only about pearls.
void countPearls(CollectionItemNum (&targets)[5]) {
    // The types must be consecutive, since their distance from the first is the index:
    // collectionItem2 fills targets[1].
    constexpr int first = int(QuestConditionType::collectionItem1),
                  last = int(QuestConditionType::collectionItem5);
    for (const Ptr<QuestInfo>& quest : QuestManager::getQuestInfoArray()) {
        if (!quest->dispFlag) continue;
        bool isAllPearls = true;
        for (const Ptr<QuestCondition>& condition : quest->conditions) {
            isAllPearls = condition->type >= first && condition->type <= last;
            if (!isAllPearls) break;
            targets[condition->type - first].count = condition->achievementCount;
        }
        if (isAllPearls) return;
    }
}

}

// The party is always the player's own, even with a hired team.
Ptr<Dictionary> makeStartRequest(const StartItems& items, bool isGemSushi) {
    const User& user = *User::getInstance();
    auto request = Dictionary::create({{"sno", user.memberNo}});
    for (const StartItemKind& kind : startItemKinds) request->set(kind.key, items.*kind.isOn ? "1" : "0");
    // The first flag says that an item is switched on, this one that the player also has one. An
    // item that is on with a count of 0 is sent as "1" and "0".
    for (const StartItemKind& kind : startItemKinds)
        request->set(kind.itemKey, items.*kind.isOn && user.*kind.count > 0 ? "1" : "0");
    auto party = Array::create();
    for (int place = 0; place < partyPlaces; ++place) party->append(user.getActiveBuddyNo(place));
    request->set("selectedBuddy", party);
    const Dictionary* bonusStage = user.getOpenedBonusStage();
    // 0 stands for a run without a bonus stage.
    request->set("stageId", bonusStage ? bonusStage->getInt("stageId") : 0);
    request->set("isGemSushi", isGemSushi ? "1" : "0");
    request->set("authcode", user.authcode);

    const UserCharaData hero = user.getRunner();
    request->set("charakind", hero.kind);
    // Sent as a flag: every type other than 0 becomes "1".
    request->set("ct", hero.type != 0 ? "1" : "0");
    // Both tests are needed: a team may be there without being in use, and rentalBuddy must not be
    // null when its number is read.
    request->set("rentalfriendsno", user.isRentalInUse && user.rentalBuddy ? user.rentalBuddy->memberNo : "");
    return request;
}

// Checks only that the fields are there. The collection fields aren't among them, because
// makeStartArgs can do without them.
bool isCompleteStart(const Dictionary* reply) {
    return hasAll(reply, {"ticketCnt", "ticketRecoverTime", "afterCoin", "goldTicketCnt"});
}

GameStartArgs makeStartArgs(const StartItems& items, const Dictionary* reply) {
    GameStartArgs start{items};
    countPearls(start.collectionTargets);
    if (const Dictionary* bonusStage = User::getInstance()->getOpenedBonusStage()) {
        start.isBonusStage = true;
        // Keeps the limit from the server within an hour: 5000 becomes 3600, and a negative number
        // becomes 0.
        start.limitTime = std::clamp(bonusStage->getInt("limitTime"), 0, longestBonusStage);
        start.bonusTitle = getBonusStageText("title");
        // Read only without a bonus stage, and only if both fields came; otherwise GameStartArgs
        // keeps its defaults.
        start.bonusSubTitle = getBonusStageText("subTitle");
    } else if (reply->has("collectionItemColor") && reply->has("collectionItemDistance")) {
        start.collectionColor = reply->getInt("collectionItemColor", start.collectionColor);
        start.collectionDistance = reply->getInt("collectionItemDistance", start.collectionDistance);
    }
    return start;
}

std::string getBonusStageText(const std::string& key) {
    const Dictionary* bonusStage = User::getInstance()->getOpenedBonusStage();
    if (!bonusStage) return {};
    const std::string japanese = bonusStage->getText(key + "Jp"), english = bonusStage->getText(key + "En");
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    // The player's language wins if it has a text, otherwise the other one is used: an empty
    // titleEn gives titleJp to an English player. If both are empty, the game's own text is
    // returned below.
    const std::string& text = (isJapanese && !japanese.empty()) || english.empty() ? japanese : english;
    return !text.empty() ? text : key == "title" ? t00321 : t00322;
}

}
