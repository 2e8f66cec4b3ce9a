/*
 * Hands changes of look and motion down a tree of sprites. Each public method changes its own node
 * first and then calls passOn(), which sorts the children into clusters, which repeat the method
 * for their own children, and other nodes, which are just changed themselves. Two pairs of flags
 * cut the flow, either at the parent for all its children or at a single child cluster with
 * everything below it.
 */
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

Ptr<ZTSpriteCluster> ZTSpriteCluster::create(const std::string& picture) {
    auto cluster = create();
    cluster->initWithPicture(picture);
    return cluster;
}

Ptr<ZTSpriteCluster> ZTSpriteCluster::create(const std::string& picture, const Rect& rect) {
    auto cluster = create();
    cluster->initWithPicture(picture, rect);
    return cluster;
}

void ZTSpriteCluster::addChild(const Ptr<Node>& child, int z, int tag) {
    // Gives the child the current look once, as it is added. A child cluster that should keep its
    // own needs ignoreParentStatus set before this call.
    if (!noChildStatus) setChildStatus(child);
    Sprite::addChild(child, z, tag);
}

void ZTSpriteCluster::setChildStatus(Node* child) {
    auto* cluster = dynamic_cast<ZTSpriteCluster*>(child);
    if (cluster && cluster->ignoreParentStatus) return;
    if (getShaderProgram()) child->setShaderProgram(getShaderProgram());
    if (!child->tint()) return;
    // For a child cluster this colours its own picture alone, while the opacity below goes on to
    // its parts.
    child->tint()->setColor(getColor());
    child->tint()->setOpacity(tintOpacity);
}

// Child clusters do the same with their own children.
template <class ToCluster, class ToOther>
void ZTSpriteCluster::passOn(bool blocked, bool ZTSpriteCluster::*ignores, ToCluster toCluster,
                             ToOther toOther) {
    // The parent's flag ends the walk here; the child's flag, chosen through the member pointer,
    // is tested for each cluster below. Children of a plain node aren't visited.
    if (blocked) return;
    for (const Ptr<Node>& child : childrenNow()) {
        auto* cluster = dynamic_cast<ZTSpriteCluster*>(child.get());
        if (!cluster) toOther(child.get());
        else if (!(cluster->*ignores)) toCluster(cluster);
    }
}

void ZTSpriteCluster::setOpacity(uint8_t opacity) {
    Sprite::setOpacity(opacity);
    // One function serves both kinds of children, since a cluster's override of setOpacity() is
    // reached through tint() and passes the value on.
    auto pass = [=](Node* child) {
        if (child->tint()) child->tint()->setOpacity(opacity);
    };
    passOn(noChildStatus, &ZTSpriteCluster::ignoreParentStatus, pass, pass);
}

void ZTSpriteCluster::setColor(Color3 color) {
    Sprite::setColor(color);
    passOn(
        noChildStatus, &ZTSpriteCluster::ignoreParentStatus,
        [=](ZTSpriteCluster* cluster) { cluster->setColor(color); },
        [=](Node* child) {
            if (child->tint()) child->tint()->setColor(color);
        });
}

void ZTSpriteCluster::setShader(const std::string& key) {
    const Ptr<Shader> shader(Shader::cached(key));
    setShaderProgram(shader);
    passOn(
        noChildStatus, &ZTSpriteCluster::ignoreParentStatus,
        [&](ZTSpriteCluster* cluster) { cluster->setShader(key); },
        [&](Node* child) {
            // Labels and other plain children that aren't sprites keep their shader here.
            if (dynamic_cast<Sprite*>(child)) child->setShaderProgram(shader);
        });
}

void ZTSpriteCluster::resetRotateAndScale() {
    auto reset = [](Node* node) {
        // Clears the rotation and scale of the parts too, including any they were given on
        // purpose; positions stay.
        node->setRotation(0);
        node->setScale(1);
    };
    reset(this);
    passOn(
        noChildStatus, &ZTSpriteCluster::ignoreParentStatus,
        [](ZTSpriteCluster* cluster) { cluster->resetRotateAndScale(); }, reset);
}

void ZTSpriteCluster::pause() {
    setPaused(true);
    passOn(
        noChildAction, &ZTSpriteCluster::ignoreParentAction,
        [](ZTSpriteCluster* cluster) { cluster->pause(); }, [](Node* child) { child->setPaused(true); });
}

void ZTSpriteCluster::resume() {
    // Also wakes parts that were paused on their own. If the action flags change between pause()
    // and resume(), some parts may stay paused.
    setPaused(false);
    passOn(
        noChildAction, &ZTSpriteCluster::ignoreParentAction,
        [](ZTSpriteCluster* cluster) { cluster->resume(); }, [](Node* child) { child->setPaused(false); });
}

void ZTSpriteCluster::stopAction() {
    endAllActions();
    passOn(
        noChildAction, &ZTSpriteCluster::ignoreParentAction,
        [](ZTSpriteCluster* cluster) { cluster->stopAction(); }, [](Node* child) { child->endAllActions(); });
}

}
