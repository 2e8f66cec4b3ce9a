/*
 * Turns the server's fusion replies into data the game can use. isFusionRefused comes first and
 * tells the player about an error. storeFusion then reads the reply through the field tables and
 * checks it as a whole, and only a complete one is written to the User singleton. The same values
 * are finally condensed into the FusionResult that the animation plays from.
 */
#include "game/screens/fusion/FusionReply.h"

#include "game/phone/Texts.h"
#include "game/server/BuddyMaster.h"
#include "game/server/Refusal.h"
#include "game/server/ReplyFields.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

// Negative, so that a required field that is absent fails the range checks in readAnticipation and
// storeFusion.
constexpr int missing = -1;

struct Settlement {
    int changebuddyno, prelevel, afterGoldMaterialCnt, afterSilverMaterialCnt;
};

// clang-format off
const Field<Anticipation> anticipationFields[] = {
    {"compositiontype", &Anticipation::compositiontype, 0      },
    {"attr",            &Anticipation::attr,            missing},
    {"rank",            &Anticipation::rank,            missing},
    {"level",           &Anticipation::level,           missing},
    {"type",            &Anticipation::type,            0      },
    {"exp",             &Anticipation::exp,             0      },
    {"gainexp",         &Anticipation::gainexp,         0      },
    {"needcost",        &Anticipation::needcost,        missing},
    {"originalCost",    &Anticipation::originalCost,    0      },
};
const Field<Settlement> settlementFields[] = {
    {"changebuddyno",          &Settlement::changebuddyno,          missing},
    {"prelevel",               &Settlement::prelevel,               1      },
    {"afterGoldMaterialCnt",   &Settlement::afterGoldMaterialCnt,   missing},
    {"afterSilverMaterialCnt", &Settlement::afterSilverMaterialCnt, missing},
};
// clang-format on

// Companions that were used up leave the party.
void clearParty(const Array* used) {
    User& user = *User::getInstance();
    for (int i = 0; used && i < used->count(); ++i) {
        // An entry that is not a dictionary gets 0, and the inner loop then does not run.
        const int no = used->getDictionary(i) ? used->getDictionary(i)->getInt("no") : 0;
        for (int place = 0; place < partyPlaces && no > 0; ++place)
            if (user.getActiveBuddyNo(place) == no) user.unsetActiveBuddy(place);
    }
}

// Needs the new buddy list to be in User already, as the buddy is looked up there. It also relies
// on after.level being at least 1, which readAnticipation has checked; std::clamp requires it.
FusionResult describe(const Anticipation& after, const Settlement& settlement) {
    FusionResult result;
    result.buddy = User::getInstance()->getBuddy(settlement.changebuddyno);
    result.isEvolution = after.compositiontype != 0;
    result.endLevel = after.level;
    // exp is the value before the fusion. The sum is made in 64 bits, as two large ints could
    // overflow.
    result.endPercent =
        getExpPercent(int64_t(after.exp) + after.gainexp, after.level, after.attr, after.rank, after.type);
    // An evolution keeps the default start, level 1 at 0 percent.
    if (result.isEvolution) return result;
    // With a prelevel of 12 and a final level of 10, the start becomes 10, so the gauge never has
    // to run backwards through levels.
    result.startLevel = std::clamp(settlement.prelevel, 1, after.level);
    result.startPercent = getExpPercent(after.exp, result.startLevel, after.attr, after.rank, after.type);
    return result;
}

}

bool isFusionRefused(const Dictionary* reply) {
    if (isRefused(reply)) return true;
    const int error = reply->getInt("errorid");
    // Errors 1 to 3 have their own texts; 7 or -1 falls back to the first one.
    const char* const reasons[] = {t00139, t00037, t00169, t00168};
    if (error) ZTDialog::showDialog(ZTDialogType::OK, reasons[error >= 1 && error <= 3 ? error : 0]);
    return error != 0;
}

std::optional<Anticipation> readAnticipation(const Dictionary* reply) {
    Anticipation expected;
    readFields(reply, expected, anticipationFields);
    const bool isSound = expected.needcost >= 0 && expected.level >= 1 &&
                         getBuddyMaxLevel(expected.attr, expected.rank, expected.type) >= expected.level;
    return isSound ? std::optional(expected) : std::nullopt;
}

std::optional<FusionResult> storeFusion(const Dictionary* reply) {
    const Dictionary* made = reply ? readRecord(reply, "result") : nullptr;
    const std::optional<Anticipation> after = readAnticipation(made);
    Settlement settlement;
    readFields(made, settlement, settlementFields);
    // If the reply is null, so is made, and after is empty; the test stops there, before reply is
    // used.
    if (!after || !reply->getArray("buddylist") || settlement.afterGoldMaterialCnt < 0 ||
        settlement.afterSilverMaterialCnt < 0)
        return {};

    User& user = *User::getInstance();
    user.setAllBuddyList(reply->getArray("buddylist"));
    user.setSubBuddy(reply);
    clearParty(made->getArray("rightsList"));
    user.goldMaterialCnt = settlement.afterGoldMaterialCnt;
    user.silverMaterialCnt = settlement.afterSilverMaterialCnt;
    user.reduceCoin(after->needcost);

    FusionResult result = describe(*after, settlement);
    const Array* successes = made->getArray("successtype");
    for (int i = 0; successes && i < successes->count(); ++i)
        result.successes.push_back(successes->getInt(i));
    return result;
}

}
