#pragma once

#include "game/Engine.h"

#include <algorithm>
#include <variant>

namespace kirzo {

// How a reply fills a record: one row for each key, with the value to use if the key is missing.
//
//     const Field<RaidInfo> raidFields[] = {
//         {"lastHp", &RaidInfo::lastHp, 0},
//         {"sec",    &RaidInfo::sec,    unchanged},
//     };
//     readFields(readRecord(reply, "raidInfo"), raidInfo, raidFields);
//
// Replies come from outside: a value that can't be converted to the member's type counts as missing. Without
// a dictionary, every key is missing. Any number is possible, so add and subtract with 64 bits: clampToInt().
inline constexpr std::nullopt_t unchanged = std::nullopt;

template <class Record> struct Field {
    const char* key;
    std::variant<int Record::*, int64_t Record::*, float Record::*, bool Record::*, std::string Record::*>
        member;
    std::optional<int> missing;    // for a text, 0 means empty
};

inline void readValue(const Ref* value, int& member) { member = toInt(value, member); }
inline void readValue(const Ref* value, int64_t& member) {
    constexpr int64_t largest = int64_t(1) << 53;    // that JSON holds exactly; sums don't overflow
    member = std::clamp(toInt64(value, member), -largest, largest);
}
inline void readValue(const Ref* value, float& member) { member = float(toDouble(value, member)); }
inline void readValue(const Ref* value, bool& member) { member = toInt64(value, member) != 0; }
// The overloads for texts aren't inlined: the compiler would warn about them in records that have no text.
[[gnu::noinline]] inline void readValue(const Ref* value, std::string& member) {
    member = toText(value, member);
}

template <class Number> void setMissing(Number& member, int missing) { member = Number(missing); }
[[gnu::noinline]] inline void setMissing(std::string& member, int) { member.clear(); }

template <class Record> void readField(const Ref* value, Record& record, const Field<Record>& field) {
    std::visit(
        [&](auto member) {
            if (field.missing) setMissing(record.*member, *field.missing);
            readValue(value, record.*member);
        },
        field.member);
}

template <class Record, size_t n>
void readFields(const Dictionary* from, Record& record, const Field<Record> (&fields)[n]) {
    for (const Field<Record>& field : fields) readField(from ? from->at(field.key) : nullptr, record, field);
}

// A record inside a reply; null if there is none. A null from the server arrives as an empty dictionary.
inline const Dictionary* readRecord(const Dictionary* reply, const char* key) {
    const Dictionary* record = reply->getDictionary(key);
    return record && !record->empty() ? record : nullptr;
}

// Whether the reply has all of these keys.
inline bool hasAll(const Dictionary* reply, std::initializer_list<const char*> keys) {
    return reply && std::all_of(keys.begin(), keys.end(), [&](const char* key) { return reply->has(key); });
}

// Some tables arrive as arrays of numbers, in the order of `fields`.
template <class Record, size_t n>
void readFields(const Array* from, Record& record, const Field<Record> (&fields)[n]) {
    for (size_t i = 0; i < n; ++i) readField(from ? from->at(int(i)) : nullptr, record, fields[i]);
}

// A record for each dictionary in a list.
template <class Record, size_t n>
std::vector<Record> readRows(const Array* rows, const Field<Record> (&fields)[n]) {
    std::vector<Record> records;
    for (int i = 0; rows && i < rows->count(); ++i) {
        if (rows->getDictionary(i)) readFields(rows->getDictionary(i), records.emplace_back(), fields);
    }
    return records;
}

}
