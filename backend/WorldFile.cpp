#include "backend/WorldFile.h"

#include "backend/Journals.h"

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <iostream>
#include <random>
#include <sqlite3.h>
#include <sys/file.h>
#include <thread>
#include <unistd.h>
#include <utility>

namespace backend {

namespace fs = std::filesystem;

namespace {

constexpr int format = 1;             // of a stored world; raise it whenever an older program would lose data
constexpr int mostBytes = 2 << 20;    // of a stored ledger; a forged one could fill the memory, or never end
constexpr std::chrono::seconds longestClosing(7);    // of a game, from its window to its end
constexpr std::chrono::milliseconds betweenTries(50);
constexpr fs::perms ownersRights = fs::perms::owner_read | fs::perms::owner_write;
constexpr int outsideFaults[] = {SQLITE_PERM,  SQLITE_BUSY, SQLITE_NOMEM,   SQLITE_READONLY,
                                 SQLITE_IOERR, SQLITE_FULL, SQLITE_CANTOPEN};    // the world itself is fine
const std::string tables[] = {
    "ledger (part TEXT PRIMARY KEY, json TEXT)",
    "store (shelf TEXT, key TEXT, value BLOB, PRIMARY KEY (shelf, key))",
    "answers (request TEXT PRIMARY KEY, given INTEGER, reply TEXT)",
};

std::runtime_error cantWrite(const std::string& file) {
    return std::runtime_error(file + " can't be written: " + std::strerror(errno) + ".");
}

void removeDraft(const std::string& draft) {
    for (const char* ending : {"", "-journal"}) fs::remove(draft + ending);
}

}

WorldFile::~WorldFile() {
    disconnect();
    if (lockFile >= 0) ::close(lockFile);
}

// --- Opening -------------------------------------------------------------------------------------

// Two programs in one world would overwrite each other's changes. A game whose window has just been closed may
// still be settling its last run.
void WorldFile::reserve() {
    const std::string file = path + ".lock";
    lockFile = ::open(file.c_str(), O_CREAT | O_RDWR | O_CLOEXEC | O_NOFOLLOW, 0600);
    if (lockFile < 0) throw cantWrite(file);
    const auto latest = std::chrono::steady_clock::now() + longestClosing;
    for (bool isWaiting = false; flock(lockFile, LOCK_EX | LOCK_NB) != 0;) {
        if (errno != EWOULDBLOCK)
            throw std::runtime_error(file + " can't be locked: " + std::strerror(errno) +
                                     ". Keep the world in a folder on this computer's own disk.");
        if (std::chrono::steady_clock::now() > latest)
            throw std::runtime_error("The game is already running: " + path + " is in use.");
        if (!std::exchange(isWaiting, true))
            std::cerr << "The game is still running. Waiting for it to end.\n";
        std::this_thread::sleep_for(betweenTries);
    }
}

bool WorldFile::isThere() const { return fs::exists(fs::symlink_status(path)) || fs::exists(path + "-wal"); }

// The file gets its name only when complete, so a start that is killed midway leaves no broken world.
void WorldFile::make(const std::function<void()>& fill) {
    if (path.empty()) return fillNew(":memory:", fill);
    const std::string draft = path + ".new";
    removeDraft(draft);
    try {
        ::close(::open(draft.c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, 0600));
        fillNew(draft, fill);
        disconnect();
        fs::rename(draft, path);
    } catch (...) {
        disconnect();
        removeDraft(draft);    // the disk may be full
        throw;
    }
}

void WorldFile::fillNew(const std::string& file, const std::function<void()>& fill) {
    connect(file);
    whole([&] {
        makeTables();
        const int own = int(std::random_device()());    // this world's number, also in its journal
        run("PRAGMA application_id = " + std::to_string(own));
        fill();
    });
}

const WorldFile::Parts& WorldFile::open() {
    for (const char* ending : {"", "-wal", "-shm"})
        if (fs::is_symlink(path + ending))
            giveUp(ending + std::string(" is a link. Put the file itself in its place."));
    const std::string journal = path + "-journal", folder = fs::absolute(path).parent_path();
    if (isForeignJournal(journal, path))
        giveUp("-journal isn't from the game and could delete your files. Remove it to open the world.");
    std::error_code error;
    const auto size = fs::file_size(path, error);
    if (error || size == 0)    // SQLite would create a new world and delete the changes in the journal
        giveUp(" is missing or empty.");
    removeJournalsOfOthers(path);
    for (const char* ending : {"", "-wal", "-shm"})    // a copy may be write-protected
        fs::permissions(path + ending, ownersRights, fs::perm_options::add, error);
    for (const std::string& needed : {path, fs::exists(journal) ? journal : folder})
        if (access(needed.c_str(), R_OK | W_OK) != 0) throw cantWrite(needed);

    int stored = 0;
    try {
        connect(path);
        sqlite3_limit(database, SQLITE_LIMIT_LENGTH, mostBytes);
        stored = storedFormat();
        if (stored <= format) readParts();
    } catch (const std::exception&) {
        const bool isCut = sqlite3_extended_errcode(database) == SQLITE_IOERR_SHORT_READ;
        if (!isCut && std::ranges::count(outsideFaults, sqlite3_errcode(database))) throw;
        giveUp(" can't be read. It may belong to another program.");
    }
    if (stored > format) giveUp(" was saved by a newer version of the game, or by another program.");
    return parts;
}

void WorldFile::giveUp(const std::string& why) {
    if (database) sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    const std::string name = fs::path(path).filename();
    throw std::runtime_error(path + why + "\nTo start over, move " + name +
                             " to another folder, together with " + name +
                             "-journal, -wal and -shm if they exist.");
}

// Keeps the whole world in one file, so that a copy of it contains everything.
void WorldFile::adopt() {
    std::error_code error;
    fs::permissions(path, ownersRights, error);    // it contains secrets
    run("PRAGMA journal_mode = TRUNCATE");
    run("PRAGMA synchronous = FULL");
    others = run("PRAGMA data_version")[0][0];
    if (storedFormat() < format) whole([this] { makeTables(); });
}

int WorldFile::storedFormat() { return std::stoi(run("PRAGMA user_version")[0][0]); }

void WorldFile::makeTables() {
    // First: SQLite waits for a lock only if nothing was read before.
    run("PRAGMA user_version = " + std::to_string(format));
    for (const std::string& table : tables) run("CREATE TABLE IF NOT EXISTS " + table);
}

// A view or a computed column would run whatever code its author put in.
void WorldFile::refuseForeignTables() {
    for (const Row& row : run("SELECT sql FROM sqlite_schema WHERE sql > ''")) {
        const auto isMade = [&](const std::string& table) { return row[0] == "CREATE TABLE " + table; };
        if (std::ranges::none_of(tables, isMade)) throw std::domain_error("a table that no world has");
    }
}

void WorldFile::readParts() {
    refuseForeignTables();
    const std::string few = " FROM (SELECT part, json FROM ledger LIMIT 100)";
    const auto size =
        run("SELECT total(length(CAST(part AS BLOB))) + total(length(CAST(json AS BLOB)))" + few);
    if (std::stod(size[0][0]) > mostBytes) throw std::domain_error("more than any world has");
    for (const Row& row : run("SELECT part, json" + few)) parts[row[0]] = row[1];
}

// --- Reading and writing -------------------------------------------------------------------------

void WorldFile::connect(const std::string& file) {
    if (sqlite3_open(file.c_str(), &database) != SQLITE_OK) fail();
    sqlite3_busy_timeout(database, 5000);
}

void WorldFile::disconnect() { sqlite3_close(std::exchange(database, nullptr)); }

void WorldFile::fail() {
    const bool isGone = sqlite3_extended_errcode(database) == SQLITE_READONLY_DBMOVED;
    const int reported = sqlite3_system_errno(database);    // SQLite may say "disk I/O error"
    const bool isFull = reported == ENOSPC || reported == EDQUOT;
    const std::string problem =
        isGone ? path + " was moved, deleted or replaced while the game was running."
               : path + " can't be used: " + (isFull ? "the disk is full" : sqlite3_errmsg(database)) + ".";
    const std::lock_guard guard(lock);
    if (reason.empty()) reason = isGone ? problem : problem + " Everything up to now is saved.";
    throw std::runtime_error(problem);
}

// Locks may fail in a shared folder. Two games would then overwrite each other's changes.
void WorldFile::refuseSecondGame() {
    if (others.empty() || run("PRAGMA data_version")[0][0] == others) return;
    const std::lock_guard guard(lock);
    if (reason.empty())
        reason = path + " was changed by another program or a second game. Only one of them can use it.";
    throw std::runtime_error(reason);
}

std::string WorldFile::failure() {
    const std::lock_guard guard(lock);
    return reason;
}

void WorldFile::whole(const std::function<void()>& work) {
    run("SAVEPOINT whole");
    try {
        work();
        refuseSecondGame();    // last: SQLite waits for a lock only if nothing was read before
        run("RELEASE whole");
    } catch (...) {
        // Releasing the savepoint would count as a change, and end the other game, too.
        sqlite3_exec(database, "ROLLBACK", nullptr, nullptr, nullptr);
        parts.clear();    // the next change writes every part
        throw;
    }
}

void WorldFile::keepPart(const std::string& part, const std::string& json) {
    if (parts[part] == json) return;
    run("REPLACE INTO ledger VALUES (?, ?)", {part, json});
    parts[part] = json;
}

std::vector<WorldFile::Row> WorldFile::run(const std::string& sql, const std::vector<std::string>& values) {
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

}
