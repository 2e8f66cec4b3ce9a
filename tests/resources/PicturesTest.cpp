/*
 * Checks the finished pictures against the catalogue and the game's code, and then the tool that
 * packs them. The Pictures tests read the catalogue's rows and compare them with the packed
 * atlases, the loose files and the names found in the sources. The Packing tests run the tool on a
 * small set of pictures, each time into a new folder, and look at pixels, sizes and messages.
 */
#include "device/TemporaryFolder.h"
#include "tests/resources/Assets.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fnmatch.h>
#include <fstream>
#include <regex>
#include <set>

using namespace testing;
namespace fs = std::filesystem;

namespace {

const fs::path resources = RESOURCES, assets = ASSETS;

// The lists that the game asks for, by device and language.
std::vector<std::string> listsOf(const std::string& atlas) {
    // "tex" gives tex-hd.plist and tex.plist. A logo atlas must have both lists in English as
    // well.
    std::vector<std::string> lists = {atlas + "-hd.plist", atlas + ".plist"};
    if (atlas.starts_with("tex_logo_"))
        lists.insert(lists.end(), {atlas + "_en-hd.plist", atlas + "_en.plist"});
    return lists;
}

// "sea.png" becomes "sea_3g.png". The name must end in a dot and three letters.
std::string half(const std::string& name) { return name.substr(0, name.size() - 4) + "_3g.png"; }

std::string textOf(const fs::path& file) {
    std::ifstream in(file);
    return {std::istreambuf_iterator(in), {}};
}

// Makes a shell pattern of "img_gold_0%d.png", "bs{id}_p01.png", or just an ending such as "_c.png".
std::string patternOf(const std::string& name) {
    std::string pattern = fs::path(name).filename();
    // A name that doesn't begin with a letter is taken for the end of a longer one: "_c.png"
    // becomes "*_c.png".
    if (!std::isalpha(pattern[0])) pattern = "*" + pattern;
    // "%d" becomes a number without leading zeros, so "img_gold_0%d.png" fits img_gold_01.png. The
    // @(...) and *(...) forms work only if fnmatch gets FNM_EXTMATCH.
    for (const auto& [placeholder, fits] :
         {std::pair("%02d", "[0-9][0-9]"), {"%d", "@(0|[1-9]*([0-9]))"}, {"%+s|\\{\\w+\\}", "*"}})
        pattern = std::regex_replace(pattern, std::regex(placeholder), fits);
    return pattern;
}

// How far a picture's centre of gravity is from its left edge.
double middleOf(const Pixels& page, const Frame& frame) {
    double weight = 0, sum = 0;
    for (int y = 0; y < frame.height; ++y) {
        for (int x = 0; x < frame.width; ++x) {
            const int alpha = page.bytes[4 * ((frame.y + y) * page.width + frame.x + x) + 3];
            // Adding frame.left puts back the columns that were trimmed, so that pictures of one
            // series can be compared. At least one pixel must be visible, or the result is no
            // number.
            weight += alpha, sum += alpha * (frame.left + x);
        }
    }
    return sum / weight;
}

// Textures can only repeat if their sides are powers of two.
bool isPowerOfTwo(int side) { return side > 0 && (side & (side - 1)) == 0; }

}

