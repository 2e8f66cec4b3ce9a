#pragma once

#include "game/screens/home/MenuFrom.h"
#include "game/server/QuestInfo.h"
#include "game/ui/ZTRootLayer.h"
#include "game/ui/ZTTableView.h"

#include <deque>

namespace kirzo {

// The quests: what is to be done, how far the player has got, and what it brings. Below them the log-in stamps.
class QuestMenu : public ZTRootLayer, public TableViewDataSource {
public:
    static Ptr<Scene> scene(MenuFrom from);
    explicit QuestMenu(MenuFrom from);
    void onEnterTransitionDidFinish() override;
    void update(float dt) override;

    Size cellSizeForTable(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;
    int numberOfCellsInTableView(TableView* table) override { return 1; }

private:
    struct CardToCome {
        Ptr<QuestInfo> quest;
        float y;
    };

    void recvQuestSuccess(Dictionary* reply);
    float makeRoom(float height);
    Ptr<Node> createLoginStampCard();
    void showNoQuests();
    void clearNewQuests();
    void pushLoginStamp();
    void close();

    MenuFrom from;
    bool questRequested = false;
    Ptr<Node> content =
        Node::create();    // all cards, hanging from its origin; the table's only row shows it
    float contentHeight = 0;
    std::deque<CardToCome> cardsToCome;
};

}
