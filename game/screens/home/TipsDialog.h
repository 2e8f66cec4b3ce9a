#pragma once

#include "game/Engine.h"

namespace kirzo {

// A card with a tip, above everything. It grows with the text.
class TipsDialog : public Layer {
public:
    static void show(const std::string& tip, const Callback& onClose);

private:
    void build(const std::string& tip);
    void onPushClose();

    Callback onClose;
};

}
