#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTDialog;

// Builds what a dialog shows: buttons at the bottom, everything else in rows on top of them, and the frame
// around it.
class DialogLayout {
public:
    static void build(ZTDialog* dialog);

private:
    explicit DialogLayout(ZTDialog* dialog);
    void addFrame();
    void addButtons();
    void addInfoText();
    void addMessage();
    void addPrices();
    void addPicture();
    void addExtraNode();
    void addSmallCloseButton();
    void finishFrame();

    ZTDialog* dialog;
    Node* content;
    std::vector<Sprite*> body;    // as high as the content in the end
    Sprite* topEdge = nullptr;
    int top;    // of what has been added so far
};

}
