#pragma once

#include "game/Engine.h"

namespace kirzo {

// Swallows every touch while the game waits for something. If that takes longer, a turning star appears.
class LoadingOverlay : public Layer {
public:
    static Ptr<LoadingOverlay> create(float secondsToSpinner = 0) {
        return make<LoadingOverlay>(secondsToSpinner);
    }
    explicit LoadingOverlay(float secondsToSpinner);

private:
    void showSpinner();
};

void addSpinner(Node* parent, Point place);    // turns until it is removed

}
