#pragma once

#include "engine/SpriteFrame.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// The frames of all loaded atlases.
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
    std::map<std::string, std::vector<Ptr<SpriteFrame>>> framesByAtlas;
};

}
