/*
 * Keeps textures alive under their keys so that a picture is read from its file once and then
 * shared. What load() finds stays until it is removed by key, by removeUnused() or by removeAll().
 */
#include "engine/TextureCache.h"

#include "engine/Files.h"

namespace engine {

TextureCache& TextureCache::shared() {
    static TextureCache& cache = *new TextureCache;
    return cache;
}

Ptr<Texture> TextureCache::load(const std::string& name) {
    if (Texture* known = find(name)) return known;
    auto& files = Files::shared();
    // The file may be a localized one, but the texture is stored under the name asked for, so
    // later calls find it without localizing again. A failed load isn't stored and is tried anew
    // next time.
    std::string path = files.fullPath(files.localizePicture ? files.localizePicture(name) : name);
    if (path.empty()) return nullptr;
    Ptr<Texture> texture = Texture::createFromFile(path);
    if (texture) textures[name] = texture;
    return texture;
}

// The pointer is borrowed from the map; hold it in a Ptr if the entry may be removed meanwhile.
Texture* TextureCache::find(const std::string& key) const {
    auto found = textures.find(key);
    return found == textures.end() ? nullptr : found->second.get();
}

void TextureCache::put(const std::string& key, const Ptr<Texture>& texture) { textures[key] = texture; }
void TextureCache::remove(const std::string& key) { textures.erase(key); }
void TextureCache::removeAll() { textures.clear(); }
void TextureCache::decodeAhead() {
    for (const auto& [key, texture] : textures) texture->decodeAhead();
}

void TextureCache::removeUnused() {
    std::erase_if(textures, [](const auto& entry) { return entry.second.isOnlyHolder(); });
}

size_t TextureCache::bytes() const {
    size_t sum = 0;
    for (const auto& [key, texture] : textures) sum += texture->bytes();
    return sum;
}

std::string TextureCache::describe() const {
    std::string lines;
    for (const auto& [key, texture] : textures) {
        lines += key + ": " + std::to_string(texture->getPixelsWide()) + " x " +
                 std::to_string(texture->getPixelsHigh()) + "\n";
    }
    return lines;
}

}
