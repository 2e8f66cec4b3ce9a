#pragma once

#include "game/Engine.h"

namespace Json {
class Value;
}

namespace kirzo {

// One request to the game server, or one download. The target of its callbacks lives until the outcome has been
// delivered; nobody else needs to keep the request.
//
//     auto parameters = Dictionary::create();
//     parameters->set("friendsno", memberNo);
//     HttpConnector::create({this, &Screen::onTeam})->connect(serverAddress + "social.qvx", parameters);
class HttpConnector : public Ref {
public:
    // `success` gets the reply, `failure` null when the player or the last repeat has given up.
    static Ptr<HttpConnector> create(const Callback& success = {}, const Callback& failure = {}) {
        return make<HttpConnector>(success, failure);
    }
    HttpConnector(const Callback& success, const Callback& failure);

    void setIsBinary(bool on) { isBinary = on; }    // a picture: the reply is its texture
    void setIsNoJson(bool on) { isNoJson = on; }    // a plain download: the reply is the text
    void setIsShowLoading(bool on) {
        isShowLoading = on;
    }    // off: no overlay, repeats without asking the player
    void setDoLocalSave(bool on) { doLocalSave = on; }    // into a file: the reply is its path
    bool individualRetryDialog = false;    // when it fails, there is only the way back to the title
    bool encryptAll = false;               // the whole body travels enciphered ...
    bool encryptAcquiredCoin = false;      // ... or "acquiredCoin" alone

    void connect(const std::string& url, const Ptr<Dictionary>& parameters = nullptr);

    // JSON and the engine's objects. The local store marks 64-bit numbers, so that they come back as such; a null
    // arrives as an empty dictionary.
    static Ptr<Ref> convertJsonValueToEngineObject(const Json::Value& value, bool unmarkLongLong);
    static std::string convertEngineObjectToJsonString(const Ref* object, bool markLongLong);
    // A body is "key=value" pairs joined by "&", an array "key[]=element" for each. Nothing is escaped.
    static std::string convertEngineObjectToString(const Ref* value);
    static std::string convertEngineObjectToString(const Dictionary* parameters, std::string text,
                                                   bool dropAcquiredCoin);
    static std::string integerToStdString(int value) { return std::to_string(value); }

private:
    Callback success, failure;
    bool isBinary = false, isNoJson = false, isShowLoading = true, doLocalSave = false;
};

}
