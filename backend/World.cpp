#include "backend/World.h"

#include "backend/Cipher.h"

#include <algorithm>
#include <cstring>
#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

namespace backend {

namespace {

constexpr size_t mostKept = 8;
constexpr size_t mostRecords = 20000;    // a long game forgets the oldest

void mask(Json::Value& values) {
    if (!values.isObject()) return;
    for (const char* key : {"token", "authcode", "encData"})
        if (values.isMember(key)) values[key] = "***";
}

// A preset names the one that it changes.
Json::Value presetPart(const std::string& name, const char* part) {
    const Json::Value& preset = presets()[name];
    if (preset.isNull()) {
        std::string names;
        for (const std::string& known : presets().getMemberNames())
            names += (names.empty() ? "" : ", ") + known;
        throw std::invalid_argument("There is no preset \"" + name + "\". There are: " + names + ".");
    }
    Json::Value all =
        preset.isMember("like") ? presetPart(preset["like"].asString(), part) : Json::objectValue;
    for (const std::string& key : preset[part].getMemberNames()) all[key] = preset[part][key];
    return all;
}

}

World::World(const Settings& settings) : settings(settings), time(settings.standingAt) {
    presetPart(settings.preset, "player");    // a wrong name is told before anything is written
    try {
        if (!settings.database.empty()) reserve();
        open();
    } catch (...) {
        close();
        throw;
    }
}

World::~World() { close(); }

// Two programs on one world would write it over each other's.
void World::reserve() {
    lockFile = ::open((settings.database + ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    if (lockFile < 0)
        throw std::runtime_error(settings.database + " can't be written: " + std::strerror(errno) + ".");
    if (flock(lockFile, LOCK_EX | LOCK_NB) != 0)
        throw std::runtime_error("The game is already running: " + settings.database + " is in use.");
}

void World::open() {
    const std::string path = settings.database.empty() ? ":memory:" : settings.database;
    try {
        if (sqlite3_open(path.c_str(), &database) != SQLITE_OK)
            throw std::runtime_error(sqlite3_errmsg(database));
        sqlite3_busy_timeout(database, 5000);
        run("PRAGMA journal_mode = WAL");
        run("PRAGMA synchronous = NORMAL");
        run("CREATE TABLE IF NOT EXISTS ledger (part TEXT PRIMARY KEY, json TEXT)");
        run("CREATE TABLE IF NOT EXISTS store (shelf TEXT, key TEXT, value BLOB, PRIMARY KEY (shelf, key))");
        run("SELECT part, json FROM ledger", {},
            [this](const std::string& part, const std::string& json) { saved[part] = json; });
        if (saved.empty()) return begin(settings.preset);
        Json::Value all;
        for (const auto& [part, json] : saved) all[part] = parseJson(json);
        const OldRecords tolerant;
        read(all, ledger);
        ledger.phone.loggedIn = 0;
    } catch (const std::exception& e) {
        throw std::runtime_error(path + " can't be used: " + e.what() + ".");
    }
}

void World::close() {
    sqlite3_close(database);
    if (lockFile >= 0) ::close(lockFile);
}

// --- The ledger ----------------------------------------------------------------------------------

void World::reset(const std::string& preset) {
    std::lock_guard guard(lock);
    if (settings.standingAt) time.set(settings.standingAt);
    begin(preset);
    faults.clear();
    records.clear();
    wrong.clear();
}

void World::begin(const std::string& preset) {
    Ledger fresh;
    read(people()["friends"], fresh.friends);
    read(people()["master"], fresh.master);
    read(presetPart(preset, "player"), fresh.player);
    const bool first = ledger.cipherKey.empty();    // the phone stays the same one after a reset
    fresh.player.token = first ? randomHex(16) : ledger.player.token;
    fresh.cipherKey = first ? randomHex(32) : ledger.cipherKey;
    fresh.phone.language = ledger.phone.language;
    fresh.phone.lowSpec = ledger.phone.lowSpec;
    fresh.now = time.now();
    fresh.begin();

    clearStore();
    clearStore("picture");
    for (const auto store = presetPart(preset, "store"); const std::string& key : store.getMemberNames())
        save(key, compact(store[key]));
    save("sno", compact(fresh.player.sno));
    save("isAuthorized", fresh.phone.linked ? "true" : "false");
    save("lastrankingdt", compact(std::to_string(fresh.now) + "_LongLong"));
    commit(std::move(fresh));
}

void World::set(const std::string& json) {
    const Json::Value part = parseJson(json);
    change([&](Ledger& draft) {
        read(part, draft);
        draft.complete();
    });
}

Ledger World::look() {
    std::lock_guard guard(lock);
    Ledger copy = ledger;
    copy.now = time.now();
    copy.catchUp();
    return copy;
}

void World::commit(Ledger&& draft) {
    while (draft.kept.size() > mostKept) draft.kept.erase(draft.kept.begin());
    if (!settings.database.empty()) store(draft);
    ledger = std::move(draft);
}

// Writes the parts that have changed, in one transaction.
void World::store(const Ledger& draft) {
    const Json::Value all = write(draft);
    std::map<std::string, std::string> changed;
    for (const std::string& part : all.getMemberNames())
        if (std::string json = compact(all[part]); saved[part] != json) changed[part] = std::move(json);
    if (changed.empty()) return;
    run("BEGIN IMMEDIATE");
    try {
        for (const auto& [part, json] : changed) run("REPLACE INTO ledger VALUES (?, ?)", {part, json});
        run("COMMIT");
    } catch (...) {
        sqlite3_exec(database, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
    for (auto& [part, json] : changed) saved[part] = std::move(json);
}

void World::delivered(int answer) {
    std::lock_guard guard(lock);
    std::erase_if(ledger.kept, [answer](const Kept& kept) {
        return kept.number == answer;
    });    // saved with the next change
}

void World::run(const std::string& sql, const std::vector<std::string>& values,
                const std::function<void(const std::string&, const std::string&)>& row) {
    sqlite3_stmt* statement = nullptr;
    int state = sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr);
    for (size_t i = 0; state == SQLITE_OK && i < values.size(); ++i)
        state = sqlite3_bind_blob(statement, int(i) + 1, values[i].data(), int(values[i].size()),
                                  SQLITE_TRANSIENT);
    const auto column = [&](int i) {
        const void* bytes = sqlite3_column_blob(statement, i);
        return std::string(static_cast<const char*>(bytes), bytes ? sqlite3_column_bytes(statement, i) : 0);
    };
    if (state == SQLITE_OK)
        while ((state = sqlite3_step(statement)) == SQLITE_ROW)
            if (row) row(column(0), column(1));
    sqlite3_finalize(statement);
    if (state == SQLITE_DONE) return;
    failure = sqlite3_errmsg(database);
    throw std::runtime_error(failure);
}

// --- The local store -----------------------------------------------------------------------------

void World::save(const std::string& key, const std::string& value, const std::string& shelf) {
    std::lock_guard guard(lock);
    run("REPLACE INTO store VALUES (?, ?, ?)", {shelf, key, value});
}

std::optional<std::string> World::load(const std::string& key, const std::string& shelf) {
    std::lock_guard guard(lock);
    std::optional<std::string> found;
    run("SELECT value, '' FROM store WHERE shelf = ? AND key = ?", {shelf, key},
        [&](const std::string& value, const std::string&) { found = value; });
    return found;
}

void World::clearStore(const std::string& shelf) {
    std::lock_guard guard(lock);
    run("DELETE FROM store WHERE shelf = ?", {shelf});
}

std::string World::encipher(const std::string& text, int number) {
    std::lock_guard guard(lock);
    return backend::encipher(ledger.cipherKey, text, number);
}

std::optional<std::string> World::decipher(const std::string& text, int number) {
    std::lock_guard guard(lock);
    return backend::decipher(ledger.cipherKey, text, number);
}

// --- Faults and the record -----------------------------------------------------------------------

void World::fault(const Fault& fault) {
    std::lock_guard guard(lock);
    faults.push_back(fault);
}

void World::clearFaults() {
    std::lock_guard guard(lock);
    faults.clear();
}

std::optional<Fault> World::takeFault(const std::string& name, const std::string& action) {
    std::lock_guard guard(lock);
    const auto found = std::ranges::find_if(faults, [&](const Fault& fault) {
        return (fault.name.empty() || fault.name == name) && fault.action.value_or(action) == action;
    });
    if (found == faults.end()) return std::nullopt;
    const Fault fault = *found;
    if (found->times > 0 && --found->times == 0) faults.erase(found);
    return fault;
}

void World::record(Recorded entry) {
    if (!settings.standingAt) return;    // only tests ask for it
    mask(entry.asked);
    mask(entry.answer);
    std::lock_guard guard(lock);
    if (records.size() >= mostRecords) records.erase(records.begin(), records.begin() + mostRecords / 2);
    records.push_back(std::move(entry));
}

std::vector<Recorded> World::recorded(size_t from) {
    std::lock_guard guard(lock);
    return {records.begin() + std::min(from, records.size()), records.end()};
}

void World::violation(const std::string& text) {
    std::lock_guard guard(lock);
    wrong.push_back(text);
}

std::vector<std::string> World::violations() {
    std::lock_guard guard(lock);
    return wrong;
}

void World::forgiveViolations() {
    std::lock_guard guard(lock);
    wrong.clear();
}

std::string World::storageFailure() {
    std::lock_guard guard(lock);
    return failure;
}

std::string World::address() {
    std::lock_guard guard(lock);
    return base;
}

void World::setAddress(const std::string& address) {
    std::lock_guard guard(lock);
    base = address;
}

}
