#pragma once

#include "game/Engine.h"

namespace kirzo {

enum class ReviewAnswer { cancel = 0, review = 1, later = 2 };

// Asks for a review of the game and offers gold for it.
class ReviewDialog : public Layer {
public:
    static void show(const Callback& callback, int gold);    // passes on a ReviewAnswer as an Integer

private:
    void build(int gold);
    void callbackReview();
    void callbackCancel() { answer(ReviewAnswer::cancel); }
    void callbackLater() { answer(ReviewAnswer::later); }
    void answer(ReviewAnswer answer);

    Callback callback;
};

}
