#pragma once

#include "game/Engine.h"

namespace kirzo {

// One request to the game server, or one download. The targets of its callbacks live until the outcome has been
// delivered; nobody else needs to keep the request.
//
//     HttpConnector::create({this, &Screen::onTeam})
//         ->connect(serverAddress + "social.qvx", Dictionary::create({{"friendsno", memberNo}}));
//
// While it is under way, an overlay holds the player's touches. When it fails, he is asked whether to try again; when the
// server itself has failed, he is told so and led to the title screen.
class HttpConnector : public Ref {
public:
    // `success` gets the reply, `failure` null when the player or the last repeat has given up.
    static Ptr<HttpConnector> create(const Answer<Dictionary>& success = {}, const Callback& failure = {}) {
        return make<HttpConnector>(success, failure);
    }
    // For a download: of a picture, a text or a file, as the setters below say.
    static Ptr<HttpConnector> createDownload(const Callback& success, const Callback& failure = {}) {
        return make<HttpConnector>(success, failure);
    }
    HttpConnector(const Callback& success, const Callback& failure) : success(success), failure(failure) {}
    ~HttpConnector() override;

    void setIsBinary(bool on) { isBinary = on; }    // a picture: the reply is its texture, or null
    void setIsNoJson(bool on) { isNoJson = on; }    // a plain download: the reply is the text ...
    // ... or, of a picture, the path of its file; null when the phone has no room for it
    void setDoLocalSave(bool on) { doLocalSave = on; }
    // Off: no overlay, and repeats without asking the player.
    void setIsShowLoading(bool on) { isShowLoading = on; }
    std::string neededRecord;              // a reply without it is no answer: the attempt has failed
    bool canBeEmpty = false;               // the server may have nothing to say
    bool individualRetryDialog = false;    // when it fails, there is only the way back to the title
    bool encryptAll = false;               // the whole body travels enciphered ...
    bool encryptAcquiredCoin = false;      // ... or "acquiredCoin" alone

    void connect(const std::string& url, const Ptr<Dictionary>& parameters = nullptr);
    // Into the texture cache, under its URL, without a sign of it on the screen.
    static void downloadPicture(const std::string& url, const Callback& success, const Callback& failure);
    // On the way to the title screen: requests to the game server that are still under way end without a call.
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

}
