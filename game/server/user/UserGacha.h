#pragma once

#include "game/Engine.h"

namespace kirzo {

// A lottery. `value` is the price of one draw, `value2` of five.
struct GachaMaster {
    int gachaid = 0, paytype = 0, value = 0, value2 = 0;
    int newflg = 0, eventflg5 = 0;
    int restsec = 0;    // until it ends
    std::string jp, en;
    int issale = 0, issale5 = 0, salevalue = 0, salevalue2 = 0;
};

struct GachaBannerInfo {
    std::string imageUrl, linkUrl;    // in the player's language
};

// A companion in a draw that waits for the player's decision.
struct GetGachaBuddyInfo {
    int attr = 0, rank = 0, level = 0, type = 0, retry = 0, slotno = 0;
    int isFirstRound = 0;    // in a draw of two rounds
};

// The lotteries, and the draws that wait for the player's decision.
class UserGacha {
public:
    static constexpr int gachaKinds = 9, drawSlots = 5, drawRounds = 2;

    void setGachaInfo(const Dictionary* reply);
    const std::vector<GachaMaster>& getGachaInfo() const { return gachaInfo; }
    void setGachaBannerInfo(const Dictionary* reply);
    const std::vector<GachaBannerInfo>& getGachaBannerInfo(int gacha) const;    // counted from 0

    int premiumGachaTrialCnt = 0;    // premium draws so far, as of the last one

    // A draw in which some companions can be drawn again
    bool isRetryGacha = false, isRetryGachaFive = false;
    void setRetryGachaInfo(const Dictionary* reply);
    const GetGachaBuddyInfo& getGetGachaBuddyInfo(int slot) const;

    // A draw of two rounds: for each slot, the player picks the companion from one of them
    bool isSelectGacha = false, isSelectGachaFive = false;
    void setSelectGachaInfo(const Dictionary* reply);
    const GetGachaBuddyInfo& getSelectGetGachaBuddyInfo(int slot, int round) const;

    // Free draws: today's and any extra ones
    int freeGachaIsToday = 0;    // today's has been used
    int freeGachaCnt = 0, freeGachaRestTime = 0;
    void setFreeGachaUserInfo(const Dictionary* reply);
    int getFreeGachaCnt() const { return clampToInt(int64_t(freeGachaCnt) + !freeGachaIsToday); }
    void setFreeGachaCnt(int count) { freeGachaCnt = count; }
    void setFreeGachaRestTime(int seconds) { freeGachaRestTime = seconds; }
    void setFreeGachaIsToday(int used) { freeGachaIsToday = used; }

private:
    std::vector<GachaMaster> gachaInfo;
    std::vector<GachaBannerInfo> gachaBannerInfo[gachaKinds];
    GetGachaBuddyInfo retryGachaBuddyInfo[drawSlots];
    GetGachaBuddyInfo selectGachaBuddyInfo[drawRounds][drawSlots];
};

}
