#pragma once

#include "game/Engine.h"

namespace kirzo {

class QuestCondition;
class QuestInfo;
class QuestPresent;
struct Present;

// A quest in the list. It only shows the first condition and the first present; the quest that collects
// pearls also shows all five.
class QuestCard : public Node {
public:
    static float heightFor(const QuestInfo* quest);    // 0 if there is nothing to show
    static Ptr<QuestCard> create(const QuestInfo* quest);
    static void addGround(Node* card, bool isCleared);    // as tall as the card

private:
    void build(const QuestInfo* quest);
    void addReward(const QuestPresent* reward, const Present* present);
    void addProgress(const QuestCondition* condition);
    void addTimeLeft(int endDate);
    void addPearls(const QuestInfo* quest);

    bool isCleared = false;
};

}
