/*
 * Keeps a tree of nodes that own their children and point back to their parents without owning
 * them. Adding a node links it and then lets it enter if the tree is running; removing it lets it
 * leave first, cleans up if asked and unlinks it last. Callbacks on the way may change the tree,
 * so these loops walk over a copy and the steps check again where a node belongs. Setters of place
 * only mark the transform as dirty, and toParent() computes it when next asked.
 */
#include "engine/Node.h"

#include "engine/ActionRunner.h"
#include "engine/Director.h"
#include "engine/Renderer.h"
#include "engine/Scheduler.h"
#include "engine/Shader.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace {

uint64_t lastAge = 0;

}

Node::Node() = default;

Node::~Node() {
    ActionRunner::shared().endAll(this);
    Scheduler::shared().unscheduleAll(this);
    // Someone else may still hold a child, which would otherwise point to a destroyed parent.
    for (const Ptr<Node>& child : children) child->parent = nullptr;
}

// ---- Drawing

void Node::visit() {
    if (!shown) return;
    Renderer& renderer = Renderer::shared();
    // What enter() returns must go back to leave() on each way out, or later nodes would be drawn
    // in this node's space.
    const Transform outer = renderer.enter(toParent());
    if (children.empty()) {    // most nodes have none
        draw();
        return renderer.leave(outer);
    }
    bool drawn = false;
    for (const Ptr<Node>& child : childrenNow()) {
        // Children are sorted by z, so the first one at 0 or above marks the node's own turn: with
        // z -1, 0 and 2, the node is drawn second.
        if (!drawn && child->zOrder >= 0) {
            draw();
            drawn = true;
        }
        // draw() may have removed the child after the loop had picked it.
        if (child->parent == this) child->visit();
    }
    if (!drawn) draw();
    renderer.leave(outer);
}

// ---- Coming and going

// A child may remove its parent as it enters; then the others don't enter.
void Node::onEnter() {
    running = true;
    if (actions) ActionRunner::shared().nodeEntered(this);
    for (const Ptr<Node>& child : childrenNow()) {
        // An earlier child may have taken this one out and added it again, in which case it has
        // already entered.
        if (running && !child->running) child->onEnter();
    }
}

void Node::onEnterTransitionDidFinish() {
    for (const Ptr<Node>& child : childrenNow()) child->finishEntering();
}

// Once for each entry, even for children added while their parent was entering.
void Node::finishEntering() {
    if (!running || entered) return;
    entered = true;
    onEnterTransitionDidFinish();
}

// Every onExit() is called from here. It may remove its node or a parent, which are already leaving.
void Node::leave() {
    // If onExit() removes the node, detach() comes back here. The flag turns it away, so onExit()
    // isn't repeated and detach() can go on to unlink the node.
    if (!running || leaving) return;
    leaving = true;
    onExit();
    leaving = false;
}

void Node::onExit() {
    for (const Ptr<Node>& child : childrenNow()) child->leave();
    running = entered = false;
}

// A child added while its parent is leaving must not enter: the parent's loop runs over an older
// copy and would not tell it to leave.
bool Node::staysRunning() const {
    for (const Node* node = this; node; node = node->parent) {
        if (!node->running || node->leaving) return false;
    }
    return true;
}

void Node::cleanup() {
    endAllActions();
    unscheduleAll();
    for (const Ptr<Node>& child : childrenNow()) child->cleanup();
}

// Ages only grow, so adding any node on the path again raises the maximum. Ages 3, 7 and 5 give 7;
// if the last is added again and gets 8, the result is 8.
uint64_t Node::lastAdding() const {
    uint64_t last = 0;
    for (const Node* node = this; node; node = node->parent) last = std::max(last, node->age);
    return last;
}

// ---- Place

void Node::setPosition(const Point& position) { placeAt(position); }

void Node::setAnchorPoint(const Point& anchor) {
    this->anchor = anchor;
    transformDirty = true;
}

void Node::setContentSize(const Size& size) {
    contentSize = size;
    transformDirty = true;
}

