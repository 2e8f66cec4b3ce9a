/*
 * Declares a tutorial layer whose pages come from one static table, with an int as the index of
 * the page shown, starting at the first. Page stays incomplete here, so its layout is known just
 * to the implementation.
 */
#pragma once

#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

class BuddyTableCell;
class FusionDesk;

// Six pages that explain fusion, over a small fusion screen that shows each step.
class TutorialGoseiMenu : public Layer {
public:
    static Ptr<TutorialGoseiMenu> create() { return make<TutorialGoseiMenu>(); }
    TutorialGoseiMenu();

private:
    struct Page;
    static const Page pages[];

    void addButtons();
    void turn(int pages);
    void showPage(const Page& page);
    float gapAboveGrid() const;
    void addSpotlights(const Page& page, float gap);
    void addDrag(const Page& page, float gap);
    void setSlots(const Page& page);
    BuddyTableCell* getCell(int dummy) const;
    void place(int dummy, bool isMaterial);
    void closeTutorial();

    int currentPage = 0;
    FusionDesk* tutorialScreen;
    // Held by Ptr from the moment of construction, unlike the raw pointers around it, which keep
    // nothing alive.
    Ptr<Node> pageLayer = Node::create();
    ZTMenuItemSprite *nextButton, *endButton, *backButton;
};

}
