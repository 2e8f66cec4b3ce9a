#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class ZTTableView;

enum class ToldType { finalBossKilled = 0 };

// Tells friends of a success, one at a time. It lies on the screen that opened it, which it shows again at the end.
class ToldMenu : public ZTRootLayer, public TableViewDataSource {
public:
    // Dictionaries of "memberNo", "nickName" and "photoURL"; who has been told leaves the list.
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
    Ptr<Dictionary> told;    // the one who is being told
    ZTTableView* table;
};

}
