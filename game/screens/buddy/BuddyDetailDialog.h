#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

// The details of a companion or a kind of cheese. Players can sell their own here or make them favourites.
class BuddyDetailDialog : public Layer {
public:
    struct Rights {
        bool isOwned = false, canSell = false;
    };
    static Ptr<BuddyDetailDialog> create(const Ptr<UserBuddyData>& buddy, const Rights& rights) {
        return make<BuddyDetailDialog>(buddy, rights);
    }
    BuddyDetailDialog(const Ptr<UserBuddyData>& buddy, const Rights& rights);

    Callback sellSelector, favoriteSelector, closeSelector;    // called with the companion
    enum class Lesson { sale, favorite };
    void showTutorial(Lesson lesson);    // explains a new feature; closing it also closes the dialog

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
