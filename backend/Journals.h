// While SQLite changes a world, a journal beside the file keeps the old data. If the game is killed midway,
// the next start restores it, even if a backup has replaced the world since: that would mix the two. So we
// check the journals before SQLite opens the world, by the bytes described at
// https://www.sqlite.org/fileformat2.html.
#pragma once

#include <string>

namespace backend {

// True if the game didn't make the journal: SQLite could delete other files because of it.
bool isForeignJournal(const std::string& path, const std::string& database);

void removeJournalsOfOthers(const std::string& database);    // of other worlds

}
