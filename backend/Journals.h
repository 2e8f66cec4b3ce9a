// While SQLite changes a world, a journal beside the file keeps what the change replaces. If the game is
// killed midway, the next start puts it back, even from another world's journal: when a backup was copied
// over a killed game's world, the two would get mixed. So we check the journals before SQLite opens the
// world, by the bytes described at https://www.sqlite.org/fileformat2.html.
#pragma once

#include <string>

namespace backend {

// Not made by the game. SQLite could delete other files because of it.
bool isForeignJournal(const std::string& path, const std::string& database);

void removeJournalsOfOthers(const std::string& database);    // of other worlds

}
