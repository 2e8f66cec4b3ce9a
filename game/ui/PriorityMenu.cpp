/*
 * Climbs from a node to the scene's child that holds it, then looks for a z-order of loadingZ or
 * more among the children after that one.
 */
#include "game/ui/PriorityMenu.h"

#include <algorithm>

namespace kirzo {

// The scene's children are in drawing order.
bool isCovered(const Node* node) {
    const Node* scene = Director::shared().getRunningScene();
    while (node && node->getParent() != scene) node = node->getParent();
    if (!node || !scene) return false;
    const auto& layers = scene->getChildren();
    // Starts one past the node's own layer, so that a dialog doesn't cover its own buttons.
    return std::any_of(std::ranges::find(layers, node, &Ptr<Node>::get) + 1, layers.end(),
                       [](const Ptr<Node>& layer) { return layer->getZOrder() >= loadingZ; });
}

}
