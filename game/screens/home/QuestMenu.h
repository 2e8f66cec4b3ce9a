#pragma once

#include "game/screens/home/MenuFrom.h"
#include "game/server/QuestInfo.h"
#include "game/ui/ZTRootLayer.h"

#include <deque>

namespace kirzo {

// The quests: what to do, how far the player has got, and the reward. The log-in stamps are below them.
class QuestMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(MenuFrom from);
    explicit QuestMenu(MenuFrom from);
    void onEnterTransitionDidFinish() override;
    void update(float dt) override;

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
    Ptr<Node> content = Node::create();    // all cards, from its origin down
    float contentHeight = 0;
    std::deque<CardToCome> cardsToCome;
};

}
