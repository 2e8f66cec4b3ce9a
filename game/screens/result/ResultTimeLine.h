#pragma once

#include "game/screens/result/ResultTimeLineBoss.h"

namespace kirzo {

// The map of a run, from the bottom up: a field for each boss met, showing the land where that was. The hero
// climbs to the boss where the run ended.
class ResultTimeLine : public Node {
public:
    // Each record has "bossId", "result", "bg_stage" and, in a bonus stage, "bg_bs_stg".
    ResultTimeLine(const Array* records, const Size& viewSize);

    float getMovingTime() const;    // seconds, for the counters beside it
    void showAnimation(const Callback& finished);
    void skipAnimation();    // to the end state; `finished` is still called at its usual time

private:
    void createCell(int index, const Dictionary* record);
    float bottomOf(int index) const { return float(fillers + index) * cellHeight; }
    Point endOffset() const;
    Point heroAt(int step) const;
    void showCharaAnimation();

    static constexpr float cellHeight = 208;

    int endIndex = 0;     // of the boss where the run ended
    int stepCount = 0;    // steps that the hero has started
    int fillers = 2;      // fields below the first one
    Ptr<Node> cellContainer = Node::create();
    ScrollView* scrollView = nullptr;
    WeakPtr<Node> charaSprite;
    std::vector<Ptr<ResultTimeLineBoss>> bossMarkers;    // one for each field; null if it has no boss
};

}
