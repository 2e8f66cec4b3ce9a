#pragma once

#include "game/stage/CourseShape.h"
#include "game/stage/enemies/EnemyAppearData.h"
#include "game/stage/enemies/FormationArrayGenerator.h"
#include "game/stage/items/ItemBase.h"

namespace kirzo {

class MechaBuddy;

// Puts things on the ground: blocks, roadside items and now and then a cage with each wave; the treasure and
// the collection item once in a run.
class GroundObjectController : public ZTSpriteCluster {
public:
    static Ptr<GroundObjectController> create() { return make<GroundObjectController>(); }
    GroundObjectController();

    void settingCollectionData(int color, float distance);    // for this run; colour 6: no item
    void start();
    void update(float dt) override;
    void settingGround(const EnemyAppearData& row);    // when a wave is due

    // Cages, treasure and collection item have a layer of their own, which the hub adds to the stage.
    const Ptr<ZTSpriteCluster>& getPrisonCluster() const { return prisonCluster; }
    ZTSpriteCluster* getBlockCluster() const { return blockCluster; }    // its children are BlockGroups

    bool hitcheckToBlock(Object* object);     // stops at the first hit
    bool checkHitMecha(MechaBuddy* mecha);    // true if it launched a fist
    void reserveTarget(Point point);          // a block will fall there

private:
    // Something that appears once in a run, at a set distance
    struct Find {
        bool isPending = false;
        float distance = 0;    // metres
        WeakPtr<ItemBase> item;
    };

    // With each wave
    void createBlocks(const EnemyAppearData& row);
    void createRoadsideItem();
    void appearPrison(bool lottery);

    // In every frame
    void appearFirstPrison();
    void checkLonelyParty();
    static bool isClose(const Find& find);
    void place(Find& find, const Ptr<ItemBase>& item);
    void collectInWarp(const Find& find);

    void layDown(const Ptr<ItemBase>& item);
    int laneNumCanBeLocated(Object* object, float y) const;    // moves it to a free lane; -1 if all are taken
    bool touchesBlock(const Object* object) const;
    void fallBlock(Point point);
    void shotBlocks(Point point);

    const Ptr<ZTSpriteCluster> prisonCluster = ZTSpriteCluster::create();
    ZTSpriteCluster* blockCluster = nullptr;
    FormationArrayGenerator itemGenerator{2}, blockGenerator{2};
    bool laneUsed[laneCount] = {};    // in this frame
    bool cageThisFrame = false, firstCagePending = false;
    float lastCageDistance = 0;
    Find treasure, collection;
    int collectionColor = 6;
};

}
