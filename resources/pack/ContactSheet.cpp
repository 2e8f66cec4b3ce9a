/*
 * Filters the catalogue by the given words, draws the remaining rows in parallel and arranges them
 * in lines like text. The sheet is then built in layers: the ground, the pictures and, unless it
 * is bare, one transparent drawing with all frames and names. Positions are fixed before anything
 * is laid down, because the height of the sheet follows from them.
 */
#include "resources/pack/ContactSheet.h"

#include "resources/pack/Parallel.h"
#include "resources/pack/Picture.h"
#include "resources/pack/Placeholder.h"

#include <cmath>
#include <regex>
#include <set>
#include <sstream>
#include <stdexcept>

namespace pack {

namespace {

constexpr int sheetWidth = 1600, gap = 6, nameHeight = 10, tallest = 16000;

// Kinds whose ink must not touch the edge of the picture, where it would be cut off.
const std::set<std::string> whole = {"badge", "body-part", "digits", "effect", "face",  "figure",   "glow",
                                     "icon",  "item",      "shot",   "sign",   "stars", "lettering"};

struct Options {
    double zoom = 1;
    Language language = japanese;
    std::string ground = "#c9bccd";
    bool bare = false;
    std::vector<std::string> words;
};

Options parse(const std::vector<std::string>& words) {
    Options options;
    for (size_t i = 0; i < words.size(); ++i) {
        // An option that needs a value but comes last falls through to the error for unknown
        // options.
        bool hasNext = i + 1 < words.size();
        if (words[i] == "--zoom" && hasNext) options.zoom = std::stod(words[++i]);
        else if (words[i] == "--ground" && hasNext) options.ground = words[++i];
        else if (words[i] == "--english") options.language = english;
        else if (words[i] == "--bare") options.bare = true;
        else if (words[i].starts_with("--")) throw std::runtime_error("unknown option " + words[i]);
        else options.words.push_back(words[i]);
    }
    return options;
}

// Every word has to fit, so more words narrow the choice and no words keep all rows. A pattern
// must match a whole cell: "icon" finds that kind but not a name such as "icon_1", which takes
// "icon.*".
bool fits(const Row& row, bool isDrawn, const std::vector<std::string>& words) {
    return std::all_of(words.begin(), words.end(), [&](const std::string& word) {
        if (word == "drawn" || word == "missing") return isDrawn == (word == "drawn");
        std::regex pattern(word);
        for (const std::string* cell : {&row.name, &row.kind, &row.atlas, &row.theme})
            if (std::regex_match(*cell, pattern)) return true;
        return false;
    });
}

bool touchesEdge(const Picture& picture) {
    // Alpha above 100 of 255, so that a faint glow or a soft edge doesn't count.
    auto isSolid = [&](int x, int y) { return picture.at(x, y) >> 24 > 100; };
    for (int x = 0; x < picture.width; ++x)
        if (isSolid(x, 0) || isSolid(x, picture.height - 1)) return true;
    for (int y = 0; y < picture.height; ++y)
        if (isSolid(0, y) || isSolid(picture.width - 1, y)) return true;
    return false;
}

void lay(const Picture& from, Picture& onto, int left, int top) {
    for (int y = 0; y < from.height; ++y)
        for (int x = 0; x < from.width; ++x) {
            // Colours are premultiplied, so the upper one is added as it is and the lower one is
            // weakened by the upper alpha. With alpha 128, 100 over 200 gives 100 + 200 * 127 /
            // 255 = 199. The sum is collected apart because under refers to the pixel that is
            // still being read. There is no bounds check: the upper picture has to lie entirely
            // within the lower one.
            uint32_t over = from.at(x, y), rest = 255 - (over >> 24), &under = onto.at(left + x, top + y),
                     sum = 0;
            for (int shift = 0; shift < 32; shift += 8)
                sum |= std::min(255u, (over >> shift & 255) + (under >> shift & 255) * rest / 255) << shift;
            under = sum;
        }
}

}

void showPictures(std::vector<Row> rows, const Sheets& sheets, const std::filesystem::path& png,
                  const std::vector<std::string>& words) {
    Options options = parse(words);
    std::erase_if(rows, [&](const Row& row) {
        return !fits(row, sheets.pictures().contains(row.name), options.words);
    });
    if (rows.empty()) throw std::runtime_error("no picture matches these words");

    // Sized beforehand, so that each thread writes only to its own element and nothing is moved
    // meanwhile.
    std::vector<Picture> pictures(rows.size());
    inParallel(rows.size(), [&](size_t i) {
        const Row& row = rows[i];
        std::string svg = sheets.pictures().contains(row.name) ? sheets.document(row.name, options.language)
                                                               : placeholder(row);
        pictures[i] = draw(row.name, svg, int(std::ceil(row.width * options.zoom)),
                           int(std::ceil(row.height * options.zoom)));
    });

    int space = options.bare ? gap : gap + nameHeight, width = sheetWidth;
    // A picture wider than the usual sheet widens it, so each one fits on a line with a gap on
    // both sides.
    for (const Picture& picture : pictures) width = std::max(width, picture.width + 2 * gap);
    std::vector<std::pair<int, int>> places;
    int x = gap, y = gap, rowHeight = 0;
    for (const Picture& picture : pictures) {
        // On a sheet of 1600, pictures 500 wide start at 6, 512 and 1018. A fourth would need 1524
        // + 500 + 6, so it starts a new line below the tallest of these.
        if (x + picture.width + gap > width) {
            x = gap;
            y += rowHeight + space;
            rowHeight = 0;
        }
        places.push_back({x, y});
        x += picture.width + gap;
        rowHeight = std::max(rowHeight, picture.height);
    }
    int height = y + rowHeight + space;
    if (height > tallest)
        throw std::runtime_error("too many pictures (" + std::to_string(rows.size()) + ") for one sheet");

    std::ostringstream ground, marks;
    std::string svg = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(width) +
                      "\" height=\"" + std::to_string(height) + "\">";
    ground << svg << "<rect width=\"100%\" height=\"100%\" fill=\"" << options.ground << "\"/></svg>";
    marks << svg << "<g font-family=\"'M PLUS 1'\" font-size=\"8\">";
    Picture sheet = draw("the ground", ground.str(), width, height);
    for (size_t i = 0; i < rows.size(); ++i) {
        auto [left, top] = places[i];
        lay(pictures[i], sheet, left, top);
        // A placeholder has a border along its edge and would always be marked, so only drawn
        // pictures are tested.
        bool isCut = sheets.pictures().contains(rows[i].name) && whole.contains(rows[i].kind) &&
                     touchesEdge(pictures[i]);
        // The half pixels put the line on the pixels just outside the picture, so it covers none
        // of it. The inner svg cuts off a long name before it runs into the next picture.
        marks << "<rect x=\"" << left - 0.5 << "\" y=\"" << top - 0.5 << "\" width=\""
              << pictures[i].width + 1 << "\" height=\"" << pictures[i].height + 1
              << "\" fill=\"none\" stroke=\"" << (isCut ? "red" : "#0003") << "\"/><svg x=\"" << left
              << "\" y=\"" << top + pictures[i].height << "\" width=\"" << pictures[i].width + gap - 1
              << "\" height=\"" << nameHeight + 1 << "\"><text y=\"9\">" << rows[i].name << "</text></svg>";
    }
    marks << "</g></svg>";
    if (!options.bare) lay(draw("the names", marks.str(), width, height), sheet, 0, 0);
    writePng(sheet, png);
}

}
