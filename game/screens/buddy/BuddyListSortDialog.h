#pragma once

#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// Lets the player choose the order of the companions in the grid. The first time, it explains what it is for.
class BuddyListSortDialog : public Layer {
public:
    // `sort` gets the order as an Integer.
    static Ptr<BuddyListSortDialog> create(const Callback& sort, const Callback& closed) {
        return make<BuddyListSortDialog>(sort, closed);
    }
    BuddyListSortDialog(const Callback& sort, const Callback& closed);

private:
    void addButtons(bool enabled);
    void onPushSort(int pattern);
    void showSortTutorialDialog();
    void close();

    const Callback sort, closed;
};

}
