#pragma once

#include "engine/Http.h"
#include "game/Engine.h"

namespace kirzo {

// One request to the game server, or one download. It keeps itself and the targets of its callbacks alive
// until one of them has been called.
//
//     HttpConnector::create({this, &Screen::onTeam})
//         ->connect(serverAddress + "social.qvx", Dictionary::create({{"friendsno", memberNo}}));
//
// While it is under way, an overlay blocks touches. If it fails, a dialog asks the player whether to try
// again; if the server itself has failed, a dialog says so and leads to the title screen.
class HttpConnector : public Ref {
public:
    // `success` gets the reply; `failure` gets null, after the player or the last silent retry has given up.
    static Ptr<HttpConnector> create(const Answer<Dictionary>& success = {}, const Callback& failure = {}) {
        return make<HttpConnector>(success, failure);
    }
    // Downloads a picture, a text or a file; the setters below say which.
    static Ptr<HttpConnector> createDownload(const Callback& success, const Callback& failure = {}) {
        return make<HttpConnector>(success, failure);
    }
    HttpConnector(const Callback& success, const Callback& failure) : success(success), failure(failure) {}
    ~HttpConnector() override;

    void setIsBinary(bool on) { isBinary = on; }    // a picture: the reply is its texture, or null
    void setIsNoJson(bool on) { isNoJson = on; }    // a plain download: the reply is the text
    // With setIsNoJson(): saves a picture. The reply is its path, or null if the phone has no room for it.
    void setDoLocalSave(bool on) { doLocalSave = on; }
    // Off: no overlay, and retries without asking the player.
    void setIsShowLoading(bool on) { isShowLoading = on; }
    std::string neededRecord;              // a reply without this record counts as a failed attempt
    bool canBeEmpty = false;               // an empty reply is fine
    bool individualRetryDialog = false;    // if it fails, the dialog only leads to the title
    bool encryptAll = false;               // encrypts the whole body ...
    bool encryptAcquiredCoin = false;      // ... or only "acquiredCoin"

    void connect(const std::string& url, const Ptr<Dictionary>& parameters = nullptr);
    // Loads it into the texture cache, under its URL, without an overlay or a dialog.
    static void downloadPicture(const std::string& url, const Callback& success, const Callback& failure);
    // Called on the way to the title screen: pending requests to the game server end without a callback.
    static void endSession() { ++currentSession; }

private:
    static constexpr int loadingTag = 1000;

    void connect();    // one attempt
    std::string writeBody() const;
    void onHttpRequestCompleted(const HttpResponse& response);
    void onHttpRequestCompleted2(Ref* result);
    std::optional<Ptr<Ref>> read(const std::string& body) const;
    Ptr<Ref> save(const std::string& body) const;
    Ptr<Ref> cacheTexture(const std::string& body) const;
    void onError();
    void askForRetry();
    void doRetry();
    void doCancelRetry() { failure(); }
    void showSystemError();
    void onSystemError();
    void showLoading();
    void hideLoading();
    bool isData() const { return !isBinary && !isNoJson; }
    bool isOver() const { return isData() && session != currentSession; }

    static inline int currentSession = 0;

    const KeepingCallback success, failure;
    std::string url, number;
    Ptr<Dictionary> parameters;
    bool isBinary = false, isNoJson = false, isShowLoading = true, doLocalSave = false;
    int session = 0, failures = 0;
    double sendTime = 0;    // seconds, by the director's clock
    WeakPtr<Node> overlay;
};

// The server doesn't read a single entry as a list. This adds -1, which it skips, until there are two.
void fillList(Array* list);

}
