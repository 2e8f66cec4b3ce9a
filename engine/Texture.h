#pragma once

#include "engine/Picture.h"
#include "engine/Ref.h"
#include "engine/Types.h"

#include <functional>
#include <memory>

namespace engine {

class PictureDecoder;

// A picture for GL. Its size is known at once. The pixels of a file are decoded on another thread and sent to
// GL when they are ready, or earlier if the texture is drawn; and again whenever the GL context was lost.
class Texture : public Ref {
public:
    static Ptr<Texture> createFromFile(const std::string& path);    // null if there is no readable picture
    // PNG or JPEG bytes; null if broken. `reload` returns them again after the GL context was lost; without
    // it the pixels are kept.
    static Ptr<Texture> createFromData(const std::string& data, std::function<std::string()> reload = {});
    static Ptr<Texture> createFromPicture(Picture picture);
    ~Texture() override;

    int getPixelsWide() const { return width; }
    int getPixelsHigh() const { return height; }
    Size getSize() const;    // in points

    void decodeAhead();    // for a new GL context, unless the pixels are here or being decoded
    // Sends decoded pictures to GL, but not too much in one frame.
    static void uploadDecoded();

    size_t bytes() const { return size_t(width) * height * 4; }
    static size_t bytesInGL();    // of all textures that have been sent there

    // How the picture repeats beyond its edges, in every sprite that uses it. The filter is always linear.
    void repeatBoth();
    void repeatHorizontally();
    void repeatVertically();    // leaves the horizontal setting as it is

private:
    friend class Renderer;
    Texture() = default;
    void bind();    // uploads when necessary
    void upload();
    void applyWrap();
    void decodeAhead(std::string data);

    std::string path;
    std::function<std::string()> reload;
    std::shared_ptr<PictureDecoder> decoder;    // until its picture has been sent to GL
    Picture picture;
    int width = 0, height = 0;
    unsigned name = 0, generation = 0;
    bool wrapX = false, wrapY = false, wrapDirty = false;
};

}
