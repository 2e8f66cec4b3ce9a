/*
 * Writes native calls that Java makes into the world's requests and, if asked, into the log, with
 * the arguments turned into JSON.
 */
#include "device/Native.h"

#include "device/Phone.h"
#include "engine/Log.h"

namespace device {

void recordCall(const std::string& name, Recording recording, Json::Value arguments) {
    if (recording == Recording::logged)
        engine::log("A real phone would now call " + name + " " + backend::compact(arguments));
    // Has to happen before the call is recorded, so that only an empty list is kept.
    if (recording == Recording::nameOnly) arguments.clear();
    // "Timer.stopTimer" is kept as name "Timer" and action "stopTimer".
    const size_t dot = name.find('.');
    phone().world.requests.record({.name = name.substr(0, dot),
                                   .action = name.substr(dot + 1),
                                   .asked = std::move(arguments),
                                   .answer = {}});
}

void reportFailure(const std::string& name, const std::exception& failure) {
    engine::log(name + " failed: " + failure.what());
}

Json::Value toRecord(const std::vector<int64_t>& values) {
    Json::Value list(Json::arrayValue);
    for (int64_t value : values) list.append(Json::Int64(value));
    return list;
}

// Only the size is kept, such as "16 bytes", not the content.
Json::Value toRecord(const Bytes& value) { return std::to_string(value.data.size()) + " bytes"; }

}
