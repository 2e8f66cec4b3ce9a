// The requests, grouped by subject in handlers/. A handler checks what is asked, changes the ledger, and
// writes the reply last.
#pragma once

#include "backend/Ledger.h"
#include "backend/Replies.h"

#include <span>

namespace backend {

// A request's own parameters. A missing one reads as 0, "" or an empty list.
class Asked {
public:
    Json::Value values{Json::objectValue};    // texts and lists of texts

    std::string text(const char* key) const;
    int number(const char* key) const;
    bool flag(const char* key) const { return number(key) != 0; }
    std::vector<int> list(const char* key) const;            // skips the fillers, -1
    std::vector<int> listWithGaps(const char* key) const;    // -1 is an empty place
};

struct Route {
    const char *name, *action;    // "gacha", "list"
    Json::Value (*answer)(Ledger&, const Asked&);
};

std::span<const Route> loginRoutes();
std::span<const Route> questRoutes();
std::span<const Route> runRoutes();
std::span<const Route> heartRoutes();
std::span<const Route> friendRoutes();
std::span<const Route> gachaRoutes();
std::span<const Route> fusionRoutes();
std::span<const Route> shopRoutes();

// The day's log-in with its stamp. A run that ends on a new day counts as a log-in, because the app may
// stay open for weeks. Returns the events that it clears.
Json::Value beginDay(Ledger& ledger);
void countClientQuests(Ledger& ledger, const Asked& asked);    // the counters sent with a request

const Route* findRoute(const std::string& name, const std::string& action);    // null: no such request

}
