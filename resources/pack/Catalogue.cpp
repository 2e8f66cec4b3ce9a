/*
 * Reads a table with tabs between its cells. The first line that doesn't fit, even an empty one,
 * ends the reading with an exception, so a caller never gets part of the rows.
 */
#include "resources/pack/Catalogue.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <regex>
#include <sstream>
#include <stdexcept>

namespace pack {

std::vector<Row> readCatalogue(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("cannot read " + file.string());
    // From 1 to 9999: std::stoi can't overflow, and nothing that divides by the columns meets a
    // zero.
    const std::regex number("[1-9][0-9]{0,3}");
    std::vector<Row> rows;
    std::string line;
    std::getline(in, line);    // the names of the columns
    while (std::getline(in, line)) {
        std::vector<std::string> cells;
        std::istringstream fields(line);
        for (std::string cell; std::getline(fields, cell, '\t');) cells.push_back(cell);
        if (cells.size() == 8) cells.push_back("1");    // density
        if (cells.size() != 9 || !cells[0].ends_with(".png") ||
            !std::ranges::all_of(std::array{2, 3, 4, 8},
                                 [&](int i) { return std::regex_match(cells[i], number); }))
            throw std::runtime_error(file.string() + ": this line doesn't describe a picture: " + line);
        cells[0].resize(cells[0].size() - 4);
        // The eighth cell has to be there, but its content is neither checked nor kept.
        rows.push_back({cells[0], cells[1], std::stoi(cells[2]), std::stoi(cells[3]), std::stoi(cells[4]),
                        cells[5], cells[6], std::stoi(cells[8])});
    }
    return rows;
}

}
