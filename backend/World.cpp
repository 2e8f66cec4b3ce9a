#include "backend/World.h"

#include "backend/Cipher.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <pwd.h>
#include <sqlite3.h>
#include <stdexcept>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

namespace backend {

namespace fs = std::filesystem;

namespace {

constexpr int format = 1;    // of a stored world, one higher whenever an older program would lose something
constexpr int mostBytes = 2 << 20;    // of a stored ledger; a forged one could fill the memory, or never end
constexpr int64_t answersStay = weekSeconds;    // a player may look at a retry dialog for long
constexpr int outsideFaults[] = {SQLITE_PERM,  SQLITE_BUSY, SQLITE_NOMEM,   SQLITE_READONLY,
                                 SQLITE_IOERR, SQLITE_FULL, SQLITE_CANTOPEN};    // the world itself is well
constexpr size_t mostRecords = 20000;    // a long game forgets the oldest
const std::string shelf = "text";        // of the store; before, photos lay on another one
const std::string tables[] = {
    "ledger (part TEXT PRIMARY KEY, json TEXT)",
    "store (shelf TEXT, key TEXT, value BLOB, PRIMARY KEY (shelf, key))",
    "answers (request TEXT PRIMARY KEY, given INTEGER, reply TEXT)",
};
// Ends a journal that names another file, which SQLite deletes after the rollback. Only work on several databases at
// once leaves one.
const std::string afterFileName = "\xd9\xd5\x05\xf9\x20\xa1\x63\xd7";

std::string nameOf(uid_t user) {
    const passwd* entry = getpwuid(user);
    return entry ? entry->pw_name : std::to_string(user);
}

// Why a file of the world can't be written, and what helps: one start with sudo leaves files and folders of root's.
std::string whyClosed(const fs::path& file, const std::string& database) {
    const std::string reason = file.string() + " can't be written: " + std::strerror(errno) + ".";
    if (errno != EACCES) return reason;
    fs::path closed = fs::absolute(file);    // up to a folder in which the player may change something
    for (; access(closed.parent_path().c_str(), W_OK) != 0; closed = closed.parent_path())
        if (!closed.has_relative_path()) return reason + " Take a folder of your own.";
    struct stat status {};
    if (stat(closed.c_str(), &status) != 0 || status.st_uid == geteuid()) return reason;
    const std::string all = fs::is_directory(closed) ? closed.string() + "'" : database + "'*";
    return closed.string() + " belongs to " + nameOf(status.st_uid) + ". This helps:\n\nsudo chown -R " +
           nameOf(geteuid()) + ": '" + all;
}

// The database itself under a second name is one, too: the rollback may bring such an end to light.
bool isForeignJournal(const std::string& path, const std::string& database) {
    const fs::file_status status = fs::symlink_status(path);
    if (!fs::exists(status)) return false;
    std::error_code error;
    if (!fs::is_regular_file(status) || fs::equivalent(path, database, error)) return true;
    std::ifstream file(path, std::ios::binary);
    std::string end(afterFileName.size(), 0);
    file.seekg(-int(end.size()), std::ios::end).read(end.data(), int(end.size()));
    return end == afterFileName;
}

uint32_t numberAt(std::ifstream& file, int64_t place) {    // as SQLite writes it
    unsigned char bytes[4]{};
    file.seekg(place).read(reinterpret_cast<char*>(bytes), sizeof bytes);
    return uint32_t(bytes[0]) << 24 | uint32_t(bytes[1]) << 16 | uint32_t(bytes[2]) << 8 | bytes[3];
}

// A journal keeps the pages that a change was about to replace when the game was killed. On the first one changes are
// counted: who has copied another world back since then has another count there, and SQLite would mix the two. Where
// there is none, the page was lost together with the power, and the journal has it.
bool belongsTo(const std::string& database, std::ifstream journal) {
    std::ifstream world(database, std::ios::binary);
    constexpr int count = 24;    // its place on the first page
    const uint32_t changes = numberAt(world, count), pages = numberAt(journal, 8);
    const int64_t pageSize = numberAt(journal, 24);
    int64_t place = numberAt(journal, 20);
    for (uint32_t i = 0; i < pages && journal; ++i, place += 4 + pageSize + 4)
        if (numberAt(journal, place) == 1)
            return !changes || changes - numberAt(journal, place + 4 + count) <= 1;
    return true;
}

// Before, the last changes stood in a file beside the world. A world of today has none, and says so in its header: what
// lies there is another one's, and SQLite would write it over this one.
void removeForeignChanges(const std::string& path) {
    if (!belongsTo(path, std::ifstream(path + "-journal", std::ios::binary))) fs::remove(path + "-journal");
    constexpr int place = 18, hasNone = 1;
    if (std::ifstream(path, std::ios::binary).seekg(place).get() != hasNone) return;
    for (const char* ending : {"-wal", "-shm"}) fs::remove(path + ending);
}

// Before format 1 there was one result of the world war at most, already paid.
void wrapOldResult(Json::Value& all) {
    if (!all.isMember("worldWar") || !all["worldWar"]["ended"].isObject()) return;
    Json::Value result;
    result["reply"] = all["worldWar"]["ended"];
    all["worldWar"]["ended"] = Json::arrayValue;
    all["worldWar"]["ended"].append(result);
}

// Before, all days began at midnight in Japan: an evening in Europe belonged to the next one, which would bring nothing.
// Nobody knows the hour of the last log-in, so one day may bring its presents twice, but none goes without.
void takeOwnDays(Ledger& ledger, int64_t now) {
    if (ledger.zoneAt(now) >= 9 * 3600) return;
    for (int* day : {&ledger.day, &ledger.player.loginDay, &ledger.player.freeDrawDay}) --*day;
    for (auto& [id, quest] : ledger.player.quests) --quest.day;
}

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
    const std::string path = settings.database + ".lock";
    lockFile = ::open(path.c_str(), O_CREAT | O_RDWR | O_CLOEXEC | O_NOFOLLOW, 0600);
    if (lockFile < 0) throw std::runtime_error(whyClosed(path, settings.database));
    if (flock(lockFile, LOCK_EX | LOCK_NB) == 0) return;
    if (errno == EWOULDBLOCK)
        throw std::runtime_error("The game is already running: " + settings.database + " is in use.");
    throw std::runtime_error(path + " can't be locked: " + std::strerror(errno) +
                             ". Keep the world in a folder on this computer's own disk.");
}

void World::open() {
    const std::string& path = settings.database;
    if (path.empty()) {
        connect(":memory:");
        return begin(settings.preset);
    }
    const bool isThere = fs::exists(fs::symlink_status(path)) || fs::exists(path + "-wal");
    try {
        if (!isThere) make();
        load();
        if (settings.anew && isThere) begin(settings.preset);
    } catch (const NoWorld&) {
        if (!settings.anew) throw;
        make();
        load();
    }
}

// Under another name until it is whole: a start that is killed midway leaves nothing that can't be read.
void World::make() {
    const std::string draft = settings.database + ".new";
    for (const char* ending : {"", "-journal"}) fs::remove(draft + ending);
    ::close(::open(draft.c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, 0600));
    connect(draft);
    ledger = {};
    saved.clear();
    hasFailed = false;
    begin(settings.preset);
    disconnect();
    for (const char* ending : {"", "-journal", "-wal", "-shm"}) fs::remove(settings.database + ending);
    fs::rename(draft, settings.database);
}

// Writes nothing before all is read.
void World::load() {
    const std::string& path = settings.database;
    const auto giveUp = [&](const std::string& reason) {    // and leave all as it is: somebody may save it
        if (database) sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
        const std::string name = fs::path(path).filename();
        throw NoWorld(path + reason + "\nTo begin anew, move " + name + " to another folder, together with " +
                      name + "-journal, -wal and -shm if they are there.");
    };
    for (const char* ending : {"", "-wal", "-shm"})
        if (fs::is_symlink(path + ending))
            giveUp(ending + std::string(" is a link, which stays untouched. Put the file itself there."));
    if (isForeignJournal(path + "-journal", path))
        giveUp("-journal is not the game's and could delete your files. Remove it, and the world opens.");
    std::error_code error;
    const auto size = fs::file_size(path, error);
    if (error || size == 0)    // SQLite would begin a new one, and delete the changes that stand beside it
        giveUp(" holds nothing any more.");
    removeForeignChanges(path);
    for (const char* ending : {"", "-wal", "-shm"})    // there are secrets in it
        fs::permissions(path + ending, fs::perms::owner_read | fs::perms::owner_write, error);
    if (access(path.c_str(), R_OK | W_OK) != 0) throw std::runtime_error(whyClosed(path, path));

    int stored = 0;
    Json::Value all(Json::objectValue);
    try {
        connect(path);
        sqlite3_limit(database, SQLITE_LIMIT_LENGTH, mostBytes);
        stored = std::stoi(run("PRAGMA user_version")[0][0]);
        if (stored <= format) {
            refuseForeignTables();
            const std::string parts = " FROM (SELECT part, json FROM ledger LIMIT 100)";
            const auto size =
                run("SELECT total(length(CAST(part AS BLOB))) + total(length(CAST(json AS BLOB)))" + parts);
            if (std::stod(size[0][0]) > mostBytes) throw std::domain_error("more than any world has");
            for (const Row& row : run("SELECT part, json" + parts)) saved[row[0]] = row[1];
            for (const auto& [part, json] : saved) all[part] = parseJson(json);
            wrapOldResult(all);
            const OldRecords tolerant;
            read(all, ledger);
            if (ledger.player.level < 1) throw std::domain_error("a level that nobody has");
            ledger.raiseLevel();    // the levels may have been moved
            ledger.fitExperience();
        }
    } catch (const std::exception&) {
        const bool isCut = sqlite3_extended_errcode(database) == SQLITE_IOERR_SHORT_READ;
        if (!isCut && std::ranges::count(outsideFaults, sqlite3_errcode(database))) throw;
        giveUp(" is damaged.");
    }
    if (stored > format) giveUp(" was stored by a newer version of the game.");
    if (!all.isMember("player")) giveUp(" holds no player.");
    ledger.phone.loggedIn = 0;
    ledger.zone = settings.zone;
    ledger.seed = settings.byChance ? 0 : std::max(1, ledger.seed);
    run("PRAGMA journal_mode = TRUNCATE");    // one file is the whole world: a copy of it has everything
    run("PRAGMA synchronous = FULL");
    run("DELETE FROM store WHERE shelf != ?", {shelf});
    if (all.isMember("zone")) takeOwnDays(ledger, time.now());
    else if (stored == format) return;
    whole([&] {
        makeTables();
        run("DELETE FROM ledger WHERE part = ?", {"zone"});
        ledger.now = time.now();
        commit(Ledger(ledger));    // its answers go where they belong now
    });
}

void World::connect(const std::string& path) {
    disconnect();
    if (sqlite3_open(path.c_str(), &database) != SQLITE_OK) fail();
    sqlite3_busy_timeout(database, 5000);
}

void World::fail() {
    const bool isFull = sqlite3_system_errno(database) == ENOSPC;    // SQLite may say "disk I/O error"
    failure = settings.database +
              " can't be used: " + (isFull ? "the disk is full" : sqlite3_errmsg(database)) + ".";
    hasFailed = true;
    throw std::runtime_error(failure);
}

void World::disconnect() { sqlite3_close(std::exchange(database, nullptr)); }

void World::close() {
    disconnect();
    if (lockFile >= 0) ::close(lockFile);
}

void World::makeTables() {
    for (const std::string& table : tables) run("CREATE TABLE IF NOT EXISTS " + table);
    run("PRAGMA user_version = " + std::to_string(format));
}

// A view or a computed column would run whatever its author has written.
void World::refuseForeignTables() {
    for (const Row& row : run("SELECT sql FROM sqlite_schema WHERE sql > ''")) {
        const auto isMade = [&](const std::string& table) { return row[0] == "CREATE TABLE " + table; };
        if (std::ranges::none_of(tables, isMade)) throw std::domain_error("a table that no world has");
    }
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
    fresh.zone = settings.zone;
    fresh.seed = settings.byChance ? 0 : 1;
    fresh.begin();

    whole([&] {
        makeTables();
        run("DELETE FROM store");
        run("DELETE FROM answers");
        for (const auto store = presetPart(preset, "store"); const std::string& key : store.getMemberNames())
            save(key, compact(store[key]));
        save("sno", compact(fresh.player.sno));
        save("isAuthorized", fresh.phone.linked ? "true" : "false");
        save("lastrankingdt", compact(std::to_string(fresh.now) + "_LongLong"));
        commit(std::move(fresh));
    });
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
    whole([&] {
        for (const Kept& kept : std::exchange(draft.kept, {})) keep(kept, draft.now);
        if (!settings.database.empty()) store(draft);
    });
    ledger = std::move(draft);
}

// Writes the parts that have changed.
void World::store(const Ledger& draft) {
    const Json::Value all = write(draft);
    for (const std::string& part : all.getMemberNames())
        if (std::string json = compact(all[part]); saved[part] != json) {
            run("REPLACE INTO ledger VALUES (?, ?)", {part, json});
            saved[part] = std::move(json);
        }
}

// Stores all that the work changes, or nothing of it.
void World::whole(const std::function<void()>& work) {
    run("SAVEPOINT whole");
    try {
        work();
        run("RELEASE whole");
    } catch (...) {
        sqlite3_exec(database, "ROLLBACK TO whole", nullptr, nullptr, nullptr);
        sqlite3_exec(database, "RELEASE whole", nullptr, nullptr, nullptr);
        saved.clear();    // the next change writes every part
        throw;
    }
}

// --- Answers for a repeat ------------------------------------------------------------------------

void World::keep(const Kept& kept, int64_t now) {
    run("DELETE FROM answers WHERE given < CAST(? AS INTEGER)", {std::to_string(now - answersStay)});
    run("REPLACE INTO answers VALUES (?, CAST(? AS INTEGER), ?)",
        {kept.request, std::to_string(now), kept.reply});
}

std::optional<std::string> World::answerTo(const std::string& request) {
    std::lock_guard guard(lock);
    const auto found = run("SELECT reply FROM answers WHERE request = ?", {request});
    return found.empty() ? std::nullopt : std::optional(found[0][0]);
}

void World::delivered(const std::string& request) {
    std::lock_guard guard(lock);
    try {
        run("DELETE FROM answers WHERE request = ?", {request});
    } catch (const std::exception&) {    // a full disk: storageFailure() tells
    }
}

std::vector<World::Row> World::run(const std::string& sql, const std::vector<std::string>& values) {
    sqlite3_stmt* statement = nullptr;
    int state = sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr);
    for (size_t i = 0; state == SQLITE_OK && i < values.size(); ++i)
        state = sqlite3_bind_blob(statement, int(i) + 1, values[i].data(), int(values[i].size()),
                                  SQLITE_TRANSIENT);
    const auto column = [&](int i) {
        const void* bytes = sqlite3_column_blob(statement, i);
        return std::string(static_cast<const char*>(bytes), bytes ? sqlite3_column_bytes(statement, i) : 0);
    };
    std::vector<Row> rows;
    if (state == SQLITE_OK)
        while ((state = sqlite3_step(statement)) == SQLITE_ROW) {
            Row& row = rows.emplace_back();
            for (int i = 0; i < sqlite3_column_count(statement); ++i) row.push_back(column(i));
        }
    sqlite3_finalize(statement);
    if (state != SQLITE_DONE) fail();
    return rows;
}

// --- The local store -----------------------------------------------------------------------------

void World::save(const std::string& key, const std::string& value) {
    std::lock_guard guard(lock);
    if (load(key) == value) return;    // the disk would hold up the picture
    run("REPLACE INTO store VALUES (?, ?, ?)", {shelf, key, value});
}

std::optional<std::string> World::load(const std::string& key) {
    std::lock_guard guard(lock);
    const auto found = run("SELECT value FROM store WHERE shelf = ? AND key = ?", {shelf, key});
    return found.empty() ? std::nullopt : std::optional(found[0][0]);
}

void World::clearStore() {
    std::lock_guard guard(lock);
    run("DELETE FROM store");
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
    if (!settings.standingAt) return;    // only tests ask for it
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
    if (!hasFailed) return "";    // without waiting for a change that is being stored: each frame asks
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
