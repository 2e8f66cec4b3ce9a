#pragma once

#include "game/Engine.h"

namespace kirzo {

class QuestCondition;
class QuestInfo;
class QuestPresent;
struct Present;

// A quest in the list. Only its first condition and its first present are told; the one that collects pearls also shows
// the five of them.
class QuestCard : public Node {
public:
    static float heightFor(const QuestInfo* quest);    // 0 when there is nothing to tell
    static Ptr<QuestCard> create(const QuestInfo* quest);
    static void addGround(Node* card, bool isCleared);    // as high as the card is

    void onEnter() override;

private:
    void build(const QuestInfo* quest);
    void addReward(const QuestPresent* reward, const Present* present);
    void addProgress(const QuestCondition* condition);
    void addTimeLeft(int endDate);
    void addPearls(const QuestInfo* quest);

    bool isCleared = false;
    Sprite* newMark = nullptr;
};

}