void Node::setAnchorIgnored(bool ignored) {
    anchorIgnored = ignored;
    transformDirty = true;
}

const Transform& Node::toParent() const {
    if (!transformDirty) return transform;
    transformDirty = false;
    float sine = 0, cosine = 1;
    if (rotation != 0) {
        const double turns = rotation / 360.0;
        // Whole turns are dropped in double precision, so large angles stay exact: 765 degrees are
        // 2.125 turns, and only 0.125 turns, or 45 degrees, go on to the sine.
        const float radians = float((turns - double(int64_t(turns))) * (2 * std::numbers::pi));
        sine = std::sin(radians);
        cosine = std::cos(radians);
    }
    const Point pivot{anchor.x * contentSize.width, anchor.y * contentSize.height};
    // With the anchor ignored, position means the lower left corner, so the pivot is added here
    // and taken off again below. Without scale or rotation the two cancel out.
    const Point base = anchorIgnored ? position + pivot : position;
    transform.a = cosine * scaleX;
    // The minus makes positive angles clockwise while y points up: at 90 degrees the x axis points
    // down.
    transform.b = -sine * scaleX;
    transform.c = sine * scaleY;
    transform.d = cosine * scaleY;
    // Moves the pivot onto base. A node of 100 x 50 with anchor 0.5, 0.5, scale 2 and position
    // (200, 100) gets tx = 200 - 2 * 50 = 100 and ty = 100 - 2 * 25 = 50.
    transform.tx = base.x - transform.a * pivot.x - transform.c * pivot.y;
    transform.ty = base.y - transform.b * pivot.x - transform.d * pivot.y;
    return transform;
}

Transform Node::toWorld() const {
    Transform result = toParent();
    // The outer transform goes on the left, so the node's own is applied first.
    for (const Node* node = parent; node; node = node->parent) result = node->toParent() * result;
    return result;
}

