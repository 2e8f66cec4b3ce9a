#pragma once

#include "game/phone/BoxedValues.h"
#include "game/phone/ZTLocalDataManager.h"

#include <limits>

namespace kirzo {

// A flag or small number that the phone remembers: loaded by the constructor, saved at every change.
//
//     SavedValue<int> moveSpeed{"movespeed", 1, 0, 2};    // 1 unless 0 to 2 was saved
template <class T> class SavedValue {
public:
    explicit SavedValue(const char* key, T missing = {}, T lowest = std::numeric_limits<T>::min(),
                        T highest = std::numeric_limits<T>::max())
        : key(key) {
        const int saved = toInt(ZTLocalDataManager::loadData(key).get(), int(missing));
        value = saved >= int(lowest) && saved <= int(highest) ? T(saved) : missing;
    }
    SavedValue(const SavedValue&) = delete;

    operator T() const { return value; }
    SavedValue& operator=(T changed) {
        value = changed;
        if constexpr (std::is_same_v<T, bool>) ZTLocalDataManager::saveData(BooleanValue::create(value), key);
        else ZTLocalDataManager::saveData(Integer::create(value), key);
        return *this;
    }

private:
    const char* key;
    T value;
};

}
