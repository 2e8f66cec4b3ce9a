/*
 * Draws the six landscapes of a run by weighted lot and feeds their pictures to the ground and
 * decoration strips. lotteryBGType fills an array that all instances share, and changeBG then
 * takes one slot after another from it. The draw therefore has to come before the stage set is
 * created, since the constructor already shows the first slot.
 */
#include "game/stage/course/NormalStageSet.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int slots = 6, types = 10;
constexpr const char* static_BGFilename = "bg_stg_a%02d_%02d.png";        // the ground
constexpr const char* static_DecoBGFilename = "bg_stg_b%02d_%02d.png";    // trees, rocks, clouds

struct LandType {
    int mainPictures, decoPictures;
};
// Type numbers start at 1, so landOf subtracts one. The last type has no pictures and a weight of
// 0 in every slot, so the lot never picks it.
constexpr LandType landTypes[types] = {{1, 2}, {1, 1}, {1, 0}, {1, 1}, {1, 0},
                                       {1, 1}, {1, 1}, {2, 0}, {1, 0}, {0, 0}};
constexpr int treasureLand = 1;    // its two decorations show whether there is a treasure

// Percent: a row for each slot of a run, a column for each type
constexpr int weights[slots][types] = {
    {20, 35, 5, 5, 0, 0, 35, 0, 0, 0},    {35, 20, 10, 10, 0, 0, 20, 5, 0, 0},
    {10, 10, 30, 25, 0, 0, 10, 15, 0, 0}, {0, 0, 15, 20, 5, 5, 0, 35, 20, 0},
    {0, 0, 5, 5, 25, 25, 0, 10, 30, 0},   {0, 0, 0, 0, 40, 40, 0, 0, 20, 0}};

int m_BGTypeArray[slots] = {1, 2, 3, 4, 5, 9};    // of this run

const LandType& landOf(int type) { return landTypes[type - 1]; }

// At least two pictures, so that one always follows the other.
ScrollBG::Pictures makeScrollBGData(int count, const char* pattern, int type) {
    // The count must be at least 1, since 0 would yield names ending in 00. A count of 1 gives the
    // same picture twice.
    ScrollBG::Pictures pictures;
    for (int i = 1; i <= std::max(count, 2); ++i)
        pictures.push_back(format(pattern, type, std::min(i, count)));
    return pictures;
}

void cacheBGTextureByIndex(int slot) {
    const int type = m_BGTypeArray[slot];
    for (int i = 1; i <= landOf(type).mainPictures; ++i)
        BGStageSet::cacheBGTexture(format(static_BGFilename, type, i));
    for (int i = 1; i <= landOf(type).decoPictures; ++i)
        BGStageSet::cacheBGTexture(format(static_DecoBGFilename, type, i));
}

}

// No kind of landscape appears twice in a run.
void NormalStageSet::lotteryBGType() {
    removeBGTexture();
    bool isTaken[types] = {};
    for (int slot = 0; slot < slots; ++slot) {
        int free = 0;
        for (int i = 0; i < types; ++i) free += isTaken[i] ? 0 : weights[slot][i];
        // Taken types leave the pool, so the draw runs over the remaining weight. If slot 0 draws
        // 40, the sums 20 and 55 choose type 2; slot 1 then has 100 - 20 = 80 left. The last slot
        // can't run dry: of its types 5, 6 and 9, only the two slots before it can take any.
        const int drawn = randomInt(free);
        int sum = 0;
        for (int i = 0; i < types; ++i) {
            if (isTaken[i] || weights[slot][i] == 0) continue;
            sum += weights[slot][i];
            if (sum < drawn) continue;
            isTaken[i] = true;
            m_BGTypeArray[slot] = i + 1;
            break;
        }
    }
    // Only the first landscape is loaded here; loadingBGTexture fetches all six.
    cacheBGTextureByIndex(0);
}

void NormalStageSet::changeBG() {
    bgNumber = m_BGTypeArray[nextSlot];
    // After the sixth landscape the run begins again with the first.
    nextSlot = (nextSlot + 1) % slots;
    const LandType& land = landOf(bgNumber);
    mainScroll->changeStageSet(makeScrollBGData(land.mainPictures, static_BGFilename, bgNumber), true);

    ScrollBG::Pictures decoration;
    if (bgNumber == treasureLand)
        decoration.assign(2, format(static_DecoBGFilename, bgNumber, isTreasureAppear ? 1 : 2));
    else if (land.decoPictures > 0)
        decoration = makeScrollBGData(land.decoPictures, static_DecoBGFilename, bgNumber);
    // The ground changes at once, but old decorations run off the screen first. An empty list lets
    // them leave with nothing following.
    decoScroll->changeStageSet(decoration, false);
}

void NormalStageSet::loadingBGTexture() {
    for (int slot = 0; slot < slots; ++slot) cacheBGTextureByIndex(slot);
}

}
