/*
 * Loads atlases, which are XML lists of picture pages and the named frames cut from them, and
 * finds frames by name. readAtlas builds the complete list before addAtlas changes the two maps,
 * so an atlas that fails leaves no frames behind. One map leads from a name to its current frame,
 * the other from an atlas to the frames it brought, which is what removal goes by.
 */
#include "engine/FrameCache.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/TextureCache.h"

#include <algorithm>
#include <optional>
#include <pugixml.hpp>
#include <sstream>

namespace engine {

namespace {

using Frames = std::vector<Ptr<SpriteFrame>>;

std::vector<Ptr<Texture>> loadPages(const pugi::xml_node& list, const std::string& folder) {
    std::vector<Ptr<Texture>> pages;
    for (auto page : list.children("string")) {
        // Whatever load returns is kept, null too, because frames refer to pages by their
        // position.
        pages.push_back(TextureCache::shared().load(folder + page.text().get()));
    }
    return pages;
}

// One line of the list: page, rectangle in it, left and top of the part in the full picture, and full size,
// all in pixels. Then its density: 2 has twice the usual pixels per point.
Ptr<SpriteFrame> parseFrame(const std::string& name, const char* line,
                            const std::vector<Ptr<Texture>>& pages) {
    size_t page = 0;
    Rect place;
    Point corner;
    Size full;
    float density = 1;
    auto frame = make<SpriteFrame>();
    std::istringstream numbers(line);
    numbers >> page >> place.x >> place.y >> place.width >> place.height >> corner.x >> corner.y >>
        full.width >> full.height >> density;
    // All ten numbers are required, density included: a missing one makes the stream fail.
    if (!numbers || page >= pages.size() || !pages[page]) return nullptr;
    const Texture& texture = *pages[page];
    if (place.x < 0 || place.y < 0 || place.maxX() > texture.getPixelsWide() ||
        place.maxY() > texture.getPixelsHigh()) {
        return nullptr;
    }

    // Half-size pictures may be half a pixel smaller than their stored part.
    place.width = std::min(place.width, full.width - corner.x);
    place.height = std::min(place.height, full.height - corner.y);

    // With a content scale of 2 and a density of 2, 100 pixels become 25 points.
    float factor = Director::shared().getContentScaleFactor() * density;
    frame->name = name;
    frame->texture = pages[page];
    frame->size = {full.width / factor, full.height / factor};
    frame->part = {corner.x / factor, corner.y / factor, place.width / factor, place.height / factor};
    // Stays in the texture's pixels, unlike size and part, which are in points.
    frame->page = place;
    return frame;
}

std::optional<Frames> readAtlas(const std::string& path) {
    auto text = Files::shared().read(path);
    pugi::xml_document document;
    if (!text || !document.load_buffer(text->data(), text->size())) return std::nullopt;

    std::vector<Ptr<Texture>> pages;
    Frames frames;
    for (auto key : document.child("plist").child("dict").children("key")) {
        std::string section = key.text().get();
        // Pages have to come before frames in the list, as parseFrame checks against them. For
        // "a/b.plist" the folder is "a/".
        if (section == "pages") pages = loadPages(key.next_sibling(), path.substr(0, path.rfind('/') + 1));
        if (section != "frames") continue;
        for (auto name : key.next_sibling().children("key")) {
            frames.push_back(parseFrame(name.text().get(), name.next_sibling().text().get(), pages));
            // One bad frame rejects the whole atlas.
            if (!frames.back()) return std::nullopt;
        }
    }
    if (frames.empty()) return std::nullopt;
    return frames;
}

}

FrameCache& FrameCache::shared() {
    static FrameCache& cache = *new FrameCache;
    return cache;
}

bool FrameCache::addAtlas(const std::string& file) {
    if (framesByAtlas.contains(file)) return true;
    std::optional<Frames> added = readAtlas(Files::shared().fullPath(file));
    if (!added) {
        log("Can't read the atlas " + file);
        return false;
    }
    // A name that already exists now leads to the newer frame; the older one stays listed under
    // its own atlas.
    for (const auto& frame : *added) frames[frame->name] = frame;
    framesByAtlas[file] = std::move(*added);
    return true;
}

void FrameCache::removeAtlas(const std::string& file) {
    // An unknown file adds an empty entry here, which the erase at the end takes out again.
    for (const auto& frame : framesByAtlas[file]) {
        auto found = frames.find(frame->name);    // may belong to another atlas by now
        if (found != frames.end() && found->second == frame) frames.erase(found);
    }
    framesByAtlas.erase(file);
}

void FrameCache::removeAll() {
    frames.clear();
    framesByAtlas.clear();
}

SpriteFrame* FrameCache::find(const std::string& name) const {
    auto found = frames.find(name);
    return found == frames.end() ? nullptr : found->second.get();
}

std::vector<std::string> FrameCache::atlases() const {
    std::vector<std::string> files;
    for (const auto& [file, frames] : framesByAtlas) files.push_back(file);
    return files;
}

}
