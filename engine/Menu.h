#pragma once

#include "engine/Layer.h"
#include "engine/MenuItem.h"

#include <initializer_list>

namespace engine {

inline constexpr int menuPriority = -128;

// Holds buttons; their owner places them. It claims a touch that begins on an enabled item, and passes its
// colour and opacity on to all items.
class Menu : public Tinted<Layer> {
public:
    static Ptr<Menu> create() { return make<Menu>(); }
    static Ptr<Menu> create(std::initializer_list<Ptr<MenuItem>> items);
    Menu();

    void setEnabled(bool enabled) { this->enabled = enabled; }
    bool isEnabled() const { return enabled; }
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;

    void registerWithTouchDispatcher() override;
    Node* touchNode() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;
    void onExit() override;

protected:
    WeakPtr<MenuItem> selectedItem;    // the one under the finger
    bool enabled = true, tracking = false;

private:
    MenuItem* itemAt(Point world) const;    // the topmost one that is enabled and visible
    void select(MenuItem* item);
};

}
