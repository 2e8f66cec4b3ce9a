#pragma once

#include "game/Engine.h"

namespace kirzo {

// Passes answers from the Java side to the code that asked. Each question has an id and is forgotten once it
// is answered; answers for unknown ids are ignored.

int askJava(const Callback& success, const Callback& failure);
void answerQuestion(int id, bool succeeded, const Ptr<Ref>& answer = nullptr);
void answerOnGLThread(int id);    // for runOnGLThread()

// A native dialog has two ids; the second is -1 if nobody waits for a "no". `pressed` is 0 for "no".
void answerNativeDialog(int okId, int cancelId, int pressed);

// Purchases have no ids, so there is only one at a time.
bool beginPurchase(const Callback& callback);       // false while another one is under way
void answerPurchase(const Ptr<Integer>& result);    // null: the shop wasn't asked
bool forgetSilentPurchase();                        // true if one waited so long that its answer must be lost

}
