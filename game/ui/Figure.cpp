/*
 * Draws all parts first, then fades just the quads they added, by opacity times presence; 0 draws
 * nothing.
 */
#include "game/ui/Figure.h"

#include "engine/Renderer.h"

namespace kirzo {

void Figure::visit() {
    const auto opacity = uint8_t(float(ownOpacity) * presence);
    if (opacity == 0) return;
    Renderer& renderer = Renderer::shared();
    const int before = renderer.countQuads();
    ZTSpriteCluster::visit();
    if (opacity < 255) renderer.fadeSince(before, opacity);
}

}
