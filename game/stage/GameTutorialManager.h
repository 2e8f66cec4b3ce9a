#pragma once

#include "game/Engine.h"

namespace kirzo {

// How to play, on six pages, each lighting up the part of the screen that it explains. A tap turns the page;
// anyone who has played before can skip the rest.
class GameTutorialManager : public Layer {
public:
    bool init() override;
    bool isEnd() const { return isEnded; }
    void returnTutorial() { dispTutorial(1); }    // back to the first page

private:
    void nextCreateTutorialObject() { dispTutorial(page + 1); }
    void backCreateTutorialObject() { dispTutorial(page - 1); }
    void pushDisplayAllCoverBtn();
    void startGame() { isEnded = true; }
    void dispTutorial(int page);
    void addFrame();
    void addTexts();
    void prisonAnime();

    int page = 0;    // 1 to 6
    Node* content = nullptr;
    Node *nextButton = nullptr, *backButton = nullptr, *endButton = nullptr, *narrowEndButton = nullptr;
    Node* coverButton = nullptr;
    bool isEnded = false;
};

}
