// The world behind the game: the ledger, the clock, and the texts that the phone keeps. The game server
// (Server.h) and the phone's services (Platform.h) work on the same one.
//
//     backend::World world("advanced");             // in memory, the clock stands still
//     backend::Server server(world);                // server.address() goes to the game
//     world.set(R"({"player": {"level": 4, "gems": {"free": 0}}, "next": {"raid": 1}})");
//     world.fault({.name = "start", .status = 503});
//     world.clock().advance(600);
#pragma once

#include "backend/Clock.h"
#include "backend/Faults.h"
#include "backend/Ledger.h"
#include "backend/RequestLog.h"
#include "backend/WorldFile.h"

#include <mutex>

namespace backend {

struct Settings {
    std::string preset = "advanced";    // for a new database
    int language = 1;                   // of a new phone: 1 Japanese, 2 English
    std::string database = "";          // a file; empty: in memory
    std::string pictures = "";          // the folder that is served under img/
    // For tests and guests: stops the clock at this time, and records and checks requests. 0: the clock runs.
    int64_t standingAt = 0;
    // For players: draws are unpredictable. Otherwise every new world draws the same, for tests and pictures.
    bool byChance = false;
    // The time zone of days and weeks, in seconds east of Greenwich. If not set, the computer's own.
    std::optional<int> zone{};
};

constexpr int64_t testTime = 1401850800;    // Wednesday, 4 June 2014, noon in Japan
constexpr int testZone = 9 * 3600;

class World {
public:
    explicit World(const Settings& settings);    // throws a message for the player
    explicit World(const std::string& preset)
        : World(Settings{.preset = preset, .standingAt = testTime, .zone = testZone}) {}

    const Settings settings;
    Clock& clock() { return time; }

    // Works on the ledger. A change is saved as a whole when the function returns, and undone as a whole if
    // it throws.
    template <class F> auto change(F function) {
        std::lock_guard guard(lock);
        Ledger draft = ledger;
        draft.now = time.now();
        draft.catchUp();
        if constexpr (std::is_void_v<decltype(function(draft))>) {
            function(draft);
            keepLedger(std::move(draft));
        } else {
            auto result = function(draft);
            keepLedger(std::move(draft));
            return result;
        }
    }
    Ledger look();    // a copy, as of now
    // One quick question to the ledger as the last change left it.
    template <class F> auto peek(F question) {
        std::lock_guard guard(lock);
        return question(static_cast<const Ledger&>(ledger));
    }
    // Merges any part into the ledger; an unknown name is an error.
    void set(const std::string& json);
    // Sets ledger, clock and texts as in the preset, and clears faults and recorded requests.
    void reset(const std::string& preset);

    // The phone's texts by key, the same for every account.
    void saveText(const std::string& key, const std::string& value);
    std::optional<std::string> loadText(const std::string& key);
    void clearTexts();

    // The stored answer to a request, in case the request is repeated.
    std::optional<std::string> answerTo(const std::string& request);

    // Why something could not be stored, "" if all is well. Everything stored before is safe.
    std::string storageFailure() { return file.failure(); }

    // The cipher that the phone and the game server share; `number` is sent with the text.
    std::string encipher(const std::string& text, int number);
    std::optional<std::string> decipher(const std::string& text, int number);

    std::string address();    // base address of the server on this world, "" without one
    void setAddress(const std::string& address);

    // For tests: faults to inject, and requests to read afterwards.
    void fault(const Fault& fault) { faults.order(fault); }
    Faults faults;
    RequestLog requests;

private:
    void open();
    void make();
    void load();
    void begin(const std::string& preset);
    void keepLedger(Ledger&& draft);
    void keepAnswer(const Kept& kept, int64_t now);

    Clock time;
    std::recursive_mutex lock;    // guards the members below
    WorldFile file;
    Ledger ledger;
    std::string base;
};

}
