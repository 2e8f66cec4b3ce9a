// Contact sheets: pictures side by side, to look at while drawing.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace pack {

void showPictures(const std::filesystem::path& resources, const std::filesystem::path& png,
                  const std::vector<std::string>& words);

}
