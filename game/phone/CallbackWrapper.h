#pragma once

#include "game/Engine.h"

namespace kirzo {

// What waits for an answer of the Java side. Its id goes over there and comes back with the answer; until it
// is unregistered the entry holds its target and its argument. Ids count from 1 and are never used twice.
class CallbackWrapper : public Ref {
public:
    static int regist(const Callback& callback, const Ptr<Ref>& argument = nullptr);
    static int regist(const Ptr<Ref>& target);                // calls nothing; found again with getWrapper()
    static void doCallback(int id, Ref* answer = nullptr);    // no answer: hands on the stored argument
    static void unregist(int id);
    static CallbackWrapper* getWrapper(int id);    // null when there is none

    Ref* getTarget() const { return target; }

private:
    Callback callback;
    Ptr<Ref> target, argument;
};

}
