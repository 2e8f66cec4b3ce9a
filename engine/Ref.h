#pragma once

#include "engine/Expect.h"

#include <cstddef>
#include <type_traits>
#include <utility>

namespace engine {

class Ref;

// Outlives its object for as long as weak pointers watch it. The object itself counts as one of the watchers.
struct WeakCell {
    Ref* object;
    int watchers;
};

// The base of everything that is shared: reference-counted, owned by Ptr, watched by WeakPtr.
class Ref {
public:
    Ref() = default;
    Ref(const Ref&) {}
    Ref& operator=(const Ref&) { return *this; }
    virtual ~Ref();

private:
    template <class T> friend class Ptr;
    template <class T> friend class WeakPtr;

    void hold() { ++holders; }
    void letGo() {
        if (--holders == 0) destroy();
    }
    void destroy();
    WeakCell* watch();

    int holders = 1;    // the maker's own reference, which adopt() takes over
    WeakCell* cell = nullptr;
};

template <class T> T* used(T* object) {
    expect(object, "an object behind the pointer");
    return object;
}

// Shares ownership of its object with the other Ptrs to it.
template <class T> class Ptr {
public:
    Ptr() = default;
    Ptr(std::nullptr_t) {}
    Ptr(T* object) : object(object) {
        if (object) base(object)->hold();
    }
    Ptr(const Ptr& other) : Ptr(other.object) {}
    Ptr(Ptr&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ptr(const Ptr<U>& other) : Ptr(static_cast<T*>(other.get())) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ptr(Ptr<U>&& other) : object(std::exchange(other.object, nullptr)) {}
    ~Ptr() {
        if (object) base(object)->letGo();
    }
    Ptr& operator=(Ptr other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    T* get() const { return object; }
    T* operator->() const { return used(object); }
    T& operator*() const { return *used(object); }
    operator T*() const& { return object; }
    operator T*() && = delete;    // the object would be gone in the next line
    explicit operator bool() const& { return object; }
    explicit operator bool() && { return object; }
    bool isOnlyHolder() const { return object && base(object)->holders == 1; }    // for caches

private:
    template <class U> friend class Ptr;
    template <class U> friend Ptr<U> adopt(U* object);
    static Ref* base(T* object) { return const_cast<std::remove_const_t<T>*>(object); }

    T* object = nullptr;
};

template <class T, class U> bool operator==(const Ptr<T>& a, const Ptr<U>& b) { return a.get() == b.get(); }
template <class T, class U> bool operator==(const Ptr<T>& a, U* b) { return a.get() == b; }
template <class T> bool operator==(const Ptr<T>& a, std::nullptr_t) { return !a.get(); }

// Takes over the reference that a new object starts with.
template <class T> Ptr<T> adopt(T* object) {
    Ptr<T> owner;
    owner.object = object;
    return owner;
}

// Makes an object and initialises it; null when its init() fails.
template <class T, class... Args> Ptr<T> make(Args&&... args) {
    Ptr<T> object = adopt(new T(std::forward<Args>(args)...));
    if constexpr (requires { object->init(); }) {
        if (!object->init()) return nullptr;
    }
    return object;
}

// Watches an object without owning it; reads null from the moment its destruction begins.
template <class T> class WeakPtr {
public:
    WeakPtr() = default;
    WeakPtr(std::nullptr_t) {}
    WeakPtr(T* object) : object(object), cell(object ? static_cast<Ref*>(object)->watch() : nullptr) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    WeakPtr(const Ptr<U>& other) : WeakPtr(static_cast<T*>(other.get())) {}
    WeakPtr(const WeakPtr& other) : object(other.object), cell(other.cell) {
        if (cell) ++cell->watchers;
    }
    WeakPtr(WeakPtr&& other) noexcept
        : object(std::exchange(other.object, nullptr)), cell(std::exchange(other.cell, nullptr)) {}
    ~WeakPtr() {
        if (cell && --cell->watchers == 0) delete cell;
    }
    WeakPtr& operator=(WeakPtr other) noexcept {
        std::swap(object, other.object);
        std::swap(cell, other.cell);
        return *this;
    }

    T* get() const { return cell && cell->object ? object : nullptr; }
    T* operator->() const { return used(get()); }
    T& operator*() const { return *used(get()); }
    operator T*() const { return get(); }
    explicit operator bool() const { return get(); }

private:
    T* object = nullptr;
    WeakCell* cell = nullptr;
};

}
