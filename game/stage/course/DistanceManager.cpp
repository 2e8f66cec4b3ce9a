/*
 * Moves the party along the course each frame and takes its speed from a table by distance,
 * multiplied by a rate that rises and falls during a warp. From the new distance and the score it
 * then lays milestone tapes up to 500 metres ahead and rival tapes six seconds ahead, and
 * celebrates a new record. Metres plus points form the total that rivals are compared with.
 * createDistanceDisp has to come before start and updateDistance, which use the nodes it makes;
 * createScoreDispLayer loads the rivals.
 */
#include "game/stage/course/DistanceManager.h"

#include "game/phone/SoundManager.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/course/FriendScoreLayer.h"
#include "game/stage/course/MileStoneLayer.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/EffectScroll.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

#include <algorithm>

namespace kirzo {

namespace {

// Kilometres an hour up to a distance in metres
struct SpeedRecord {
    int limit, kmh;
};
// Limits must rise from row to row, as speedIndexAt stops at the first one above the distance. A
// limit belongs to the next row: 1999 metres gives 120 km/h, 2000 gives 140.
constexpr SpeedRecord g_static_player_move_speed_data[] = {
    {2000, 120},    {4500, 140},    {7500, 162},    {11000, 185},   {15000, 209},   {19500, 234},
    {24500, 260},   {30000, 287},   {36000, 315},   {42500, 344},   {49500, 374},   {57000, 404},
    {65000, 434},   {73500, 464},   {82500, 494},   {92000, 524},   {102000, 554},  {112500, 584},
    {123500, 614},  {135000, 644},  {147000, 674},  {159500, 704},  {172500, 734},  {186000, 764},
    {200000, 794},  {214500, 824},  {229500, 854},  {245000, 884},  {261000, 914},  {277500, 944},
    {294500, 974},  {312000, 1004}, {330000, 1034}, {348500, 1064}, {367500, 1094}, {387000, 1124},
    {407000, 1154}, {427500, 1184}, {448500, 1214}, {470000, 1244}, {492000, 1274}, {514500, 1304},
    {537500, 1334}, {561000, 1364}, {585000, 1394}, {609500, 1424}, {634500, 1454}, {660000, 1484},
    {686000, 1514}, {712500, 1544}, {739500, 1574}, {767000, 1604}, {795000, 1634}, {823500, 1664}};

// Has to stay in ascending order, because getBonusScoreIndex runs a binary search over it.
constexpr int milestones[] = {100,   500,   1000,  2000,  3000,  4000,  5000,  6000,  7000,  8000,  9000,
                              10000, 12000, 14000, 16000, 18000, 20000, 25000, 30000, 35000, 40000, 45000,
                              50000, 55000, 60000, 65000, 70000, 75000, 80000, 85000, 90000, 95000, 100000};
constexpr float milestoneSight = 500;    // metres ahead
constexpr float scoreRoom = 200;         // for the digits, beside the label

constexpr float rampShare = 0.1f;    // of a warp, to speed up and again to slow down
constexpr float lowestWarpRate = 1.5f;
constexpr float rivalSight = 6;    // seconds ahead
constexpr float rivalTapeY = 672, photoWidth = 66;
constexpr int highestRivalCount = 200;

// The table row for this distance; the last one has no limit.
int speedIndexAt(float distance) {
    // Stopping at the last row instead of behind it keeps the index valid at any distance.
    const auto* end = std::end(g_static_player_move_speed_data) - 1;
    const auto* record = std::begin(g_static_player_move_speed_data);
    while (record != end && distance >= float(record->limit)) ++record;
    return int(record - g_static_player_move_speed_data);
}

// The first milestone that the party hasn't passed yet.
int getBonusScoreIndex(float distance) {
    // The distance is cut to whole metres, so 100.7 still finds the milestone at 100 and 101 finds
    // the one at 500. Past the last milestone the result is the size of the array, which
    // checkTurnPoint tests for.
    return int(std::lower_bound(std::begin(milestones), std::end(milestones), int(distance)) - milestones);
}

// Friends' rows and the player's own "myScore" entry both go through here, so both need the same
// four keys.
FriendRankingData convertRankingData(const Dictionary* row) {
    auto photo = Sprite::create();
    NodeUtil::setImageFromURL(photo, row->getText("photoURL"), photoWidth, photoWidth, true);
    return {row->getDouble("score"), photo, row->getText("nickName"),
            RankingCellData::isMineRanking(row->getText("memberNo"))};
}

Ptr<Sprite> leaderFace(int hero, int type) {
    // Only types above 0 add a suffix: hero 3 of type 2 gives list_rank_ico_03_02.png, type 0
    // gives list_rank_ico_03.png.
    const std::string look = type > 0 ? format("_%02d", type) : "";
    auto face = Sprite::createOrEmpty(format("list_rank_ico_%02d%s.png", hero, look));
    if (face->hasPicture()) face->setScale(photoWidth / face->getContentSize().width);
    return face;
}

// The result is null for an empty layer or if the last child is of another type. A new tape gets
// it as its predecessor, so call this before adding the new one.
template <class T> T* lastChild(const Node* layer) {
    return layer->getChildrenCount() ? dynamic_cast<T*>(layer->getChildren().back().get()) : nullptr;
}

}

// The larger of the two distances picks the row: with 0 and 5000 the party starts at 162 km/h and
// keeps that until it has passed 7500 metres. speedKmh reads speedIndex, so that member must stay
// declared before it.
DistanceManager::DistanceManager(int distance, int speedFrom)
    : speedStreaks(EffectScroll::create(0.04f)), distance(float(distance)),
      speedIndex(speedIndexAt(float(std::max(distance, speedFrom)))),
      speedKmh(g_static_player_move_speed_data[speedIndex].kmh) {}

void DistanceManager::start() {
    speedRate = 1;
    accel = true;
    milestoneIndex = getBonusScoreIndex(distance);
    milestoneTapes->removeAllChildren();
}

void DistanceManager::createScoreDispLayer(Node* parent, int z) {
    rivalTapes = add(parent, ZTSpriteCluster::create(), {0, 0}, center, z);
    initWeekRankingData();
    initWorldWarRankingData();
}

void DistanceManager::createDistanceDisp(Node* parent) {
    addSprite(parent, "num_distance_bg_01.png", {487, 926});
    scoreNumber = addNumber(parent, 0, {distanceDigits}, {598, 924});
    milestoneTapes = add(parent, ZTSpriteCluster::create(), {0, 0});
}

// ---- A frame

void DistanceManager::updateDistance(float dt) {
    if (isPaused()) return;
    if (warping) {
        // The rate changes before the distance grows, so a new step already counts for this frame.
        if (accel) calcWarpSpeed(dt);
        speedStreaks->update(dt);
    }
    distance += getPlayerMoveSpeed() * dt;
    if (accel) updateMoveSpeed();
    scoreNumber->setNum(gameObjectManager->getScore());
    scoreNumber->fitInto(scoreRoom);
    checkTurnPoint();
    checkFriendScroeComparison();
    checkWorldWarScoreComparison();
    checkMineNewRecord();
}

void DistanceManager::updateMoveSpeed() {
    if (distance <= float(g_static_player_move_speed_data[speedIndex].limit)) return;
    const int index = speedIndexAt(distance);
    // In the last row the distance can exceed the limit while the index stays the same; without
    // this test the notice would appear every frame.
    if (index <= speedIndex) return;
    speedIndex = index;
    speedKmh = g_static_player_move_speed_data[index].kmh;
    EffectFactory::createSpeedUpInfo(gameObjectManager->noticeLayer, 0);
}

// ---- Warps: faster step by step in their first tenth, slower again in the last

bool DistanceManager::startWarp() {
    if (warping) return false;
    warping = true;
    speedStreaks->start();
    // With acceleration off, only the streaks and the flag change; the rate stays as other code
    // has set it.
    if (!accel) return true;
    const PlayerController& party = *gameObjectManager->playerController;
    warpStartDistance = distance;
    warpDistance = party.getWarpDistance();
    warpMaxRate = party.getWarpSpeedRate();
    rampDistance = rampShare * warpDistance;
    warpPhase = WarpPhase::accelerating;
    warpRate = 1;
    speedRate = lowestWarpRate;
    // speedRate must already hold the lowest warp rate here, since getPlayerMoveSpeed includes it.
    // At 120 km/h, a warp of 1000 metres with a top rate of 5 has a ramp of 100 metres at 50
    // metres a second, so a step lasts 100 / 50 / 5 = 0.4 seconds.
    stepTime = rampDistance / getPlayerMoveSpeed() / float(warpMaxRate);
    stepTimer = 0;
    return true;
}

// Acts once per stepTime. With a top rate of 5 the rate climbs 2, 3, 4, 5, cruises, then falls 4,
// 3, 2, 1.5. It stays at 1.5 until resetWarp, because this method never ends the warp itself.
void DistanceManager::calcWarpSpeed(float dt) {
    stepTimer += dt;
    if (stepTimer <= stepTime) return;
    stepTimer = 0;
    if (warpPhase == WarpPhase::cruising) {
        // A warp of 1000 metres starts slowing once more than 900 are covered. This step only
        // changes the phase; the rate first drops one step later.
        if (distance <= warpStartDistance + warpDistance - rampDistance) return;
        warpPhase = WarpPhase::slowing;
        speedStreaks->end();
        return;
    }
    warpRate += warpPhase == WarpPhase::accelerating ? 1 : -1;
    warpRate = std::clamp(warpRate, lowestWarpRate, float(warpMaxRate));
    speedRate = warpRate;
    if (warpRate >= float(warpMaxRate)) warpPhase = WarpPhase::cruising;
}

void DistanceManager::resetWarp() {
    warping = false;
    speedRate = warpRate = 1;
    speedStreaks->end();
}

// Adds warpMaxRate steps to the time for the middle eight tenths at the top rate. For 1000 metres
// at 120 km/h and a top rate of 5 that is 5 * 0.4 + 800 / 166.7, about 6.8 seconds. It reads what
// startWarp stored with acceleration on, and the table speed at the time of the call.
float DistanceManager::getWarpTime() const {
    return float(warpMaxRate) * stepTime +
           (warpDistance - 2 * rampDistance) / calcPlayerMoveSpeed(float(warpMaxRate));
}

// ---- Milestones

void DistanceManager::checkTurnPoint() {
    if (milestoneIndex >= int(std::size(milestones))) return;
    const float left = float(milestones[milestoneIndex]) - distance;
    // If the distance has jumped past a milestone, the index is looked up again and no tape is
    // laid for it. Otherwise one tape at most is laid per frame: a run from 0 lays 100 first and
    // 500 in a later frame.
    if (left <= 0) milestoneIndex = getBonusScoreIndex(distance);
    else if (left <= milestoneSight)
        milestoneTapes->addChild(
            MileStoneLayer::create(milestones[milestoneIndex++], lastChild<CutTape>(milestoneTapes)), 10);
}

// ---- Rivals

void DistanceManager::initWeekRankingData() {
    // Without ranking data there are no friends to pass and ownBest keeps its score of -1, which
    // getRecord hands on as "none".
    const Ptr<Dictionary> info = User::getInstance()->getNearlyRankingInfo();
    if (!info) return;
    if (const Array* rows = info->getArray("ranking")) {
        for (int i = 0; i < std::min(rows->count(), highestRivalCount); ++i)
            friendRivals.push_back(convertRankingData(rows->getDictionary(i)));
    }
    // The list is best first, so the search starts at its end and skips friends whom the starting
    // total already beats.
    friendIndex = int(friendRivals.size()) - 1;
    while (friendIndex >= 0 && friendRivals[friendIndex].score < getTotal()) --friendIndex;

    const Dictionary* own = info->getDictionary("myScore");
    if (!own || own->empty()) return;
    ownBest = convertRankingData(own);
    // A record that the starting total already reaches gets neither a tape nor a fanfare.
    ownBestPending = getTotal() < ownBest.score;
}

void DistanceManager::initWorldWarRankingData() {
    for (const WorldRankingData& row : User::getInstance()->getWorldRankingInfo()->rankingList) {
        if (RankingCellData::isMineRanking(row.sno)) continue;
        worldRivals.push_back({double(row.score), leaderFace(row.leaderId, row.leaderType), row.name});
    }
}

double DistanceManager::getTotal() const { return double(distance) + gameObjectManager->getScore(); }

// Looks ahead at the present speed, warp included, and counts no points still to come. At 120 km/h
// six seconds are 200 metres, so a total of 9850 already reaches a rival at 10000.
bool DistanceManager::isQuoScoreCrossOver(double total) const {
    return getTotal() + rivalSight * getPlayerMoveSpeed() > total;
}

// The top friend gets a tape only if nobody else was ahead at the start. ownBest covers the player's own row.
void DistanceManager::checkFriendScroeComparison() {
    if (friendIndex >= 0 && isQuoScoreCrossOver(friendRivals[friendIndex].score)) {
        if (!friendRivals[friendIndex].isOwn) createFrendScoreLayer(friendRivals[friendIndex]);
        --friendIndex;
        // With friends at 0, 1 and 2 and a start at 2, tapes appear for 2 and 1; index 0 then
        // turns into -1 and the list is done.
        if (friendIndex <= 0 || friendRivals[friendIndex].score < 0) friendIndex = -1;
    }
    if (ownBestPending && isQuoScoreCrossOver(ownBest.score)) {
        createFrendScoreLayer(ownBest);
        ownBestPending = false;
        // The tape appears seconds before the record falls, so this flag makes checkMineNewRecord
        // wait for the real total.
        newRecordPending = true;
    }
}

// Only the front rival is tested, which is enough because the list runs from the lowest score
// upwards. One tape at most is laid per frame.
void DistanceManager::checkWorldWarScoreComparison() {
    if (worldIndex >= worldRivals.size() || !isQuoScoreCrossOver(worldRivals[worldIndex].score)) return;
    createFrendScoreLayer(worldRivals[worldIndex++]);
}

void DistanceManager::createFrendScoreLayer(const FriendRankingData& rival) {
    auto tape = FriendScoreLayer::create(rival, lastChild<CutTape>(rivalTapes));
    tape->setPositionY(rivalTapeY);
    rivalTapes->addChild(tape);
}

void DistanceManager::checkMineNewRecord() {
    // Equalling the old best is not enough, and clearing the flag keeps the celebration to a
    // single time.
    if (!newRecordPending || getTotal() <= ownBest.score) return;
    newRecordPending = false;
    EffectFactory::createNewRecode(gameObjectManager->noticeLayer, 10);
    playJingle(fanfare, 3);
}

}
