#pragma once

#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/BuddyListData.h"

namespace kirzo {

class BuddySelectListTable;
class SelectBuddyMenu;

// The tutorials on the companions' screen: some steps of the menu tour for new players, then fusion, then
// newer features, one at a time.
class BuddyTutorial : public Node {
public:
    static Ptr<BuddyTutorial> create(SelectBuddyMenu* screen, BuddySelectListTable* grid,
                                     BuddyListData* list) {
        return make<BuddyTutorial>(screen, grid, list);
    }
    BuddyTutorial(SelectBuddyMenu* screen, BuddySelectListTable* grid, BuddyListData* list);

    // The steps of the menu tour
    static bool isFormation();
    static bool clearsParty();
    static void leave();    // the player leaves the screen, which may start the next step

    bool isOpen() const { return page != Page::none; }
    bool takesAllTouches() const;
    bool allowsDrag() const { return page == Page::none || page == Page::formation; }
    bool allowsPlace(int slot) const { return page != Page::formation || slot == 1; }
    bool allowsDetails(int listIndex) const;
    void placed();                              // a companion has joined the party
    void explain(BuddyDetailDialog* dialog);    // continues the open page in the dialog that it led to
    void showNextNews();
    void end();

private:
    enum class Page { none, summon, formation, wayBack, fusion, sale, sort, favorite };
    struct Look;
    static const Look looks[];
    Page choosePage() const;
    Page chooseNews() const;
    void show(Page next);
    Point wayToCell(const Look& look) const;    // from the spotlight's place in `looks`
    void addWayOn(Node* veil);

    SelectBuddyMenu* const screen;
    BuddySelectListTable* const grid;
    const Ptr<BuddyListData> listData;
    Page page = Page::none;
};

}
