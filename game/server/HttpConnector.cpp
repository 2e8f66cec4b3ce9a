#include "game/server/HttpConnector.h"

#include "game/phone/Conversion.h"
#include "game/phone/EncryptUtil.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/Texts.h"
#include "game/phone/ZTTimer.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ReplyFields.h"
#include "game/server/User.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/LoadingOverlay.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/TouchPriority.h"
#include "game/ui/ZTDialog.h"

#include <cctype>
#include <climits>
#include <json/json.h>
#include <random>

namespace kirzo {

namespace {

constexpr int silentAttempts = 6;
constexpr float firstPause = 0.5f;          // seconds before a silent retry; doubles each time
constexpr float spinnerDelay = 1;           // seconds; most replies are faster
constexpr float atlasPause = 0.5f;          // seconds between checks for the dialog's pictures
constexpr int mostPixels = 2048 * 2048;     // in a downloaded picture; a larger one would freeze the game
constexpr size_t longestReply = 1 << 20;    // bytes of data, for the same reason

// Null if it isn't a JSON object.
Ptr<Dictionary> parseReply(const std::string& text) {
    const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    Json::Value reply;
    try {
        if (!reader->parse(text.data(), text.data() + text.size(), &reply, nullptr) || !reply.isObject())
            return nullptr;
    } catch (const Json::Exception&) {    // nested too deeply
        return nullptr;
    }
    return dynamic_cast<Dictionary*>(convertJsonValueToEngineObject(reply, false).get());
}

// Some servers write a reply without keys as [], null or a blank line.
bool saysNothing(std::string reply) {
    std::erase_if(reply, [](unsigned char c) { return std::isspace(c); });
    return reply.empty() || reply == "[]" || reply == "null";
}

std::string enciphered(const std::string& text) {
    const int number = randomInt(INT_MAX);
    return "encData=" + EncryptUtil::encrypt(text, number) + "&randomValue=" + std::to_string(number);
}

// All attempts at a request share a number that no other request ever has, so the server can tell a retry
// from a second purchase.
std::string nextNumber() {
    static const unsigned start = std::random_device()();
    static int count = 0;
    return std::to_string(start) + "-" + std::to_string(++count);
}

// The title screen has its own way to show that it is loading.
Scene* sceneToCover() { return titleScreen.isRunning() ? nullptr : Director::shared().getRunningScene(); }

}

HttpConnector::~HttpConnector() { hideLoading(); }

void HttpConnector::connect(const std::string& url, const Ptr<Dictionary>& given) {
    this->url = url;
    session = currentSession;
    if (isData()) {
        number = nextNumber();
        parameters = given ? given : Dictionary::create();
        parameters->set("hello1", User::getInstance()->memberNo);
        parameters->set("hello2", KirzoGKBUtil::getAccessToken());
        parameters->set("hello3", "0");
        parameters->set("_os_", "Android");
        parameters->set("_version_", KirzoGKBUtil::getGameVersion());
    }
    connect();
}

void HttpConnector::downloadPicture(const std::string& url, const Callback& success,
                                    const Callback& failure) {
    auto request = createDownload(success, failure);
    request->setIsBinary(true);
    request->setIsShowLoading(false);
    request->connect(url);
}

void HttpConnector::connect() {
    HttpRequest request;
    request.url = url;
    request.post = isData() && !doLocalSave;
    if (request.post) {
        request.body = writeBody();
        request.longestAnswer = longestReply;
    }
    request.key = number;
    request.onResponse = [self = Ptr(this)](const HttpResponse& response) {
        self->onHttpRequestCompleted(response);
    };
    Http::shared().send(std::move(request));
    sendTime = Director::shared().getTime();
    showLoading();
}

std::string HttpConnector::writeBody() const {
    const std::string body = convertEngineObjectToString(parameters, "", encryptAcquiredCoin);
    if (encryptAll) return enciphered(body);
    if (encryptAcquiredCoin)
        return body + "&" + enciphered("acquiredCoin=" + parameters->getText("acquiredCoin"));
    return body;
}

// ---- The reply

void HttpConnector::onHttpRequestCompleted(const HttpResponse& response) {
    if (isOver()) return;
    // Pictures and news pages may be on other hosts.
    if (response.status >= 500 && (isData() || doLocalSave)) return showSystemError();
    const std::optional<Ptr<Ref>> result = response.succeeded ? read(response.body) : std::nullopt;
    if (result) runOnGLThread({this, &HttpConnector::onHttpRequestCompleted2}, *result);
    else onError();
}

// No value if the attempt has failed.
std::optional<Ptr<Ref>> HttpConnector::read(const std::string& body) const {
    // A public network's log-in page also arrives with status 200, and so does half a picture.
    if (doLocalSave) return Picture::decode(body).empty() ? std::nullopt : std::optional(save(body));
    if (isBinary) return cacheTexture(body);
    if (isNoJson) return String::create(body);
    if (canBeEmpty && saysNothing(body)) return Dictionary::create();
    Ptr<Dictionary> reply = parseReply(body);
    if (reply && reply->has("encData"))
        reply = parseReply(EncryptUtil::decrypt(reply->getText("encData"), reply->getInt("randomValue")));
    const bool isWhole = reply && (neededRecord.empty() || readRecord(reply, neededRecord.c_str()));
    return isWhole ? std::optional<Ptr<Ref>>(reply) : std::nullopt;
}

Ptr<Ref> HttpConnector::save(const std::string& body) const {
    const std::string path = Files::shared().getWritablePath() + url.substr(url.rfind('/') + 1);
    return Files::shared().write(path, body) ? String::create(path) : nullptr;
}

Ptr<Ref> HttpConnector::cacheTexture(const std::string& body) const {
    const Picture size = Picture::decodeSize(body);
    if (size.width * size.height > mostPixels) return nullptr;
    Ptr<Texture> texture =
        Texture::createFromData(body, [key = url] { return androidLoadProfileImage(key); });
    if (!texture) return nullptr;
    androidSaveProfileImage(url, body);
    TextureCache::shared().put(url, texture);
    return texture;
}

void HttpConnector::onHttpRequestCompleted2(Ref* result) {
    hideLoading();
    if (!isOver()) success(result);
}

// ---- Errors

void HttpConnector::onError() {
    ++failures;
    if (isShowLoading) return askForRetry();
    if (failures == silentAttempts) return doCancelRetry();
    ZTTimer::startTimer(firstPause * float(1 << (failures - 1)), {this, &HttpConnector::doRetry});
}

void HttpConnector::askForRetry() {
    const long waited = long((Director::shared().getTime() - sendTime) * 1000);    // milliseconds
    auto dialog = ZTDialog::create();
    dialog->message = t00010;
    dialog->okSelector = {this, &HttpConnector::doRetry};
    dialog->cancelSelector = {this, &HttpConnector::doCancelRetry};
    dialog->showRetryDialog(waited, individualRetryDialog);
    // The overlay must stay until the dialog appears, or a tap in between could buy a second time. The timer
    // removes only this overlay; the next attempt has its own.
    const long rest = std::max(0L, ZTDialog::earliestRetry - waited);
    if (overlay) ZTTimer::startTimer(float(rest) / 1000, {overlay.get(), &Node::removeFromParent});
}

void HttpConnector::doRetry() {
    if (isOver()) return;
    if (parameters) parameters->set("hello3", "1");
    connect();
}

// All requests that end in a server error share one dialog, which leads to the title screen. It waits until
// its pictures are loaded, as it would have no button without them.
void HttpConnector::showSystemError() {
    static WeakPtr<ZTDialog> shown;
    if (isOver()) return;
    if (!AtlasLoadManager::isAtlasLoaded()) {
        ZTTimer::startTimer(atlasPause, {this, &HttpConnector::showSystemError});
        return;
    }
    if (shown && shown->isRunning()) return;
    auto dialog = ZTDialog::create();
    dialog->message = t00139;
    dialog->okSelector = {this, &HttpConnector::onSystemError};
    dialog->showOkDialog();
    shown = dialog;
}

void HttpConnector::onSystemError() { titleScreen.open(); }

// ---- The overlay

void HttpConnector::showLoading() {
    hideLoading();
    Scene* scene = isShowLoading ? sceneToCover() : nullptr;
    if (!scene) return;
    auto layer = LoadingOverlay::create(failures ? 0 : spinnerDelay);
    scene->addChild(layer, loadingZ, loadingTag);
    overlay = layer;
}

void HttpConnector::hideLoading() {
    if (overlay) overlay->removeFromParent();
}

void fillList(Array* list) {
    while (list->count() < 2) list->append(-1);
}

}
