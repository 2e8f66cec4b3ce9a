/*
 * Holds a picture's size from creation on and brings its pixels to GL through bind(), which
 * uploads whenever the texture's generation differs from the renderer's. A file's pixels come from
 * a decoder started ahead, or are loaded on the spot if there is none; uploadDecoded() binds those
 * that are ready, a few in each call. The list of textures still being decoded and the count of
 * bytes sent are shared by all textures, so upload() and the destructor must keep both up to date.
 */
#include "engine/Texture.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/PictureDecoder.h"
#include "engine/Renderer.h"

#include <GLES2/gl2.h>
#include <bit>
#include <string_view>

namespace engine {

namespace {

constexpr size_t uploadedPerFrame = 4 << 20;     // bytes; a larger picture is sent alone
constexpr size_t mostBeforePixels = 64 << 10;    // bytes to read for a file's size in pixels

bool hasContext() { return glGetString(GL_VERSION); }

// Textures whose pictures are being decoded, in the order they were loaded.
std::vector<Texture*>& texturesToCome() {
    // These are plain pointers that keep nothing alive: a texture takes itself out in upload() or
    // in its destructor.
    static auto* textures = new std::vector<Texture*>;    // outlives every texture
    return *textures;
}

// How much has been sent to the current GL context. A new one starts empty.
struct Sent {
    size_t bytes = 0;
    unsigned generation = 0;
} sent;

size_t& bytesSent() {
    // The exchange stores the new generation and yields the old one, so the count is cleared once,
    // at the first call after a context change.
    if (std::exchange(sent.generation, Renderer::generation()) != Renderer::generation()) sent.bytes = 0;
    return sent.bytes;
}

// Without an extension, GLES 2 repeats only pictures whose sides are powers of two.
bool canRepeat(int width, int height) {
    if (std::has_single_bit(unsigned(width)) && std::has_single_bit(unsigned(height))) return true;
    auto extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    return extensions && std::string_view(extensions).find("GL_OES_texture_npot") != std::string_view::npos;
}

}

Ptr<Texture> Texture::createFromFile(const std::string& path) {
    const bool isDrawn = hasContext();
    // Without a context nothing is decoded yet, so at most 65536 bytes are read, just for the
    // size. The pixels follow through decodeAhead() or upload().
    auto data = Files::shared().read(path, isDrawn ? std::string::npos : mostBeforePixels);
    Picture head = data ? Picture::decodeSize(*data, isDrawn) : Picture();
    if (!head.width) return nullptr;
    Ptr<Texture> texture = adopt(new Texture);
    texture->path = path;
    texture->width = head.width;
    texture->height = head.height;
    if (isDrawn) texture->decodeAhead(std::move(*data));
    return texture;
}

Ptr<Texture> Texture::createFromData(const std::string& data, std::function<std::string()> reload) {
    Ptr<Texture> texture = createFromPicture(Picture::decode(data));
    if (texture) texture->reload = std::move(reload);
    return texture;
}

Ptr<Texture> Texture::createFromPicture(Picture picture) {
    if (picture.empty()) return nullptr;
    Ptr<Texture> texture = adopt(new Texture);
    texture->width = picture.width;
    texture->height = picture.height;
    texture->picture = std::move(picture);
    return texture;
}

Texture::~Texture() {
    if (decoder) std::erase(texturesToCome(), this);
    // A name from a lost context means nothing in the new one, where the same number may belong to
    // another texture. Its bytes aren't in the new count either.
    if (!name || generation != Renderer::generation()) return;
    glDeleteTextures(1, &name);
    bytesSent() -= bytes();
}

Size Texture::getSize() const {
    // At a factor of 2, a picture 200 pixels wide measures 100 points.
    float factor = Director::shared().getContentScaleFactor();
    return {width / factor, height / factor};
}

size_t Texture::bytesInGL() { return bytesSent(); }

void Texture::decodeAhead() {
    if (path.empty() || decoder || !hasContext()) return;
    // If the read fails, no decoder is started and upload() tries to load the path itself.
    if (auto data = Files::shared().read(path)) decodeAhead(std::move(*data));
}

void Texture::decodeAhead(std::string data) {
    decoder = PictureDecoder::start(std::move(data));
    texturesToCome().push_back(this);
}

void Texture::uploadDecoded() {
    if (texturesToCome().empty() || !hasContext()) return;
    // A copy, because bind() leads to upload(), which erases the texture from the shared list.
    const std::vector<Texture*> textures = texturesToCome();
    size_t uploaded = 0;
    for (Texture* texture : textures) {
        if (!texture->decoder->isReady()) continue;
        const size_t size = texture->bytes();
        // The first picture passes whatever its size. After one of 512 x 512 (1 MiB) three more of
        // that size fit into the 4 MiB; a fifth waits for the next call, and so do those behind
        // it.
        if (uploaded && uploaded + size > uploadedPerFrame) return;
        texture->bind();
        uploaded += size;
    }
}

void Texture::repeatBoth() { wrapX = wrapY = wrapDirty = true; }

void Texture::repeatHorizontally() {
    wrapX = wrapDirty = true;
    wrapY = false;
}

void Texture::repeatVertically() { wrapY = wrapDirty = true; }

void Texture::bind() {
    if (generation != Renderer::generation()) upload();
    else glBindTexture(GL_TEXTURE_2D, name);
    if (wrapDirty) applyWrap();
}

void Texture::upload() {
    generation = Renderer::generation();
    // Wrap settings belong to the GL texture object, and this one is new.
    wrapDirty = true;
    bytesSent() += bytes();
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);

    // Drawing can lead here before uploadDecoded() has found the decoder ready. With neither
    // decoder nor kept pixels, as after a lost context, the picture is fetched again from its
    // source.
    if (decoder) {
        picture = std::exchange(decoder, nullptr)->take();
        std::erase(texturesToCome(), this);
    } else if (picture.empty()) {
        picture = reload ? Picture::decode(reload()) : Picture::load(path);
    }
    // The size given out at creation must hold, and GL reads width * height * 4 bytes: 16 for 2 x
    // 2. A picture of another size is therefore replaced by a fully transparent one of the old
    // size.
    if (picture.width != width || picture.height != height) {    // the file has gone or changed since
        log("A picture can no longer be read: " + path);
        picture = {width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
    }
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 picture.pixels.data());
    if (!path.empty() || reload) picture = {};    // can be decoded again when the context is lost
}

// Acts on the texture bound at the moment, so bind() calls it last. Both sides must allow
// repeating even if only one direction is wanted: 64 x 32 repeats anywhere, 100 x 64 only with the
// extension. Otherwise the edges are clamped, since GLES 2 would sample such a repeating texture
// as black.
void Texture::applyWrap() {
    wrapDirty = false;
    bool repeats = (wrapX || wrapY) && canRepeat(width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, repeats && wrapX ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, repeats && wrapY ? GL_REPEAT : GL_CLAMP_TO_EDGE);
}

}
