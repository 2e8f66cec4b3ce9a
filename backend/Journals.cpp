#include "backend/Journals.h"

#include <cstdint>
#include <filesystem>
#include <fstream>

namespace backend {

namespace fs = std::filesystem;

namespace {

// A journal that ends like this names another file, which SQLite deletes after the rollback. Only changes to
// several databases at once leave such a journal.
const std::string afterFileName = "\xd9\xd5\x05\xf9\x20\xa1\x63\xd7";

uint32_t numberAt(std::ifstream& file, int64_t place) {    // big-endian, as SQLite writes it
    unsigned char bytes[4]{};
    file.seekg(place).read(reinterpret_cast<char*>(bytes), sizeof bytes);
    return uint32_t(bytes[0]) << 24 | uint32_t(bytes[1]) << 16 | uint32_t(bytes[2]) << 8 | bytes[3];
}

// The journal has the pages as they were before the change. The first page holds a count of changes and the
// world's own number: if they don't match, the journal is from another world. If the world has no first page,
// the power failed while it was written, and the journal restores it.
bool belongsTo(const std::string& database, std::ifstream journal) {
    std::ifstream world(database, std::ios::binary);
    constexpr int count = 24, own = 68;    // offsets in the first page
    const uint32_t changes = numberAt(world, count), pages = numberAt(journal, 8);
    const int64_t pageSize = numberAt(journal, 24);
    int64_t place = numberAt(journal, 20);
    for (uint32_t i = 0; i < pages && journal; ++i, place += 4 + pageSize + 4)
        if (numberAt(journal, place) == 1)
            return !changes || (changes - numberAt(journal, place + 4 + count) <= 1 &&
                                numberAt(world, own) == numberAt(journal, place + 4 + own));
    return true;
}

}

// A hard link to the database is foreign, too: the rollback could write such an ending into it.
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

// Earlier versions kept the last changes in a -wal file beside the world. Today's worlds have none, and say
// so in their header: a -wal file beside one is another world's, and SQLite would write it over this one.
void removeJournalsOfOthers(const std::string& database) {
    const std::string journal = database + "-journal";
    if (!belongsTo(database, std::ifstream(journal, std::ios::binary))) fs::remove(journal);
    constexpr int place = 18, hasNone = 1;
    if (std::ifstream(database, std::ios::binary).seekg(place).get() != hasNone) return;
    for (const char* ending : {"-wal", "-shm"}) fs::remove(database + ending);
}

}
