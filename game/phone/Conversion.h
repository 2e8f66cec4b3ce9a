#pragma once

#include "game/Engine.h"

namespace Json {
class Value;
}

namespace kirzo {

// JSON and the engine's objects. The local store marks 64-bit numbers, so that they come back as such; a null arrives as
// an empty dictionary.
Ptr<Ref> convertJsonValueToEngineObject(const Json::Value& value, bool unmarkLongLong);
std::string convertEngineObjectToJsonString(const Ref* object, bool markLongLong);

// A request's body is "key=value" pairs joined by "&", an array "key[]=element" for each. Nothing is escaped.
std::string convertEngineObjectToString(const Ref* value);
std::string convertEngineObjectToString(const Dictionary* parameters, std::string text,
                                        bool dropAcquiredCoin);

}
