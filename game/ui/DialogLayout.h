#pragma once

#include "game/Engine.h"

namespace kirzo {

class Board;
class ZTDialog;

// Builds what a dialog shows: buttons at the bottom, everything else in rows on top of them, and the frame
// around it.
class DialogLayout {
public:
    static void build(ZTDialog* dialog);

private:
    explicit DialogLayout(ZTDialog* dialog);
    void addButtons();
    void addInfoText();
    void addMessage();
    void addPrices();
    void addPicture();
    void addExtraNode();
    void addSmallCloseButton();
    void fitBoard();

    ZTDialog* dialog;
    Node* content;
    Board* board;
    int top;    // upper edge of everything added so far
};

}
