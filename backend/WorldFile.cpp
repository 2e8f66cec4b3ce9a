#include "backend/WorldFile.h"

#include "backend/LeftWorlds.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <pwd.h>
#include <random>
#include <sqlite3.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

namespace backend {

namespace fs = std::filesystem;

namespace {

constexpr int format = 1;    // of a stored world, one higher whenever an older program would lose something
constexpr int mostBytes = 2 << 20;    // of a stored ledger; a forged one could fill the memory, or never end
constexpr fs::perms ownersRights = fs::perms::owner_read | fs::perms::owner_write;
constexpr int outsideFaults[] = {SQLITE_PERM,  SQLITE_BUSY, SQLITE_NOMEM,   SQLITE_READONLY,
                                 SQLITE_IOERR, SQLITE_FULL, SQLITE_CANTOPEN};    // the world itself is well
const std::string tables[] = {
    "ledger (part TEXT PRIMARY KEY, json TEXT)",
    "store (shelf TEXT, key TEXT, value BLOB, PRIMARY KEY (shelf, key))",
    "answers (request TEXT PRIMARY KEY, given INTEGER, reply TEXT)",
};
// Ends a journal that names another file, which SQLite deletes after the rollback. Only work on several databases at
// once leaves one.
const std::string afterFileName = "\xd9\xd5\x05\xf9\x20\xa1\x63\xd7";

std::string playerName() {
    const passwd* entry = getpwuid(geteuid());
    return entry ? entry->pw_name : std::to_string(geteuid());
}

// Why a file of the world can't be written, and what helps: one start with sudo leaves files and folders of root's.
std::string whyClosed(const std::string& file, const std::string& database) {
    const std::string reason = file + " can't be written: " + std::strerror(errno) + ".";
    if (errno != EACCES) return reason;
    const fs::path folder = fs::absolute(database).parent_path();
    const bool isFolderClosed = access(folder.c_str(), W_OK) != 0;
    const std::string closed = isFolderClosed ? folder.string() : file;
    struct stat status {};
    if (stat(closed.c_str(), &status) != 0 || status.st_uid == geteuid()) return reason;
    fs::path own = folder;    // the nearest in which the player may write; none around /usr
    while (access(own.c_str(), W_OK) != 0 && own.has_relative_path()) own = own.parent_path();
    std::error_code error;    // root's folder may be closed to look into, too
    const bool isAnothers = isFolderClosed && !fs::exists(database, error);    // it may hold a whole system
    if (status.st_uid != 0 || !own.has_relative_path() || isAnothers)
        return reason + " Take a folder of your own.";
    return closed + " belongs to root. This helps:\n\nsudo chown " + (isFolderClosed ? "-R " : "") +
           playerName() + ": " + (isFolderClosed ? quoted(closed) : quoted(database) + "*");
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
// counted, and it has the world's own number: who has copied another one back since then has others there, and SQLite
// would mix the two. Where there is none, the page was lost together with the power, and the journal has it.
bool belongsTo(const std::string& database, std::ifstream journal) {
    std::ifstream world(database, std::ios::binary);
    constexpr int count = 24, own = 68;    // their places on the first page
    const uint32_t changes = numberAt(world, count), pages = numberAt(journal, 8);
    const int64_t pageSize = numberAt(journal, 24);
    int64_t place = numberAt(journal, 20);
    for (uint32_t i = 0; i < pages && journal; ++i, place += 4 + pageSize + 4)
        if (numberAt(journal, place) == 1)
            return !changes || (changes - numberAt(journal, place + 4 + count) <= 1 &&
                                numberAt(world, own) == numberAt(journal, place + 4 + own));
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

// Of the new world, and of a copy of the old one.
void removeDrafts(const std::string& path) {
    for (const char* ending : {".new", ".new-journal", ".new-copy"}) fs::remove(path + ending);
}

}

WorldFile::~WorldFile() {
    disconnect();
    if (lockFile >= 0) ::close(lockFile);
}

// --- Beginning -----------------------------------------------------------------------------------

// Two programs on one world would write it over each other's.
void WorldFile::reserve() {
    const std::string file = path + ".lock";
    lockFile = ::open(file.c_str(), O_CREAT | O_RDWR | O_CLOEXEC | O_NOFOLLOW, 0600);
    if (lockFile < 0) throw std::runtime_error(whyClosed(file, path));
    if (flock(lockFile, LOCK_EX | LOCK_NB) == 0) return;
    if (errno == EWOULDBLOCK)
        throw std::runtime_error("The game is already running: " + path + " is in use.");
    throw std::runtime_error(file + " can't be locked: " + std::strerror(errno) +
                             ". Keep the world in a folder on this computer's own disk.");
}

bool WorldFile::isThere() const { return fs::exists(fs::symlink_status(path)) || fs::exists(path + "-wal"); }

// Under another name until it is whole: a start that is killed midway leaves nothing that can't be read.
void WorldFile::make(const std::function<void()>& fill) {
    if (path.empty()) return fillNew(":memory:", fill);
    const std::string draft = path + ".new";
    removeDrafts(path);
    try {
        ::close(::open(draft.c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, 0600));
        fillNew(draft, fill);
        disconnect();
        const std::string journal = path + "-journal";
        if (isForeignJournal(journal, path)) fs::remove(journal);    // it would bar the new world, too
        keepLeftWorld(path);
        fs::rename(draft, path);
    } catch (...) {
        disconnect();
        removeDrafts(path);    // the disk may be full
        throw;
    }
    for (const char* ending : {"-journal", "-wal", "-shm"}) fs::remove(path + ending);
}

void WorldFile::fillNew(const std::string& file, const std::function<void()>& fill) {
    connect(file);
    whole([&] {
        makeTables();
        const int own = int(std::random_device()());    // this world's number, for its journal to be known by
        run("PRAGMA application_id = " + std::to_string(own));
        fill();
    });
}

const WorldFile::Parts& WorldFile::open() {
    for (const char* ending : {"", "-wal", "-shm"})
        if (fs::is_symlink(path + ending))
            giveUp(ending + std::string(" is a link, which stays untouched. Put the file itself there."));
    const std::string journal = path + "-journal", folder = fs::absolute(path).parent_path();
    if (isForeignJournal(journal, path))
        giveUp("-journal is not the game's and could delete your files. Remove it, and the world opens.");
    std::error_code error;
    const auto size = fs::file_size(path, error);
    if (error || size == 0)    // SQLite would begin a new one, and delete the changes that stand beside it
        giveUp(" holds nothing any more.");
    removeForeignChanges(path);
    for (const char* ending : {"", "-wal", "-shm"})    // a copy may be write-protected
        fs::permissions(path + ending, ownersRights, fs::perm_options::add, error);
    for (const std::string& needed : {path, fs::exists(journal) ? journal : folder})
        if (access(needed.c_str(), R_OK | W_OK) != 0) throw std::runtime_error(whyClosed(needed, path));

    int stored = 0;
    try {
        connect(path);
        sqlite3_limit(database, SQLITE_LIMIT_LENGTH, mostBytes);
        stored = storedFormat();
        if (stored <= format) readParts();
    } catch (const std::exception&) {
        const bool isCut = sqlite3_extended_errcode(database) == SQLITE_IOERR_SHORT_READ;
        if (!isCut && std::ranges::count(outsideFaults, sqlite3_errcode(database))) throw;
        giveUp(" holds no world that can be read. It may be another program's.");
    }
    if (stored > format) giveUp(" was stored by a newer version of the game, or by another program.");
    return parts;
}

void WorldFile::giveUp(const std::string& why) {
    if (database) sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    const std::string name = fs::path(path).filename();
    throw NoWorld(path + why + "\nTo begin anew, move " + name + " to another folder, together with " + name +
                  "-journal, -wal and -shm if they are there.");
}

// One file is the whole world: a copy of it has everything.
void WorldFile::adopt() {
    std::error_code error;
    fs::permissions(path, ownersRights, error);    // there are secrets in it
    run("PRAGMA journal_mode = TRUNCATE");
    run("PRAGMA synchronous = FULL");
    others = run("PRAGMA data_version")[0][0];
    if (storedFormat() < format) whole([this] { makeTables(); });
}

int WorldFile::storedFormat() { return std::stoi(run("PRAGMA user_version")[0][0]); }

void WorldFile::makeTables() {
    run("PRAGMA user_version = " + std::to_string(format));    // first: the tables read before they write
    for (const std::string& table : tables) run("CREATE TABLE IF NOT EXISTS " + table);
}

// A view or a computed column would run whatever its author has written.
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
    disconnect();
    parts.clear();
    others.clear();
    reason.clear();
    if (sqlite3_open(file.c_str(), &database) != SQLITE_OK) fail();
    sqlite3_busy_timeout(database, 5000);
}

void WorldFile::disconnect() { sqlite3_close(std::exchange(database, nullptr)); }

void WorldFile::fail() {
    const bool isGone = sqlite3_extended_errcode(database) == SQLITE_READONLY_DBMOVED;
    const bool isFull = sqlite3_system_errno(database) == ENOSPC;    // SQLite may say "disk I/O error"
    const std::string problem =
        isGone ? path + " was moved, deleted or replaced while the game was running."
               : path + " can't be used: " + (isFull ? "the disk is full" : sqlite3_errmsg(database)) + ".";
    const std::lock_guard guard(lock);
    if (reason.empty()) reason = isGone ? problem : problem + " Everything up to now is kept.";
    throw std::runtime_error(problem);
}

// A shared folder may not carry locks to the other computer, and each game would write over what the other has stored.
void WorldFile::refuseSecondGame() {
    if (others.empty() || run("PRAGMA data_version")[0][0] == others) return;
    const std::lock_guard guard(lock);
    if (reason.empty())
        reason = path + " was changed by another program or a second game. Only one can write in a world.";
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
        refuseSecondGame();    // last: SQLite waits for another program's lock only if nothing was read before
        run("RELEASE whole");
    } catch (...) {
        // To release the savepoint would count as a change, and end the other game, too.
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
