#pragma once

#include "game/Engine.h"

namespace Json {
class Value;
}

namespace kirzo {

// Converts between JSON and the engine's objects. The local store marks 64-bit numbers, so that they are read
// as such again; null becomes an empty dictionary.
Ptr<Ref> convertJsonValueToEngineObject(const Json::Value& value, bool unmarkLongLong);
std::string convertEngineObjectToJsonString(const Ref* object, bool markLongLong);

// A request's body: unescaped "key=value" pairs joined by "&", with "key[]=element" for each array element.
std::string convertEngineObjectToString(const Ref* value);
std::string convertEngineObjectToString(const Dictionary* parameters, std::string text,
                                        bool dropAcquiredCoin);

}
