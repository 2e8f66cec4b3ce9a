#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

enum class UnionMateriaType { buddy, goldCheese, silverCheese, metal };

Ptr<Sprite> createCheeseSprite(int no, bool large);

// A cell of the grid: a companion, or a stack of cheese or metal companions that are taken one by one.
class BuddyTableCell : public Node {
public:
    struct Look {
        int count = 1;
        bool isNew = false, isFavorite = false;
        bool isTaken = false;                            // is in the party; the fusion screen marks it
        const UserBuddyData* evolutionBase = nullptr;    // if set, only what can help it evolve is lit
    };
    static constexpr Size size{154, 158};

    static Ptr<BuddyTableCell> create(const Ptr<UserBuddyData>& buddy, const Look& look) {
        return make<BuddyTableCell>(buddy, look);
    }
    BuddyTableCell(const Ptr<UserBuddyData>& buddy, const Look& look);

    const Ptr<UserBuddyData> buddyData;    // cheese has one too, with its own number
    const UnionMateriaType materiaType;
    int listIndex = 0;    // in the whole list
    bool isCheese() const;
    int getRestCount() const { return restCount; }    // not taken yet
    bool isDragLocked() const { return dragLocked; }

    void selected();      // takes one
    void deselected();    // puts one back
    void pushed();
    void canselPushed();
    void beginDragged();
    bool contains(Point finger) const;

private:
    void addPicture();
    void addMarks(const Look& look);
    void addEvolutionMarks(const Look& look);
    void refresh(bool isPushed);

    const int count;
    int restCount;
    bool dragLocked = false;
    Sprite *button, *icon = nullptr, *checkBox = nullptr;
    Ptr<Node> parts = Node::create();    // move down with the pressed button
    ZTNumberLayer* countBadge = nullptr;
};

}
