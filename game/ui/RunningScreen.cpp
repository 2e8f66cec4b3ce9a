/*
 * Tells what is running, for code that has no pointer to it: the stage, the screen's class name,
 * and the nodes below a root in drawing order.
 */
#include "game/ui/RunningScreen.h"

#include "game/ui/ZTRootLayer.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace kirzo {

namespace {

// A node is drawn after its children with a negative z-order and before the others, so children at
// -1, 0 and 2 give: -1, node, 0, 2. This relies on children sorted by z-order.
void collect(Node* node, std::vector<Node*>& nodes) {
    bool drawn = false;
    for (const Ptr<Node>& child : node->getChildren()) {
        if (!drawn && child->getZOrder() >= 0) {
            nodes.push_back(node);
            drawn = true;
        }
        collect(child, nodes);
    }
    if (!drawn) nodes.push_back(node);
}

}

ZTRootLayer* runningStage() {
    auto* screen = runningScreen<ZTRootLayer>();
    return screen && screen->isStage() ? screen : nullptr;
}

std::string className(const Node* node) {
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(*node).name(), nullptr, nullptr, &status), std::free);
    const std::string full = name ? name.get() : "";
    // "kirzo::ReviewDialog" becomes "ReviewDialog". Without a colon, rfind() gives npos, and npos
    // + 1 is 0, so the whole name is kept.
    return full.substr(full.rfind(':') + 1);
}

std::string screenName() {
    const auto* screen = runningScreen<ZTRootLayer>();
    return screen ? className(screen) : "";
}

std::vector<Node*> nodesBelow(Node* root) {
    std::vector<Node*> nodes;
    if (root) collect(root, nodes);
    return nodes;
}

}
