#pragma once

#include "engine/Menu.h"

#include <functional>
#include <string>

namespace device {

// The phone's own dialog. It stays in front of every scene until it is answered. The game needs it before its
// pictures are loaded.
class Dialog : public engine::Menu {
public:
    using Answer = std::function<void(bool confirmed)>;
    // If `cancel` is empty, there is only one button.
    static void show(const std::string& message, const std::string& ok, const std::string& cancel,
                     Answer answer);

    void registerWithTouchDispatcher() override;
    bool onTouchBegan(engine::Touch* touch, engine::TouchEvent* event) override;
    void keyBackClicked() override { close(false); }

private:
    float addButton(const std::string& text, engine::Point lowerRight, void (Dialog::*press)());
    void confirm() { close(true); }
    void cancel() { close(false); }
    void close(bool confirmed);
    void stayInFront();

    Answer answer;
};

}
