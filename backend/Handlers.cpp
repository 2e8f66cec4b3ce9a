/*
 * Reads the parameters of a request leniently and finds the route that answers it, by comparing
 * name and action with each group's routes in turn.
 */
#include "backend/Handlers.h"

#include <charconv>

namespace backend {

namespace {

// `from_chars` leaves the 0 in place if no digits come first or the number overflows. It stops at
// the first other character, so "12abc" gives 12.
int toNumber(const std::string& text) {    // 0 if it isn't one
    int number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

}

std::string Asked::text(const char* key) const {
    const Json::Value& value = values[key];
    return value.isString() ? value.asString() : "";
}

int Asked::number(const char* key) const { return toNumber(text(key)); }

std::vector<int> Asked::listWithGaps(const char* key) const {
    std::vector<int> numbers;
    const Json::Value& value = values[key];
    if (value.isArray())
        for (const Json::Value& element : value) numbers.push_back(toNumber(element.asString()));
    return numbers;
}

std::vector<int> Asked::list(const char* key) const {
    std::vector<int> numbers = listWithGaps(key);
    // For "3", "-1", "5" this leaves 3 and 5, so places no longer match those in the request.
    std::erase(numbers, -1);
    return numbers;
}

const Route* findRoute(const std::string& name, const std::string& action) {
    for (const auto routes : {loginRoutes(), questRoutes(), runRoutes(), heartRoutes(), friendRoutes(),
                              gachaRoutes(), fusionRoutes(), shopRoutes()})
        for (const Route& route : routes)
            if (name == route.name && action == route.action) return &route;
    return nullptr;
}

}
