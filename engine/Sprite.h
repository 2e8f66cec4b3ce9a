#pragma once

#include "engine/Node.h"
#include "engine/SpriteFrame.h"

namespace engine {

// A picture, a part of one, a block of colour (rectangle without picture), or just a parent for other nodes.
class Sprite : public Tinted<Node> {
public:
    static Ptr<Sprite> create() { return make<Sprite>(); }
    static Ptr<Sprite> create(const std::string& picture);    // null if there is none
    static Ptr<Sprite> create(const std::string& picture, const Rect& rect);
    static Ptr<Sprite> create(const Ptr<Texture>& texture);
    static Ptr<Sprite> create(const Ptr<Texture>& texture, const Rect& rect);
    static Ptr<Sprite> create(const Ptr<SpriteFrame>& frame);
    static Ptr<Sprite> createOrEmpty(const std::string& picture);    // a missing picture is logged
    Sprite();

    // For subclasses. False if there is no such picture; the sprite is usable all the same.
    bool initWithPicture(const std::string& picture);
    bool initWithPicture(const std::string& picture, const Rect& rect);

    bool hasPicture() const { return frame && frame->texture; }
    void setFrame(const Ptr<SpriteFrame>& frame);    // also sets the rectangle
    bool setPicture(const std::string& picture);     // the same by name; false and unchanged if missing
    SpriteFrame* getFrame() const { return frame; }
    Texture* getTexture() const { return frame ? frame->texture.get() : nullptr; }

    // In points of the picture itself, from its upper left corner; sets the content size. If it is larger
    // than the picture, the picture is tiled.
    void setTextureRect(const Rect& rect);
    const Rect& getTextureRect() const { return rect; }
    void setFlipY(bool flipped);

    void setBlend(Blend blend) { this->blend = blend; }
    Blend getBlend() const { return blend; }

    void draw() override;

protected:
    Ptr<SpriteFrame> frame;
    Rect rect;
    Blend blend = normalBlend;
    bool flipY = false;
    bool quadDirty = true;    // picture or rectangle have changed

private:
    void updateQuad();

    // The visible part: its edges in the sprite, and its corners in the texture.
    struct Quad {
        float left = 0, bottom = 0, right = 0, top = 0;
        Point corners[4];
        // For a part cut out of a picture: corners half a pixel inside the cut edges, as enlarging would
        // otherwise blend in the neighbouring pixels.
        bool isCutOut = false;
        Point inner[4];
    };
    bool isEnlarged(const Transform& toScreen) const;
    Quad quad;
};

}
