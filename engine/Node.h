#pragma once

#include "engine/Action.h"
#include "engine/Callback.h"
#include "engine/Types.h"

#include <ranges>
#include <vector>

namespace engine {

class Shader;
struct ActionRun;
struct ScheduledCall;

// Colour and opacity. Children don't inherit them, unless a class passes them on itself.
class Tint {
public:
    virtual ~Tint() = default;
    virtual void setColor(const Color3& color) { tintColor = color; }
    virtual const Color3& getColor() const { return tintColor; }
    virtual void setOpacity(uint8_t opacity) { tintOpacity = opacity; }
    virtual uint8_t getOpacity() const { return tintOpacity; }

protected:
    Color3 tintColor;
    uint8_t tintOpacity = 255;
};

constexpr int invalidTag = -1;

// A node of the scene graph. Children are kept in drawing order: by z, then in the order they were added.
class Node : public Ref {
public:
    static Ptr<Node> create() { return make<Node>(); }
    Node();
    ~Node() override;
    virtual bool init() { return true; }

    // For subclasses: called every frame (after scheduleUpdate), to draw, and on entering or leaving a scene.
    virtual void update(float dt) {}
    virtual void draw() {}    // this node alone, above its children with z below 0 and under the rest
    virtual void visit();     // the node and its subtree
    virtual void onEnter();
    virtual void onExit();
    virtual void onEnterTransitionDidFinish();

    // Place. Points count from the lower left corner of the parent's content box.
    virtual void setPosition(const Point& position);
    void setPosition(float x, float y) { setPosition(Point{x, y}); }
    void setPositionX(float x) { setPosition(Point{x, position.y}); }
    void setPositionY(float y) { setPosition(Point{position.x, y}); }
    const Point& getPosition() const { return position; }
    float getPositionX() const { return position.x; }
    float getPositionY() const { return position.y; }
    void placeAt(const Point& position) {    // without the virtual setPosition, as actions do
        this->position = position;
        transformDirty = true;
    }
    virtual void setAnchorPoint(const Point& anchor);    // a fraction of the content size, even beyond 0..1
    void setAnchorPoint(float x, float y) { setAnchorPoint(Point{x, y}); }
    const Point& getAnchorPoint() const { return anchor; }
    virtual void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y) {
        scaleX = x;
        scaleY = y;
        transformDirty = true;
    }
    void setScaleX(float x) { setScale(x, scaleY); }
    void setScaleY(float y) { setScale(scaleX, y); }
    float getScale() const { return scaleX; }
    float getScaleX() const { return scaleX; }
    float getScaleY() const { return scaleY; }
    void setRotation(float degrees) {    // clockwise
        rotation = degrees;
        transformDirty = true;
    }
    float getRotation() const { return rotation; }
    virtual void setContentSize(const Size& size);
    void setContentSize(float width, float height) { setContentSize(Size{width, height}); }
    const Size& getContentSize() const { return contentSize; }
    virtual void setVisible(bool visible) { shown = visible; }
    bool isVisible() const { return shown; }
    bool isVisibleWithAncestors() const;
    // For layers and menus: position is the lower left corner, the anchor only the pivot to scale and rotate.
    void setAnchorIgnored(bool ignored);
    bool isAnchorIgnored() const { return anchorIgnored; }

    const Transform& toParent() const;
    Transform toWorld() const;
    Point convertToWorldSpace(Point local) const { return toWorld().apply(local); }
    Point convertToNodeSpace(Point world) const { return toWorld().inverted().apply(world); }
    Rect boundingBox() const;    // in the parent's space

