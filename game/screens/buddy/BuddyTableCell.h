#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

enum class UnionMateriaType { buddy, goldCheese, silverCheese, metal };

Ptr<Sprite> createCheeseSprite(int no, bool large);

// A cell of the grid: a companion, or so many pieces of cheese or metal companions, which are taken piece by piece.
class BuddyTableCell : public Node {
public:
    struct Look {
        int count = 1;
        bool isNew = false, isFavorite = false;
        bool isTaken = false;                            // stands in the party, which the fusion screen marks
        const UserBuddyData* evolutionBase = nullptr;    // only who can be used for its evolution is lit
    };
    static constexpr Size size{154, 158};

    static Ptr<BuddyTableCell> create(const Ptr<UserBuddyData>& buddy, const Look& look) {
        return make<BuddyTableCell>(buddy, look);
    }
    BuddyTableCell(const Ptr<UserBuddyData>& buddy, const Look& look);

    const Ptr<UserBuddyData> buddyData;    // cheese has one, too, with its number
    const UnionMateriaType materiaType;
    int listIndex = 0;    // in the whole list
    bool isCheese() const;
    int getRestCount() const { return restCount; }    // pieces not taken yet
    bool isDragLocked() const { return dragLocked; }

    void selected();      // a piece of it is taken ...
    void deselected();    // ... or put back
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
    Ptr<Node> parts = Node::create();    // go down with the button
    ZTNumberLayer* countBadge = nullptr;
};

}
