// A world and its file: what one start leaves for the next, and what can happen to it in between.
#include "tests/backend/Client.h"

#include "device/TemporaryFolder.h"

#include <chrono>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <future>
#include <numeric>
#include <optional>
#include <sqlite3.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using backend::Goods;

namespace {

// Lets tests write folder / "world.db" and get a plain string, to which endings such as -journal
// can be added directly. The file needn't exist.
struct Folder : device::TemporaryFolder {
    std::string operator/(const char* file) const { return path + "/" + file; }
};

// Changes a file behind the world's back. It expects that no world has the file open, and like any
// opening by SQLite it creates a file that doesn't exist yet.
void changeDatabase(const std::string& path, const char* sql) {
    sqlite3* database = nullptr;
    sqlite3_open(path.c_str(), &database);
    // Normally the last connection to close moves the changes from the -wal into the database and
    // deletes the -wal. With this setting it stays, and tests can copy it or separate it from its
    // database.
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);    // as if killed
    EXPECT_EQ(sqlite3_exec(database, sql, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(database);
    sqlite3_close(database);
}

// Copies a world as a game leaves it when killed in the middle of a change too large for memory.
void copyKilled(const std::string& path, const std::string& copy) {
    sqlite3* database = nullptr;
    sqlite3_open(path.c_str(), &database);
    // With room for one page only, SQLite must write changed pages to the file before the change
    // is committed, and keep the old ones in the -journal. Each row grows by 19998 characters, two
    // for each of 9999 bytes.
    const char* change = "PRAGMA cache_size = 1; BEGIN; PRAGMA user_version = 1;"
                         "UPDATE ledger SET json = json || hex(zeroblob(9999))";
    EXPECT_EQ(sqlite3_exec(database, change, nullptr, nullptr, nullptr), SQLITE_OK);
    // Copied while the change is still open, so the copy is half changed and only its journal can
    // restore it.
    for (const char* end : {"", "-journal"})
        std::filesystem::copy_file(path + end, copy + end, std::filesystem::copy_options::overwrite_existing);
    // Closing without COMMIT takes the change back, which leaves the original as it was.
    sqlite3_close(database);
}

// Why a world can't start with these settings; "" if it can.
std::string complaint(const backend::Settings& settings) {
    // Opens a world and closes it at once. Tests also use this to create a file: "" then means
    // that a complete world is there and nobody holds it.
    try {
        const backend::World world(settings);
        return "";
    } catch (const std::exception& e) {
        return e.what();
    }
}

}

// The game is killed right after an answer; the next start knows all that the answer said.
TEST(World, LosesNothingWhenTheServerIsKilled) {
    const Folder folder;
    const backend::Settings settings{.database = folder / "world.db"};
    // Each round buys once for 3 gems, first 300 - 3 and then 297 - 3. The second amount is right
    // only if the first purchase was saved.
    for (const int gems : {297, 294}) {
        const pid_t killed = fork();
        if (killed == 0) {
            Client game(settings);
            // Each round needs its own number. With the same one, the second purchase would count
            // as a repeat and get the kept answer.
            game.number = std::to_string(gems);
            game.ask("shop", "buyItemByGem", {{"sno", "SNO"}, {"itemid", "CONTINUE"}, {"amount", "1"}});
            // SIGKILL can't be caught, so no destructor runs and nothing can be saved after the
            // answer.
            raise(SIGKILL);
        }
        // Waits for the child's end, because a world can't be opened while another process still
        // has it.
        waitpid(killed, nullptr, 0);
        EXPECT_EQ(backend::World(settings).look().count(Goods::gems), gems);
    }
}

// A copy of this file is the whole world, even if copied back over one whose game was killed.
TEST(World, CanBeBackedUpAndRestoredAsOneFile) {
    const Folder folder;
    const std::string path = folder / "world.db", killed = folder / "killed.db", copy = folder / "copy.db";
    const auto copyBack = std::filesystem::copy_options::overwrite_existing;
    // Opening the file is part of the check: it makes the world deal with any journal beside it
    // before the gold is read.
    const auto goldIn = [](const std::string& path) {
        return backend::World(backend::Settings{.database = path}).look().count(Goods::gold);
    };
    {
        backend::World world(backend::Settings{.database = path});
        world.set(R"({"player": {"gold": {"free": 7}}})");
        // Copied while the world is open, since players won't close the game for a backup. The one
        // file must already hold the 7.
        std::filesystem::copy_file(path, copy);
        world.set(R"({"player": {"gold": {"free": 8}}})");
        // Together with whatever files lie beside it, the copy is what a killed game would leave,
        // and it must hold the last change.
        for (const char* end : {"", "-journal", "-wal"})
            if (std::filesystem::exists(path + end)) std::filesystem::copy_file(path + end, killed + end);
    }
    EXPECT_EQ(goldIn(killed), 8);
    std::filesystem::copy_file(copy, killed, copyBack);
    EXPECT_EQ(goldIn(killed), 7);

    // Puts the 9 into the -wal only, as changeDatabase closes without moving it into the database.
    changeDatabase(path, R"(PRAGMA journal_mode = WAL;
        UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.gold.free', 9) WHERE part = CAST('player' AS BLOB))");
    // The backup now lies beside the -wal of a different state. Its gold must stay 7 and not
    // become 9.
    std::filesystem::copy_file(path + "-wal", copy + "-wal");
    EXPECT_EQ(goldIn(path), 9) << "an older version kept the last changes in a separate file";
    EXPECT_FALSE(std::filesystem::exists(path + "-wal"));
    EXPECT_EQ(goldIn(copy), 7) << "that file belongs to another world";

    copyKilled(path, killed);
    // The backup gets a foreign journal, too. Played back, it would overwrite pages of the backup
    // with those of the other world.
    std::filesystem::copy_file(killed + "-journal", copy + "-journal", copyBack);
    // Opened for reading and writing, the file keeps its length and loses only its first 4096
    // bytes. The journal must bring them back.
    std::fstream(killed, std::ios::in | std::ios::out | std::ios::binary) << std::string(4096, 0);
    EXPECT_EQ(goldIn(killed), 9) << "even if the power failed, too, in the middle of a page";
    EXPECT_EQ(goldIn(copy), 7);
}

// The backup and the old world have the same number of changes, so that number can't tell them apart.
TEST(World, ABackupIsNotMixedWithTheWorldItReplaces) {
    const Folder folder;
    const std::string path = folder / "world.db", copy = folder / "copy.db", killed = folder / "killed.db";
    EXPECT_EQ(complaint({.preset = "advanced", .database = path}), "");
    EXPECT_EQ(complaint({.preset = "poor", .database = copy}), "");
    copyKilled(path, killed);
    // Replaces only the database. The journal of the advanced world remains beside the poor one
    // and must not be applied to it.
    std::filesystem::copy_file(copy, killed, std::filesystem::copy_options::overwrite_existing);
    backend::World world(backend::Settings{.database = killed}), copied(backend::Settings{.database = copy});
    // Compares the players as they would be saved, so a single page from the wrong world would
    // show in any part of them.
    EXPECT_EQ(backend::write(world.look().player), backend::write(copied.look().player));
}

// The game crashed, and the player deleted world.db to start over.
TEST(World, ANewWorldIsNotMixedWithADeletedOne) {
    const Folder folder;
    const std::string path = folder / "world.db", deleted = folder / "deleted.db";
    EXPECT_EQ(complaint({.preset = "advanced", .database = path}), "");
    copyKilled(path, deleted);
    // Only the database is deleted; its journal stays behind, as it would if a player deleted the
    // one file he knows.
    std::filesystem::remove(deleted);
    // The first start creates the poor world and the second reads it back. The old journal must
    // not find its way into it at either start.
    for (int start = 0; start < 2; ++start)
        EXPECT_EQ(
            backend::World(backend::Settings{.preset = "poor", .database = deleted}).look().player.level, 10);
}

TEST(World, QuestsKeepTheirProgressWhenConditionsAreAdded) {
    const Folder folder;
    const backend::Settings settings{.database = folder / "world.db"};
    // The temporary world is saved and closed at the end of the statement, so the next line can
    // open the file again. The quest is stored with one condition, and the four that it lacks come
    // back as 0.
    backend::World(settings).set(R"({"player": {"quests": {"5": {"done": [1]}}}})");
    EXPECT_THAT(backend::World(settings).look().player.quests.at(5).done,
                testing::ElementsAre(1, 0, 0, 0, 0));
}

// In a shared folder, one computer may not see the other's locks.
TEST(World, StopsSavingIfAnotherGameHasChangedItsFile) {
    const Folder folder;
    const std::string path = folder / "world.db";
    backend::World world(backend::Settings{.database = path});
    // Without the lock file, the second world can open a file that the first still uses, as if
    // their locks were invisible to each other.
    std::filesystem::remove(path + ".lock");
    backend::World other(backend::Settings{.database = path});
    // The other world makes one change of each kind, a text and a kept answer. From here on, what
    // the first world has in memory is out of date.
    other.saveText("key", "text");
    other.change([](backend::Ledger& ledger) { ledger.kept.push_back({"request", "reply"}); });

    // All three ways of writing must fail. Saving from the outdated memory would undo what the
    // other world has stored.
    EXPECT_THROW(world.set(R"({"player": {"gold": {"free": 7}}})"), std::runtime_error);
    EXPECT_THROW(world.saveText("key", "another"), std::runtime_error);
    EXPECT_THROW(world.clearTexts(), std::runtime_error);
    EXPECT_THAT(world.storageFailure(), testing::HasSubstr("changed by another program or a second game"));

    // The world that wrote last can go on, and the refused writes have left no trace in its data.
    other.change([](backend::Ledger&) {});
    EXPECT_EQ(other.loadText("key"), "text");
    EXPECT_EQ(other.answerTo("request"), "reply");
}

TEST(World, WaitsWhileABackupLocksItsFile) {
    const Folder folder;
    const backend::Settings settings{.database = folder / "world.db"};
    // An optional, because the test closes the world and later opens it again in the same place.
    std::optional<backend::World> world(std::in_place, settings);
    const auto duringBackup = [&](const std::function<void()>& write) {
        sqlite3* backup = nullptr;
        sqlite3_open(settings.database.c_str(), &backup);
        // Takes SQLite's write lock at once, not only at the first change, so the world's write
        // below is sure to meet it.
        EXPECT_EQ(sqlite3_exec(backup, "BEGIN IMMEDIATE", nullptr, nullptr, nullptr), SQLITE_OK);
        std::thread copying([backup] {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            // Closing the connection ends its transaction and frees the lock after about 100 ms.
            // The write must wait that long instead of throwing.
            sqlite3_close(backup);
        });
        EXPECT_NO_THROW(write());
        copying.join();
    };
    duringBackup([&] { world->set(R"({"player": {"gold": {"free": 7}}})"); });
    duringBackup([&] { world->saveText("key", "text"); });
    duringBackup([&] { world->change([](auto& ledger) { ledger.kept.push_back({"request", "reply"}); }); });
    duringBackup([&] { world->reset("poor"); });
    EXPECT_EQ(world->storageFailure(), "");
    // The world must be closed first, as the next line changes its file directly.
    world.reset();
    changeDatabase(settings.database, "PRAGMA user_version = 0");    // as an older version left it
    // A file marked as older has to be converted when it is opened. Opening therefore writes as
    // well, and must wait like the other writes.
    duringBackup([&] { world.emplace(settings); });
}

TEST(World, SaysThatItsFileIsGone) {
    const Folder folder;
    const std::string path = folder / "world.db";
    backend::World world(backend::Settings{.database = path});
    const backend::Server server(world);
    // Copied while all is well: the request below needs the player's number and token to get past
    // the log-in check.
    const backend::Player player = world.look().player;
    // On Linux an open file can still be written after it was renamed. The world has to notice
    // that its path no longer leads to it, or progress would go into the moved file.
    std::filesystem::rename(path, folder / "moved.db");
    EXPECT_THROW(world.saveText("key", "text"), std::runtime_error);
    EXPECT_EQ(world.storageFailure(), path + " was moved, deleted or replaced while the game was running.");

    int status = 0;
    httplib::Request result;
    result.method = "POST";
    result.path = "/finish.qvx";
    // Without a number, the request would be refused with 400 before the server tries to save
    // anything.
    result.headers = {{"Idempotency-Key", "a-1"}};
    result.body = "hello1=" + player.sno + "&hello2=" + player.token;
    // Called as soon as the headers are there, so the status is known even though the answer then
    // breaks off. The assigned status also serves as the return value: anything but 0 means go on.
    result.response_handler = [&](const httplib::Response& answer) { return status = answer.status; };
    EXPECT_FALSE(httplib::Client("127.0.0.1", portOf(server)).send(result));
    EXPECT_EQ(status, 200) << "after a 500, the game wouldn't let the player retry";
}

TEST(World, DrawsAreRandomForPlayersAndRepeatableForTests) {
    for (const bool byChance : {false, true}) {
        // Both worlds stand at the same time, so only chance can make them differ.
        const backend::Settings settings{.standingAt = backend::testTime, .byChance = byChance};
        backend::World world(settings), friends(settings);
        const auto rivalsIn = [](backend::World& world) {
            return backend::write(world.look().worldWar.rivals);
        };
        EXPECT_EQ(rivalsIn(world) == rivalsIn(friends), !byChance);
        const auto draw = [](backend::Ledger& ledger) { return ledger.random(backend::maxCount); };
        // A copy of the ledger draws without affecting the world. For tests, the copy foretells
        // the world's next draw; for players, knowing the ledger must not be enough for that.
        backend::Ledger known = world.look();
        EXPECT_EQ(draw(known) == world.change(draw), !byChance);
    }
}

TEST(World, ThePlayerIsLoggedOutAfterARestart) {
    const Folder folder;
    // The first start ends logged in. The second opens the same file and must begin with status 0
    // all the same.
    for (int start = 0; start < 2; ++start) {
        backend::World world(backend::Settings{.database = folder / "world.db"});
        backend::Platform platform(world);
        EXPECT_EQ(platform.status(), 0);
        platform.login();
        EXPECT_EQ(platform.status(), 1);
    }
}

TEST(World, TextsComeBackUnchangedAfterSavingOrEncryption) {
    backend::World world("new");
    // Quotes and a backslash would upset careless quoting, the signs beyond ASCII a wrong
    // encoding, and the zero byte in the middle would cut off whatever is treated as a C string.
    const std::string text = std::string("{\"名\": \"⭐ ' \\\" \"}") + '\0' + "end";
    world.saveText("a key's name", text);
    EXPECT_EQ(world.loadText("a key's name"), text);
    EXPECT_EQ(world.loadText("unknown"), std::nullopt);
    std::string secret = world.encipher(text, 5);
    // The same text with the same number gives a different result each time, so equal texts can't
    // be recognised by their enciphered form.
    EXPECT_NE(secret, world.encipher(text, 5));
    EXPECT_EQ(world.decipher(secret, 5), text);
    // The number is needed for deciphering: with 6 instead of 5 there is no result at all, rather
    // than a wrong text.
    EXPECT_EQ(world.decipher(secret, 6), std::nullopt);
    // Replaces one digit by a different one, whatever it was. Such a change must be detected, not
    // deciphered into something else.
    secret[40] = secret[40] == '0' ? '1' : '0';
    EXPECT_EQ(world.decipher(secret, 5), std::nullopt);
    // The gold is valid and comes before the unknown name gemss. Even so it must not be applied,
    // because a change is taken as a whole or not at all.
    EXPECT_THROW(world.set(R"({"player": {"gold": {"free": 1}, "gemss": 1}})"), std::invalid_argument);
    EXPECT_EQ(world.look().count(Goods::gold), 1000) << "a refused change changes nothing";
}

TEST(World, SaysWhyItCantBeOpened) {
    const Folder folder;
    // Stays open until the end of the test, and with it the lock that the first case runs into.
    const backend::World running(backend::Settings{.database = folder / "running.db"});
    const std::string held = folder / "held.db";
    EXPECT_EQ(complaint({.database = held}), "");
    sqlite3* other = nullptr;    // another program; the world waits five seconds for it
    sqlite3_open(held.c_str(), &other);
    // An exclusive transaction keeps other connections from reading as well as writing, so the
    // world can't even look at the file.
    EXPECT_EQ(sqlite3_exec(other, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr), SQLITE_OK);
    struct Case {
        backend::Settings settings;
        const char* says;
    };
    for (const Case& c : {
             Case{{.database = folder / "running.db"}, "already running"},
             Case{{.database = folder / "missing/world.db"}, "can't be written: No such file or directory."},
             Case{{.database = held}, "held.db can't be used: database is locked."},
             Case{{.preset = "rich"}, "advanced, collector, full, new, poor, starter"},
         })
        EXPECT_THAT(complaint(c.settings), testing::HasSubstr(c.says));
    sqlite3_close(other);
}

// The closing game's window is gone, but its last run still has to be settled.
TEST(World, WaitsForAGameThatIsJustClosing) {
    const Folder folder;
    const backend::Settings settings{.database = folder / "world.db"};
    std::optional<backend::World> closing(settings);
    // The second start runs in its own thread, because it has to wait while this one still holds
    // the first world open.
    auto next = std::async(std::launch::async, [&] { return complaint(settings); });
    // After 200 ms it must still be waiting. An early result would mean that it had given up with
    // a complaint.
    EXPECT_EQ(next.wait_for(std::chrono::milliseconds(200)), std::future_status::timeout);
    closing.reset();
    EXPECT_EQ(next.get(), "");
}

// The older version kept answers and the World Battle's result in other places, and also a time zone.
TEST(World, OpensFilesSavedByAnOlderVersion) {
    const Folder folder;
    const std::string path = folder / "world.db";
    EXPECT_EQ(complaint({.database = path}), "");
    // Turns a new file back into an old one: answers and the ended battle move to their former
    // places, and the rows for the time zone and a text are added by hand.
    changeDatabase(path, R"(PRAGMA user_version = 0; DROP TABLE answers;
        UPDATE ledger SET json = '[{"number": 1, "request": "shop:#a-1", "reply": "{}"}]'
            WHERE part = CAST('kept' AS BLOB);
        UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.ended', json('{"rank": 3}'))
            WHERE part = CAST('worldWar' AS BLOB);
        UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.level', 40, '$.exp', 312000)
            WHERE part = CAST('player' AS BLOB);
        INSERT INTO ledger VALUES (CAST('zone' AS BLOB), '32400');
        INSERT INTO store VALUES (CAST('text' AS BLOB), CAST('movespeed' AS BLOB), CAST('2' AS BLOB)))");
    backend::World world(backend::Settings{.database = path});
    EXPECT_EQ(world.answerTo("shop:#a-1"), "{}");
    EXPECT_EQ(world.loadText("movespeed"), "2");
    const backend::Ledger ledger = world.look();
    // The old file had a single result under ended. It must arrive as a list with one entry.
    ASSERT_EQ(ledger.worldWar.ended.size(), 1);
    EXPECT_EQ(ledger.worldWar.ended[0].reply["rank"], 3);
    EXPECT_FALSE(ledger.worldWar.ended[0].owed) << "already paid";
    // The old file had level 40 with 312000 experience, and the experience is raised to 420405 on
    // opening.
    EXPECT_EQ(ledger.player.exp, 420405) << "the last levels have become longer";
}

TEST(World, RaisesThePlayersLevelWhenLevelsNeedLessExperience) {
    const Folder folder;
    const std::string path = folder / "world.db";
    EXPECT_EQ(complaint({.preset = "new", .database = path}), "");
    // Level 2 with 80 experience is a state that the present table no longer allows, since 80 is
    // now enough for level 3.
    changeDatabase(path, R"(UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.level', 2, '$.exp', 80)
        WHERE part = CAST('player' AS BLOB))");
    // The first start raises the level and adds one gem and one scroll to the 5 and 1 of a new
    // world. At the second start the level is already right, so nothing may be added again.
    for (int start = 0; start < 2; ++start) {
        backend::World world(backend::Settings{.database = path});
        world.change([](backend::Ledger&) {});
        const backend::Ledger ledger = world.look();
        EXPECT_EQ(ledger.player.level, 3);
        EXPECT_EQ(ledger.player.exp, 80);
        EXPECT_EQ(ledger.count(Goods::gems), 5 + 1) << "once";
        EXPECT_EQ(ledger.count(Goods::scroll), 1 + 1);
    }
}

// An unreadable world stays as it is until the player decides what to do: it may still be rescued.
TEST(World, AnUnreadableFileIsNotReplacedByANewGame) {
    struct Case {
        const char* what;
        // Gets the path of a closed world and damages the file or its surroundings.
        std::function<void(const std::string&)> happens;
        const char* says;
    };
    // Wraps an SQL text as such a damage. The pointer is captured as it is, which works because
    // the callers pass literals that live as long as the program.
    const auto change = [](const char* sql) {
        return [sql](const std::string& path) { changeDatabase(path, sql); };
    };
    // The expected texts tell what the player can do: a missing file may be found again, a damaged
    // one perhaps repaired. In the case with more than any world has, two rows hold 1,400,000
    // digits each, as hex writes two per byte.
    const Case cases[] = {
        {"emptied", [](auto& path) { std::filesystem::resize_file(path, 0); }, "is missing or empty"},
        {"moved without its -wal", [](auto& path) { std::filesystem::remove(path); }, "is missing or empty"},
        {"in another place",
         [](auto& path) {
             std::filesystem::rename(path, path + ".elsewhere");
             std::filesystem::create_symlink(path + ".elsewhere", path);
         },
         "is a link"},
        {"a journal that names another file",
         [](auto& path) {
             // The journal names the world's own -wal, a file in the test's folder, so nothing
             // else is at risk.
             const std::string other = path + "-wal", mark = "\xd9\xd5\x05\xf9\x20\xa1\x63\xd7";
             const int sum = std::accumulate(other.begin(), other.end(), 0);
             // The length of the name and the sum of its bytes, each in four bytes with the
             // highest first. The length has only its last byte filled, so the path must be
             // shorter than 256 characters.
             const std::string sizes{0, 0, 0, char(other.size()), 0, 0, char(sum >> 8), char(sum)};
             std::ofstream(path + "-journal") << other + sizes + mark;
         },
         "could delete your files"},
        {"a pipe as its journal", [](auto& path) { mkfifo((path + "-journal").c_str(), 0600); },
         "could delete your files"},
        {"the world itself as its journal",
         [](auto& path) { std::filesystem::create_hard_link(path, path + "-journal"); },
         "could delete your files"},
        {"overwritten", [](auto& path) { std::ofstream(path) << std::string(5000, 'x'); }, "can't be read"},
        {"half a text",
         change("UPDATE ledger SET json = substr(json, 1, 99) WHERE part = CAST('player' AS BLOB)"),
         "is damaged"},
        {"a level that nobody has",
         change("UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.level', 0) "
                "WHERE part = CAST('player' AS BLOB)"),
         "is damaged"},
        {"without the player", change("DELETE FROM ledger WHERE part = CAST('player' AS BLOB)"),
         "has no player"},
        {"a table that computes its own values",
         change("ALTER TABLE ledger ADD COLUMN size AS (length(json)) VIRTUAL"), "can't be read"},
        {"more than any world has",
         change("INSERT INTO ledger VALUES ('a', '\"' || hex(zeroblob(700000)) || '\"'), "
                "('b', '\"' || hex(zeroblob(700000)) || '\"')"),
         "can't be read"},
        {"of a newer version", change("PRAGMA user_version = 99"), "newer version"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        const Folder folder;
        const std::string path = folder / "world.db";
        EXPECT_EQ(complaint({.database = path}), "");
        // Also leaves a -wal beside the file, since changeDatabase doesn't clear it away. It is
        // the sign that a world existed here even when the database itself is empty or gone.
        changeDatabase(path, "PRAGMA journal_mode = WAL; PRAGMA user_version = 1");    // as in older versions
        c.happens(path);
        // A missing file counts as 0 bytes, so a start that created a new world in its place would
        // be noticed as well.
        const auto sizes = [&path] {
            const auto size = [](const std::string& file) {
                return std::filesystem::exists(file) ? std::filesystem::file_size(file) : 0;
            };
            return std::pair(size(path), size(path + "-wal"));
        };
        const auto before = sizes();
        EXPECT_THAT(complaint({.database = path}), testing::HasSubstr(c.says));
        EXPECT_EQ(sizes(), before);
        // The refused start must not leave anything behind that lets the next one pass.
        EXPECT_THAT(complaint({.database = path}), testing::HasSubstr(c.says)) << "at the second start, too";
    }
}

TEST(World, LeavesAnotherProgramsFileAsItIs) {
    const Folder folder;
    const std::string notes = folder / "notes.db", copy = folder / "copy.db";
    // A valid database with a table that no world has: it can be read, but it isn't ours to
    // change.
    changeDatabase(notes, "CREATE TABLE notes (text)");
    EXPECT_EQ(complaint({.database = copy}), "");
    // Sets the rights, tries to start with the file and returns the rights it has afterwards.
    const auto rightsAfterStart = [](const std::string& path, int rights, const char* says) {
        chmod(path.c_str(), rights);
        EXPECT_THAT(complaint({.database = path}), testing::HasSubstr(says));
        return int(std::filesystem::status(path).permissions());
    };
    // A refused file keeps its rights, too. A real world, even one marked as read-only like some
    // backups, becomes readable and writable for its owner alone.
    EXPECT_EQ(rightsAfterStart(notes, 0644, "It may belong to another program."), 0644);
    EXPECT_EQ(rightsAfterStart(copy, 0444, ""), 0600) << "there are secrets in a world";
}

TEST(World, CanBeCreatedAfterAnInterruptedFirstStart) {
    const Folder folder;
    // A first start that was interrupted can leave a half-written file under this name. The next
    // one must neither take it for a world nor fail because of it.
    std::ofstream(folder / "world.db.new") << std::string(5000, 'x');
    EXPECT_EQ(complaint({.database = folder / "world.db"}), "");
    EXPECT_EQ(std::filesystem::status(folder / "world.db").permissions(), std::filesystem::perms(0600))
        << "there are secrets in it";
}
