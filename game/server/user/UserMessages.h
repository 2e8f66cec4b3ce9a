#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the game writes to the player's friends, and what is filled in. The name is the player's.
enum class MessageMastType {
    ticker = 1,
    present = 10,       // name, gold
    invitation = 11,    // name
    request = 12,       // name, the thing asked for
    highScore = 13,     // name, score
    finalBoss = 14,     // name
    level = 15,         // name, level
    outranked = 16      // name
};

// Where the game opens a web page. 1 and 2 are the details of lotteries 1 and 2, 3 to 8 those of 4 to 9.
enum class UrlViewType {
    gemStoreTerms1 = 100,
    gemStoreTerms2 = 101,
    login = 500,
    inquiry = 600,
    worldWarHelp = 800
};

struct UrlMast {
    int urlId = 0, viewType = 0;
    std::string url;
};

struct NotifyMast {
    int notiId = 0;
    std::string text;
};

// Texts and pages that the server chooses.
class UserMessages {
public:
    void setMessageListFromMap(const Dictionary* reply);
    void setMessageList(const Ptr<Array>& rows) { messageList = rows; }
    std::vector<std::string> getMessageFromMessageList(MessageMastType type) const;
    // The first of them, or the game's own text; a pattern for format().
    std::string getSingleMessageFromMessageList(MessageMastType type) const;

    void setUrlMast(const Dictionary* reply);
    std::string getUrlMast(UrlViewType viewType) const;    // empty if there is no page
    void setNotifyData(const Dictionary* reply);
    const std::vector<NotifyMast>& getNotifyData() const { return notices; }

private:
    Ptr<Array> messageList;
    std::vector<UrlMast> urls;
    std::vector<NotifyMast> notices;
};

}
