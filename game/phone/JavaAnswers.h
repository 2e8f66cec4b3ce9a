#pragma once

#include "game/Engine.h"

namespace kirzo {

// How an answer of the Java side finds the one who asked. A question has an id; answered once, it is forgotten, and
// what comes for an unknown id is ignored.

int askJava(const Callback& success, const Callback& failure);
void answerQuestion(int id, bool succeeded, const Ptr<Ref>& answer = nullptr);
void answerOnGLThread(int id);    // of runOnGLThread()

// A native dialog has two ids, the second -1 when nobody wants to know of a "no". `pressed` 0 is that no.
void answerNativeDialog(int okId, int cancelId, int pressed);

// There are no ids for purchases, so there is one at a time.
bool beginPurchase(const Callback& callback);       // false while another one is under way
void answerPurchase(const Ptr<Integer>& result);    // null: the shop was not asked
bool forgetSilentPurchase();                        // whether one had waited so long that its answer is lost

}
