/*
 * Takes the server's reply to a run apart: first the player's state is stored, then each kind of
 * reward opens its dialogs and adds their number to `dialogs`. `onClose` goes along with each of
 * them, so a caller can compare its calls with that number to find out when the last dialog has
 * closed. With 0 dialogs, no such call comes.
 */
#include "game/screens/result/FinishReply.h"

#include "game/phone/LanguageManager.h"
#include "game/phone/Texts.h"
#include "game/server/Event.h"
#include "game/server/QuestManager.h"
#include "game/server/ReplyFields.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

struct RaidPresent {
    int presentType = 0, presentNum = 0, buddyAttr = 0, buddyRank = 0, buddyType = 0;
    std::string raidBossNameJp, raidBossNameEn;
    int raidBossLv = 0;
};
// Ties each key of the reply to its member; a new member needs an entry here to be filled.
const Field<RaidPresent> raidPresentFields[] = {
    {"presentType", &RaidPresent::presentType, 0},       {"presentNum", &RaidPresent::presentNum, 0},
    {"buddyAttr", &RaidPresent::buddyAttr, 0},           {"buddyRank", &RaidPresent::buddyRank, 0},
    {"buddyType", &RaidPresent::buddyType, 0},           {"raidBossNameJp", &RaidPresent::raidBossNameJp, 0},
    {"raidBossNameEn", &RaidPresent::raidBossNameEn, 0}, {"raidBossLv", &RaidPresent::raidBossLv, 0},
};

int showRaidPresents(const Dictionary* reply, const Callback& onClose) {
    const Dictionary* result = readRecord(reply, "raidResult");
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    const auto presents = readRows(result ? result->getArray("presentList") : nullptr, raidPresentFields);
    for (const RaidPresent& present : presents) {
        const std::string& name = isJapanese ? present.raidBossNameJp : present.raidBossNameEn;
        auto dialog = ZTDialog::create();
        // The inner format joins the boss and its level, as in "Name Lv.12"; the outer one sets
        // this and the present's name into the message.
        dialog->message = format(t00509, format("%s Lv.%d", name, present.raidBossLv),
                                 Event::getPresentItemName(present.presentType));
        dialog->imageFileName = Event::getPresentImageFileName(present.presentType, present.buddyAttr,
                                                               present.buddyRank, present.buddyType);
        dialog->number = present.presentNum;
        dialog->okSelector = onClose;
        dialog->showOkDialog();
    }
    return int(presents.size());
}

int showFreeGacha(const Dictionary* rewards, const Callback& onClose) {
    const Dictionary* gacha = rewards ? rewards->getDictionary("gacha") : nullptr;
    // A reply without "gacha" and one with a flag other than 1 both count as no dialog.
    if (!gacha || gacha->getInt("isgetgacha") != 1) return 0;
    ZTDialog::showDialog(ZTDialogType::OK, t00336, onClose);
    return 1;
}

}

FinishReply takeFinishReply(const Dictionary* reply, const Callback& onClose) {
    FinishReply taken{.reviewRewardGold = reply->getInt("reviewRemunerationCoin")};
    User::getInstance()->setRunResult(reply);
    const Dictionary* rewards = readRecord(reply, "remunerationMapMap");
    // Only the presence of the key counts; its value isn't read.
    if (rewards && rewards->has("3")) User::getInstance()->menuTutorialStep = MenuTour::party;
    if (const Dictionary* treasure = rewards ? rewards->getDictionary("treasure") : nullptr) {
        // Without an "articleid" the result is -1, which means no treasure, whatever "cnt" says.
        taken.treasureArticleId = treasure->getInt("articleid", -1);
        taken.treasureCount = treasure->getInt("cnt");
    }
    // Whatever gets `onClose` must also be counted here, or a caller that waits for the last
    // dialog would go on too early.
    taken.dialogs += Event::showClearedEvents(reply->getArray("clearEventList"), onClose);
    taken.dialogs += Event::showClearedEvents(reply->getArray("clearLoginEventList"), onClose);
    taken.dialogs += QuestManager::onReceiveQuestResponse(reply, onClose);
    taken.dialogs += showFreeGacha(rewards, onClose);
    taken.dialogs += showRaidPresents(reply, onClose);
    return taken;
}

}
