#pragma once

#include "game/Engine.h"

#include <span>
#include <variant>

namespace kirzo {

// How a reply fills a record: a row a key, with what a missing key means.
//
//     const Field<RaidInfo> raidFields[] = {
//         {"lastHp", &RaidInfo::lastHp, 0},
//         {"sec",    &RaidInfo::sec,    unchanged},
//     };
//     readFields(reply->getDictionary("raidInfo"), raidInfo, raidFields);
//
// Replies come from outside: a value that does not read as what the member holds counts as missing. So does
// everything when there is no dictionary at all.
inline constexpr std::nullopt_t unchanged = std::nullopt;

template <class Record> struct Field {
    const char* key;
    std::variant<int Record::*, int64_t Record::*, float Record::*, bool Record::*, std::string Record::*>
        member;
    std::optional<int> missing;    // of a text: 0 is the empty one
};

inline void readValue(const Ref* value, int& member, int missing) { member = toInt(value, missing); }
inline void readValue(const Ref* value, int64_t& member, int64_t missing) {
    member = toInt64(value, missing);
}
inline void readValue(const Ref* value, float& member, float missing) {
    member = float(toDouble(value, missing));
}
inline void readValue(const Ref* value, bool& member, bool missing) { member = toInt64(value, missing) != 0; }

template <class Record> void readField(const Ref* value, Record& record, const Field<Record>& field) {
    std::visit(
        [&](auto pointer) {
            auto& member = record.*pointer;
            using Member = std::remove_reference_t<decltype(member)>;
            if constexpr (std::is_same_v<Member, std::string>)
                member = toText(value, field.missing ? "" : member);
            else readValue(value, member, field.missing ? Member(*field.missing) : member);
        },
        field.member);
}

template <class Record, size_t n>
void readFields(const Dictionary* from, Record& record, const Field<Record> (&fields)[n]) {
    for (const Field<Record>& field : fields) readField(from ? from->at(field.key) : nullptr, record, field);
}

// Some tables come as arrays of numbers, in the order of the rows.
template <class Record, size_t n>
void readFields(const Array* from, Record& record, const Field<Record> (&fields)[n]) {
    for (size_t i = 0; i < n; ++i) readField(from ? from->at(int(i)) : nullptr, record, fields[i]);
}

// A record for each dictionary of a list.
template <class Record, size_t n>
std::vector<Record> readRows(const Array* rows, const Field<Record> (&fields)[n]) {
    std::vector<Record> records;
    for (int i = 0; rows && i < rows->count(); ++i) {
        if (rows->getDictionary(i)) readFields(rows->getDictionary(i), records.emplace_back(), fields);
    }
    return records;
}

}
