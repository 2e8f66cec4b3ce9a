/*
 * Looks after the player's friends: who they are, whose team is hired for a run, and when hearts
 * were last sent or asked for. Friends are split into two lists, those who play the game and those
 * who can be invited. Choosing a team clears the last hire, asks the server, and fills in the team
 * when the answer comes. Hires and hearts are remembered on the phone by member number, hires as a
 * day and hearts as a time in seconds.
 */
#include "game/phone/BoxedValues.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/Refusal.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "rules/Limits.h"

namespace kirzo {

namespace {

constexpr int noMemberNo = -1;    // a friend who doesn't play the game
constexpr int unknownDay = -1;    // the phone couldn't say
constexpr const char *rentalKey = "rentaltime", *sentKey = "senttime", *coaxKey = "coaxtime";

// These tables fill fields of UserFriends itself, so they are read into *this. A key missing from
// the record leaves its field as it was.
const Field<UserFriends> remunerationFields[] = {
    {"cnt",      &UserFriends::rentalRemunerationCnt,  unchanged},
    {"gaingold", &UserFriends::rentalRemunerationGold, unchanged},
};

const Field<UserFriends> costFields[] = {
    {"paytype", &UserFriends::rentalPayType, unchanged},
    {"cost",    &UserFriends::rentalCost,    unchanged},
};

Ptr<Dictionary> loadDictionary(const char* key) {
    const Ptr<Ref> saved = ZTLocalDataManager::loadData(key);
    // If nothing was saved, or something that isn't a dictionary, the history starts empty.
    auto* dictionary = dynamic_cast<Dictionary*>(saved.get());
    return dictionary ? Ptr(dictionary) : Dictionary::create();
}

Dictionary* findFriend(const Array* friends, const char* key, const std::string& text) {
    for (int i = 0; i < friends->count(); ++i) {
        if (friends->getDictionary(i)->getText(key) == text) return friends->getDictionary(i);
    }
    return nullptr;
}

Ptr<Dictionary> convertFriend(const FriendInfo* info) {
    auto converted = Dictionary::create();
    // Kept as text, because findFriend() compares text and the saved times use the same text as
    // their key.
    converted->set("memberNo", std::to_string(info->memberNo));
    converted->set("nickName", info->displayName);
    converted->set("mid", info->mid);
    converted->set("photoURL", info->photoURL);
    converted->set("icon", Sprite::create());
    return converted;
}

}

UserFriends::UserFriends()
    : coaxTimes(loadDictionary(coaxKey)), rentalTimes(loadDictionary(rentalKey)),
      sentTimes(loadDictionary(sentKey)) {}

void UserFriends::setMupoFriendInfo(const Array* friends) {
    for (int i = 0; friends && i < friends->count(); ++i) {
        const auto* info = friends->at<FriendInfo>(i);
        if (!info) continue;
        const bool plays = info->memberNo != noMemberNo;
        Array* list = plays ? mupoGameFriendInfo : mupoFriendInfo;
        // Friends who don't play all share the number -1, so they are told apart by "mid". A
        // friend already listed keeps the old entry, including name and photo.
        const bool isKnown = plays ? findFriend(list, "memberNo", std::to_string(info->memberNo))
                                   : findFriend(list, "mid", info->mid);
        if (!isKnown) list->append(convertFriend(info));
    }
}

void UserFriends::removeMupoFriendInfo(const std::string& mid) {
    // The friend stays in the list and is just marked as invited.
    if (Dictionary* invited = findFriend(mupoFriendInfo, "mid", mid)) invited->set("isInvited", 1);
}

// ---- A friend's team

void UserFriends::setRentalBuddy(Ptr<RankingCellData> row) {
    finishedRentalBuddy();    // until the server answers, no team is hired
    // This has to follow finishedRentalBuddy(), which sets rentalBuddy to null.
    rentalBuddy = row;
    // The phone's own record serves until the server's "isrental" replaces it.
    isRentalAlready = didTodayRental(row->memberNo);
    const auto question = Dictionary::create({
        {"friendsno", row->memberNo}
    });
    User* user = User::getInstance();
    // By then the player may have chosen another row, or none.
    const auto onAnswer = [this, row](Ref* reply) {
        // The callback holds the row it asked about, so an answer for a row that is no longer
        // chosen is ignored.
        if (rentalBuddy == row) didGetRentalBuddy(reply);
    };
    HttpConnector::create({user, onAnswer}, {user, onAnswer})
        ->connect(serverAddress + "social.qvx", question);
}

void UserFriends::didGetRentalBuddy(Ref* object) {
    // Set before the checks, so that a refusal also ends the waiting. The team then stays empty
    // and counts as not open.
    isRentalReplied = true;
    const auto* reply = dynamic_cast<Dictionary*>(object);
    if (!reply || isRefused(reply)) return;
    rentalTeam = readFriendTeam(reply);
    setFriendRentalOpenFlag(reply);
    isRentalAlready = reply->getInt("isrental") == 1;
}

void UserFriends::setFriendRentalOpenFlag(const Dictionary* reply) {
    // A missing key means open. Before any answer the flag is false, from finishedRentalBuddy().
    friendRentalOpen = reply->getInt("friendopenflg", 1) == 1;
}

void UserFriends::finishedRentalBuddy() {
    rentalTeam = {};
    rentalBuddy = nullptr;
    isRentalInUse = isRentalReplied = friendRentalOpen = isRentalAlready = false;
}

void UserFriends::setRentalBuddyCost(const Dictionary* reply) {
    const Dictionary* cost = readRecord(reply, "rentalcost");
    // Without a cost record both values become 0, so an old price doesn't remain.
    if (!cost) rentalPayType = rentalCost = 0;
    else readFields(cost, *this, costFields);
}

bool UserFriends::didTodayRental(const std::string& memberNo) const {
    const int today = KirzoGKBUtil::getToday();
    // If the day is unknown, nobody counts as hired today.
    return today != unknownDay && rentalTimes->has(memberNo) && rentalTimes->getInt(memberNo) == today;
}

void UserFriends::checkRentalHistoryReset() {
    const auto days = rentalTimes->values();    // all from the same day
    const int today = KirzoGKBUtil::getToday();
    // One entry can stand for all, because saveRentalTimes() removes an older day's entries before
    // it adds a new one. This clears the copy in memory; the phone's copy follows at the next
    // save.
    if (today != unknownDay && !days.empty() && toInt(days.back().get()) != today) rentalTimes->removeAll();
}

void UserFriends::saveRentalTimes(const std::string& memberNo) {
    const int today = KirzoGKBUtil::getToday();
    if (today == unknownDay) return;
    // The reset must come before the new entry. If the table holds day 100 and today is 101, the
    // old entries go first and the table holds a single day again.
    checkRentalHistoryReset();
    rentalTimes->set(memberNo, today);
    ZTLocalDataManager::saveData(rentalTimes, rentalKey);
}

// ---- The player's own team

void UserFriends::setMyRentalOpenFlag(const Dictionary* reply) {
    myRentalOpen = reply->getInt("myRentalOpen", 1) == 1;
}

void UserFriends::sendRentalOpenSettingRequest(bool open) {
    const auto setting = Dictionary::create({
        {"m",    "setting"},
        {"open", int(open)}
    });
    // The flag changes in the callback, not here, so until then the screens still see the old
    // setting.
    auto request = HttpConnector::create({User::getInstance(), [this, open] { myRentalOpen = open; }});
    request->individualRetryDialog = request->canBeEmpty = true;
    request->connect(serverAddress + "social.qvx", setting);
}

void UserFriends::setRentalRemuneration(const Dictionary* reply) {
    const Dictionary* earned = readRecord(reply, "rentalrem");
    // Without a record, what an earlier reply reported is reset instead of being shown again.
    if (!earned) resetRentalRemuneration();
    else readFields(earned, *this, remunerationFields);
}

// ---- Hearts

bool UserFriends::canSendPresent(const std::string& memberNo) const {
    return isLongAgo(sentTimes, sentKey, memberNo);
}
bool UserFriends::canCoax(const std::string& memberNo) const {
    return isLongAgo(coaxTimes, coaxKey, memberNo);
}

// A time in the future was saved before the clock was corrected: the pause begins now.
bool UserFriends::isLongAgo(Dictionary* times, const char* key, const std::string& memberNo) {
    // A friend without an entry has no pause to wait for.
    if (!times->has(memberNo)) return true;
    const int64_t now = KirzoGKBUtil::getNow();
    if (times->getInt64(memberNo) > now) {
        times->set(memberNo, LongLongValue::create(now));
        ZTLocalDataManager::saveData(times, key);
    }
    // After the correction above the difference is 0, so the whole pause still has to pass.
    return now - times->getInt64(memberNo) >= heartPause;
}

void UserFriends::saveSentTime(const std::string& memberNo, int64_t time) {
    // Stored as a 64-bit value, since these are times in seconds and not day numbers as in
    // rentalTimes.
    sentTimes->set(memberNo, LongLongValue::create(time));
    ZTLocalDataManager::saveData(sentTimes, sentKey);
}

// Saves the table as it stands, so new times must be put into coaxTimes before the call.
void UserFriends::saveCoaxTimes() { ZTLocalDataManager::saveData(coaxTimes, coaxKey); }

}
