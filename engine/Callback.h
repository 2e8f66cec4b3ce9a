#pragma once

#include "engine/Ref.h"

#include <concepts>
#include <cstring>
#include <functional>
#include <memory>

namespace engine {

// Calls a member function of an object, or does nothing if the object is gone by then. The function may take
// nothing, a time (scheduled calls), or one object of any class: the sender, a reply, a stored value. An
// argument of another class arrives as null.
//
//     Callback(this, &Killer::fall)      Callback(this, [this] { close(); })
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class T, class C, class R, class... A>
    Callback(T* target, R (C::*member)(A...)) : target(static_cast<C*>(target)) {
        using Member = R (C::*)(A...);
        static_assert(sizeof(Member) <= sizeof(this->member) && sizeof...(A) <= 1);
        std::memcpy(this->member, &member, sizeof(member));
        invoke = [](const Callback& self, Ref* object, Ref* argument, float dt) {
            Member member;
            std::memcpy(&member, self.member, sizeof(member));
            C* receiver = static_cast<C*>(object);
            if constexpr (sizeof...(A) == 0) (receiver->*member)();
            else (receiver->*member)(convert<A>(argument, dt)...);
        };
    }
    template <class T, class C, class R, class... A>
    Callback(const Ptr<T>& target, R (C::*member)(A...)) : Callback(target.get(), member) {}

    // A lambda, no longer called once its target is gone. Equal only to its own copies.
    template <std::invocable F>
    Callback(Ref* target, F function)
        : target(target), lambda(std::make_shared<std::function<void(Ref*)>>(
                              [f = std::move(function)](Ref*) mutable { f(); })) {}
    template <std::invocable<Ref*> F>
    Callback(Ref* target, F function)
        : target(target), lambda(std::make_shared<std::function<void(Ref*)>>(std::move(function))) {}

    // Keeps the target alive until the call returns.
    void operator()(Ref* argument = nullptr, float dt = 0) const {
        Ptr<Ref> receiver = target.get();
        if (!receiver) return;
        Callback self = *this;    // the call may replace this very callback
        if (self.lambda) (*self.lambda)(argument);
        else self.invoke(self, receiver, argument, dt);
    }

    explicit operator bool() const { return target && (invoke || lambda); }
    Ref* getTarget() const { return target; }
    friend bool operator==(const Callback& a, const Callback& b) {
        return a.target.get() == b.target.get() && a.lambda == b.lambda &&
               !std::memcmp(a.member, b.member, sizeof(a.member));
    }

private:
    template <class A> static A convert(Ref* argument, float dt) {
        if constexpr (std::is_arithmetic_v<A>) return A(dt);
        else return dynamic_cast<A>(argument);
    }

    WeakPtr<Ref> target;
    char member[2 * sizeof(void*)] = {};
    void (*invoke)(const Callback&, Ref*, Ref*, float) = nullptr;
    std::shared_ptr<std::function<void(Ref*)>> lambda;
};

// A callback that gets a T, or null. It accepts only functions that take nothing, a T, or a base of T.
template <class T> class Answer : public Callback {
public:
    Answer() = default;

    template <class Target, class C, class R, class... A>
    Answer(const Target& target, R (C::*member)(A...)) : Callback(target, member) {
        static_assert((std::derived_from<T, std::remove_pointer_t<A>> && ...),
                      "the answer is a T, but this function takes something else");
    }
    template <class F> Answer(Ref* target, F function) : Callback(target, std::move(function)) {}
};

// For code that waits for an answer: as long as this exists, the callback's target stays alive.
class KeepingCallback {
public:
    KeepingCallback(const Callback& callback) : callback(callback), target(callback.getTarget()) {}
    void operator()(Ref* argument = nullptr) const { callback(argument); }

private:
    Callback callback;
    Ptr<Ref> target;
};

}
