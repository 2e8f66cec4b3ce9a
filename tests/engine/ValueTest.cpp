/*
 * Checks the boxed values that carry loose data, their containers and the text formatter. Reading
 * takes a fallback for what can't be converted, and containers and format put up with bad indexes,
 * missing arguments and wrong types instead of failing.
 */
#include "engine/Value.h"
#include "engine/Format.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

TEST(Values, CanBeReadAsNumbersOrText) {
    struct Case {
        Ptr<Ref> value;
        int integer;
        int64_t large;
        double real;
        const char* text;
    };
    // Fractions are cut off, so 2.75 gives 2. A number too large for the wanted type gives the
    // fallback, not the nearest limit. The long text is 2^53 + 1: a double can't hold it and
    // rounds to ...992, so toInt64 must read the digits without going through one.
    const Case cases[] = {
        {Integer::create(-7), -7, -7, -7, "-7"},
        {Double::create(2.75), 2, 2, 2.75, "2.75"},
        {Double::create(3000000000), -1, 3000000000, 3e9, "3000000000"},    // beyond 32 bits
        {String::create("9007199254740993"), -1, 9007199254740993, 9007199254740992.0, "9007199254740993"},
        {String::create("12.9"), 12, 12, 12.9, "12.9"},
        {String::create("abc"), -1, -1, -1, "abc"},
        {String::create("1e300"), -1, -1, 1e300, "1e300"},
        {Dictionary::create(), -1, -1, -1, "?"},    // how a null from a server arrives
        {nullptr, -1, -1, -1, "?"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(toInt(c.value.get(), -1), c.integer);
        EXPECT_EQ(toInt64(c.value.get(), -1), c.large);
        EXPECT_EQ(toDouble(c.value.get(), -1), c.real);
        EXPECT_EQ(toText(c.value.get(), "?"), c.text);
    }
}

TEST(Values, ADictionaryKeepsTheOrderAndMovesReplacedKeysToTheEnd) {
    auto body = Dictionary::create();
    for (int i = 0; i < 20; ++i) body->set("key" + std::to_string(i), i);
    for (int i = 3; i < 20; ++i) body->remove("key" + std::to_string(i));
    body->set("hello3", "first");
    body->set("last", 1);
    body->set("hello3", "again");
    // Stores the entry's own value again. The extra pointer keeps it alive while the old entry is
    // dropped.
    body->set("hello3", Ptr<Ref>(body->at("hello3")));
    EXPECT_THAT(body->keys(), ElementsAre("key0", "key1", "key2", "last", "hello3"));
    EXPECT_EQ(body->getText("hello3"), "again");
    EXPECT_EQ(body->getInt("key2"), 2);
    EXPECT_EQ(body->count(), 5);
}

TEST(Values, ArrayElementsCanBeSortedReplacedAndRemoved) {
    auto array = Array::create();
    for (int value : {4, 1, 3, 1}) array->append(value);
    const auto order = [&] {
        std::string text;
        for (const Ptr<Ref>& element : *array) text += toText(element.get(), "-");
        return text;
    };
    array->sort([](Ref* a, Ref* b) { return toInt(a) < toInt(b); });
    EXPECT_EQ(order(), "1134");
    array->remove(array->at(1));
    // There is no element 7, and nothing happens.
    array->removeAt(7);
    // Null is a valid element: it keeps its place and reads as the fallback "-".
    array->replace(0, nullptr);
    EXPECT_EQ(order(), "-34");
}

TEST(Values, AreFormattedEvenIfThePatternHasMistakes) {
    EXPECT_EQ(format("%02d:%+d|%5d|%-4d|", 7, 3, 42, 5), "07:+3|   42|5   |");
    // The double nearest to 1.005 lies just below it, hence 1.00.
    EXPECT_EQ(format("%.2f %f %lld %s%%", 1.005, 2, 1LL << 40, "ab"), "1.00 2.000000 1099511627776 ab%");
    EXPECT_EQ(format("%s and %s and %d", std::string("one")), "one and  and ");
    // The argument's type decides, not the letter in the pattern.
    EXPECT_EQ(format("%d|%s|%f", "text", 5, "text"), "text|5|text");
    EXPECT_EQ(format("%n%p%999999999d", 1).size(), 200u);
    // 1e308 has 309 digits before the point, and the precision is held to 200.
    EXPECT_EQ(format("%.999999f", 1e308).size(), 309u + 1 + 200);
    // Too large a number is held near the limit of 64 bits, and not-a-number becomes 0.
    EXPECT_EQ(format("%d|%d", -1e300, std::nan("")), "-9200000000000000000|0");
    EXPECT_EQ(format("100%"), "100");
    EXPECT_EQ(format("%"), "");
}

}
