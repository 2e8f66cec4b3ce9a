#pragma once

#include "engine/Ref.h"
#include "engine/Types.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

// Premultiplied pixels, four bytes each, first row on top.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    // PNG or JPEG, told by the first bytes. Empty when the data is broken.
    static Picture decode(const std::string& data);
    static Picture load(const std::string& path);
    bool save(const std::string& path) const;    // as PNG
    bool empty() const { return pixels.empty(); }
};

// A picture for GL. Its size is known at once; pixels are decoded and sent to GL when it is first drawn, or by
// prepare(), and again after the GL context was lost.
class Texture : public Ref {
public:
    static Ptr<Texture> createFromFile(const std::string& path);    // null when there is no readable picture
    static Ptr<Texture> createFromData(std::string data);           // PNG or JPEG bytes; null when broken
    static Ptr<Texture> createFromPicture(Picture picture);
    ~Texture() override;

    int getPixelsWide() const { return width; }
    int getPixelsHigh() const { return height; }
    Size getSize() const;    // in points

    void prepare();    // decodes and uploads now, so that no later frame waits for it
    // Sampling beyond the edge. Belongs to the texture, not to the sprite; always with the linear filter.
    void repeatBoth();
    void repeatHorizontally();
    void repeatVertically();    // leaves the horizontal setting as it is

private:
    friend class Renderer;
    Texture() = default;
    unsigned glName();    // uploads when necessary

    std::string path, data;
    Picture picture;
    int width = 0, height = 0;
    unsigned name = 0, generation = 0;
    bool wrapX = false, wrapY = false, wrapDirty = false;
};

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
    std::string describe() const;    // a line each, for the log

private:
    TextureCache() = default;
    std::vector<std::pair<std::string, Ptr<Texture>>> textures;
};

}
