#include "game/ui/Figure.h"

#include "engine/Renderer.h"

namespace kirzo {

void Figure::visit() {
    if (ownOpacity == 0) return;
    Renderer& renderer = Renderer::shared();
    const int before = renderer.countQuads();
    ZTSpriteCluster::visit();
    if (ownOpacity < 255) renderer.fadeSince(before, ownOpacity);
}

}
