/*
 * Turns server replies into the lotteries, their banners, the free draws and the draws that wait
 * for a decision. Tables pair each reply key with a member and a fallback, and the setters hand
 * them to readRows or readFields. Retry and select draws share readOpenDraw, which sets the flags
 * and passes the companions that fit to a callback for storing. Getters return references, so a
 * later reply changes what a kept one shows.
 */
#include "game/server/user/UserGacha.h"

#include "game/phone/LanguageManager.h"
#include "game/server/ReplyFields.h"

#include <algorithm>

namespace kirzo {

namespace {

const Field<GachaMaster> gachaFields[] = {
    {"gachaid",    &GachaMaster::gachaid,    0},
    {"paytype",    &GachaMaster::paytype,    0},
    {"value",      &GachaMaster::value,      0},
    {"value2",     &GachaMaster::value2,     0},
    {"newflg",     &GachaMaster::newflg,     0},
    {"eventflg5",  &GachaMaster::eventflg5,  0},
    {"restsec",    &GachaMaster::restsec,    0},
    {"jp",         &GachaMaster::jp,         0},
    {"en",         &GachaMaster::en,         0},
    {"issale",     &GachaMaster::issale,     0},
    {"issale5",    &GachaMaster::issale5,    0},
    {"salevalue",  &GachaMaster::salevalue,  0},
    {"salevalue2", &GachaMaster::salevalue2, 0},
};

struct Banner {
    int gachaid = 0;
    std::string imageJp, imageEn, linkJp, linkEn;
};
const Field<Banner> bannerFields[] = {
    {"gachaid",    &Banner::gachaid, 0},
    {"imgurl_jp",  &Banner::imageJp, 0},
    {"imgurl_en",  &Banner::imageEn, 0},
    {"linkurl_jp", &Banner::linkJp,  0},
    {"linkurl_en", &Banner::linkEn,  0},
};

// The round only tells where a companion is stored; the copy into a GetGachaBuddyInfo drops it.
struct DrawnBuddy : GetGachaBuddyInfo {
    int round = 0;
};
const Field<DrawnBuddy> drawnFields[] = {
    {"attr",   &DrawnBuddy::attr,   0},
    {"rank",   &DrawnBuddy::rank,   0},
    {"level",  &DrawnBuddy::level,  0},
    {"type",   &DrawnBuddy::type,   0},
    {"retry",  &DrawnBuddy::retry,  0},
    {"slotno", &DrawnBuddy::slotno, 0},
    {"round",  &DrawnBuddy::round,  0},
};

const Field<UserGacha> freeDrawFields[] = {
    {"istoday",  &UserGacha::freeGachaIsToday,  unchanged},
    {"cnt",      &UserGacha::freeGachaCnt,      unchanged},
    {"resttime", &UserGacha::freeGachaRestTime, unchanged},
};

// A draw that the server keeps open if `flag` is 1. Slots that it doesn't list keep their old values.
template <class Store>
void readOpenDraw(const Dictionary* draw, const char* flag, bool& isOpen, bool& isFive, Store store) {
    // A reply without the dictionary closes the draw too. isFive and the stored companions then
    // keep their old values, so look at isOpen first.
    isOpen = draw && draw->getInt(flag) == 1;
    if (!isOpen) return;
    isFive = draw->getInt("isfive") == 1;
    for (const DrawnBuddy& buddy : readRows(draw->getArray("getBuddyList"), drawnFields)) {
        // The callbacks index fixed arrays without a check of their own, so a row with slot 5 or
        // round 2 must stop here.
        const bool fits = buddy.slotno >= 0 && buddy.slotno < UserGacha::drawSlots && buddy.round >= 0 &&
                          buddy.round < UserGacha::drawRounds;
        if (fits) store(buddy);
    }
}

}

void UserGacha::setGachaInfo(const Dictionary* reply) {
    gachaInfo = readRows(reply->getArray("gachaMaster"), gachaFields);
}

void UserGacha::setGachaBannerInfo(const Dictionary* reply) {
    // The loop below appends, so without this each reply would repeat the banners.
    for (auto& banners : gachaBannerInfo) banners.clear();
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    for (const Banner& row : readRows(reply->getArray("gachaBanner"), bannerFields)) {
        // Ids count from 1 and the array from 0: lottery 9 goes to index 8, and
        // getGachaBannerInfo(8) returns it.
        if (row.gachaid < 1 || row.gachaid > gachaKinds) continue;
        // Only the strings for the current language are kept, so after a change of language the
        // old ones stay until the next reply.
        gachaBannerInfo[row.gachaid - 1].push_back(isJapanese ? GachaBannerInfo{row.imageJp, row.linkJp}
                                                              : GachaBannerInfo{row.imageEn, row.linkEn});
    }
}

const std::vector<GachaBannerInfo>& UserGacha::getGachaBannerInfo(int gacha) const {
    // Static, because the caller gets a reference that must outlive the call.
    static const std::vector<GachaBannerInfo> none;
    return gacha >= 0 && gacha < gachaKinds ? gachaBannerInfo[gacha] : none;
}

void UserGacha::setRetryGachaInfo(const Dictionary* reply) {
    readOpenDraw(reply->getDictionary("retryinfo"), "isretry", isRetryGacha, isRetryGachaFive,
                 [this](const DrawnBuddy& buddy) { retryGachaBuddyInfo[buddy.slotno] = buddy; });
}

const GetGachaBuddyInfo& UserGacha::getGetGachaBuddyInfo(int slot) const {
    // Slot -1 gives the first companion, and slot 7 the last, at index 4.
    return retryGachaBuddyInfo[std::clamp(slot, 0, drawSlots - 1)];
}

void UserGacha::setSelectGachaInfo(const Dictionary* reply) {
    readOpenDraw(reply->getDictionary("selectgachainfo"), "isselect", isSelectGacha, isSelectGachaFive,
                 [this](const DrawnBuddy& buddy) {
                     GetGachaBuddyInfo& kept = selectGachaBuddyInfo[buddy.round][buddy.slotno];
                     kept = buddy;
                     // Must follow the copy, which would overwrite it with 0: drawnFields reads no
                     // such key.
                     kept.isFirstRound = buddy.round == 0;
                 });
}

const GetGachaBuddyInfo& UserGacha::getSelectGetGachaBuddyInfo(int slot, int round) const {
    return selectGachaBuddyInfo[std::clamp(round, 0, drawRounds - 1)][std::clamp(slot, 0, drawSlots - 1)];
}

void UserGacha::setFreeGachaUserInfo(const Dictionary* reply) {
    readFields(reply->getDictionary("freegachainfo"), *this, freeDrawFields);
}

}
