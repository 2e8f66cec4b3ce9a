#pragma once

#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/BuddyListData.h"

namespace kirzo {

class BuddySelectListTable;
class SelectBuddyMenu;

// What is explained on the companions' screen: steps of the tour of the menus that a new player is led through, the
// fusion, and what has been added since, one thing after the other.
class BuddyTutorial : public Node {
public:
    static Ptr<BuddyTutorial> create(SelectBuddyMenu* screen, BuddySelectListTable* grid,
                                     BuddyListData* list) {
        return make<BuddyTutorial>(screen, grid, list);
    }
    BuddyTutorial(SelectBuddyMenu* screen, BuddySelectListTable* grid, BuddyListData* list);

    // The tour's steps here
    static bool isFormation();
    static bool clearsParty();
    static void leave();    // the screen; on to the next step

    bool isOpen() const { return page != Page::none; }
    bool takesAllTouches() const;
    bool allowsDrag() const { return page == Page::none || page == Page::formation; }
    bool allowsPlace(int slot) const { return page != Page::formation || slot == 1; }
    bool allowsDetails(int listIndex) const;
    void placed();                              // somebody has come into the party
    void explain(BuddyDetailDialog* dialog);    // the first one that opens after a page tells on
    void showNextNews();
    void end();

private:
    enum class Page { none, summon, formation, wayBack, fusion, sale, sort, favorite };
    struct Look;
    static const Look looks[];
    Page choosePage() const;
    Page chooseNews() const;
    void show(Page next);
    Point wayToCell(const Look& look) const;    // from where the page's hole is drawn
    void addWayOn(Node* veil);

    SelectBuddyMenu* const screen;
    BuddySelectListTable* const grid;
    const Ptr<BuddyListData> listData;
    Page page = Page::none;
};

}
