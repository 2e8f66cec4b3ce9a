// Reads plain records from JSON and writes them back. A record lists its fields once:
//
//     struct Hero { int kind, level;
//                   template <class V> void fields(V& v) { v("kind", kind), v("level", level); } };
//
// Reading merges: fields that the text leaves out keep their values. An unknown name is an error, except in
// what an older version has stored (OldRecords). A record may also be written as an array of its values in
// order, which keeps long tables short.
#pragma once

#include <cstdint>
#include <json/json.h>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <vector>

namespace backend {

struct AnyField {
    template <class T> void operator()(const char*, T&) {}
};
template <class T>
concept Record = requires(T& t, AnyField& f) {
    t.fields(f);
};

struct OldRecords {    // while one exists, this thread skips unknown names
    static inline thread_local bool reading = false;
    OldRecords() { reading = true; }
    ~OldRecords() { reading = false; }
};

Json::Value parseJson(const std::string& text);    // throws on anything but one JSON value
Json::Value readJsonFile(const std::string& path);
std::string compact(const Json::Value& value);    // one line, UTF-8 as it is

inline void read(const Json::Value& v, Json::Value& out) { out = v; }
inline void read(const Json::Value& v, std::string& out) { out = v.asString(); }
inline void read(const Json::Value& v, int& out) { out = v.asInt(); }
inline void read(const Json::Value& v, int64_t& out) { out = v.asInt64(); }
inline void read(const Json::Value& v, double& out) { out = v.asDouble(); }

template <Record T> void read(const Json::Value& v, T& out);
template <class T> void read(const Json::Value& v, std::vector<T>& out) {
    out.clear();
    for (const Json::Value& element : v) read(element, out.emplace_back());
}
template <class T> void read(const Json::Value& v, std::optional<T>& out) {
    if (v.isNull()) return out.reset();
    if (!out) out.emplace();
    read(v, *out);
}
template <class K, class T> void read(const Json::Value& v, std::map<K, T>& out) {
    for (const std::string& name : v.getMemberNames())
        if constexpr (std::is_same_v<K, int>) read(v[name], out[std::stoi(name)]);
        else read(v[name], out[name]);
}

template <Record T> std::string unknownField(const Json::Value& v, T& record) {
    if (v.isArray()) return "too many values: " + compact(v);
    std::vector<std::string> names = v.getMemberNames();
    auto field = [&](const char* name, auto&) { std::erase(names, name); };
    record.fields(field);
    return "has no field called " + names.front();
}

template <Record T> void read(const Json::Value& v, T& out) {
    Json::ArrayIndex seen = 0;
    auto field = [&, place = Json::ArrayIndex(0)](const char* name, auto& member) mutable {
        const Json::Value* value = v.isArray()        ? (place < v.size() ? &v[place] : nullptr)
                                   : v.isMember(name) ? &v[name]
                                                      : nullptr;
        ++place;
        if (!value) return;
        ++seen;
        try {
            read(*value, member);
        } catch (const std::exception& e) {
            throw std::invalid_argument(std::string(name) + ": " + e.what());
        }
    };
    if (!v.isArray() && !v.isObject()) throw std::invalid_argument("not a record: " + compact(v));
    out.fields(field);
    if (seen != v.size() && !OldRecords::reading) throw std::invalid_argument(unknownField(v, out));
}

inline Json::Value write(const Json::Value& v) { return v; }
inline Json::Value write(const std::string& v) { return v; }
inline Json::Value write(int v) { return v; }
inline Json::Value write(int64_t v) { return Json::Int64(v); }
inline Json::Value write(double v) { return v; }

template <Record T> Json::Value write(const T& record);
template <class T> Json::Value write(const std::vector<T>& v) {
    Json::Value out(Json::arrayValue);
    for (const T& element : v) out.append(write(element));
    return out;
}
template <class T> Json::Value write(const std::optional<T>& v) { return v ? write(*v) : Json::Value(); }
template <class K, class T> Json::Value write(const std::map<K, T>& v) {
    Json::Value out(Json::objectValue);
    for (const auto& [key, value] : v)
        if constexpr (std::is_same_v<K, int>) out[std::to_string(key)] = write(value);
        else out[key] = write(value);
    return out;
}
template <Record T> Json::Value write(const T& record) {
    Json::Value out(Json::objectValue);
    auto field = [&](const char* name, auto& member) { out[name] = write(member); };
    const_cast<T&>(record).fields(field);
    return out;
}

}
