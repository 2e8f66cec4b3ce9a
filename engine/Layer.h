#pragma once

#include "engine/Node.h"
#include "engine/TouchHandler.h"

namespace engine {

// A node that takes touches and the back key. Made by create() it is as large as the design screen, by its
// constructor alone 0 x 0.
class Layer : public Node, public TouchHandler {
public:
    static Ptr<Layer> create() { return make<Layer>(); }
    Layer();
    ~Layer() override;
    bool init() override;
    void onEnter() override;
    void onExit() override;

    virtual void setTouchEnabled(bool enabled);
    // Called on entering the scene, unless the layer has been registered by hand. Priority 0, swallowing.
    virtual void registerWithTouchDispatcher();
    Node* touchNode() override { return this; }

    // One layer gets the back key: of the visible ones that asked for it, the one added last.
    void setKeypadEnabled(bool enabled);
    virtual void keyBackClicked() {}
    static void deliverBackKey();    // by the director

private:
    bool touchEnabled = false, keypadEnabled = false;
    uint64_t placedAt = 0;    // the last adding that had brought it where it stood when it entered
};

}
