/*
 * Compares JSON values with shapes that are read from a text table. Reader parses the table once,
 * on first use, into trees of Shape and Field. check() then walks a value and its shape together,
 * with checkFields() for the keys, and stops at the first mismatch, which comes back as a text
 * with the path to it; "" means a match. Once the contents of a named object, row or map have
 * passed, checkRule() adds the test that `rules` holds for that name. The functions at the end
 * pick the shape and start the walk.
 */
#include "backend/Shapes.h"

#include "backend/Goods.h"
#include "rules/Buddies.h"
#include "rules/Quests.h"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <map>
#include <set>
#include <stdexcept>
#include <vector>

namespace backend {

namespace {

// Shape and Field contain each other, so one must be announced first; a vector may name an element
// type that is completed later.
struct Field;
struct Shape {
    enum Kind { number, flag, text, any, object, row, map, list } kind = number;
    std::string name;              // if set, the rules for that name apply, too
    std::vector<Field> fields;     // of an object or a row
    std::vector<Shape> element;    // of a list or a map; always one
    unsigned count = 0;            // of a list, 0 = any number
    bool orMore = false;           // `count` is the minimum
};
struct Field {
    std::string key;
    bool optional = false;
    Shape shape;
};

struct Request {
    Shape parameters;
    std::vector<Shape> replies;    // the good one, then the refusals
};

// --- Reading the table ---------------------------------------------------------------------------

class Reader {
public:
    std::map<std::string, Request> requests;
    std::map<std::string, Shape> shapes;

    // A parser with one token of look-ahead: `token` is the next one to use, and `at` lies just
    // behind it. An empty token means the end of the text and ends the loop over the definitions.
    explicit Reader(const std::string& path) {
        std::ifstream file(path);
        // A # starts a comment; without one, find() gives npos and substr() keeps the whole line.
        // The added line break keeps the words of two lines apart.
        for (std::string line; std::getline(file, line);) text += line.substr(0, line.find('#')) + '\n';
        for (next(); !token.empty();) definition();
    }

private:
    std::string text, token;
    size_t at = 0;

    // Splits the text into words, "..." and single other characters: "[2+ i]" becomes [ 2 + i ]. A
    // count needs a space or a + behind it, since "2i" would be one token.
    void next() {
        while (at < text.size() && std::isspace(static_cast<unsigned char>(text[at]))) ++at;
        const auto word = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; };
        const size_t from = at;
        while (at < text.size() && word(text[at])) ++at;
        if (at == from && at < text.size()) at += text.compare(at, 3, "...") == 0 ? 3 : 1;
        token = text.substr(from, at - from);
    }
    std::string taken() {
        std::string old = token;
        next();
        return old;
    }
    bool take(const char* expected) {
        if (token != expected) return false;
        next();
        return true;
    }
    void need(const char* expected) {
        if (!take(expected))
            throw std::runtime_error("shapes: '" + std::string(expected) + "' expected before '" + token +
                                     "' " + text.substr(at, 40));
    }

    // Reads `name = shape` or `name:action(parameters) reply | refusal`. Without an action the key
    // ends with the colon.
    void definition() {
        const std::string name = taken();
        if (take("=")) {
            // The right side is evaluated first, so the name is still unknown while its own shape
            // is read: a shape can't refer to itself.
            shapes[name] = shape();
            // Set after the copy: with `A = B`, A has the fields of B, but the rule for A instead
            // of the one for B.
            shapes[name].name = name;
            return;
        }
        need(":");
        const std::string action = token == "(" ? "" : taken();
        Request& request = requests[name + ":" + action];
        need("(");
        request.parameters = object(")");
        do request.replies.push_back(shape());
        while (take("|"));
    }

