#pragma once

#include "game/ui/ZTTableView.h"

#include <map>

namespace kirzo {

// What is new in a lottery: pictures that change by themselves or with two arrows, but not by swiping. A tap
// on a picture opens its page.
class GachaBanners : public Layer, public TableViewDataSource, public ScrollViewDelegate {
public:
    static Ptr<GachaBanners> create() { return make<GachaBanners>(); }
    GachaBanners();
    void showKind(int kind);

    void registerWithTouchDispatcher() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void scrollViewDidScroll(ScrollView* table) override;

    Size cellSizeForTable(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;
    int numberOfCellsInTableView(TableView* table) override;

private:
    void bannerScrollLeft();
    void bannerScrollRight();
    void updateBanner();
    int getPage() const;    // the nearest one while they move
    void updateArrows();
    void pushBanner();

    int kind = 0;
    // By lottery and page. On a slow network, each change of lottery would otherwise ask for them again.
    std::map<int, std::vector<Ptr<Sprite>>> pictures;
    Ptr<ZTTableView> bannerTable;
    Node *leftArrow, *rightArrow;
    Sprite* eventMark;
};

}