Rect Node::boundingBox() const {
    const Transform& t = toParent();
    const float width = contentSize.width, height = contentSize.height;
    // Rotation can make any corner the outermost: a 10 x 10 box turned by 45 degrees is about 14.1
    // wide.
    const Point corners[] = {t.apply({0, 0}), t.apply({width, 0}), t.apply({0, height}),
                             t.apply({width, height})};
    Point low = corners[0], high = corners[0];
    for (const Point& corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool Node::isVisibleWithAncestors() const {
    for (const Node* node = this; node; node = node->parent) {
        if (!node->shown) return false;
    }
    return true;
}

// ---- Family

void Node::addChild(const Ptr<Node>& child) {
    if (child) addChild(child, child->zOrder, child->tag);
}

void Node::addChild(const Ptr<Node>& child, int z) {
    if (child) addChild(child, z, child->tag);
}

void Node::addChild(const Ptr<Node>& child, int z, int tag) {
    if (!child) return;
    for (const Node* node = this; node; node = node->parent) {
        if (node == child) return;    // it would own itself
    }
    const Ptr<Node> held = child;    // the argument may be an element of the list that the child leaves
    // A move to another parent keeps actions and scheduled calls, as no clean-up is asked for.
    if (held->parent) held->detach(false);
    held->tag = tag;
    held->age = ++lastAge;
    held->parent = this;
    insertChild(held, z);
    if (!staysRunning()) return;
    held->onEnter();
    // If onEnter() has removed the node again, it is no longer running and this does nothing.
    held->finishEntering();
}

void Node::insertChild(const Ptr<Node>& child, int z) {
    child->zOrder = z;
    // Finds the place behind all children of equal z, which keeps them in order of adding: a new 0
    // among 0, 0, 1 becomes the third. The search relies on the list being sorted.
    const auto place = std::upper_bound(children.begin(), children.end(), z,
                                        [](int z, const Ptr<Node>& other) { return z < other->zOrder; });
    children.insert(place, child);
}

void Node::eraseChild(size_t place) {
    const Ptr<Node> child = std::move(children[place]);    // its destructor may look at this list
    children.erase(children.begin() + place);
}

// Gives the list's size if the child isn't there, which is no valid place. Callers therefore check
// the child's parent first.
size_t Node::placeOf(const Node* child) const {
    return std::find(children.begin(), children.end(), child) - children.begin();
}

void Node::removeFromParentAndCleanup(bool cleanup) { detach(cleanup); }

void Node::detach(bool cleanup) {
    if (!parent) return;
    // onExit() may drop the last other reference to the node or its parent, and both are still
    // needed below.
    const Ptr<Node> held = this;
    const Ptr<Node> family = parent;
    leave();
    if (cleanup) this->cleanup();
    if (parent != family) return;    // onExit() has already removed it
    parent = nullptr;
    family->eraseChild(family->placeOf(this));
}

void Node::removeChild(Node* child, bool cleanup) {
    if (child && child->parent == this) child->removeFromParentAndCleanup(cleanup);
}

void Node::removeChildByTag(int tag, bool cleanup) { removeChild(getChildByTag(tag), cleanup); }

void Node::removeAllChildren(bool cleanup) {
    // A new child that some onExit() adds meanwhile is not in the copy and stays.
    for (const Ptr<Node>& child : childrenNow()) child->removeFromParentAndCleanup(cleanup);
}

Node* Node::getChildByTag(int tag) const {
    for (const Ptr<Node>& child : children) {
        if (child->tag == tag) return child;
    }
    return nullptr;
}

std::vector<Ptr<Node>> Node::childrenByAge() const {
    std::vector<Ptr<Node>> result = children;
    std::sort(result.begin(), result.end(),
              [](const Ptr<Node>& a, const Ptr<Node>& b) { return a->age < b->age; });
    return result;
}

// The child goes behind others of the same z. It neither leaves nor enters, and its age stays, so
// childrenByAge() is unaffected.
void Node::reorderChild(Node* child, int z) {
    if (!child || child->parent != this) return;
    const Ptr<Node> held = child;
    eraseChild(placeOf(child));
    insertChild(held, z);
}

void Node::exchangeChildren(Node* a, Node* b) {
    if (!a || !b || a->parent != this || b->parent != this) return;
    std::swap(children[placeOf(a)], children[placeOf(b)]);
    // Swapping z along with the places keeps the list sorted for insertChild().
    std::swap(a->zOrder, b->zOrder);
}

void Node::setZOrder(int z) {
    if (parent) parent->reorderChild(this, z);
    else zOrder = z;
}

void Node::setShaderProgram(const Ptr<Shader>& shader) { this->shader = shader; }

// ---- Actions and scheduled calls

ActionHandle Node::runAction(const Action& action, Pausing pausing) {
    return ActionRunner::shared().run(this, action, pausing);
}

void Node::endAction(ActionHandle handle) { ActionRunner::shared().end(handle); }
void Node::endAllActions() { ActionRunner::shared().endAll(this); }
int Node::countRunningActions() const { return ActionRunner::count(this); }

void Node::scheduleUpdate() { Scheduler::shared().scheduleUpdate(this); }
void Node::unscheduleUpdate() { Scheduler::shared().unscheduleUpdate(this); }
void Node::schedule(const Callback& callback, float interval, Pausing pausing) {
    Scheduler::shared().schedule(callback, interval, pausing);
}
void Node::scheduleOnce(const Callback& callback, float delay, Pausing pausing) {
    Scheduler::shared().scheduleOnce(callback, delay, pausing);
}
void Node::unschedule(const Callback& callback) { Scheduler::shared().unschedule(callback); }
void Node::unscheduleAllButUpdate() { Scheduler::shared().unscheduleAllButUpdate(this); }
void Node::unscheduleAll() { Scheduler::shared().unscheduleAll(this); }

void Node::setPaused(bool paused) { this->paused = paused; }

// ---- Scene

Scene::Scene() { setContentSize(Director::shared().getWinSize()); }

}
