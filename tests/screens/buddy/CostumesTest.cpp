// What a companion and each of its looks need apart from their numbers. If something is missing, the player
// sees another companion's, or nothing.
#include "game/screens/buddy/BuddyStories.h"
#include "game/server/BuddyMaster.h"
#include "game/stage/party/Buddy.h"
#include "tests/support/Screen.h"

#include <set>

using namespace kirzo;

namespace {

using Pictures = std::set<std::string>;

// An invisible node ends the walk for its whole branch, because the return comes before the
// children are visited. A visible sprite without a frame adds no name, but its children are still
// searched. Names go into a set, so a picture used twice in one figure counts once.
void collectPictures(const Node* node, Pictures& pictures) {
    if (!node->isVisible()) return;
    const auto* sprite = dynamic_cast<const Sprite*>(node);
    if (sprite && sprite->getFrame()) pictures.insert(sprite->getFrame()->name);
    for (const Ptr<Node>& child : node->getChildren()) collectPictures(child, pictures);
}

// Gives an empty set both when no entity is made and when nothing visible has a frame. The test
// treats either result as a missing figure.
Pictures picturesOfFigure(int attr, int rank, int type) {
    const Ptr<Buddy> buddy = createBuddyEntity(attr, rank, 1, type, {});
    if (!buddy) return {};
    buddy->getAnimation()->setAnimation(BUDDY_ANIME_STATE::run);
    Pictures pictures;
    collectPictures(buddy->getAnimation(), pictures);
    return pictures;
}

}

TEST(Costumes, EachHasItsOwnPicturesFigureAndStory) {
    Screen game;
    std::set<std::string> stories{""};    // so that a missing one counts as a duplicate
    // Holding the empty set from the start makes a look without pictures fail its insert. Both
    // sets are shared by the calls of check(), so a look is compared with those of other
    // attributes and ranks too.
    std::set<Pictures> figures{Pictures()};
    const auto check = [&](int attr, int rank, int type) {
        SCOPED_TRACE(format("attribute %d, rank %d, type %d", attr, rank, type));
        const auto buddy = UserBuddyData::create(1, attr, rank, 1, 0, 0, type);
        EXPECT_TRUE(stories.insert(getBuddyExpression(buddy)).second)
            << "no story of its own: BuddyStories.cpp";
        EXPECT_TRUE(figures.insert(picturesOfFigure(attr, rank, type)).second)
            << "no figure of its own: createBuddyEntity(), game/anim/buddy/";
        EXPECT_GT(getStaticBuddyData(buddy).attack, 0) << "no strength: BuddyStats.h";
        for (const auto logo :
             {BuddyLogoFileType::medium, BuddyLogoFileType::small, BuddyLogoFileType::extraSmall})
            EXPECT_TRUE(createBuddyLogo(logo, buddy)) << getBuddyLogoFilename(logo, buddy);
        for (const bool small : {false, true})
            EXPECT_TRUE(Sprite::create(getBuddyElementIconFilename(attr, type, small))) << "its element";
    };
    for (int attr = 0; attr < BUDDY_ATTRS; ++attr) {
        for (int rank = getBuddyMinRank(attr); rank <= getBuddyMaxRank(attr); ++rank)
            check(attr, rank, PLAIN);
        // A costume has one rank per attribute; a result of 0 or less skips the type.
        for (int type = SWEETS; type <= SUPERMETAL; ++type)
            if (const int rank = getCostumeRank(attr, type); rank > 0) check(attr, rank, type);
    }
}
