#pragma once

#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// The figure of any character that moves in a stage: a paper doll that shows one of a few states at a time.
class GameObjectAnimationCluster : public Figure {
public:
    Node* getPart(const char* name) const { return parts.part(name); }    // null if the figure lacks it

protected:
    virtual void resetAnimation() = 0;    // called first whenever the state changes

    // For create functions: the class's own initAnimation() makes the parts.
    template <class T, class... A> static Ptr<T> createFrom(A... arguments) {
        auto figure = make<T>();
        figure->initAnimation(arguments...);
        return figure;
    }

    KeyframePlayer parts{*this};
};

}
