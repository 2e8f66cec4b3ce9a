#pragma once

#include "engine/Texture.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// A picture inside an atlas page. Trimming and turning in the page stay in here: everybody else sees a picture of
// `size` points.
struct SpriteFrame : Ref {
    std::string name;
    Ptr<Texture> texture;
    Size size;              // untrimmed, in points
    Rect page;              // what is stored, in pixels of the page from its upper left corner, as it lies there
    Point trim;             // where the stored part begins in the untrimmed picture, in pixels from its upper left
    bool turned = false;    // stored a quarter turn clockwise

    // The whole of a texture that is no atlas.
    static Ptr<SpriteFrame> whole(const Ptr<Texture>& texture);
};

// The frames of the atlases that are loaded.
class FrameCache {
public:
    static FrameCache& shared();

    bool addAtlas(const std::string& file);    // an unreadable one is logged and skipped
    void removeAtlas(const std::string& file);
    void removeAll();
    SpriteFrame* find(const std::string& name) const;
    std::vector<std::string> atlases() const;

private:
    FrameCache() = default;
    std::unordered_map<std::string, Ptr<SpriteFrame>> frames;
    std::unordered_map<std::string, std::vector<std::string>> namesByAtlas;
};

// A frame of that name, else the file; always the file for names that hold "tile_". Null when there is neither.
Ptr<SpriteFrame> findPicture(const std::string& name);

}
