/*
 * Makes frames that cover a whole texture and looks up pictures by name, first among the cached
 * frames and then as files.
 */
#include "engine/SpriteFrame.h"

#include "engine/FrameCache.h"
#include "engine/TextureCache.h"

namespace engine {

Ptr<SpriteFrame> SpriteFrame::whole(const Ptr<Texture>& texture, const std::string& name) {
    if (!texture) return nullptr;
    auto frame = make<SpriteFrame>();
    frame->name = name;
    frame->texture = texture;
    frame->size = texture->getSize();
    frame->part = {0, 0, frame->size.width, frame->size.height};
    // The same area as part, but in pixels; the ratio of the two widths is the texture's density.
    frame->page = {0, 0, float(texture->getPixelsWide()), float(texture->getPixelsHigh())};
    frame->loose = true;
    return frame;
}

Ptr<SpriteFrame> findPicture(const std::string& name) {
    bool isTile = name.find("tile_") != std::string::npos;    // those repeat, which only whole textures can
    SpriteFrame* frame = isTile ? nullptr : FrameCache::shared().find(name);
    // whole() passes a null texture on as a null frame.
    return frame ? Ptr<SpriteFrame>(frame) : SpriteFrame::whole(TextureCache::shared().load(name), name);
}

}
