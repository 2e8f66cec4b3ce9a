#pragma once

#include "game/screens/home/MainMenu.h"

namespace kirzo {

class RankingRows;
class ZTLabelTTF;

// The rankings in the lower part of the home screen: a tab for this week's friends and one for the world war,
// each with the time left. It shows the data that User has when it is created.
class RankingListTable : public Layer {
public:
    static Ptr<RankingListTable> create(RankingShowState tab) { return make<RankingListTable>(tab); }
    explicit RankingListTable(RankingShowState tab);

    void changeRanking(RankingShowState tab);
    void pushWeekTab();
    void pushWorldWarTab();

private:
    void addTabs(RankingShowState front);
    void dispRemainigTime();

    static constexpr int tabCount = 2;
    struct Tabs {
        Node* node = nullptr;
        ZTLabelTTF* times[tabCount];
    };
    Ptr<RankingRows> rows;
    Tabs tabs[tabCount];    // by the tab in front; the others are hidden
    Node* table = nullptr;
    RankingShowState currentTab;
};

}
