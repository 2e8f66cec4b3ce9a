#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the phone keeps between launches: texts, numbers, lists and dictionaries by key.
class ZTLocalDataManager {
public:
    static void saveData(const Ptr<Ref>& object, const std::string& key);
    static Ptr<Ref> loadData(const std::string& key);    // null if nothing was saved
    static void clearData();
};

}
