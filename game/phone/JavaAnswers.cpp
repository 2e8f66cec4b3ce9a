/*
 * Holds the callbacks of questions put to Java until their answers arrive. A question with an id
 * stays registered in CallbackWrapper from askJava() until answerQuestion() removes it and calls
 * one of its two callbacks. The purchase has no id and waits in a single slot: beginPurchase()
 * fills it, and answerPurchase() or forgetSilentPurchase() empties it.
 */
#include "game/phone/JavaAnswers.h"

#include "game/phone/CallbackWrapper.h"

namespace kirzo {

namespace {

constexpr double patience = 10;    // seconds of play, which only goes on once the shop's own pages are closed

struct Question : Ref {
    Question(const Callback& success, const Callback& failure) : success(success), failure(failure) {}

    const KeepingCallback success, failure;
    const double askedAt = Director::shared().getTime();
};

Ptr<Question>& pendingPurchase() {
    static auto* question = new Ptr<Question>;    // never destroyed
    return *question;
}

}

int askJava(const Callback& success, const Callback& failure) {
    return CallbackWrapper::regist(make<Question>(success, failure));
}

void answerQuestion(int id, bool succeeded, const Ptr<Ref>& answer) {
    CallbackWrapper* wrapper = CallbackWrapper::getWrapper(id);
    // This Ptr keeps the question alive once unregist() has dropped it. The cast turns away ids
    // registered for something other than a Question.
    const Ptr<Question> question = wrapper ? dynamic_cast<Question*>(wrapper->getTarget()) : nullptr;
    if (!question) return;
    CallbackWrapper::unregist(id);
    (succeeded ? question->success : question->failure)(answer);
}

void answerOnGLThread(int id) {
    CallbackWrapper::doCallback(id);
    CallbackWrapper::unregist(id);
}

void answerNativeDialog(int okId, int cancelId, int pressed) {
    if (pressed) CallbackWrapper::doCallback(okId, Integer::create(pressed).get());
    else CallbackWrapper::doCallback(cancelId);
    CallbackWrapper::unregist(okId);
    CallbackWrapper::unregist(cancelId);
}

bool beginPurchase(const Callback& callback) {
    if (pendingPurchase()) return false;
    pendingPurchase() = make<Question>(callback, callback);
    return true;
}

void answerPurchase(const Ptr<Integer>& result) {
    // Emptied before the callback runs, so that the callback can begin the next purchase.
    const Ptr<Question> question = std::exchange(pendingPurchase(), nullptr);
    if (question) question->success(result);
}

bool forgetSilentPurchase() {
    Ptr<Question>& purchase = pendingPurchase();
    // A purchase begun at 100 is kept at 109 and dropped at 110, without calling its callback.
    if (!purchase || Director::shared().getTime() - purchase->askedAt < patience) return false;
    purchase = nullptr;
    return true;
}

}
