/*
 * Turns JSON into engine objects and back, and writes request parameters as text. Both JSON
 * directions call themselves for nested dictionaries and arrays. The mark for 64-bit numbers must
 * be switched on for writing and for reading alike, or such a number comes back as text. Doubles
 * take the same path, doubleText(), in JSON and in requests.
 */
#include "game/phone/Conversion.h"
#include "game/phone/BoxedValues.h"

#include <charconv>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <json/json.h>

namespace kirzo {

namespace {

constexpr std::string_view longLongMark = "_LongLong";
constexpr int usualDigits = 6;

// Six digits are tried first and kept if they read back as the same number, so 100000 stays
// "100000" and doesn't become "1e+05". 1234567 would turn into 1.23457e+06, which reads back
// differently, so it gets the shortest exact form instead. Infinity and NaN, which JSON can't
// express, become 0.
std::string doubleText(double value) {
    if (!std::isfinite(value)) return "0";
    char text[32];
    const char* end = std::to_chars(text, std::end(text), value, std::chars_format::general, usualDigits).ptr;
    double readBack = 0;
    std::from_chars(text, end, readBack);
    if (readBack != value) end = std::to_chars(text, std::end(text), value).ptr;
    return std::string(text, end - text);
}

std::string quoted(const std::string& text) {
    std::string result = "\"";
    for (const char c : text) {
        if (c == '"' || c == '\\') result += '\\';
        if (uint8_t(c) >= 0x20) {
            result += c;
            continue;
        }
        char escaped[8];
        std::snprintf(escaped, sizeof(escaped), "\\u%04x", c);
        result += escaped;
    }
    return result + '"';
}

std::string joined(const std::vector<std::string>& texts) {
    std::string result;
    for (const std::string& text : texts) result += (result.empty() ? "" : ",") + text;
    return result;
}

Ptr<Ref> convertNumber(const Json::Value& value) {
    // isInt() is also true for a real such as 5.0, so reals are kept out to stay Double. Of the
    // others, 7 becomes an Integer, 3000000000 a LongLongValue, and 5000000000, beyond 32 bits, a
    // Double.
    if (value.type() != Json::realValue) {
        if (value.isInt()) return Integer::create(value.asInt());
        if (value.isUInt()) return LongLongValue::create(value.asUInt());
    }
    return Double::create(value.asDouble());
}

}

Ptr<Ref> convertJsonValueToEngineObject(const Json::Value& value, bool unmarkLongLong) {
    switch (value.type()) {
    // A null has no member names, so it passes through the loop as an empty dictionary.
    case Json::nullValue:
    case Json::objectValue: {
        auto dictionary = Dictionary::create();
        for (const std::string& key : value.getMemberNames())
            dictionary->set(key, convertJsonValueToEngineObject(value[key], unmarkLongLong));
        return dictionary;
    }
    case Json::arrayValue: {
        auto array = Array::create();
        for (const Json::Value& element : value)
            array->append(convertJsonValueToEngineObject(element, unmarkLongLong));
        return array;
    }
    case Json::stringValue: {
        std::string text = value.asString();
        // strtoll() stops at the underscore, so "9007199254740993_LongLong" gives the number with
        // all its digits, the last of which a double would lose.
        if (unmarkLongLong && text.ends_with(longLongMark))
            return LongLongValue::create(std::strtoll(text.c_str(), nullptr, 10));
        return String::create(std::move(text));
    }
    case Json::booleanValue: return BooleanValue::create(value.asBool());
    default: return convertNumber(value);
    }
}

std::string convertEngineObjectToJsonString(const Ref* object, bool markLongLong) {
    std::vector<std::string> parts;
    if (auto* dictionary = dynamic_cast<const Dictionary*>(object)) {
        for (const std::string& key : dictionary->keys())
            parts.push_back(quoted(key) + ":" +
                            convertEngineObjectToJsonString(dictionary->at(key), markLongLong));
        return "{" + joined(parts) + "}";
    }
    if (auto* array = dynamic_cast<const Array*>(object)) {
        for (const Ptr<Ref>& element : *array)
            parts.push_back(convertEngineObjectToJsonString(element.get(), markLongLong));
        return "[" + joined(parts) + "]";
    }
    if (auto* text = dynamic_cast<const String*>(object)) return quoted(text->text);
    // Has to come before the last line, which would write the number without quotes and mark.
    if (markLongLong && dynamic_cast<const LongLongValue*>(object))
        return quoted(toText(object) + std::string(longLongMark));
    return dynamic_cast<const Value*>(object) ? convertEngineObjectToString(object) : "null";
}

std::string convertEngineObjectToString(const Ref* value) {
    if (auto* number = dynamic_cast<const Double*>(value)) return doubleText(number->value);
    return toText(value);
}

std::string convertEngineObjectToString(const Dictionary* parameters, std::string text,
                                        bool dropAcquiredCoin) {
    // A flag, because the text may already hold a prefix, after which the first pair still gets no
    // "&". A dropped acquiredCoin leaves the flag as it is.
    bool isFirst = true;
    const auto append = [&](const std::string& key, const Ref* value) {
        text += (isFirst ? "" : "&") + key + "=" + convertEngineObjectToString(value);
        isFirst = false;
    };
    for (const std::string& key : parameters->keys()) {
        if (dropAcquiredCoin && key == "acquiredCoin") continue;
        const Array* elements = parameters->getArray(key);
        if (!elements) append(key, parameters->at(key));
        else
            for (const Ptr<Ref>& element : *elements) append(key + "[]", element.get());
    }
    return text;
}

}
