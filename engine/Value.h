#pragma once

#include "engine/Ref.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

// A text or a number in a dictionary or an array. Each kind knows how to convert itself to a number or a
// text, so that readers never cast blindly.
class Value : public Ref {
public:
    virtual std::optional<int64_t> toInteger() const = 0;
    virtual std::optional<double> toDouble() const = 0;
    virtual std::string toText() const = 0;
};

class String : public Value {
public:
    static Ptr<String> create(std::string text) { return make<String>(std::move(text)); }
    explicit String(std::string text = {}) : text(std::move(text)) {}

    std::optional<int64_t> toInteger() const override;    // nothing if the text isn't a decimal number
    std::optional<double> toDouble() const override;
    std::string toText() const override { return text; }

    std::string text;
};

class Integer : public Value {
public:
    static Ptr<Integer> create(int32_t value) { return make<Integer>(value); }
    explicit Integer(int32_t value = 0) : value(value) {}

    std::optional<int64_t> toInteger() const override { return value; }
    std::optional<double> toDouble() const override { return value; }
    std::string toText() const override { return std::to_string(value); }

    int32_t value;
};

class Double : public Value {
public:
    static Ptr<Double> create(double value) { return make<Double>(value); }
    explicit Double(double value = 0) : value(value) {}

    std::optional<int64_t> toInteger() const override;    // nothing outside 64 bits
    std::optional<double> toDouble() const override { return value; }
    std::string toText() const override;

    double value;
};

class Array;
class Dictionary;

// Reads an element of a container: its value, or `missing` if there is none or it is of another kind.
int toInt(const Ref* element, int missing = 0);    // also `missing` outside 32 bits
int64_t toInt64(const Ref* element, int64_t missing = 0);
double toDouble(const Ref* element, double missing = 0);
std::string toText(const Ref* element, std::string_view missing = {});

// For sums: calculated with 64 bits, they end at the largest and the smallest int.
constexpr int clampToInt(int64_t sum) { return int(std::clamp<int64_t>(sum, INT32_MIN, INT32_MAX)); }

// Something to put into a container: any object, or a number or text, which is turned into one.
class Element : public Ptr<Ref> {
public:
    template <class T> Element(const Ptr<T>& object) : Ptr<Ref>(object) {}
    Element(std::nullptr_t) {}
    Element(int value) : Ptr<Ref>(Integer::create(value)) {}
    Element(std::string text) : Ptr<Ref>(String::create(std::move(text))) {}
    Element(const char* text) : Element(std::string(text)) {}
};

// A list of objects of any kind.
class Array : public Ref {
public:
    static Ptr<Array> create() { return make<Array>(); }
    static Ptr<Array> create(std::initializer_list<Element> elements);

    int count() const { return int(elements.size()); }
    bool empty() const { return elements.empty(); }
    Ref* at(int index) const;    // null outside
    template <class T> T* at(int index) const { return dynamic_cast<T*>(at(index)); }
    int getInt(int index, int missing = 0) const { return toInt(at(index), missing); }
    Array* getArray(int index) const { return at<Array>(index); }
    Dictionary* getDictionary(int index) const;

    void append(const Element& element) { elements.push_back(element); }
    void replace(int index, const Ptr<Ref>& element);
    void removeAt(int index);
    void remove(const Ref* element);    // only this very object, and only once
    void removeAll() { elements.clear(); }
    bool contains(const Ref* element) const { return indexOf(element) >= 0; }
    int indexOf(const Ref* element) const;                           // -1 when missing
    void sort(const std::function<bool(Ref* a, Ref* b)>& before);    // equal ones keep their order

    std::vector<Ptr<Ref>>::const_iterator begin() const { return elements.begin(); }
    std::vector<Ptr<Ref>>::const_iterator end() const { return elements.end(); }

private:
    std::vector<Ptr<Ref>> elements;
};

// Maps keys to objects. Keys stay in the order they were added; a replaced one moves to the end.
class Dictionary : public Ref {
public:
    struct Pair {
        std::string_view key;
        Element value;
    };
    static Ptr<Dictionary> create() { return make<Dictionary>(); }
    static Ptr<Dictionary> create(std::initializer_list<Pair> pairs);    // null values are left out

    int count() const { return int(index.size()); }
    bool empty() const { return index.empty(); }
    bool has(std::string_view key) const { return at(key); }
    Ref* at(std::string_view key) const;    // null when missing
    template <class T> T* at(std::string_view key) const { return dynamic_cast<T*>(at(key)); }
    int getInt(std::string_view key, int missing = 0) const { return toInt(at(key), missing); }
    int64_t getInt64(std::string_view key, int64_t missing = 0) const { return toInt64(at(key), missing); }
    double getDouble(std::string_view key, double missing = 0) const { return toDouble(at(key), missing); }
    std::string getText(std::string_view key, std::string_view missing = {}) const {
        return toText(at(key), missing);
    }
    Array* getArray(std::string_view key) const { return at<Array>(key); }
    Dictionary* getDictionary(std::string_view key) const { return at<Dictionary>(key); }

    void set(std::string_view key, const Element& value);    // null removes the key
    void remove(std::string_view key);
    void removeAll();

    std::vector<std::string> keys() const;
    std::vector<Ptr<Ref>> values() const;

private:
    struct Entry {
        std::string key;
        Ptr<Ref> value;    // null: removed, dropped at the next compaction
    };
    void compact();

    std::vector<Entry> entries;
    std::unordered_map<std::string, size_t> index;
};

}
