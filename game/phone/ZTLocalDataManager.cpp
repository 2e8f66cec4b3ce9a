/*
 * Stores engine objects on the phone as JSON text under a key and turns that text back into
 * objects. Reading and writing go through the Java bridge, and the converters must understand each
 * other's format.
 */
#include "game/phone/ZTLocalDataManager.h"

#include "game/phone/Conversion.h"
#include "game/phone/JavaBridge.h"

#include <json/json.h>

#include <sstream>

namespace kirzo {

void ZTLocalDataManager::saveData(const Ptr<Ref>& object, const std::string& key) {
    androidSaveData(convertEngineObjectToJsonString(object, true), key);
}

Ptr<Ref> ZTLocalDataManager::loadData(const std::string& key) {
    std::istringstream text(androidLoadData(key));
    Json::Value value;
    std::string errors;
    // Text that is not valid JSON, the empty text included, gives null.
    if (!Json::parseFromStream(Json::CharReaderBuilder(), text, &value, &errors)) return nullptr;
    return convertJsonValueToEngineObject(value, true);
}

void ZTLocalDataManager::clearData() { androidClearData(); }

}
