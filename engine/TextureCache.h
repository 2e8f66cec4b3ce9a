#pragma once

#include "engine/Texture.h"

#include <map>
#include <string>

namespace engine {

// Textures by path, or by any other key.
class TextureCache {
public:
    static TextureCache& shared();

    Ptr<Texture> load(const std::string& name);    // from the cache, otherwise from the file; null if missing
    Texture* find(const std::string& key) const;
    void put(const std::string& key, const Ptr<Texture>& texture);    // replaces an earlier one
    void remove(const std::string& key);
    void removeUnused();    // those that nobody else holds
    void removeAll();
    void decodeAhead();              // for a new GL context, which has none of them
    size_t bytes() const;            // of all together
    std::string describe() const;    // one line for each, for the log

private:
    TextureCache() = default;
    std::map<std::string, Ptr<Texture>> textures;
};

}