    Shape shape() {
        if (take("{")) return object("}");
        if (take("(")) {
            Shape row = object(")");
            row.kind = Shape::row;
            return row;
        }
        if (take("[")) {
            Shape list{Shape::list, {}, {}, {}, 0};
            // [3 i] takes exactly 3 numbers, [3+ i] at least 3, and [i] any number, as `count`
            // stays 0.
            if (std::isdigit(static_cast<unsigned char>(token[0]))) list.count = unsigned(std::stoi(taken()));
            list.orMore = take("+");
            list.element.push_back(shape());
            need("]");
            return list;
        }
        static const std::map<std::string, Shape::Kind> letters = {
            {"i", Shape::number}, {"f", Shape::flag}, {"s", Shape::text}, {"any", Shape::any}};
        const std::string name = taken();
        if (const auto letter = letters.find(name); letter != letters.end())
            return {letter->second, {}, {}, {}, 0};
        // A shape must stand above its first use. The result is a copy that keeps the name, so the
        // shape's rule applies wherever it is nested, too.
        if (!shapes.contains(name)) throw std::runtime_error("shapes: no shape is called " + name);
        return shapes[name];
    }

    // Reads up to and including `end`; the opening bracket is already taken. A * makes a map,
    // whose keys are free and whose values share one shape.
    Shape object(const char* end) {
        Shape object{Shape::object, {}, {}, {}, 0};
        if (take("*")) {
            object.kind = Shape::map;
            object.element.push_back(shape());
            need(end);
            return object;
        }
        while (!take(end)) {
            if (take("...")) {
                const Shape other = shape();
                // Keys that are already there win, so a field that replaces one of the other shape
                // must stand before the "...". Only fields come over, not the name and its rule.
                for (const Field& field : other.fields)
                    if (std::ranges::find(object.fields, field.key, &Field::key) == object.fields.end())
                        object.fields.push_back(field);
            } else {
                // A brace list is evaluated from left to right, so the key is taken before the
                // question mark is tried.
                Field field{taken(), take("?"), {}};
                // A key without a shape keeps the default kind, a number.
                if (token != "," && token != end) field.shape = shape();
                object.fields.push_back(field);
            }
            if (token != end) need(",");
        }
        return object;
    }
};

const Reader& table() {
    // Initialised by the first call, and only once even if several threads arrive together. If the
    // constructor throws, the next call tries again.
    static const Reader reader(BACKEND_DATA "/shapes.txt");
    return reader;
}

// --- Rules that a shape alone can't express ------------------------------------------------------

std::string checkBuddy(const Json::Value& buddy, const char* typeKey) {
    const int attr = buddy["attr"].asInt(), rank = buddy["rank"].asInt(), level = buddy["level"].asInt();
    const int type = buddy[typeKey].asInt();
    return level >= 1 && checkValidityBuddy(attr, rank, level, type) ? "" : "no such buddy exists";
}

std::string checkOwnBuddy(const Json::Value& buddy) { return checkBuddy(buddy, "skillid"); }
std::string checkTeamRow(const Json::Value& buddy) { return checkBuddy(buddy, "type"); }

// The lists run in parallel: with two entries in "type", "clearNum" and "achievementCount" need
// two as well. The other lists of presents follow "presentType" in the same way.
std::string checkQuest(const Json::Value& quest) {
    for (const char* key : {"clearNum", "achievementCount"})
        if (quest[key].size() != quest["type"].size()) return "the conditions' lists differ in length";
    for (const char* key : {"presentNum", "presentBuddyAttr", "presentBuddyRank", "presentBuddyLevel",
                            "presentBuddyType", "presentBonusStage"})
        if (quest[key].size() != quest["presentType"].size()) return "the presents' lists differ in length";
    return quest["type"].empty() || quest["presentType"].empty() ? "a quest needs a condition and a present"
                                                                 : "";
}

std::string checkWorldRanking(const Json::Value& data) {
    const Json::Value& rows = data["rankingList"];
    for (Json::ArrayIndex i = 0; i < rows.size(); ++i) {
        // The last place comes first: three rows have the ranks 3, 2, 1. The cast is needed
        // because jsoncpp compares the types, too, and size() is unsigned.
        if (rows[i]["rank"] != Json::Value(int(rows.size() - i)))
            return "the places have gaps or a wrong order";
        if (i > 0 && rows[i]["score"].asInt() < rows[i - 1]["score"].asInt()) return "the scores do not rise";
    }
    // With ten rows, upRank may be 10 at most, and downRank 11, one past the last row.
    if (data["upRank"].asUInt() > rows.size()) return "upRank lies behind the last row";
    return data["downRank"].asUInt() > rows.size() + 1 ? "downRank lies behind the last row" : "";
}

// Positions rise strictly from 0 or more and stay below partyPlaces. Gaps are allowed, but 0, 0 is
// refused, as the second is not above `last`.
std::string checkParty(const Json::Value& party) {
    int last = -1;
    for (const Json::Value& place : party["buddiesList"]) {
        if (place["position"].asInt() <= last || place["position"].asInt() >= partyPlaces)
            return "the positions do not rise";
        last = place["position"].asInt();
    }
    return "";
}

std::string checkGift(const Json::Value& gift) {
    const std::string name = gift["goods"].asString();
    const std::span<const GoodsRow> goods = goodsRows();
    if (std::ranges::find(goods, name, &GoodsRow::name) == goods.end()) return "no present is called " + name;
    return name == "buddy" ? checkBuddy(gift, "type") : "";
}

std::string checkCondition(const Json::Value& condition) {
    const std::string name = condition["what"].asString();
    const bool isKnown = std::ranges::count(questConditionNames, name, &QuestConditionName::name);
    return isKnown ? "" : "no condition is called " + name;
}

std::string checkOdds(const Json::Value& odds) {
    int sum = 0;
    for (const Json::Value& percent : odds) sum += percent.asInt();
    return sum == 100 ? "" : "the ranks add up to " + std::to_string(sum) + " percent, not to 100";
}

// A copied row may still have the old id.
std::string checkIds(const Json::Value& file) {
    // One table serves several files: a list that a file lacks reads as null, which has no rows.
    constexpr const char* lists[][2] = {
        {"quests", "id"}, {"purchaseInfo", "purchaseid"}, {"purchasecoinmast", "purchaseid"}};
    for (const auto& [list, key] : lists) {
        std::set<Json::Value> ids;
        for (const Json::Value& row : file[list])
            if (!ids.insert(row[key]).second)
                return std::string(list) + ": two have the " + key + " " + row[key].asString();
    }
    return "";
}

std::string checkPresets(const Json::Value& presets) {
    // Only one step is allowed: if A is like B, B can't have a "like" of its own.
    for (const std::string& name : presets.getMemberNames())
        if (presets[presets[name]["like"].asString()].isMember("like"))
            return name + ": is like one that is like another";
    return "";
}

const std::map<std::string, std::string (*)(const Json::Value&)> rules = {
    {"Buddy", checkOwnBuddy},
    {"QuestInfo", checkQuest},
    {"WorldRanking", checkWorldRanking},
    {"LastWorldRanking", checkWorldRanking},
    {"Party", checkParty},
    {"Gift", checkGift},
    {"Condition", checkCondition},
    {"Odds", checkOdds},
    {"TeamRow", checkTeamRow},
    {"masters", checkIds},
    {"campaigns", checkIds},
    {"presets", checkPresets},
};

// --- Checking ------------------------------------------------------------------------------------

bool isNumberText(const std::string& text) {
    // An empty text and a lone "-" have no digit and fail. At most 11 characters pass, the length
    // of -2147483648.
    const size_t digits = text.starts_with('-') ? 1 : 0;
    return text.size() > digits && text.size() < 12 &&
           std::all_of(text.begin() + digits, text.end(), [](unsigned char c) { return std::isdigit(c); });
}

std::string faultAt(const std::string& place, const std::string& what) {
    return (place.empty() ? "" : place + ": ") + what;
}

std::string below(const std::string& place, const std::string& key) {
    return place.empty() ? key : place + "." + key;
}

// Runs after the contents have passed, so a rule never sees keys that don't fit the shape. It is
// called for objects, rows and maps; the name of a list or a single value brings no rule.
std::string checkRule(const Shape& shape, const Json::Value& value, const std::string& place) {
    const auto rule = rules.find(shape.name);
    const std::string wrong = rule == rules.end() ? "" : rule->second(value);
    return wrong.empty() ? "" : faultAt(place, wrong);
}

std::string check(const Shape& shape, const Json::Value& value, const std::string& place, bool texts);

std::string checkFields(const Shape& shape, const Json::Value& value, const std::string& place, bool texts) {
    // Counts the keys that the shape knows. Only if the value has more, say four with three known,
    // are the names searched for the foreign one.
    size_t known = 0;
    for (const Field& field : shape.fields) {
        const std::string inner = below(place, field.key);
        if (value.isMember(field.key)) {
            ++known;
            if (auto wrong = check(field.shape, value[field.key], inner, texts); wrong.size()) return wrong;
        } else if (!field.optional) return inner + ": missing";
    }
    if (known < value.size())
        for (const std::string& key : value.getMemberNames())
            if (std::ranges::find(shape.fields, key, &Field::key) == shape.fields.end())
                return faultAt(place, "has no key called " + key + " in backend/data/shapes.txt");
    return checkRule(shape, value, place);
}

// `texts`: the values come from a request's body, where a number is a text too.
std::string check(const Shape& shape, const Json::Value& value, const std::string& place, bool texts) {
    const auto fault = [&place](const std::string& what) { return faultAt(place, what); };
    switch (shape.kind) {
    case Shape::any: return value.isObject() ? "" : fault("not an object");
    case Shape::text: return value.isString() ? "" : fault("not a text");
    case Shape::number:
        // isInt() also accepts a real without a fraction, such as 3.0, so the type is tested as
        // well. isUInt() extends the range to 4294967295.
        return (texts ? value.isString() && isNumberText(value.asString())
                      : (value.isInt() || value.isUInt()) && value.type() != Json::realValue)
                   ? ""
                   : fault("not a whole number of 32 bits");
    case Shape::flag:
        // true and false are no flags, since the comparison includes the type.
        return (texts ? value == "0" || value == "1" : value == 0 || value == 1)
                   ? ""
                   : fault("not a flag (0 or 1)");
    case Shape::list:
        if (!value.isArray()) return fault("not a list");
        if (value.size() < shape.count || (value.size() > shape.count && shape.count && !shape.orMore))
            return fault("not " + std::to_string(shape.count) + (shape.orMore ? " or more" : "") +
                         " elements");
        for (Json::ArrayIndex i = 0; i < value.size(); ++i)
            if (auto wrong = check(shape.element[0], value[i], place + "[" + std::to_string(i) + "]", texts);
                wrong.size())
                return wrong;
        return "";
    case Shape::map:
        if (!value.isObject()) return fault("not an object");
        for (const std::string& key : value.getMemberNames())
            if (auto wrong = check(shape.element[0], value[key], below(place, key), texts); wrong.size())
                return wrong;
        return checkRule(shape, value, place);
    case Shape::row: {
        if (!value.isArray() || value.size() > shape.fields.size()) return fault("not such a row");
        Json::Value named(Json::objectValue);
        // The array becomes an object by position, so rows get the same checks and rules as
        // objects, and faults name the key. A shorter row passes if the fields left off are
        // optional.
        for (Json::ArrayIndex i = 0; i < value.size(); ++i) named[shape.fields[i].key] = value[i];
        return checkFields(shape, named, place, texts);
    }
    case Shape::object: break;
    }
    return value.isObject() ? checkFields(shape, value, place, texts) : fault("not an object");
}

}

std::vector<std::string> requestNames() {
    std::vector<std::string> names;
    for (const auto& [name, request] : table().requests) names.push_back(name);
    return names;
}

std::string checkRequest(const std::string& name, const std::string& action, const Json::Value& asked) {
    const auto request = table().requests.find(name + ":" + action);
    return request == table().requests.end() ? "there is no such request"
                                             : check(request->second.parameters, asked, "", true);
}

std::string checkReply(const std::string& name, const std::string& action, const Json::Value& reply) {
    const auto request = table().requests.find(name + ":" + action);
    if (request == table().requests.end()) return "there is no such request";
    const std::vector<Shape>& replies = request->second.replies;
    // The refusals are tried first, so a reply that fits nothing is described by its difference
    // from the good one. replies[0] exists, as definition() reads at least one.
    for (size_t i = 1; i < replies.size(); ++i)
        if (check(replies[i], reply, "", false).empty()) return "";
    return check(replies[0], reply, "", false);
}

std::string checkData(const std::string& file, const Json::Value& data) {
    // A data file's name is also the name of its shape; at() throws if the table has none.
    return check(table().shapes.at(file), data, "", false);
}

}
