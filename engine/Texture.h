#pragma once

#include "engine/Picture.h"
#include "engine/Ref.h"
#include "engine/Types.h"

#include <functional>

namespace engine {

// A picture for GL. Its size is known at once; pixels are decoded and sent to GL when it is first drawn, or
// by prepare(), and again after the GL context was lost.
class Texture : public Ref {
public:
    static Ptr<Texture> createFromFile(const std::string& path);    // null when there is no readable picture
    // PNG or JPEG bytes; null when broken. `reload` brings them again when the GL context was lost; without it the
    // pixels are kept.
    static Ptr<Texture> createFromData(const std::string& data, std::function<std::string()> reload = {});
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
    void bind();    // uploads when necessary
    void upload();
    void applyWrap();

    std::string path;
    std::function<std::string()> reload;
    Picture picture;
    int width = 0, height = 0;
    unsigned name = 0, generation = 0;
    bool wrapX = false, wrapY = false, wrapDirty = false;
};

}
