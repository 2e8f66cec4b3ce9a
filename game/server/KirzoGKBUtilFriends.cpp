// What the platform knows about other players, and what the player sends them.
#include "game/phone/BoxedValues.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/Texts.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

// A question that can fail. If it does, the player decides whether to ask again.
class Question : public Ref {
public:
    using Ask = std::function<void(const Callback& success, const Callback& failure)>;

    // Copies all three functions, because the answer or the player's choice can come after the
    // caller has returned and its arguments are gone.
    Question(const Ask& ask, const Callback& callback, const Callback& errorCallback)
        : ask(ask), callback(callback), errorCallback(errorCallback) {}

    // Can run more than once: the retry dialog leads back here, and `ask` is called again with the
    // same captured arguments. The functions below don't store the question, so once their
    // statement ends it lives only through whatever holds it as a callback's target.
    void send() { ask({this, &Question::onSuccess}, {this, &Question::onFail}); }

private:
    void onSuccess(Ref* answer) { callback(answer); }
    // Neither callback runs yet. The player's choice leads either to another send() or to
    // onAbort(), and a failed retry comes back here, with no limit on the number of rounds.
    void onFail() {
        auto dialog = ZTDialog::create();
        dialog->message = t00010;
        dialog->okSelector = {this, &Question::send};
        dialog->cancelSelector = {this, &Question::onAbort};
        // Milliseconds since the question was made, not since the latest attempt. Made at 12.5 s
        // and failing at 14.0 s gives 1500; a retry that fails at 20.0 s gives 7500.
        dialog->showRetryDialog(long((Director::shared().getTime() - requestTime) * 1000));
    }
    void onAbort() { errorCallback(); }

    const Ask ask;
    const KeepingCallback callback, errorCallback;
    const double requestTime = Director::shared().getTime();    // seconds
};

// Something to send once the player has agreed.
class Message : public Ref {
public:
    Message(const std::function<void()>& send, const Callback& ok, const Callback& cancel)
        : send(send), ok(ok), cancel(cancel) {}

    void confirm(const std::string& question) {
        // Without a question there is nothing to agree to: the message goes out and `ok` has been
        // called before confirm() returns.
        if (question.empty()) return onOk();
        ZTDialog::showDialog(ZTDialogType::CONFIRM, question, {this, &Message::onOk},
                             {this, &Message::onCancel});
    }

private:
    // `ok` follows at once and gets no result, so it means that the message was handed over, not
    // that it arrived.
    void onOk() {
        send();
        ok();
    }
    void onCancel() { cancel(); }

    const std::function<void()> send;
    const KeepingCallback ok, cancel;
};

// Turns a callback that expects a yes or no into one that ignores what it is given and reports the
// fixed `answer`. It keeps the original target, and the lambda holds its own copy of the callback
// because it runs later.
Callback answering(const Callback& callback, bool answer) {
    return {callback.getTarget(), [=] { callback(BooleanValue::create(answer).get()); }};
}

}

// ---- Other players

void KirzoGKBUtil::loadRanking(int rankFrom, int count, bool isWeekly, bool isPrevious,
                               const Answer<RankingInfo>& callback, const Callback& errorCallback) {
    make<Question>(
        [=](const Callback& success, const Callback& failure) {
            androidLoadRanking(rankFrom, count, isWeekly, isPrevious, success, failure);
        },
        callback, errorCallback)
        ->send();
}

// The one callback hears about both ends: true once the score is accepted, false only when the
// player gives up after a failure. A failure that is retried reports nothing.
void KirzoGKBUtil::reportRankingScore(double score, const Answer<BooleanValue>& callback) {
    make<Question>([=](const Callback& success,
                       const Callback& failure) { androidReportRankingScore(score, success, failure); },
                   answering(callback, true), answering(callback, false))
        ->send();
}

void KirzoGKBUtil::requestMupoFriends(int indexFrom, int count, const Answer<Array>& callback) {
    // Without an authorized account the callback gets an empty list before this returns, and no
    // retry dialog can appear.
    if (!isAccountAuthorized()) return callback(Array::create().get());
    // The callback also serves as the error callback. If the player gives up, it is called without
    // a list, so it must cope with that as well as with an empty one.
    make<Question>(
        [=](const Callback& success, const Callback& failure) {
            androidRequestMupoFriends(indexFrom, count, success, failure);
        },
        callback, callback)
        ->send();
}

void KirzoGKBUtil::loadProfiles(const std::vector<int64_t>& memberNos, const Answer<Array>& callback,
                                const Callback& errorCallback) {
    // The lambda copies `memberNos`, so a retry still has the numbers after the caller's vector is
    // gone.
    make<Question>([=](const Callback& success,
                       const Callback& failure) { androidLoadProfiles(memberNos, success, failure); },
                   callback, errorCallback)
        ->send();
}

// ---- Messages

void KirzoGKBUtil::sendAppLinkMessageWithSno(int64_t memberNo, const std::string& message, const Callback& ok,
                                             const Callback& cancel, const std::string& confirmText) {
    // The lambda copies the number and the text, because the player may answer the dialog long
    // after this returns. An empty `confirmText` sends the message right away.
    make<Message>([=] { androidSendAppLinkMessageWithSno(memberNo, message, t00166, t00244); }, ok, cancel)
        ->confirm(confirmText);
}

void KirzoGKBUtil::sendAppLinkMessageWithMid(const std::string& mid, const std::string& message,
                                             const Callback& ok, const Callback& cancel,
                                             const std::string& confirmText) {
    make<Message>([=] { androidSendAppLinkMessageWithMid(mid, message, t00166, t00244); }, ok, cancel)
        ->confirm(confirmText);
}

void KirzoGKBUtil::registerMupoTimelineActivity(int64_t templateId, int64_t timelineParam, const Callback& ok,
                                                const Callback& cancel, const std::string& confirmText) {
    make<Message>([=] { androidRegisterMupoTimelineActivity(templateId, timelineParam); }, ok, cancel)
        ->confirm(confirmText);
}

}