TEST(Pictures, ExistInEverySizeAndLanguage) {
    // Lists and page sizes are kept once read, because many rows share them.
    std::map<std::string, std::map<std::string, Frame>> lists;
    std::map<std::string, std::pair<int, int>> pages;
    std::set<std::string> onServer;
    for (const auto& entry : fs::recursive_directory_iterator(assets / "download"))
        onServer.insert(entry.path().filename());

    std::vector<std::string> wrong;
    for (const auto& row : readTable(resources / "catalogue/pictures.tsv")) {
        const std::string &name = row[0], &atlas = row[5];
        int width = std::stoi(row[2]), height = std::stoi(row[3]);
        // Odd sizes round up: a side of 31 becomes 16.
        auto halfSize = std::pair((width + 1) / 2, (height + 1) / 2);
        if (atlas == "download") {
            if (!onServer.contains(name) || !onServer.contains(half(name))) wrong.push_back(name);
        } else if (atlas == "file") {
            if (pngSize(assets / name) != std::pair(width, height) ||
                pngSize(assets / half(name)) != halfSize)
                wrong.push_back(name);
        } else {
            for (const std::string& list : listsOf(atlas)) {
                if (!lists.contains(list)) lists[list] = readAtlas(assets / list);
                if (!lists[list].contains(name)) {
                    wrong.push_back(name + " in " + list);
                    continue;
                }
                const Frame& frame = lists[list][name];
                if (!pages.contains(frame.page)) pages[frame.page] = pngSize(assets / frame.page);
                auto [pageWidth, pageHeight] = pages[frame.page];
                // The ninth cell is optional, and a row without it has density 1.
                const int density = row.size() > 8 ? std::stoi(row[8]) : 1;
                // A width of 31 at density 2 must be 62 in the -hd list and 15.5 in the other. The
                // full sizes are therefore fractions and aren't rounded.
                double scale = list.ends_with("-hd.plist") ? density : 0.5;
                // Two pixels must stay free on every side, for the edges that the packer extends.
                // A frame 20 wide at x = 2 needs a page at least 24 wide.
                bool isInside = frame.x >= 2 && frame.y >= 2 && frame.x + frame.width + 2 <= pageWidth &&
                                frame.y + frame.height + 2 <= pageHeight;
                if (!isInside || frame.fullWidth != width * scale || frame.fullHeight != height * scale)
                    wrong.push_back(name + " in " + list);
            }
        }
    }
    EXPECT_THAT(wrong, IsEmpty());
    // Covers just the pages that the loop above came across.
    for (const auto& [page, size] : pages) EXPECT_LE(std::max(size.first, size.second), 2048) << page;
}

TEST(Pictures, TheCatalogueHasEveryPictureTheGameUses) {
    std::set<std::string> pictures;
    for (const auto& row : readTable(resources / "catalogue/pictures.tsv"))
        pictures.insert({row[0], half(row[0])});
    const std::vector<Mention> asked = mentionsInGame(".png");
    for (const auto& [name, place] : asked) {
        // Most of the work is saved by trying the exact name first; patterns are for names that
        // the code puts together.
        if (pictures.contains(name)) continue;
        const auto fits = [pattern = patternOf(name)](const std::string& picture) {
            return fnmatch(pattern.c_str(), picture.c_str(), FNM_EXTMATCH) == 0;
        };
        EXPECT_TRUE(std::ranges::any_of(pictures, fits)) << place << ": no " << name;
    }
    // A wrong folder or a broken search would find few names and pass unnoticed.
    EXPECT_GT(asked.size(), 1000u);
}

TEST(Pictures, TheGameUsesEveryAtlasInTheCatalogue) {
    std::string code;
    for (const auto& file : fs::recursive_directory_iterator(GAME))
        if (file.is_regular_file()) code += textOf(file);
    std::set<std::string> atlases;
    for (const auto& row : readTable(resources / "catalogue/pictures.tsv")) atlases.insert(row[5]);
    for (const std::string& atlas : atlases) {
        // These two words mark pictures that are stored singly and belong to no atlas.
        if (atlas == "file" || atlas == "download") continue;
        // The quotes keep a short atlas name from being found inside a longer one.
        EXPECT_TRUE(code.find('"' + atlas + '"') != std::string::npos) << atlas;
    }
}

TEST(Pictures, TilesRepeatWithoutSeams) {
    for (const auto& row : readTable(resources / "catalogue/pictures.tsv")) {
        if (row[1] != "tile" || row[5] != "file") continue;
        for (const std::string& name : {row[0], half(row[0])}) {
            Pixels tile = readPng(assets / name);
            EXPECT_TRUE(isPowerOfTwo(tile.width) && isPowerOfTwo(tile.height)) << name;
            // An edge between two pixels would leave a fainter first or last row or column.
            const int right = tile.width - 1, bottom = tile.height - 1;
            for (int x = 0; x < tile.width; ++x) {
                // Index 3 is alpha. The outermost row may differ from its neighbour by 8 of 255 at
                // most.
                EXPECT_NEAR(tile.at(x, 0)[3], tile.at(x, 1)[3], 8) << name;
                EXPECT_NEAR(tile.at(x, bottom)[3], tile.at(x, bottom - 1)[3], 8) << name;
            }
            // For these tiles only the top and bottom edges are checked.
            if (row[7].ends_with("upwards")) continue;
            for (int y = 0; y < tile.height; ++y) {
                EXPECT_NEAR(tile.at(0, y)[3], tile.at(1, y)[3], 8) << name;
                EXPECT_NEAR(tile.at(right, y)[3], tile.at(right - 1, y)[3], 8) << name;
            }
        }
    }
}

