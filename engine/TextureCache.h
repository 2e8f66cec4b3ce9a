#pragma once

#include "engine/Texture.h"

#include <map>
#include <string>

namespace engine {

// Textures by path or by a free key.
class TextureCache {
public:
    static TextureCache& shared();

    Ptr<Texture> load(const std::string& name);    // from the cache, else from the file; null when missing
    Texture* find(const std::string& key) const;
    void put(const std::string& key, const Ptr<Texture>& texture);    // replaces
    void remove(const std::string& key);
    void removeUnused();    // those that nobody else holds
    void removeAll();
    void decodeAhead();              // for a new GL context, which has none of them
    std::string describe() const;    // a line each, for the log

private:
    TextureCache() = default;
    std::map<std::string, Ptr<Texture>> textures;
};

}
