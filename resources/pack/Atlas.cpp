#include "resources/pack/Atlas.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <stb/stb_rect_pack.h>

namespace pack {

namespace {

constexpr int largestPage = 2048;
constexpr int smallestPage = 256;
constexpr int spread = 2;    // how far a frame's edge colours continue around it

struct Box {
    int left = 0, top = 0, width = 1, height = 1;
};

// The part that isn't transparent, with one transparent pixel around it where the picture has one, so that
// its edges stay soft when it is turned or enlarged.
Box visiblePart(const Picture& picture) {
    int left = picture.width, right = -1, top = picture.height, bottom = -1;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.at(x, y) >> 24) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = y;
            }
    if (right < 0) return {};
    left = std::max(left - 1, 0);
    top = std::max(top - 1, 0);
    right = std::min(right + 1, picture.width - 1);
    bottom = std::min(bottom + 1, picture.height - 1);
    return {left, top, right - left + 1, bottom - top + 1};
}

void copyWithSpread(const Picture& from, const Box& part, Picture& page, int pageX, int pageY) {
    for (int y = -spread; y < part.height + spread; ++y)
        for (int x = -spread; x < part.width + spread; ++x)
            page.at(pageX + x, pageY + y) = from.at(part.left + std::clamp(x, 0, part.width - 1),
                                                    part.top + std::clamp(y, 0, part.height - 1));
}

// Uses the smallest page that holds everything, or fills the largest. Returns the length of its sides.
int place(std::vector<stbrp_rect>& boxes) {
    for (int side = smallestPage;; side *= 2) {
        std::vector<stbrp_node> nodes(side);
        stbrp_context context;
        stbrp_init_target(&context, side, side, nodes.data(), side);
        if (stbrp_pack_rects(&context, boxes.data(), int(boxes.size())) || side == largestPage) return side;
    }
}

}

// The list is a property list with two entries. "pages" names the pictures beside it. "frames" has ten
// numbers for each name, in pixels of the page, from its top left corner:
//     page   x y width height   left top   full-width full-height   density
// x to height: the rectangle in the page. left, top: where this part is in the full picture, which is
// transparent elsewhere. The full size may end in .5; the part is then half a pixel too large and is cut
// there. density: how many times the usual pixels per point.
std::vector<std::string> writeAtlas(const std::vector<Frame>& frames, const std::filesystem::path& list) {
    std::vector<Box> parts;
    std::vector<stbrp_rect> open;
    for (const Frame& frame : frames) {
        Box part = visiblePart(*frame.picture);
        open.push_back({int(parts.size()), part.width + 2 * spread, part.height + 2 * spread, 0, 0, 0});
        parts.push_back(part);
    }

    std::vector<std::string> pages;
    std::map<std::string, std::string> entries;
    while (!open.empty()) {
        int side = place(open);
        auto left =
            std::partition(open.begin(), open.end(), [](const stbrp_rect& box) { return box.was_packed; });
        if (left == open.begin())
            throw std::runtime_error(frames[open[0].id].name + " is larger than a page");
        int height = 0;
        for (auto box = open.begin(); box != left; ++box) height = std::max(height, box->y + box->h);

        Picture page(side, height);
        for (auto box = open.begin(); box != left; ++box) {
            const Frame& frame = frames[box->id];
            const Box& part = parts[box->id];
            int x = box->x + spread, y = box->y + spread;
            copyWithSpread(*frame.picture, part, page, x, y);
            std::ostringstream numbers;
            numbers << pages.size() << ' ' << x << ' ' << y << ' ' << part.width << ' ' << part.height << ' '
                    << part.left << ' ' << part.top << ' ' << frame.width << ' ' << frame.height << ' '
                    << frame.density;
            entries[frame.name] = numbers.str();
        }
        std::string number = pages.empty() ? "" : "-" + std::to_string(pages.size() + 1);
        pages.push_back(list.stem().string() + number + ".png");
        writePng(page, list.parent_path() / pages.back());
        open.erase(open.begin(), left);
    }

    std::ofstream out(list);
    out << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist "
           "version=\"1.0\">\n<dict>\n<key>pages</key>\n<array>\n";
    for (const std::string& page : pages) out << "<string>" << page << "</string>\n";
    out << "</array>\n<key>frames</key>\n<dict>\n";
    for (const auto& [name, numbers] : entries)
        out << "<key>" << name << "</key><string>" << numbers << "</string>\n";
    out << "</dict>\n</dict>\n</plist>\n";
    if (!out.flush()) throw std::runtime_error("cannot write " + list.string());
    return pages;
}

}