// The step from the last picture to the first must be like the others.
TEST(Pictures, TailsAndCapesWaveInASmoothLoop) {
    const std::regex first(R"((wave|flutter) picture 1 of ([46])$)");
    std::map<std::string, Pixels> pages;
    int series = 0;
    for (const auto& row : readTable(resources / "catalogue/pictures.tsv")) {
        std::smatch match;
        // Only the first picture of a series matches, so each series is checked once. Its
        // description also says whether it has 4 or 6 pictures.
        if (!std::regex_search(row[7], match, first)) continue;
        const auto frames = readAtlas(assets / (row[5] + "-hd.plist"));
        const int count = std::stoi(match[2]);
        std::vector<double> middles;
        for (int i = 1; i <= count; ++i) {
            // Cuts "1.png" off the first picture's name and puts each number in its place. A
            // picture missing from the list throws and fails the test.
            const Frame& frame = frames.at(row[0].substr(0, row[0].size() - 5) + std::to_string(i) + ".png");
            if (!pages.contains(frame.page)) pages[frame.page] = readPng(assets / frame.page);
            middles.push_back(middleOf(pages[frame.page], frame));
        }
        double longest = 0;
        for (int i = 1; i < count; ++i) longest = std::max(longest, std::abs(middles[i] - middles[i - 1]));
        // Middles of 10, 12, 14 and 12 have steps of 2 and close with 2, within the limit of 3.
        // With 10, 12, 14 and 16 the loop would jump back by 6 and fail.
        EXPECT_LE(std::abs(middles.back() - middles.front()), 1.5 * longest) << row[0];
        ++series;
    }
    // Fails if the descriptions change so that the expression above no longer finds them.
    EXPECT_GT(series, 30);
}

// Packs a few pictures of known pixels.
class Packing : public Test {
protected:
    // Runs once the members below are set, which it relies on: `folders` needs `out`, and `out`
    // needs `folder`, so their order matters.
    Packing() { run("all" + folders); }
    // Returns what the tool prints.
    static std::string run(const std::string& command) {
        FILE* tool = popen(("'" PACK_TOOL "' " + command).c_str(), "r");
        std::string said;
        for (int c; (c = fgetc(tool)) != EOF;) said += char(c);
        // The tool must succeed on every run, even when it has mistakes to report. Its output has
        // to be read to the end before pclose.
        EXPECT_EQ(pclose(tool), 0);
        return said;
    }
    const device::TemporaryFolder folder;
    const fs::path out = folder.path;
    const std::string folders = " '" FIXTURE "' " + out.string();
    const std::vector<int> red = {255, 0, 0, 255}, green = {0, 255, 0, 255}, blue = {0, 0, 255, 255},
                           nothing = {0, 0, 0, 0};
};

TEST_F(Packing, ExtendsPictureEdgesSoThatNeighboursDontBleedIn) {
    Frame block = readAtlas(out / "tex-hd.plist").at("block.png");
    Pixels page = readPng(out / block.page);
    EXPECT_EQ(std::pair(block.width, block.height), std::pair(20, 10));
    // The block covers columns 0 to 19 and rows 0 to 9. So -2, 21 and 11 lie in the margin, on the
    // second pixel outside, and must repeat the edge's colour.
    for (int x : {-2, 0, 19, 21})
        for (int y : {-2, 0, 9, 11}) EXPECT_EQ(page.at(block.x + x, block.y + y), red) << x << ' ' << y;
}

