#pragma once

#include "engine/Label.h"
#include "engine/MenuItem.h"

namespace engine {

// A text to press; it grows a little under the finger.
class TextMenuItem : public MenuItem {
public:
    static Ptr<TextMenuItem> create(const Ptr<Label>& label, const Callback& callback);
    void setString(const std::string& text);
    void selected() override;
    void unselected() override;
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;

private:
    void fitLabel();

    Ptr<Label> label;
};

}
