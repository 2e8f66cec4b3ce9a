/*
 * Draws random trouble for a test game: changes to the world as JSON texts from fixed tables, and
 * faults of a reply. A fault either describes what happens to the reply on its way, such as a
 * status, a cut or a delay, or carries a function that edits the parsed values later. Both such
 * functions, inflate() and twist(), first list the reply's values with collect(). Each choice
 * comes from the caller's generator, so the same state of it gives the same mishap.
 */
#include "tests/support/Mishaps.h"

#include <climits>
#include <iterator>

namespace kirzo::mishaps {

namespace {

constexpr const char* phoneChanges[] = {
    R"({"phone": {"dialogButton": 0}})",       R"({"phone": {"dialogButton": 1}})",
    R"({"phone": {"purchaseCodes": [3]}})",    R"({"phone": {"purchaseCodes": [1, 2]}})",
    R"({"phone": {"shopDelay": 5}})",          R"({"phone": {"shopDelay": 0}})",
    R"({"phone": {"shopAnswers": 2}})",        R"({"phone": {"shopAnswers": 1}})",
    R"({"phone": {"failRankings": 2}})",       R"({"phone": {"failFriends": 1}})",
    R"({"phone": {"failProfiles": 2}})",       R"({"phone": {"failBalance": 2}})",
    R"({"phone": {"failScores": 1}})",         R"({"phone": {"language": 1}})",
    R"({"phone": {"language": 2}})",           R"({"phone": {"messengerInstalled": 0}})",
    R"({"phone": {"messengerInstalled": 1}})",
};

constexpr const char* playerChanges[] = {
    R"({"player": {"gems": {"free": 0, "paid": 0}}})",
    R"({"player": {"gems": {"free": 99999, "paid": 0}}})",
    R"({"player": {"gold": {"free": 0, "paid": 0}}})",
    R"({"player": {"gold": {"free": 999999999, "paid": 0}}})",
    R"({"player": {"tickets": 0}})",
    R"({"player": {"tickets": 99}})",
    R"({"player": {"level": 50}})",
    R"({"player": {"buddies": []}})",
    R"({"player": {"messages": []}})",
    R"({"player": {"name": "A name that is much too long for any place where it is shown"}})",
    R"({"friends": []})",
    R"({"worldWar": {"rivals": []}})",
    R"({"worldWar": {"open": 0}})",
    R"({"next": {"raid": 1}})",
    R"({"next": {"raid": 0}})",
    R"({"salesFusion": 1})",
    R"({"salesLottery": 1})",
    R"({"thirdTab": 9})",
};

constexpr int statuses[] = {403, 404, 500, 503};
constexpr const char* texts[] = {"",     "{}",           "[]",
                                 "null", "{\"coin\": 1", "<html>Welcome to our network</html>"};
constexpr const char* extremes[] = {"2147483647", "-2147483648", "9223372036854775807",
                                    "-9223372036854775808"};
constexpr int latest = 35;    // seconds; the game waits for 30

// The list must not be empty, as the draw is taken modulo its length.
template <class List> auto choose(const List& list, std::mt19937& dice) {
    return list[dice() % std::size(list)];
}

// Lists a value before its parts, so the reply itself comes first. The pointers lead into the
// reply and go stale when a container above them changes.
void collect(Json::Value& value, std::vector<Json::Value*>& all) {
    all.push_back(&value);
    if (!value.isObject() && !value.isArray()) return;
    for (Json::Value& part : value) collect(part, all);
}

// Spoils a few values in a reply: another type, a strange number, nothing, too much.
void twist(Json::Value& reply, unsigned seed) {
    std::mt19937 dice(seed);
    const Json::Value strange[] = {
        Json::Value(), 0,  -1,       1,    99,   INT_MAX,          INT_MIN,
        1e300,         "", "a text", "-7", true, Json::arrayValue, Json::objectValue};
    std::vector<Json::Value*> all;
    collect(reply, all);
    // One to four changes, and one more per 100 values: a reply with 250 values gets 3 to 6.
    for (size_t left = 1 + dice() % 4 + all.size() / 100; left > 0; --left) {
        Json::Value& value = *all[dice() % all.size()];
        // The reply as a whole keeps its type. Such a draw is used up all the same, so a reply
        // without parts comes through unchanged and the loop still ends.
        if (&value == &reply) continue;
        // The first element is copied before the array grows, because growing must not touch the
        // value being read.
        if (value.isArray() && !value.empty() && dice() % 2) value.append(Json::Value(value[0]));
        else if (value.isObject() && !value.empty() && dice() % 2)
            value.removeMember(value.getMemberNames()[dice() % value.size()]);
        else value = strange[dice() % std::size(strange)];
        all.clear();    // the change may have deleted some
        collect(reply, all);
    }
}

}

void inflate(Json::Value& reply, const Json::Value& number) {
    std::vector<Json::Value*> all;
    collect(reply, all);
    for (Json::Value* value : all) {
        // Replacing a number adds and removes no parts, so the collected pointers stay valid
        // throughout the loop.
        if (value->isNumeric() && *value != 0 && *value != 1) *value = number;
    }
}

backend::Fault ofAReply(std::mt19937& dice) {
    backend::Fault fault;
    // The draws 6 and 7 both end in the default, so twist() gets a quarter of the faults and each
    // other kind an eighth.
    switch (dice() % 8) {
    case 0: fault.status = choose(statuses, dice); break;
    case 1: fault.text = choose(texts, dice); break;
    case 2: fault.cut = true; break;
    case 3: fault.drop = true; break;
    // Whole seconds from 0 to 34, so a few replies come after the game has given up.
    case 4: fault.delay = double(dice() % latest); break;
    case 5:
        // The extremes are texts, so a number in the reply turns into a string such as
        // "2147483647".
        fault.twist = [number = choose(extremes, dice)](Json::Value& reply) { inflate(reply, number); };
        break;
    // The seed is drawn now, not when the reply is edited. Other draws in between therefore don't
    // change what happens to this reply.
    default: fault.twist = [seed = dice()](Json::Value& reply) { twist(reply, seed); };
    }
    return fault;
}

std::string ofThePhone(std::mt19937& dice) { return choose(phoneChanges, dice); }
std::string ofThePlayer(std::mt19937& dice) { return choose(playerChanges, dice); }

}
