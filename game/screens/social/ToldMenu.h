#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class ZTTableView;

enum class ToldType { finalBossKilled = 0 };

// Tells friends about a success, one at a time. It covers the screen that opened it, and returns to it.
class ToldMenu : public ZTRootLayer, public TableViewDataSource {
public:
    // Dictionaries with "memberNo", "nickName" and "photoURL"; friends are removed once told.
    static Ptr<Scene> scene(ToldType news, const Ptr<Array>& friends);
    ToldMenu(ToldType news, const Ptr<Array>& friends);

    Size cellSizeForTable(TableView* table) override;
    int numberOfCellsInTableView(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    void markIfEmpty();
    void pushTold(MenuItem* button);
    void didTell();
    void pushClose();

    ToldType news;
    Ptr<Array> friends;
    Ptr<Dictionary> told;    // the friend being told
    ZTTableView* table;
};

}
