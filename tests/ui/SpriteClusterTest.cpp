/*
 * Checks how a cluster of sprites hands its colour, opacity, pausing and resets down to its parts,
 * and which flags hold them back. The tests build the same small Tree, change its root and then
 * look at sprites at different depths. The last test draws a Figure on a Canvas instead, because
 * there the opacities are judged by the resulting pixels.
 */
#include "game/ui/Figure.h"
#include "tests/support/Canvas.h"
#include "tests/support/Screen.h"

using namespace kirzo;

namespace {

constexpr Color3 red{255, 0, 0};

// A root with a sprite, a cluster with a sprite of its own, and a plain node with a sprite that is out of
// reach.
struct Tree {
    Ptr<ZTSpriteCluster> root = ZTSpriteCluster::create(), branch = ZTSpriteCluster::create();
    Ptr<Sprite> part = Sprite::create(), leaf = Sprite::create(), stranger = Sprite::create();

    Tree() {
        auto plain = Node::create();
        plain->addChild(stranger);
        branch->addChild(leaf);
        root->addChild(part);
        root->addChild(branch);
        root->addChild(plain);
    }
};

}

TEST(SpriteCluster, SettingItsColourOrOpacityChangesItsParts) {
    Tree tree;
    for (Sprite* sprite : {tree.part.get(), tree.leaf.get()}) {
        sprite->setRotation(30);
        sprite->setScale(2);
    }
    tree.root->setColor(red);
    tree.root->setOpacity(100);
    tree.root->resetRotateAndScale();
    for (Sprite* sprite : {tree.part.get(), tree.leaf.get()}) {
        EXPECT_EQ(sprite->getRotation(), 0);
        EXPECT_EQ(sprite->getScale(), 1);
        EXPECT_EQ(sprite->getColor(), red);
        EXPECT_EQ(sprite->getOpacity(), 100);
    }
    // The plain node between them doesn't pass anything on, so the sprite keeps its full opacity.
    EXPECT_EQ(tree.stranger->getOpacity(), 255);

    auto late = Sprite::create();
    // A part that is added later takes over the colour and opacity the cluster already has.
    tree.root->addChild(late, 3);
    EXPECT_EQ(late->getColor(), red);
    EXPECT_EQ(late->getOpacity(), 100);
}

TEST(SpriteCluster, ItsPartsCanBeExemptFromFadingOrPausing) {
    Tree tree;
    // This flag keeps the opacity of the root from the branch and its leaf, but pausing still
    // reaches them.
    tree.branch->ignoreParentStatus = true;
    tree.root->setOpacity(100);
    tree.root->pause();
    EXPECT_EQ(tree.leaf->getOpacity(), 255);
    EXPECT_TRUE(tree.leaf->isPaused());

    // Comes before the next flag is set, so that the part is running again and the check below
    // sees only the effect of the second pause.
    tree.root->resume();
    // The reverse case: pausing no longer reaches the parts, but the colour does.
    tree.root->noChildAction = true;
    tree.root->pause();
    tree.root->setColor(red);
    EXPECT_FALSE(tree.part->isPaused());
    EXPECT_EQ(tree.part->getColor(), red);
}

TEST(SpriteCluster, AFadeActionChangesItsPartsButATintActionDoesnt) {
    Screen screen;
    Tree tree;
    screen.layer->addChild(tree.root);
    // The fade reaches even the leaf. The tint stays on the root, unlike a direct call of
    // setColor, which changes the parts too.
    tree.root->runAction(group(fadeTo(0.1, 50), tintTo(0.1, red)));
    screen.step(0.2);
    EXPECT_EQ(tree.leaf->getOpacity(), 50);
    EXPECT_EQ(tree.root->getColor(), red);
    EXPECT_EQ(tree.part->getColor(), white);
}

// A half-transparent part with a hidden one in front, on a figure that is half faded itself.
TEST(Figure, MultipliesTheOpacityOfItsPartsByItsOwn) {
    Canvas canvas(30, 10);
    auto block = [](float x, int opacity) {
        auto part = Sprite::create();
        part->setTextureRect({0, 0, 10, 10});
        part->setAnchorPoint(0, 0);
        part->setPosition(x, 0);
        return std::pair(part, uint8_t(opacity));
    };
    auto holder = ZTSpriteCluster::create();
    auto figure = Figure::create();
    holder->setOpacity(128);
    holder->addChild(figure);
    for (const auto& [part, opacity] : {block(0, 255), block(10, 128), block(10, 0), block(20, 0)}) {
        figure->addChild(part);
        // Set after the part was added, so that joining the figure can't overwrite it.
        part->setOpacity(opacity);
    }
    canvas.draw(holder);
    // On the black canvas a full part at 128 gives 128, and one at 128 gives 128 * 128 / 255,
    // about 64. The hidden part in front of it changes nothing, and where there is only a hidden
    // part the canvas stays black.
    EXPECT_EQ(canvas.at(5, 5), Color3(128, 128, 128));
    EXPECT_EQ(canvas.at(15, 5), Color3(64, 64, 64));
    EXPECT_EQ(canvas.at(25, 5), black);
    holder->setOpacity(255);
    canvas.draw(holder);
    EXPECT_EQ(canvas.at(15, 5), Color3(128, 128, 128));
}
