/*
 * Builds a scrolling map of the run and plays the hero's climb over it. Field positions come from
 * bottomOf(), which depends on the number of fillers, so the constructor settles that number
 * before it places anything. The scroll, the hero's chain of steps and the delay before the
 * finished callback then run side by side, each timed by the number of fields. Records, fields and
 * markers share one index.
 */
#include "game/screens/result/ResultTimeLine.h"

#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/ZTExternalSprite.h"

#include <algorithm>

namespace kirzo {

namespace {

enum Depth { ground = 1, grid = 2, marker = 3, hero = 5 };

constexpr float landLeft = 200;                              // points of the last field in view at the end
// For five steps the hero walks 5 * 0.53 = 2.65 seconds, the scroll takes 5 * 0.6 - 1 = 2, and the
// callback comes after 5 * 0.6 + 1 = 4.
constexpr double stepSeconds = 0.53, scrollSeconds = 0.6;    // for each field

BossResult getResult(const Dictionary* record) { return BossResult(record->getInt("result")); }

// The last boss still there counts; without one, or with no records, the end is field 0.
int getEndIndex(const Array* records) {
    int end = 0;
    for (int i = 0; i < records->count(); ++i) {
        if (getResult(records->getDictionary(i)) == BossResult::stillThere) end = i;
    }
    return end;
}

Ptr<Sprite> createFirstLand() { return ZTExternalSprite::create("result_map_bg_01.png"); }

// Not every land has a picture.
Ptr<Sprite> createLand(const Dictionary* record) {
    const bool isBonusStage = record->getInt("bg_bs_stg") > 0;
    const auto land = ZTExternalSprite::create(format(
        isBonusStage ? "result_map_bg_mtr_%02d.png" : "result_map_bg_%02d.png", record->getInt("bg_stage")));
    return land ? land : createFirstLand();
}

}

// Fillers are added until the end view has no gap below the map. With a view 800 high and endIndex
// 0, two fillers reach 416, and a third reaches 624, past the 800 - 200 = 600 needed.
ResultTimeLine::ResultTimeLine(const Array* records, const Size& viewSize) : endIndex(getEndIndex(records)) {
    while (bottomOf(endIndex) < viewSize.height - landLeft) ++fillers;
    const auto view = ScrollView::create(viewSize, cellContainer);
    scrollView = view;
    addChild(view);
    view->setDirection(ScrollView::Direction::vertical);
    view->setContentSize(viewSize.width, bottomOf(records->count()));

    for (int i = 0; i < fillers; ++i)
        add(cellContainer.get(), createFirstLand(), {0, float(i) * cellHeight}, lowerLeft, ground);
    for (int i = 0; i < records->count(); ++i) createCell(i, records->getDictionary(i));
    const std::string picture = User::getInstance()->getActiveCharacterPicture("img_result_chara_");
    charaSprite = add(cellContainer.get(), ZTExternalSprite::create(picture), heroAt(0), lowerLeft, hero);
    // The first field starts at the lower edge of the view, unless the map is too short for that;
    // the limit then keeps its top from scrolling into view.
    view->setContentOffset({0, std::max(-bottomOf(0), view->minContainerOffset().y)});
}

void ResultTimeLine::createCell(int index, const Dictionary* record) {
    const float y = bottomOf(index);
    add(cellContainer.get(), createLand(record), {0, y}, lowerLeft, ground);
    addSprite(cellContainer, index == 0 ? "result_map_grid_01.png" : "result_map_grid_03.png", {90, y + 52},
              center, grid);
    addSprite(cellContainer, "result_map_grid_02.png", {90, y + 156}, center, grid);
    const BossResult result = getResult(record);
    // A null marker is stored as well, to keep the index equal to the record's.
    bossMarkers.push_back(result == BossResult::runBegins
                              ? nullptr
                              : make<ResultTimeLineBoss>(record->getInt("bossId"), result));
    add(cellContainer.get(), bossMarkers.back(), {90, y + 140}, center, marker);
}

Point ResultTimeLine::endOffset() const {
    return {0, scrollView->getViewSize().height - landLeft - bottomOf(endIndex)};
}

// The first step is a short one, up to the first boss.
Point ResultTimeLine::heroAt(int step) const {
    // With two fillers the hero starts at 456 and goes to 584, a step of 128; later steps are a
    // full 208.
    return {88, step == 0 ? bottomOf(0) + 40 : bottomOf(step) - 40};
}

float ResultTimeLine::getMovingTime() const { return float(std::max(1.0, endIndex * scrollSeconds - 2.1)); }

void ResultTimeLine::showAnimation(const Callback& finished) {
    // Runs on this node, not on the hero, so ending the hero's actions in skipAnimation() leaves
    // it alone.
    runAction(sequence(delay(endIndex * scrollSeconds + 1), call(finished)));
    scrollView->setContentOffsetInDuration(endOffset(), float(endIndex * scrollSeconds - 1));
    showCharaAnimation();
}

void ResultTimeLine::showCharaAnimation() {
    if (stepCount >= endIndex) return;
    if (ResultTimeLineBoss* boss = bossMarkers[stepCount]) boss->showAnimation();
    ++stepCount;
    if (charaSprite)
        charaSprite->runAction(sequence(moveTo(stepSeconds, heroAt(stepCount)),
                                        call(this, &ResultTimeLine::showCharaAnimation)));
}

void ResultTimeLine::skipAnimation() {
    scrollView->setContentOffset(endOffset());
    for (const Ptr<ResultTimeLineBoss>& boss : bossMarkers) {
        if (boss) boss->skipAnimation();
    }
    // Set before the hero's actions are ended, so that a further call of showCharaAnimation()
    // returns at once.
    stepCount = endIndex;
    if (!charaSprite) return;
    charaSprite->endAllActions();
    charaSprite->setPosition(heroAt(endIndex));
}

}
