// The file that keeps a world: who may open it, whether it is whole, and how SQLite reads and writes it.
// World knows what the contents mean.
#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

struct sqlite3;

namespace backend {

// Every failure throws a message for the player.
class WorldFile {
public:
    explicit WorldFile(const std::string& path) : path(path) {}    // empty: in memory
    ~WorldFile();

    void reserve();    // keeps other games out until this one ends
    bool isThere() const;
    // Creates a new world; `fill` writes its contents.
    void make(const std::function<void()>& fill);

    // Opening takes two steps, so that nothing is written before all is read: open() returns the ledger's
    // parts, each as JSON, and adopt() converts the file to this version.
    using Parts = std::map<std::string, std::string>;
    const Parts& open();
    [[noreturn]] void giveUp(const std::string& why);    // leaves the file as it is: it may still be rescued
    void adopt();

    // Stores all that `work` changes, or none of it.
    void whole(const std::function<void()>& work);
    void keepPart(const std::string& part, const std::string& json);    // written only if it has changed
    using Row = std::vector<std::string>;
    std::vector<Row> run(const std::string& sql, const std::vector<std::string>& values = {});

    std::string failure();    // why something could not be stored (the first reason), "" if all is well

private:
    void connect(const std::string& file);
    void disconnect();
    [[noreturn]] void fail();    // throws SQLite's reason
    void fillNew(const std::string& file, const std::function<void()>& fill);
    int storedFormat();
    void makeTables();
    void refuseForeignTables();
    void readParts();
    void refuseSecondGame();

    const std::string path;
    int lockFile = -1;
    sqlite3* database = nullptr;
    Parts parts;           // as the file has them
    std::string others;    // how often other games have changed the file, as SQLite counts it
    std::mutex lock;       // guards `reason`, so that failure() doesn't wait for a change being stored
    std::string reason;
};

}
