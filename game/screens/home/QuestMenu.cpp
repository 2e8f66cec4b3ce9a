/*
 * Asks the server for the quests once the transition is over, and shows the reply as one scrolling
 * column of cards. recvQuestSuccess gives every card its place before it builds any, so the full
 * height is known when the list is made. The quests wait in `cardsToCome`, from which update
 * builds a few per frame. When the queue is empty, update stops itself and clearNewQuests reports
 * the new quests.
 */
#include "game/screens/home/QuestMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/LoginStampScene.h"
#include "game/screens/home/QuestCard.h"
#include "game/server/HttpConnector.h"
#include "game/server/QuestManager.h"
#include "game/server/ServerAddress.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/ZTInnerTableMenu.h"
#include "game/ui/ZTTableView.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr Color4 background{3, 1, 5, 255};
constexpr float headHeight = 186, cardGap = 20;
constexpr Size stampCard{616, 182};
constexpr int cardsPerFrame = 3;    // as many as a small screen shows

}

Ptr<Scene> QuestMenu::scene(MenuFrom from) { return sceneOf<QuestMenu>(from); }

QuestMenu::QuestMenu(MenuFrom from) : ZTRootLayer(true, menuMusic), from(from) {
    const float top = float(winHeight);
    addChild(ColorLayer::create(background, 640, top));
    addSprite(this, "img_quest_bg_01.png", {320, top - 480});
    addSprite(this, "img_buddy_bg_01.png", {320, top - 87});
    addSprite(this, "num_money_bg_02.png", {320, top - 140});
    addButton(this, "btn_close_xs_01.png", {578, top - 76}, {this, &QuestMenu::close});
    addLabel(this, t00311, 20, {320, top - 130}, upperCenter);
    addSprite(this, "logo_quest_01.png", {320, top - 71});
    addSprite(this, "img_buddy_bg_02.png", {320, 86});
}

void QuestMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    // exchange returns the old value, so the request is sent the first time only, even if the
    // screen is entered again.
    if (std::exchange(questRequested, true)) return;
    HttpConnector::create({this, &QuestMenu::recvQuestSuccess})->connect(serverAddress + "quest.qvx");
}

void QuestMenu::close() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(screenBehind(from));
}

// ---- The list

void QuestMenu::recvQuestSuccess(Dictionary* reply) {
    // QuestManager gets the reply even if the player has already left; only the drawing below is
    // skipped then.
    QuestManager::onReceiveQuestResponse(reply);
    if (!isRunning()) return;
    for (const Ptr<QuestInfo>& quest : QuestManager::getQuestInfoArray()) {
        // Hidden quests and those with nothing to show get height 0, and so neither a place nor a
        // card.
        const float height = quest->dispFlag ? QuestCard::heightFor(quest) : 0;
        if (height) cardsToCome.push_back({quest, makeRoom(height)});
    }
    if (LoginStampScene::canDisp())
        add(content, createLoginStampCard(), {0, makeRoom(stampCard.height)}, lowerLeft);
    // Has to come before the next step, which raises contentHeight to at least the view's height,
    // after which it can't be 0.
    if (contentHeight == 0) showNoQuests();

    const Size view{616, float(winHeight) - headHeight};
    contentHeight = std::max(contentHeight, view.height);
    // The cards aren't rows of the list: it removes rows that leave the view, which would stop the marks.
    ZTTableView* list = addList(this, nullptr, {12, 0}, view);
    list->setContentSize({view.width, contentHeight});
    list->setContentOffset(list->minContainerOffset());
    // The cards have negative y, so the origin of `content` goes to the upper edge of the
    // container. A short list therefore starts at the top of the view.
    add(list->getContainer(), content, {0, contentHeight}, lowerLeft);
    scheduleUpdate();
    // Builds the first cards without waiting for a frame. It must follow scheduleUpdate, because
    // with three quests or fewer this call already unschedules the update.
    update(0);
}

// Returns the lower edge of the new card, counted down from the origin of `content`. Two cards of
// 238 get -238 and -496, and contentHeight grows to 258 and then 516, with a gap after the last
// card too.
float QuestMenu::makeRoom(float height) {
    const float y = -contentHeight - height;
    contentHeight += height + cardGap;
    return y;
}

// The cards below the screen are added while the player looks at the first ones.
void QuestMenu::update(float dt) {
    for (int i = 0; i < cardsPerFrame && !cardsToCome.empty(); ++i) {
        // Copied, because pop_front destroys the element that front refers to.
        const CardToCome next = cardsToCome.front();
        cardsToCome.pop_front();
        add(content, QuestCard::create(next.quest), {0, next.y}, lowerLeft);
    }
    if (!cardsToCome.empty()) return;
    unscheduleUpdate();
    // Only now, when all cards are built: a card reads newFlag to show its mark, and
    // clearNewQuests resets that flag.
    clearNewQuests();
}

Ptr<Node> QuestMenu::createLoginStampCard() {
    auto card = Node::create();
    card->setContentSize(stampCard);
    // Follows setContentSize, because addGround stretches its picture to the card's height.
    QuestCard::addGround(card, false);
    addLabel(card, t00359, 24, {30, 166}, upperLeft);
    addButton<ZTInnerTableMenu>(card, "btn_list_login_stamp_01.png", {312, 68},
                                {this, &QuestMenu::pushLoginStamp});
    return card;
}

void QuestMenu::pushLoginStamp() {
    const auto open = [](LoginStampFrom here) {
        Director::shared().replaceScene(LoginStampScene::scene(here));
    };
    switch (from) {
    case MenuFrom::home: return open(LoginStampFrom::questsFromHome);
    case MenuFrom::preparation: return open(LoginStampFrom::questsFromPreparation);
    }
}

void QuestMenu::showNoQuests() {
    const float middle = lift();
    addSprite(this, "num_money_bg_02.png", {320, middle + 402});
    addLabel(this, t00318, 24, {320, middle + 412}, upperCenter);
    addSprite(this, "ico_quest_01.png", {322, middle + 472});
}

// Tells the server which new quests the player has seen.
void QuestMenu::clearNewQuests() {
    auto ids = Array::create();
    for (const Ptr<QuestInfo>& quest : QuestManager::getQuestInfoArray()) {
        // dispFlag is tested first, so a hidden quest keeps its newFlag and can be reported once
        // it is displayed.
        if (quest->dispFlag && std::exchange(quest->newFlag, false)) ids->append(quest->id);
    }
    if (ids->empty()) return;
    fillList(ids);
    // Has no callback: the flags are already reset here, and nothing on this screen waits for the
    // answer.
    auto request = HttpConnector::create();
    request->setIsShowLoading(false);
    request->connect(serverAddress + "quest.qvx", Dictionary::create({{"m", "clearNew"}, {"questId", ids}}));
}

}
