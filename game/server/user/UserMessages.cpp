/*
 * Holds the message texts, links and notices from the server and finds them by type. A reply
 * without one of the arrays leaves that list as it was, so different replies can each bring a
 * part. Searches run from the start, so the first matching row wins and the server's order
 * matters.
 */
#include "game/server/user/UserMessages.h"

#include "game/phone/LanguageManager.h"
#include "game/phone/Texts.h"
#include "game/server/ReplyFields.h"

namespace kirzo {

namespace {

const Field<UrlMast> urlFields[] = {
    {"urlId",    &UrlMast::urlId,    0},
    {"viewType", &UrlMast::viewType, 0},
    {"url",      &UrlMast::url,      0},
};

const Field<NotifyMast> noticeFields[] = {
    {"notiId", &NotifyMast::notiId, 0},
    {"text",   &NotifyMast::text,   0},
};

// The game's own texts, for when the server sends none.
const struct {
    // Holds the address of the text variable, not its value, so the lookup returns whatever text
    // is set at that time.
    MessageMastType type;
    const char* const* text;
} ownMessages[] = {
    {MessageMastType::present,    &t00415},
    {MessageMastType::invitation, &t00070},
    {MessageMastType::request,    &t00071},
    {MessageMastType::highScore,  &t00144},
    {MessageMastType::finalBoss,  &t00228},
    {MessageMastType::level,      &t00072},
    {MessageMastType::outranked,  &t00140},
};

}

void UserMessages::setMessageListFromMap(const Dictionary* reply) {
    if (Array* rows = reply->getArray("messageList")) setMessageList(rows);
}

std::vector<std::string> UserMessages::getMessageFromMessageList(MessageMastType type) const {
    // Chosen at each call, so a change of language needs no new reply.
    const char* key = LanguageManager::getLanguage() == LanguageCode::japanese ? "messageJp" : "messageEn";
    std::vector<std::string> texts;
    for (int i = 0; messageList && i < messageList->count(); ++i) {
        const Dictionary* row = messageList->getDictionary(i);
        if (!row || row->getInt("type") != int(type)) continue;
        // A row without text in this language is left out, which lets
        // getSingleMessageFromMessageList turn to the game's own text.
        if (const std::string text = row->getText(key); !text.empty()) texts.push_back(text);
    }
    return texts;
}

std::string UserMessages::getSingleMessageFromMessageList(MessageMastType type) const {
    const std::vector<std::string> texts = getMessageFromMessageList(type);
    if (!texts.empty()) return texts.front();
    for (const auto& own : ownMessages) {
        if (own.type == type) return *own.text;
    }
    // Reached for a type that neither the server nor ownMessages covers, so callers must expect an
    // empty text.
    return {};
}

void UserMessages::setUrlMast(const Dictionary* reply) {
    if (const Array* rows = reply->getArray("urlMast")) urls = readRows(rows, urlFields);
}

std::string UserMessages::getUrlMast(UrlViewType viewType) const {
    for (const UrlMast& row : urls) {
        // Matches the view type, not urlId; of two rows with the same type, the second is never
        // returned.
        if (row.viewType == int(viewType)) return row.url;
    }
    return {};
}

void UserMessages::setNotifyData(const Dictionary* reply) {
    if (const Array* rows = reply->getArray("notify")) notices = readRows(rows, noticeFields);
}

}
