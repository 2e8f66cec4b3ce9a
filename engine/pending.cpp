// Stand-ins for classes that are still being written, so that programs link. Whoever lands the real one removes its
// lines here.
#include "engine/FrameCache.h"
#include "engine/Http.h"
#include "engine/Layer.h"
#include "engine/ProgressBar.h"
#include "engine/Renderer.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"

namespace engine {

// Renderer.cpp
struct Renderer::State {};
Renderer::Renderer() : state(nullptr) {}
Renderer& Renderer::shared() {
    static Renderer renderer;
    return renderer;
}
void Renderer::begin(const Size&, int, int) { current = {}; }
void Renderer::end() {}
Transform Renderer::enter(const Transform& local) {
    const Transform outer = current;
    current = outer * local;
    return outer;
}
void Renderer::contextLost() {}

// FrameCache.cpp, Sprite.cpp, ProgressBar.cpp
Ptr<SpriteFrame> findPicture(const std::string&) { return nullptr; }
Sprite::Sprite() = default;
void Sprite::draw() {}
void Sprite::setFrame(const Ptr<SpriteFrame>& frame) { this->frame = frame; }
ProgressBar::ProgressBar() = default;
void ProgressBar::setColor(const Color3&) {}
void ProgressBar::setPercentage(float percentage) { this->percentage = percentage; }
void ProgressBar::setOpacity(uint8_t) {}
void ProgressBar::visit() {}

// Touch.cpp, Layer.cpp
TouchHandler::~TouchHandler() = default;
TouchDispatcher& TouchDispatcher::shared() {
    static TouchDispatcher dispatcher;
    return dispatcher;
}
void TouchDispatcher::began(int, Point) {}
void TouchDispatcher::moved(int, Point) {}
void TouchDispatcher::ended(int, Point, bool) {}
Layer::Layer() = default;
Layer::~Layer() = default;
bool Layer::init() { return true; }
void Layer::onEnter() { Node::onEnter(); }
void Layer::onExit() { Node::onExit(); }
void Layer::setTouchEnabled(bool) {}
void Layer::registerWithTouchDispatcher() {}

// Http.cpp
Http::Http() : state(nullptr) {}
Http& Http::shared() {
    static Http http;
    return http;
}
void Http::step(double) {}

}
