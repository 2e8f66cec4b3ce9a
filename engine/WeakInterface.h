#pragma once

#include "engine/Ref.h"

namespace engine {

// Watches an object through an interface that isn't a Ref: a delegate, a data source. Reads null once the
// object is gone. This keeps the object alive until the call returns:
//
//     if (auto call = delegate.hold()) call->scrollViewDidScroll(this);
template <class T> class WeakInterface {
public:
    struct Held {
        Ptr<Ref> object;
        T* side;

        T* operator->() const { return side; }
        explicit operator bool() const { return side; }
    };

    WeakInterface(T* side = nullptr) : side(side), object(dynamic_cast<Ref*>(side)), counted(object.get()) {}
    T* get() const { return !counted || object ? side : nullptr; }
    Held hold() const { return {Ptr<Ref>(object.get()), get()}; }

private:
    T* side;
    WeakPtr<Ref> object;
    bool counted;    // the object is a Ref; if not, its owner must keep it alive long enough
};

}
