#pragma once

#include "game/Engine.h"

namespace kirzo {

// A callback that waits for an answer from the Java side. Java gets its id and returns it with the answer.
// Until it is unregistered, it keeps its target and its argument alive. Ids start at 1 and are never reused.
class CallbackWrapper : public Ref {
public:
    static int regist(const Callback& callback, const Ptr<Ref>& argument = nullptr);
    static int regist(const Ptr<Ref>& target);                // calls nothing; look it up with getWrapper()
    static void doCallback(int id, Ref* answer = nullptr);    // null: passes on the stored argument
    static void unregist(int id);
    static CallbackWrapper* getWrapper(int id);    // null if there is none

    Ref* getTarget() const { return target; }

private:
    Callback callback;
    Ptr<Ref> target, argument;
};

}
