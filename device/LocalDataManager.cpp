/*
 * Stores Java's texts by key in the phone's world, whose storage they share.
 */
#include "device/Natives.h"
#include "device/Phone.h"

namespace device::natives {

namespace {

void saveData(const std::string& json, const std::string& key) { phone().world.saveText(key, json); }
// A key without a text gives "", so Java can't tell it from a saved empty text.
std::string loadData(const std::string& key) { return phone().world.loadText(key).value_or(""); }
void clearData() { phone().world.clearTexts(); }

}

const std::vector<NativeMethod> LocalDataManager = {
    native<"LocalDataManager.saveData", saveData>(),
    native<"LocalDataManager.loadData", loadData>(),
    native<"LocalDataManager.clearData", clearData>(),
};

}