    // Family. The shorter forms call the three-argument one with the child's own z and tag.
    virtual void addChild(const Ptr<Node>& child);
    virtual void addChild(const Ptr<Node>& child, int z);
    virtual void addChild(const Ptr<Node>& child, int z, int tag);
    // Any removal of a single node ends up here. Clean-up ends the subtree's actions and scheduled calls.
    virtual void removeFromParentAndCleanup(bool cleanup);
    void removeFromParent() { removeFromParentAndCleanup(true); }
    void removeChild(Node* child, bool cleanup = true);
    void removeChildByTag(int tag, bool cleanup = true);    // the first match
    void removeAllChildren(bool cleanup = true);
    Node* getParent() const { return parent; }
    Node* getChildByTag(int tag) const;
    template <class T> T* getChildByTag(int tag) const { return dynamic_cast<T*>(getChildByTag(tag)); }
    int getChildrenCount() const { return int(children.size()); }
    const std::vector<Ptr<Node>>& getChildren() const { return children; }    // in drawing order
    // For loops that may add or remove children, or even this node. Children removed before their turn are
    // skipped.
    auto childrenNow() {
        const auto isHere = [family = Ptr(this)](const Ptr<Node>& child) { return child->parent == family; };
        return std::vector(children) | std::views::filter(isHere);
    }
    std::vector<Ptr<Node>> childrenByAge() const;    // in the order they were added
    void reorderChild(Node* child, int z);
    void exchangeChildren(Node* a, Node* b);    // they swap places, z included
    void setZOrder(int z);
    int getZOrder() const { return zOrder; }
    void setTag(int tag) { this->tag = tag; }
    int getTag() const { return tag; }
    bool isRunning() const { return running; }    // part of the running scene
    void cleanup();                               // ends all actions and scheduled calls of the subtree

    void setUserObject(const Ptr<Ref>& object) { userObject = object; }
    Ref* getUserObject() const { return userObject.get(); }
    template <class T> T* getUserObject() const { return dynamic_cast<T*>(userObject.get()); }
    void setUserData(intptr_t value) { userData = value; }
    intptr_t getUserData() const { return userData; }

    // Colour and shader.
    virtual Tint* tint() { return nullptr; }    // null: fades and tints do nothing
    virtual void setShaderProgram(const Ptr<Shader>& shader);
    Shader* getShaderProgram() const { return shader.get(); }

    // Actions. One that starts while the node is outside the running scene waits until the node enters.
    ActionHandle runAction(const Action& action, Pausing pausing = Pausing::obeys);
    void endAction(ActionHandle handle);
    void endAllActions();    // the node's own, not its children's
    int countRunningActions() const;

    // Scheduled calls. Their time passes only while the node is in the running scene.
    void scheduleUpdate();
    void unscheduleUpdate();
    void schedule(const Callback& callback, float interval = 0, Pausing pausing = Pausing::obeys);
    void scheduleOnce(const Callback& callback, float delay, Pausing pausing = Pausing::obeys);
    void unschedule(const Callback& callback);
    void unscheduleAllButUpdate();
    void unscheduleAll();

    // Pauses this node's own actions and scheduled calls, not its children's. One resume ends several pauses.
    void setPaused(bool paused);
    bool isPaused() const { return paused; }

protected:
    friend class Director;
    friend class ActionRunner;
    friend class Scheduler;

    void finishEntering();
    void leave();
    bool staysRunning() const;      // neither the node nor an ancestor is leaving the scene
    uint64_t lastAdding() const;    // changes when the node or an ancestor is added again
    void detach(bool cleanup);
    void insertChild(const Ptr<Node>& child, int z);
    void eraseChild(size_t place);
    size_t placeOf(const Node* child) const;

    Point position, anchor;
    Size contentSize;
    float scaleX = 1, scaleY = 1, rotation = 0;
    mutable Transform transform;
    mutable bool transformDirty = true;
    bool anchorIgnored = false, shown = true, running = false, entered = false, leaving = false,
         paused = false;
    int zOrder = 0, tag = invalidTag;
    uint64_t age = 0;    // grows with every child added to any node
    Node* parent = nullptr;
    std::vector<Ptr<Node>> children;
    Ptr<Shader> shader;
    Ptr<Ref> userObject;
    intptr_t userData = 0;
    ActionRun* actions = nullptr;    // in the order they were started, like the calls
    ScheduledCall* calls = nullptr;
};

// Gives a node class colour and opacity: class Sprite : public Tinted<Node>.
template <class Base> class Tinted : public Base, public Tint {
public:
    using Base::Base;
    Tint* tint() override { return this; }
};

// The root of a screen. It can also be an ordinary child in a layer.
class Scene : public Node {
public:
    static Ptr<Scene> create() { return make<Scene>(); }
    Scene();    // as large as the design screen
};

}
