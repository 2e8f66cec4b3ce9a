#pragma once

#include "engine/Node.h"
#include "engine/TouchHandler.h"

namespace engine {

// A node that takes touches and the back key. create() makes it as large as the design screen; the
// constructor alone leaves it at 0 x 0.
class Layer : public Node, public TouchHandler {
public:
    static Ptr<Layer> create() { return make<Layer>(); }
    Layer();
    ~Layer() override;
    bool init() override;
    void onEnter() override;
    void onExit() override;

    void setTouchEnabled(bool enabled);
    // Called when the layer enters the scene, unless it is already registered. Priority 0, swallowing.
    virtual void registerWithTouchDispatcher();
    Node* touchNode() override { return this; }

    // Only one layer gets the back key: the last added of those that asked for it and are visible.
    void setKeypadEnabled(bool enabled);
    virtual void keyBackClicked() {}
    static void deliverBackKey();    // called by the director

private:
    bool touchEnabled = false, keypadEnabled = false;
    uint64_t placedAt = 0;    // lastAdding() when it last entered; unchanged if its whole scene came back
};

}
