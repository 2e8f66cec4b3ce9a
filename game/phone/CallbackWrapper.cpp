/*
 * Keeps callbacks in a map under a number, so that code which can only hold an int can call them
 * later. A call leaves the entry in place, so one id can be answered several times until
 * unregist() drops it.
 */
#include "game/phone/CallbackWrapper.h"

#include <map>

namespace kirzo {

namespace {

std::map<int, Ptr<CallbackWrapper>>& entries() {
    static auto* entries = new std::map<int, Ptr<CallbackWrapper>>;    // never destroyed
    return *entries;
}

int lastId = 0;

}

int CallbackWrapper::regist(const Callback& callback, const Ptr<Ref>& argument) {
    // Taking the target from the callback keeps it alive as long as the entry.
    const int id = regist(Ptr<Ref>(callback.getTarget()));
    getWrapper(id)->callback = callback;
    getWrapper(id)->argument = argument;
    return id;
}

int CallbackWrapper::regist(const Ptr<Ref>& target) {
    auto wrapper = make<CallbackWrapper>();
    wrapper->target = target;
    entries()[++lastId] = wrapper;
    return lastId;
}

void CallbackWrapper::doCallback(int id, Ref* answer) {
    Ptr<CallbackWrapper> wrapper(getWrapper(id));    // the call may unregister it
    // An id that is no longer registered is ignored.
    if (wrapper) wrapper->callback(answer ? answer : wrapper->argument.get());
}

void CallbackWrapper::unregist(int id) { entries().erase(id); }

CallbackWrapper* CallbackWrapper::getWrapper(int id) {
    auto entry = entries().find(id);
    return entry == entries().end() ? nullptr : entry->second.get();
}

}
