/*
 * Keeps the ordered faults under a mutex and gives a request the oldest one that fits its name and
 * action.
 */
#include "backend/Faults.h"

#include <algorithm>

namespace backend {

void Faults::order(const Fault& fault) {
    const std::lock_guard guard(lock);
    ordered.push_back(fault);
}

std::optional<Fault> Faults::take(const std::string& name, const std::string& action) {
    const std::lock_guard guard(lock);
    const auto found = std::ranges::find_if(ordered, [&](const Fault& fault) {
        return (fault.name.empty() || fault.name == name) && fault.action.value_or(action) == action;
    });
    if (found == ordered.end()) return std::nullopt;
    const Fault fault = *found;
    // With `times` 2 the fault stays for one more request, with 1 it is erased, and -1 is never
    // counted down. The copy above outlives the erasing.
    if (found->times > 0 && --found->times == 0) ordered.erase(found);
    return fault;
}

void Faults::clear() {
    const std::lock_guard guard(lock);
    ordered.clear();
}

}
