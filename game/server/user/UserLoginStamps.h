#pragma once

#include "game/server/user/SavedValue.h"

namespace kirzo {

inline constexpr int stampDays = 12;

struct LoginStampPresent {
    int presentid = 0, presentcnt = 0;    // a kind of present
    int buddyattr = 0, buddyrank = 0, buddylevel = 0, type = 0;
    int pickup = 0;    // a special day, shown larger
};

// A campaign of twelve stamps, one for each day of play.
struct LoginStampMaster {
    int id = 0;
    int startMonth = 0, startDay = 0, endMonth = 0, endDay = 0;
    int restsec = 0;    // until it ends; 0: there is none
    int bg_type = 0;
    LoginStampPresent presents[stampDays];
};

// The player's stamps and the present for the latest.
struct UserLoginStampInfo {
    int isClear = 0;    // a new stamp to show
    int clearCnt = 0;
    int presentId = 0, presentCnt = 0, buddyAttr = 0, buddyRank = 0, buddyLevel = 0, buddyType = 0;
};

class UserLoginStamps {
public:
    LoginStampMaster loginStampMaster;
    UserLoginStampInfo userLoginStampInfo;
    SavedValue<int> loginStampId{"loginStampId"};      // the campaign last seen on this phone ...
    SavedValue<int> loginStampCnt{"loginStampCnt"};    // ... and the stamps that its sheet has shown

    bool isLoginStampShown = false;    // since the app was started or a stamp was added

    void setLoginStampMaster(const Dictionary* reply);
    void setUserLoginStampInfo(const Dictionary* reply);
    void saveLoginStampId(int id) { loginStampId = id; }
    void saveLoginStampCnt(int count) { loginStampCnt = count; }

private:
    void startCampaign(int id);
};

}
