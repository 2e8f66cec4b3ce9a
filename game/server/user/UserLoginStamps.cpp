/*
 * Reads the stamp campaign and the player's progress in it, and compares them with what this phone
 * has already shown. The saved id tells a new campaign from a known one, and the saved count tells
 * whether the sheet has shown the latest stamp. If replies bring both, setLoginStampMaster has to
 * run first, or the new progress is compared with the count of the campaign before.
 */
#include "game/server/user/UserLoginStamps.h"

#include "game/server/ReplyFields.h"

namespace kirzo {

namespace {

const Field<LoginStampMaster> stampCampaignFields[] = {
    {"id",         &LoginStampMaster::id,         unchanged},
    {"restsec",    &LoginStampMaster::restsec,    unchanged},
    {"startMonth", &LoginStampMaster::startMonth, unchanged},
    {"startDay",   &LoginStampMaster::startDay,   unchanged},
    {"endMonth",   &LoginStampMaster::endMonth,   unchanged},
    {"endDay",     &LoginStampMaster::endDay,     unchanged},
    {"bg_type",    &LoginStampMaster::bg_type,    unchanged},
};

const Field<LoginStampPresent> stampPresentFields[] = {
    {"presentid",  &LoginStampPresent::presentid,  unchanged},
    {"presentcnt", &LoginStampPresent::presentcnt, unchanged},
    {"buddyattr",  &LoginStampPresent::buddyattr,  unchanged},
    {"buddyrank",  &LoginStampPresent::buddyrank,  unchanged},
    {"buddylevel", &LoginStampPresent::buddylevel, unchanged},
    {"type",       &LoginStampPresent::type,       unchanged},
    {"pickup",     &LoginStampPresent::pickup,     unchanged},
};

const Field<UserLoginStampInfo> stampFields[] = {
    {"isClear",    &UserLoginStampInfo::isClear,    0},
    {"clearCnt",   &UserLoginStampInfo::clearCnt,   0},
    {"presentId",  &UserLoginStampInfo::presentId,  0},
    {"presentCnt", &UserLoginStampInfo::presentCnt, 0},
    {"buddyAttr",  &UserLoginStampInfo::buddyAttr,  0},
    {"buddyRank",  &UserLoginStampInfo::buddyRank,  0},
    {"buddyLevel", &UserLoginStampInfo::buddyLevel, 0},
    {"buddyType",  &UserLoginStampInfo::buddyType,  0},
};

}

void UserLoginStamps::setLoginStampMaster(const Dictionary* reply) {
    const Dictionary* campaign = reply->getDictionary("loginStampMaster");
    // A reply that doesn't mention campaigns changes nothing; one without a base record ends the
    // campaign.
    if (!campaign) return;
    const Dictionary* base = readRecord(campaign, "basemast");
    if (!base) {    // the campaign is over
        LoginStampMaster& ended = loginStampMaster;
        ended.restsec = ended.startMonth = ended.startDay = ended.endMonth = ended.endDay = ended.bg_type = 0;
        // With 0 saved, the next campaign with another id counts as new.
        startCampaign(0);
        return;
    }
    readFields(base, loginStampMaster, stampCampaignFields);
    // Compares with the saved id, so a restart of the app doesn't reset the count. A record
    // without an id counts as the same campaign.
    if (const int id = base->getInt("id", loginStampId); id != loginStampId) startCampaign(id);

    const Array* presents = campaign->getArray("presentmast");
    for (int i = 0; presents && i < presents->count(); ++i) {
        const Dictionary* row = presents->getDictionary(i);
        // Days count from 1, so day 12 goes to index 11. A missing row or number gives 0, which is
        // skipped.
        const int day = row ? row->getInt("no") : 0;
        if (day >= 1 && day <= stampDays)
            readFields(row, loginStampMaster.presents[day - 1], stampPresentFields);
    }
}

void UserLoginStamps::startCampaign(int id) {
    loginStampId = id;
    loginStampCnt = 0;
}

void UserLoginStamps::setUserLoginStampInfo(const Dictionary* reply) {
    const Dictionary* stamps = readRecord(reply, "userloginstamp");
    // Taken before readFields, which would reset it when the reply has no stamps.
    const int isClear = userLoginStampInfo.isClear;
    readFields(stamps, userLoginStampInfo, stampFields);
    // With 4 stamps from the server and 3 shown, this is false; once 4 is saved, the next such
    // reply makes it true.
    if (!stamps) userLoginStampInfo.isClear = isClear;    // a new stamp may still have to be shown
    else isLoginStampShown = userLoginStampInfo.clearCnt == loginStampCnt;
}

}
