#include "engine/Layer.h"

#include "engine/Director.h"
#include "engine/TouchDispatcher.h"

namespace engine {

namespace {

// The layers that asked for the back key, the last added at the end.
std::vector<Layer*>& backKeyLayers() {
    static auto* layers = new std::vector<Layer*>;    // outlives every layer
    return *layers;
}

}

Layer::Layer() {
    setAnchorIgnored(true);
    setAnchorPoint(0.5f, 0.5f);
}

Layer::~Layer() { std::erase(backKeyLayers(), this); }

bool Layer::init() {
    setContentSize(Director::shared().getWinSize());
    return true;
}

// Registers before its children do: among equals the last registered is asked first, so the topmost one
// answers. Layers that come back with their whole scene keep their order.
void Layer::onEnter() {
    const bool isNew = std::exchange(placedAt, lastAdding()) != lastAdding();
    if (!TouchDispatcher::shared().wake(this, isNew) && touchEnabled) registerWithTouchDispatcher();
    if (isNew) setKeypadEnabled(keypadEnabled);
    Node::onEnter();
}

void Layer::onExit() {
    TouchDispatcher::shared().sleep(this);
    Node::onExit();
}

void Layer::setTouchEnabled(bool enabled) {
    touchEnabled = enabled;
    if (!enabled) TouchDispatcher::shared().remove(this);
    else if (isRunning() && !TouchDispatcher::shared().has(this)) registerWithTouchDispatcher();
}

void Layer::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, 0, true); }

void Layer::setKeypadEnabled(bool enabled) {
    keypadEnabled = enabled;
    std::erase(backKeyLayers(), this);
    if (enabled) backKeyLayers().push_back(this);
}

void Layer::deliverBackKey() {
    const std::vector<Layer*>& layers = backKeyLayers();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        if (!(*layer)->isRunning() || !(*layer)->isVisibleWithAncestors()) continue;
        Ptr<Layer> keep(*layer);
        keep->keyBackClicked();
        return;
    }
}

}
