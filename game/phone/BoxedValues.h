#pragma once

#include "engine/Value.h"

namespace kirzo {

// A whole number beyond 32 bits, boxed: member numbers and times.
class LongLongValue : public engine::Value {
public:
    static engine::Ptr<LongLongValue> create(int64_t value) { return engine::make<LongLongValue>(value); }
    explicit LongLongValue(int64_t value) : value(value) {}

    std::optional<int64_t> toInteger() const override { return value; }
    std::optional<double> toDouble() const override { return double(value); }
    std::string toText() const override { return std::to_string(value); }

    const int64_t value;
};

// A yes or no, boxed. Reads as 1 or 0 where a number is expected.
class BooleanValue : public engine::Value {
public:
    static engine::Ptr<BooleanValue> create(bool value) { return engine::make<BooleanValue>(value); }
    explicit BooleanValue(bool value) : value(value) {}

    std::optional<int64_t> toInteger() const override { return value; }
    std::optional<double> toDouble() const override { return value; }
    std::string toText() const override { return value ? "true" : "false"; }

    const bool value;
};

}
