#pragma once

#include "game/phone/Conversion.h"
#include "game/phone/Texts.h"
#include "game/server/User.h"

#include <gtest/gtest.h>
#include <json/json.h>
#include <sstream>

namespace kirzo {

// A reply from the server, as the game gets it.
inline Ptr<Dictionary> reply(const Json::Value& json) {
    auto object = convertJsonValueToEngineObject(json, false);
    return dynamic_cast<Dictionary*>(object.get());
}

inline Json::Value parse(const std::string& text) {
    Json::Value json;
    std::istringstream(text) >> json;
    return json;
}

inline Ptr<Dictionary> reply(const char* text) { return reply(parse(text)); }

// The state alone, without a phone: English texts, and nothing is remembered.
inline User& startWithoutPhone() {
    setLogOutput([](const std::string&) {});
    initTextManager(2);
    User::refreshInstance();
    return *User::getInstance();
}

}
