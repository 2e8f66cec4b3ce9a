/*
 * Checks how JSON turns into engine objects and how these are written back, as JSON for storage or
 * as the parameters of a request. The two outputs differ: stored JSON marks long numbers with a
 * suffix so that they can be told apart when read again, while a request has the bare digits.
 */
#include "game/phone/BoxedValues.h"
#include "tests/server/Reply.h"

using namespace kirzo;

namespace {

std::string kindOf(const Ref* object) {
    if (dynamic_cast<const Integer*>(object)) return "integer";
    if (dynamic_cast<const LongLongValue*>(object)) return "long";
    if (dynamic_cast<const Double*>(object)) return "double";
    if (dynamic_cast<const BooleanValue*>(object)) return "boolean";
    if (dynamic_cast<const String*>(object)) return "text";
    // Whatever is left counts as an array, even null, as a dynamic_cast of null gives null.
    return dynamic_cast<const Dictionary*>(object) ? "dictionary" : "array";
}

Ptr<Ref> read(const std::string& json, bool unmark = false) {
    // The value is wrapped in an array and taken out again, so true is parsed as [true].
    return convertJsonValueToEngineObject(parse("[" + json + "]")[0], unmark);
}

}

TEST(Conversion, JsonValuesGetTheRightType) {
    struct Case {
        const char *json, *kind, *text;
        bool unmark = false;
    };
    // From 2^31 up a number becomes long, but 2^32 is already a double, and so is anything below
    // -2^31. A decimal point makes a double even of a whole number. The suffix is taken off only
    // if unmark is set, needs its underscore, and gives 0 if no digits precede it.
    for (const Case& c : {
             Case{"-2147483648", "integer", "-2147483648"},
             {"2147483648", "long", "2147483648"},
             {"4294967296", "double", "4294967296"},
             {"-2147483649", "double", "-2147483649"},
             {"1.0", "double", "1"},
             {"true", "boolean", "true"},
             {"\"12_LongLong\"", "text", "12_LongLong"},
             {"\"1234567890123_LongLong\"", "long", "1234567890123", true},
             {"\"_LongLong\"", "long", "0", true},
             {"\"LongLong\"", "text", "LongLong", true},
         }) {
        const Ptr<Ref> object = read(c.json, c.unmark);
        EXPECT_EQ(kindOf(object), c.kind) << c.json;
        EXPECT_EQ(toText(object), c.text) << c.json;
    }
    // A JSON null comes out as a dictionary, not as a null pointer.
    EXPECT_EQ(kindOf(read("null").get()), "dictionary");
    EXPECT_EQ(kindOf(read("[null]").get()), "array");
}

TEST(Conversion, StoredDataComesBackUnchanged) {
    for (const char* json : {
             R"({})",
             R"([])",
             R"({"a":[true,false,-3],"time":"1401850800_LongLong","z":1})",
             R"([0.5,0.1,1.5e+07,1234567.25,1e-07])",
             R"(["\"quoted\" \\ back","キルゾ 🐱"])",
         }) {
        // Reading removes the long suffix and writing puts it back. The texts have no spaces and
        // use the writer's own number format, such as 1.5e+07, or they couldn't come back the
        // same.
        EXPECT_EQ(convertEngineObjectToJsonString(read(json, true).get(), true), json);
    }
    EXPECT_EQ(convertEngineObjectToJsonString(String::create("a\nb\x01").get(), true),
              "\"a\\u000ab\\u0001\"");
}

TEST(Conversion, NumbersInARequestKeepTheirFullPrecision) {
    for (const auto& [value, text] :
         std::vector<std::pair<double, const char*>>{{0.5, "0.5"},
                                                     {100, "100"},
                                                     {100000, "100000"},
                                                     {1.5e7, "1.5e+07"},
                                                     {1234567, "1234567"},
                                                     {0.1 + 0.2, "0.30000000000000004"}}) {
        // The sum of 0.1 and 0.2 needs 17 digits to be told from 0.3, while 0.5 must not grow any.
        EXPECT_EQ(convertEngineObjectToString(Double::create(value).get()), text);
    }
}

TEST(Conversion, ARequestKeepsTheOrderOfItsParameters) {
    const auto parameters = Dictionary::create({{"acquiredCoin", 500},
                                                {"none", Array::create()},
                                                {"missing", nullptr},
                                                {"a", 1},
                                                {"b", Array::create({2, "x+y%"})},
                                                {"c", BooleanValue::create(true)},
                                                {"d", LongLongValue::create(5000000000)}});
    // With true as the last argument acquiredCoin is left out. The empty array and the null vanish
    // either way, an array repeats its key with [] for each element, and nothing is escaped here.
    EXPECT_EQ(convertEngineObjectToString(parameters, "", true), "a=1&b[]=2&b[]=x+y%&c=true&d=5000000000");
    // Setting an existing key moves it to the end, so "a" is now written last.
    parameters->set("a", 7);
    EXPECT_EQ(convertEngineObjectToString(parameters, "", false),
              "acquiredCoin=500&b[]=2&b[]=x+y%&c=true&d=5000000000&a=7");
}
