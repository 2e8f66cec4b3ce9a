#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The picture of somebody who moves in a stage: a paper doll that shows one of a few states at a time.
class GameObjectAnimationCluster : public ZTSpriteCluster {
public:
    Node* getPart(const char* name) const { return parts.part(name); }    // null when this figure has none

protected:
    virtual void resetAnimation() = 0;    // what every switch of the state begins with

    // For create functions: the class's own initAnimation() makes the parts.
    template <class Figure, class... A> static Ptr<Figure> createFrom(A... arguments) {
        auto figure = make<Figure>();
        figure->initAnimation(arguments...);
        return figure;
    }

    KeyframePlayer parts{*this};
};

}
