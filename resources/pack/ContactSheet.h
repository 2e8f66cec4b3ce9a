// Contact sheets: pictures side by side, to look at while drawing.
#pragma once

#include "resources/pack/Catalogue.h"
#include "resources/pack/Sheets.h"

#include <filesystem>
#include <string>
#include <vector>

namespace pack {

void showPictures(std::vector<Row> rows, const Sheets& sheets, const std::filesystem::path& png,
                  const std::vector<std::string>& words);

}
