#include "game/stage/course/DistanceManager.h"

#include "game/stage/effects/EffectScroll.h"

#include <algorithm>

namespace kirzo {

namespace {

// Kilometres an hour, up to a distance in metres
struct SpeedRecord {
    int limit, kmh;
};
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

}

DistanceManager::DistanceManager(int distance, int speedFrom)
    : speedStreaks(EffectScroll::create(0.04f)), distance(float(distance)) {
    setSpeed(float(std::max(distance, speedFrom)));
}

void DistanceManager::setSpeed(float distance) {
    const int last = int(std::size(g_static_player_move_speed_data)) - 1;
    while (speedIndex < last && distance >= float(g_static_player_move_speed_data[speedIndex].limit))
        ++speedIndex;
    speedKmh = g_static_player_move_speed_data[speedIndex].kmh;
}

void DistanceManager::start() { speedRate = 1; }
void DistanceManager::createScoreDispLayer(Node* parent, int z) {}
void DistanceManager::createDistanceDisp(Node* parent) {}
void DistanceManager::updateDistance(float dt) { distance += getPlayerMoveSpeed() * dt; }
bool DistanceManager::startWarp() { return true; }
void DistanceManager::resetWarp() {}
float DistanceManager::getWarpTime() const { return 0; }

}
