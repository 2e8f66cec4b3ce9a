#pragma once

#include "engine/MenuItem.h"

namespace engine {

// A button with up to three pictures. It shows one at a time, and the normal one in place of a missing one.
class SpriteMenuItem : public MenuItem {
public:
    static Ptr<SpriteMenuItem> create(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                      const Ptr<Node>& disabled, const Callback& callback);
    void initWithSprites(const Ptr<Node>& normal, const Ptr<Node>& selected, const Ptr<Node>& disabled,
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

}
