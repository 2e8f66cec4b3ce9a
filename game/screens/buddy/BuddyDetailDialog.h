#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// All about one companion, or about a kind of cheese. The player's own can be sold here and made favourites.
class BuddyDetailDialog : public Layer {
public:
    struct Rights {
        bool isOwned = false, canSell = false;
    };
    static Ptr<BuddyDetailDialog> create(const Ptr<UserBuddyData>& buddy, const Rights& rights) {
        return make<BuddyDetailDialog>(buddy, rights);
    }
    BuddyDetailDialog(const Ptr<UserBuddyData>& buddy, const Rights& rights);

    Callback sellSelector, favoriteSelector, closeSelector;    // get the companion
    enum class Lesson { none, sale, favorite };
    void showTutorial(Lesson lesson);    // says what is new here; the dialog closes with it

private:
    void addFrame(float bottom, float height);
    void addCheese();
    void addBuddy();
    void addStats();
    void addOwnersPart();
    void showSellButton();
    void pushFavorite();
    void sellConfirm();
    void sell();
    void close();
    bool canBeFavorite() const;

    const Ptr<UserBuddyData> buddyData;
    const Rights rights;
    const bool isCheese;
    Ptr<Node> sellLayer = Node::create();
    ZTMenuItemSprite* favoriteButton = nullptr;
};

}
