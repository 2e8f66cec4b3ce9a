#pragma once

#include "game/Engine.h"

namespace kirzo {

// The pages that explain the preparation screen. The first three are part of the menu tour for new players;
// the others explain newer features.
class ShopTutorial : public Layer {
public:
    enum class Page { party, firstCompanion, ready, powerUp1, powerUp2, startDash1, startDash2, formation };

    // `finished` is called when the last page of a chapter is closed.
    static Ptr<ShopTutorial> create(Page page, const Callback& finished) {
        return make<ShopTutorial>(page, finished);
    }
    ShopTutorial(Page page, const Callback& finished);
    void showTutorial(Page page);

private:
    struct Button;
    struct Look;
    static const Look looks[];
    void addButtons(Node* veil, const Look& look);
    void close();

    Callback finished;
};

}
