/*
 * Lays out the result board and then counts its numbers up. The constructor shows the level, gauge
 * and gold from before the run. startAnimation() sets off three parts side by side: the numbers in
 * update(), the experience gauge on its own schedule, and the map. Each reports to
 * checkFirstAnimationFinish(), and the last one leads to `finished`; a touch gets there sooner
 * through skipAnimation(). The board reads `run` throughout, so the settlement must outlive it.
 */
#include "game/screens/result/ResultBoard.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/screens/result/ResultEffects.h"
#include "game/screens/result/ResultLevelUpDialog.h"
#include "game/screens/result/ResultNewRecordDialog.h"
#include "game/screens/result/ResultTimeLine.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "rules/RunRewards.h"

#include <algorithm>

namespace kirzo {

namespace {

// On screens taller than 960, a picture keeps its distance from this edge.
enum class Edge { lower, none, upper };

struct Picture {
    const char* name;
    Point at;
    Edge edge;
};

constexpr Color4 nightGround{3, 1, 5, 255};    // continues below the first picture on tall screens
constexpr Picture background[] = {
    {"img_result_bg_01.png", {320, 480}, Edge::upper},
    {"img_buddy_bg_01.png", {320, 873}, Edge::upper},
    {"img_buddy_bg_02.png", {320, 86}, Edge::lower},
};

constexpr Picture labels[] = {
    {"result_map_bg_corner_04.png", {308, 220}, Edge::lower},
    {"result_map_bg_corner_03.png", {70, 220}, Edge::lower},
    {"result_map_bg_corner_02.png", {308, 700}, Edge::upper},
    {"result_map_bg_corner_01.png", {70, 700}, Edge::upper},
    {"result_get_point_bg_01.png", {470, 258}, Edge::lower},
    {"ico_coin_01.png", {388, 256}, Edge::lower},
    {"result_get_point_bg_01.png", {470, 322}, Edge::lower},
    {"ico_star_02.png", {384, 320}, Edge::lower},
    {"result_bonus_bg_01.png", {553, 474}, Edge::none},
    {"logo_result_lv_b_01.png", {419, 472}, Edge::none},
    {"ico_distance_bonus_01.png", {538, 554}, Edge::none},
    {"logo_result_distance_01.png", {419, 553}, Edge::none},
    {"logo_result_score_01.png", {402, 634}, Edge::none},
    {"logo_result_combo_01.png", {402, 379}, Edge::none},
    {"dialog_result_bg_01.png", {323, 810}, Edge::upper},
    {"logo_best_score_01.png", {459, 706}, Edge::upper},
    {"result_distance_l_bg_02.png", {320, 776}, Edge::upper},
    {"exp_bg_01.png", {320, 899}, Edge::upper},
};

constexpr NumberStyle gainStyle{levelDigits, NumAlign::left};
constexpr NumberStyle rowStyle{{"num_result_01.png", 40, 50, -10, 26}, NumAlign::left};
constexpr NumberStyle comboStyle{{"num_combo_s_01.png", 42, 56, -10}, NumAlign::left};
constexpr NumberStyle bestStyle{oldAmountDigits, NumAlign::left};
constexpr NumberStyle totalStyle{largeDistanceDigits, NumAlign::center};
constexpr NumberStyle levelStyle{shopDigits, NumAlign::center};

constexpr Point bestPlace{362, 676}, totalPlace{321, 772};
constexpr float rowRoom = 250, gainRoom = 156, totalRoom = 540;    // widths for the numbers

constexpr double distanceShare = 0.8;    // of the counting time; the level bonus gets the rest
constexpr float gaugeStep = 0.02f;       // seconds per percent
constexpr int firstAnimationParts = 3;

Point stand(Point at, Edge edge) {
    // With a lift() of 88, a picture tied to the upper edge moves up by 176, one tied to neither
    // by 88, and one at the lower edge stays.
    const float extra = 2 * lift();
    return {at.x, at.y + (edge == Edge::upper ? extra : edge == Edge::none ? extra / 2 : 0)};
}

int countGoldBefore(const RunSettlement& run) {
    // The player's gold already includes that of the run: 1500 with a gain of 200 gives 1300. The
    // difference is taken in 64 bits and then clamped, so it can't overflow.
    return clampToInt(int64_t(User::getInstance()->coin) - run.gold);
}

template <size_t n> void addPictures(Node* parent, const Picture (&pictures)[n]) {
    for (const Picture& picture : pictures) addSprite(parent, picture.name, stand(picture.at, picture.edge));
}

}

// ---- The board

ResultBoard::ResultBoard(const RunSettlement& run, const Callback& close) : run(run) {
    addBackground();
    closeButton = addButton(this, "btn_close_l_01.png", {324, 82}, close);
    closeButton->setVisible(false);
    addMap();
    addCounters();
    addLevel();
    header = add(this, HeaderLayer::create(HeadFrom::result), {0, 0}, lowerLeft);
    header->setEnabled(false, false);
    header->setNum(countGoldBefore(run), User::getInstance()->gem);
}

void ResultBoard::addBackground() {
    addChild(ColorLayer::create(nightGround, 640, float(winHeight)));
    addPictures(this, background);
}

void ResultBoard::addMap() {
    const float height = float(winHeight);
    addSprite(this, "dialog_result_bg_03.png", {323, 193});
    addSprite(this, "dialog_result_bg_02.png", {14, 228}, lowerLeft)->setScaleY((height - 410) / 4);
    // The scales are the wanted size divided by 4: 278 / 4 = 69.5 across and, on a screen 960
    // high, 520 / 4 = 130 upwards. They match the size and place of the map below, so change them
    // together.
    addSprite(this, "result_list_bg_02.png", {50, 200}, lowerLeft)->setScale(69.5f, (height - 440) / 4);
    addSprite(this, "result_list_bg_01.png", {189, height - 400})->setScaleY(80);
    runMap =
        add(this, make<ResultTimeLine>(run.run.bossResults, Size{278, height - 440}), {50, 200}, lowerLeft);
}

void ResultBoard::addCounters() {
    addPictures(this, labels);
    if (run.run.isGoldTicket) addSprite(this, "ico_info_life_gold_03.png", {474, 214});
    coinNum = addNumber(this, 0, gainStyle, {430, 257});
    expNum = addNumber(this, 0, gainStyle, {430, 321});
    levelBonusNum = addNumber(this, 0, rowStyle, stand({368, 435}, Edge::none));
    // Fitted for the final value while it still shows 0, so the digits don't shrink during the
    // count. The final score below is treated the same way.
    levelBonusNum->fitInto(rowRoom, run.calcLevelBonus());
    distanceNum = addNumber(this, 0, rowStyle, stand({368, 515}, Edge::none));
    addNumber(this, run.run.score, rowStyle, stand({368, 597}, Edge::none))->fitInto(rowRoom);
    addNumber(this, run.run.maxCombo, comboStyle, stand({475, 380}, Edge::none));
    // Uses the level reached with this run, not the one it began with.
    addLabel(this, format(t00011, getLevelUpBonus(run.levelAfter)), 20, stand({555, 482}, Edge::none),
             upperCenter);
    bestScoreNum = addNumber(this, run.bestScore, bestStyle, stand(bestPlace, Edge::upper));
    finalScoreNum = addNumber(this, run.run.score, totalStyle, stand(totalPlace, Edge::upper));
    finalScoreNum->fitInto(totalRoom, run.finalScore);
}

void ResultBoard::addLevel() {
    expGauge = addSprite(this, "exp_pb_01.png", stand({180, 866}, Edge::upper), centerLeft);
    // Read before the first setExpGauge(), which needs the full width to work out the filled part.
    gaugeWidth = int(expGauge->getContentSize().width);
    expPercentLabel = addLabel(this, "", 20, stand({322, 876}, Edge::upper), upperCenter);
    levelNum = addNumber(this, run.levelBefore, levelStyle, stand({320, 902}, Edge::upper));
    setExpGauge(run.percentBefore, run.levelBefore);
}

void ResultBoard::showGems(int spent) { header->setGemNum(User::getInstance()->getShownGem() - spent); }

// ---- Counting

void ResultBoard::startAnimation(const Callback& finished) {
    this->finished = finished;
    showGems();
    // Worked out again and not kept from the constructor, since the run has been settled in the
    // meantime.
    goldBefore = countGoldBefore(run);
    coinNum->fitInto(gainRoom, run.gold);
    scheduleUpdate();
    startHopping(finalScoreNum);
    flyCoins(this);

    const bool canRise = run.levelBefore < UserAccount::maxLevel;
    // Level and percent share one number: level 7 with 35 percent is 735. At the highest level the
    // percent is left out, so the gauge is at its goal from the start and its first tick ends it.
    expGaugeCount = run.levelBefore * 100 + (canRise ? run.percentBefore : 0);
    resumeExpGauge();
    if (canRise) {
        flyStars(this);
        gaugeShine = addShine(expGauge);
    }
    runMap->showAnimation({this, &ResultBoard::checkFirstAnimationFinish});
    setTouchEnabled(true);
}

void ResultBoard::update(float dt) {
    elapsed += dt;
    // All numbers follow this one share from 0 to 1, which takes as long as the map's movement.
    const double part = std::min(1.0, elapsed / runMap->getMovingTime());
    showCounts(part);
    // Compares the share of the final score, not the number on display, which starts at the run's
    // plain score. With a final score of 1000 and a best of 600, the record falls just after 60
    // percent of the time.
    if (!newRecordMiniShown && run.finalScore * part > run.bestScore) beatBestScore();
    if (part < 1) return;
    endCounts();
    // endCounts() has stopped update(), so the numbers report their end only once.
    checkFirstAnimationFinish();
}

void ResultBoard::showCounts(double part) {
    // The distance counts first, then the level bonus: at 0.4 the distance is half done and the
    // bonus still 0; at 0.9 the distance is complete and the bonus half done. At 1 both shares are
    // exactly 1, so the true totals appear.
    const double bonusPart = std::max(0.0, part - distanceShare) / (1 - distanceShare);
    expNum->setNum(int(run.acquiredExp * part));
    coinNum->setNum(int(run.gold * part));
    header->setGoldNum(goldBefore + int(run.gold * part));
    distanceNum->setNum(int(run.run.distance * std::min(1.0, part / distanceShare)));
    levelBonusNum->setNum(int(run.calcLevelBonus() * bonusPart));
    // The run's own score is there from the start; only what the bonuses add to it is counted up.
    finalScoreNum->setNum(run.run.score + int((run.finalScore - run.run.score) * part));
}

void ResultBoard::beatBestScore() {
    newRecordMiniShown = true;
    startHopping(bestScoreNum);
    ResultNewRecordDialog::showNewRecordMini(this);
}

void ResultBoard::endCounts() {
    unscheduleUpdate();
    // A hop that is cut short leaves the number in mid-air, so the actions end first and then the
    // number returns to its place.
    finalScoreNum->endAllActions();
    finalScoreNum->setPosition(stand(totalPlace, Edge::upper));
    bestScoreNum->endAllActions();
    bestScoreNum->setPosition(stand(bestPlace, Edge::upper));
}

// ---- The experience gauge: percent by percent, with a pause at each level

void ResultBoard::setExpGauge(int percent, int level) {
    NodeUtil::setExpGauge(expGauge, expPercentLabel, percent, gaugeWidth);
    levelNum->setNum(level);
}

void ResultBoard::resumeExpGauge() { schedule({this, &ResultBoard::showExpGaugeNumCountUp}, gaugeStep); }

void ResultBoard::showExpGaugeNumCountUp() {
    const bool isTop = run.levelAfter == UserAccount::maxLevel;
    // At the highest level the goal is the bare level, as in startAnimation(). The call to
    // setExpGauge() below then shows the real percent.
    if (expGaugeCount >= run.levelAfter * 100 + (isTop ? 0 : run.percentAfter)) {
        unschedule({this, &ResultBoard::showExpGaugeNumCountUp});
        setExpGauge(run.percentAfter, run.levelAfter);
        if (gaugeShine) gaugeShine->removeFromParent();
        return checkFirstAnimationFinish();
    }
    // The level is read before the count goes up, so a full gauge still belongs to the old level:
    // 799 becomes 800 and shows level 7 with 100 percent. The next tick starts from 800 and shows
    // level 8 with 1 percent.
    const int level = expGaugeCount / 100, percent = ++expGaugeCount - level * 100;
    setExpGauge(percent, level);
    if (percent < 100) return;
    if (level + 1 == UserAccount::maxLevel) expNum->setVisible(false);
    // The schedule stops for the announcement, whose callback starts it again from the same
    // expGaugeCount.
    unschedule({this, &ResultBoard::showExpGaugeNumCountUp});
    ResultLevelUpDialog::showLevelUpMini(this, {this, &ResultBoard::resumeExpGauge});
}

// ---- The end

void ResultBoard::checkFirstAnimationFinish() {
    // The equality lets only the third report through, in whatever order the parts end.
    if (++firstAnimationEnds == firstAnimationParts) finishAnimation();
}

bool ResultBoard::onTouchBegan(Touch* touch, TouchEvent* event) {
    // `finished` is set only while the animation runs, so it also tells whether there is anything
    // to skip.
    if (finished && TouchDispatcher::shared().canPress(touch, this)) skipAnimation();
    return true;
}

// The gauge keeps filling at its own pace during the next steps.
void ResultBoard::skipAnimation() {
    endCounts();
    // A share of 1 puts the final values on display at once, after endCounts() has stopped
    // update().
    showCounts(1);
    runMap->skipAnimation();
    finishAnimation();
}

void ResultBoard::finishAnimation() {
    setTouchEnabled(false);
    // Takes the callback out of the member before calling it, so `finished` is already empty while
    // it runs and a touch can't skip a second time.
    std::exchange(finished, {})();
}

}
