#pragma once

#include "engine/Label.h"
#include "engine/Layer.h"

namespace engine {

// Something to press. It has the content size as its hit area and hands its opacity to its pictures.
class MenuItem : public Tinted<Node> {
public:
    static Ptr<MenuItem> create(const Callback& callback);
    MenuItem();

    void setCallback(const Callback& callback) { this->callback = callback; }
    const Callback& getCallback() const { return callback; }
    void setTarget(const Callback& callback) { this->callback = callback; }
    virtual void activate();      // calls back with the item
    virtual void selected() { pressed = true; }
    virtual void unselected() { pressed = false; }
    virtual void setEnabled(bool enabled) { this->enabled = enabled; }
    bool isEnabled() const { return enabled; }
    bool isSelected() const { return pressed; }

protected:
    Callback callback;
    bool enabled = true, pressed = false;
};

// Up to three pictures, of which exactly one shows. A missing one leaves the normal one on.
class SpriteMenuItem : public MenuItem {
public:
    static Ptr<SpriteMenuItem> create(const Ptr<Node>& normal, const Ptr<Node>& selected, const Ptr<Node>& disabled,
                                      const Callback& callback);
    bool initWithSprites(const Ptr<Node>& normal, const Ptr<Node>& selected, const Ptr<Node>& disabled,
                         const Callback& callback);

    void setNormalImage(const Ptr<Node>& image);    // also sets the content size
    void setSelectedImage(const Ptr<Node>& image);
    void setDisabledImage(const Ptr<Node>& image);
    Node* getNormalImage() const { return normal; }
    Node* getSelectedImage() const { return selectedPicture; }
    Node* getDisabledImage() const { return disabled; }

    void selected() override;
    void unselected() override;
    void setEnabled(bool enabled) override;
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;

private:
    void replaceImage(Ptr<Node>& place, const Ptr<Node>& image);
    void updateImages();

    Ptr<Node> normal, selectedPicture, disabled;
};

// A text to press; it grows a little under the finger.
class TextMenuItem : public MenuItem {
public:
    static Ptr<TextMenuItem> create(const Ptr<Label>& label, const Callback& callback);
    void setString(const std::string& text);
    Label* getLabel() const { return label; }
    void selected() override;
    void unselected() override;
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;

private:
    Ptr<Label> label;
};

inline constexpr int menuPriority = -128;

// Holds items where their owner puts them. A finger down on an enabled item claims the touch.
class Menu : public Tinted<Layer> {
public:
    static Ptr<Menu> create() { return make<Menu>(); }
    static Ptr<Menu> create(std::initializer_list<Ptr<MenuItem>> items);
    Menu();
    bool init() override;

    void setEnabled(bool enabled) { this->enabled = enabled; }
    bool isEnabled() const { return enabled; }
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;

    void registerWithTouchDispatcher() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;
    void onExit() override;

protected:
    virtual MenuItem* itemAt(Point world) const;    // the topmost enabled visible one

    WeakPtr<MenuItem> selectedItem;
    bool enabled = true, tracking = false;
};

}