TEST_F(Packing, TrimmedPicturesKeepTheirPlace) {
    for (auto [list, scale] : {std::pair("tex-hd.plist", 1.0), {"tex.plist", 0.5}}) {
        Frame dot = readAtlas(out / list).at("dot.png");
        Pixels page = readPng(out / dot.page);
        EXPECT_LT(dot.width * dot.height, 80);
        EXPECT_EQ(dot.fullWidth, 31 * scale);
        // The square's middle, at (13, 23) of the picture, and its surroundings.
        auto at = [&](double x, double y) {
            // Goes from a place in the untrimmed picture to the page: scale it, take off what was
            // trimmed, then add the frame's position. At half size (13, 23) becomes (6, 11).
            return page.at(dot.x + int(x * scale) - dot.left, dot.y + int(y * scale) - dot.top);
        };
        EXPECT_EQ(at(13, 23), red);
        // This place is outside the square and must be transparent even though the picture was
        // trimmed.
        EXPECT_EQ(at(9, 19), nothing);
    }
}

TEST_F(Packing, ColourIsMultipliedByAlpha) {
    // Half of 255 is 127.5, so either rounding will do, but colour and alpha must all have it.
    EXPECT_THAT(readPng(out / "veil.png").at(4, 4), Each(AllOf(Ge(127), Le(128))));
}

TEST_F(Packing, OnlyPicturesWithWordsDifferByLanguage) {
    EXPECT_LT(readAtlas(out / "tex-hd.plist").at("word.png").width, 20);
    EXPECT_GT(readAtlas(out / "tex_en-hd.plist").at("word.png").width, 39);
    // A picture without words gets no second file for English.
    EXPECT_FALSE(fs::exists(out / "veil_en.png"));
}

// Drawing programs call the first gradient in every file linearGradient1.
TEST_F(Packing, TwoPicturesCanUseTheSameGradientName) {
    EXPECT_EQ(readPng(out / "grass.png").at(2, 4), green);
    Pixels sea = readPng(out / "sea.png");
    EXPECT_EQ(sea.at(2, 4), blue);
    EXPECT_EQ(sea.at(6, 4), red);    // a shared piece, whose gradient has the same name
}

TEST_F(Packing, ACompleteSheetCanTakeTheOriginalsPlace) {
    for (const std::string sheet : {"shared.svg", "sheet.svg"}) {
        const device::TemporaryFolder other;
        const fs::path copy = other.path;
        fs::copy(FIXTURE, copy, fs::copy_options::recursive);
        // The tool prints one sheet in full, and the result replaces that sheet in a copy of the
        // fixture.
        std::ofstream(copy / "pictures" / sheet) << run("whole '" FIXTURE "' " + sheet);
        // The copy is both source and destination here, so the new pictures land beside the old
        // sheets.
        run("all " + other.path + " " + other.path);
        for (const fs::path& file : fs::directory_iterator(out)) {
            if (file.extension() != ".png") continue;
            // Compares the files byte by byte. EXPECT_TRUE reports just the names, where EXPECT_EQ
            // would print the contents of both pictures.
            EXPECT_TRUE(textOf(copy / file.filename()) == textOf(file)) << sheet << ", " << file;
        }
    }
}

TEST_F(Packing, ReportsMistakesAndTheFilesTheyAreIn) {
    const std::string slips = R"(Pictures: photo.png is ignored: only .svg files are read
Pictures: there is nothing called sqaure (slips.svg:3)
Pictures: photo.png must be embedded, not linked (slips.svg:4)
Pictures: systemLanguage must be en or ja, not jp (slips.svg:5)
Pictures: alone.svg has no pictures: each is an <svg id="NAME"> inside the root
Pictures: unlisted is not in the catalogue (slips.svg)
Pictures that are not drawn yet: later buddy_0_1
)";
    // The constructor has packed the same folders already, so the messages must not depend on
    // there being work to do.
    EXPECT_EQ(run("all" + folders), slips);    // nothing has changed since they were packed
    // Showing a single picture reports the mistakes of the whole set too.
    EXPECT_EQ(run("show" + folders + "/show.png block"), slips);
}

TEST_F(Packing, AMissingDrawingGetsAPlaceholderOfTheRightSize) {
    EXPECT_EQ(pngSize(out / "later.png"), std::pair(50, 30));
    // The half-size picture needs a placeholder as well, in its own folder.
    EXPECT_EQ(pngSize(out / "download/buddy/buddy_0_1_3g.png"), std::pair(20, 20));
}
