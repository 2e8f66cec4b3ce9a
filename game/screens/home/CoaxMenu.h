#pragma once

#include "game/ui/ZTRootLayer.h"
#include "game/ui/ZTTableView.h"

namespace kirzo {

// Asks friends who have the game for a play ticket, each of them once every three hours.
class CoaxMenu : public ZTRootLayer, public TableViewDataSource {
public:
    static Ptr<Scene> scene();
    CoaxMenu();

    Size cellSizeForTable(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;
    int numberOfCellsInTableView(TableView* table) override;

private:
    void pushCoax(const std::string& memberNo);
    void confirmedCoax(const std::string& memberNo);
    void didFinishCoax(const std::string& memberNo, const Dictionary* reply);
    void removeFriend(const std::string& memberNo);
    void dispEmptyFriend();
    void pushClose();

    std::vector<Ptr<Dictionary>> friends;    // those who can be asked now: "memberNo", "nickName", "photoURL"
    ZTTableView* table = nullptr;
};

}
