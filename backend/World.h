// The world behind the game, in one object: the ledger with its lock and its database, the clock, the faults
// that tests order, the phone's local store, and the record of what was asked. The game server (Server.h) and
// the phone's services (Platform.h) work on the same one.
//
//     backend::World world("advanced");             // in memory, the clock stands still
//     backend::Server server(world);                // server.address() goes to the game
//     world.set(R"({"player": {"level": 4, "gems": {"free": 0}}, "next": {"raid": 1}})");
//     world.fault({.name = "start", .status = 503});
//     world.clock().advance(600);
#pragma once

#include "backend/Clock.h"
#include "backend/Ledger.h"

#include <atomic>
#include <functional>
#include <mutex>

struct sqlite3;

namespace backend {

// What goes wrong with the next requests. Several wishes in one fault work together.
struct Fault {
    std::string name = "";                  // "start", "img/buddy/buddy_0_1.png"; empty: every request
    std::optional<std::string> action{};    // "list"; without it every action of the name
    int times = 1;                          // -1 = always
    // Refused before any work:
    int status = 0;
    bool cut = false;                     // the connection closes without an answer
    std::optional<std::string> text{};    // this body in place of an answer
    // Worked on, then answered like this:
    double delay = 0;     // seconds on the world's clock
    bool drop = false;    // the answer is lost
    bool encipher = false;
    Json::Value merge{};                          // keys to change in the good reply, objects within objects
    std::vector<std::string> remove{};            // keys to leave out
    std::function<void(Json::Value&)> twist{};    // whatever else is to become of the good reply
};

// One request or one call of the phone, as the record keeps it; tokens and enciphered parts are masked.
struct Recorded {
    std::string name, action;    // "start", "" or "GKBUtil", "purchase"
    Json::Value asked, answer;
    int status = 200;    // of a request; 0 = no answer was sent
};

struct Settings {
    std::string preset = "advanced";    // for a fresh database
    bool anew = false;                  // begins with the preset whatever the database holds
    std::string database = "";          // a file; empty: in memory
    std::string pictures = "";          // the folder that is served under img/
    // For tests: the clock stands still at this time, and whatever is asked is recorded and checked. 0: it runs.
    int64_t standingAt = 0;
    // For players: nobody can foresee a draw. Without it every new world draws the same, as tests and pictures need it.
    bool byChance = false;
    // Where days and weeks begin at midnight, in seconds east of Greenwich. Without it: where the computer is.
    std::optional<int> zone{};
    int port = 0;    // 0: any free one
};

constexpr int64_t testTime = 1401850800;    // Wednesday, 4 June 2014, noon in Japan
constexpr int testZone = 9 * 3600;

// The database is there, and no world can be read from it. The text tells the player what he can do.
struct NoWorld : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class World {
public:
    explicit World(const Settings& settings);    // throws what can be told to the player, in a sentence
    explicit World(const std::string& preset)
        : World(Settings{.preset = preset, .standingAt = testTime, .zone = testZone}) {}
    ~World();

    const Settings settings;
    Clock& clock() { return time; }

    // Ledger, clock and local store as the preset says, no faults, an empty record.
    void reset(const std::string& preset);
    // Merges any part into the ledger; an unknown name is an error.
    void set(const std::string& json);
    void fault(const Fault& fault);
    void clearFaults();

    // Works on the ledger. A change is saved as a whole when the function returns, and undone as a whole if
    // it throws.
    template <class F> auto change(F function) {
        std::lock_guard guard(lock);
        Ledger draft = ledger;
        draft.now = time.now();
        draft.catchUp();
        if constexpr (std::is_void_v<decltype(function(draft))>) {
            function(draft);
            commit(std::move(draft));
        } else {
            auto result = function(draft);
            commit(std::move(draft));
            return result;
        }
    }
    Ledger look();    // a copy, as of now
    // One quick question to the ledger as the last change left it.
    template <class F> auto peek(F question) {
        std::lock_guard guard(lock);
        return question(static_cast<const Ledger&>(ledger));
    }

    // The phone's local store: texts by key, whoever plays.
    void save(const std::string& key, const std::string& value);
    std::optional<std::string> load(const std::string& key);
    void clearStore();

    // Why the last thing to be stored was not, "" as long as all is well. What was stored before stays whole.
    std::string storageFailure();

    // The cipher that the phone and the game server share; `number` travels beside the text.
    std::string encipher(const std::string& text, int number);
    std::optional<std::string> decipher(const std::string& text, int number);

    // The record since the last reset, and what did not fit the shapes: a fault of the game or of a handler.
    void record(Recorded entry);
    std::vector<Recorded> recorded(size_t from = 0);    // without the first ones
    std::vector<std::string> violations();
    void violation(const std::string& text);
    void forgiveViolations();    // for tests that ask nonsense

    // For the server
    std::optional<Fault> takeFault(const std::string& name, const std::string& action);
    std::optional<std::string> answerTo(const std::string& request);    // the one that a change has kept
    void delivered(const std::string& request);    // its answer has arrived: a repeat is a new request
    std::string address();                         // base address of the server on this world, "" without one
    void setAddress(const std::string& address);

private:
    void reserve();
    void open();
    void make();
    void load();
    void connect(const std::string& path);
    [[noreturn]] void fail();    // for SQLite's reason
    void disconnect();
    void close();
    void makeTables();
    void refuseForeignTables();
    void commit(Ledger&& draft);
    void store(const Ledger& draft);
    void keep(const Kept& kept, int64_t now);
    void begin(const std::string& preset);
    void whole(const std::function<void()>& work);
    using Row = std::vector<std::string>;
    std::vector<Row> run(const std::string& sql, const std::vector<std::string>& values = {});

    std::recursive_mutex lock;
    Clock time;
    sqlite3* database = nullptr;
    int lockFile = -1;
    std::atomic<bool> hasFailed = false;
    std::string failure;
    Ledger ledger;
    std::map<std::string, std::string> saved;    // the ledger's parts as the database has them
    std::vector<Fault> faults;
    std::vector<Recorded> records;
    std::vector<std::string> wrong;
    std::string base;
};

}
