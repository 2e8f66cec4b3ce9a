#pragma once

#include "game/screens/home/MenuFrom.h"
#include "game/server/QuestInfo.h"
#include "game/ui/ZTRootLayer.h"
#include "game/ui/ZTTableView.h"

#include <deque>

namespace kirzo {

// The quests: what to do, how far the player has got, and the reward. The log-in stamps are below them.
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
    Ptr<Node> content = Node::create();    // all cards, from its origin down, in the table's only row
    float contentHeight = 0;
    std::deque<CardToCome> cardsToCome;
};

}
