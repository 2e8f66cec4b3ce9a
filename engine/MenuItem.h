#pragma once

#include "engine/Node.h"

namespace engine {

// Something to press. Its hit area is its content size; it passes colour and opacity on to its pictures.
class MenuItem : public Tinted<Node> {
public:
    static Ptr<MenuItem> create(const Callback& callback);
    MenuItem();

    void setCallback(const Callback& callback) { this->callback = callback; }
    void activate();    // calls back with the item, unless it is disabled
    virtual void selected() { pressed = true; }
    virtual void unselected() { pressed = false; }
    virtual void setEnabled(bool enabled) { this->enabled = enabled; }
    bool isEnabled() const { return enabled; }
    bool isSelected() const { return pressed; }

protected:
    Callback callback;
    bool enabled = true, pressed = false;
};

}
