#pragma once

#include "game/Engine.h"

namespace kirzo {

// A sprite at the root of a tree of parts. Its colour, opacity, pauses and the like also reach its children,
// and through child clusters the whole tree. A new child takes on its look. The base of every actor on the
// stage.
class ZTSpriteCluster : public Sprite {
public:
    static Ptr<ZTSpriteCluster> create() { return make<ZTSpriteCluster>(); }
    static Ptr<ZTSpriteCluster> create(const std::string& picture);    // empty when there is no such picture
    static Ptr<ZTSpriteCluster> create(const std::string& picture, const Rect& rect);

    // Exceptions. Status is colour, opacity, shader and reset; action is pause, resume and stop.
    bool ignoreParentStatus = false, ignoreParentAction = false;    // takes none from the parent
    bool noChildStatus = false, noChildAction = false;              // passes none on to the children

    void setOpacity(uint8_t opacity) override;    // fades reach all parts ...
    virtual void setColor(Color3 color);    // ... while a tint action colours the cluster's own picture alone
    virtual void setShader(const std::string& key);    // "kWhitenProgram"; defaultShaderKey resets it
    virtual void resetRotateAndScale();
    virtual void pause();
    virtual void resume();
    virtual void stopAction();

    using Sprite::addChild;
    void addChild(const Ptr<Node>& child, int z, int tag) override;

private:
    void setChildStatus(Node* child);
    template <class ToCluster, class ToOther>
    void passOn(bool blocked, bool ZTSpriteCluster::*ignores, ToCluster toCluster, ToOther toOther);
};

}
