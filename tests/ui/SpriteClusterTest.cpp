#include "game/ui/ZTSpriteCluster.h"
#include "tests/support/Screen.h"

using namespace kirzo;

namespace {

constexpr Color3 red{255, 0, 0};

// A root with a sprite, a cluster with a sprite of its own, and a plain node with a sprite that is out of reach.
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

TEST(SpriteCluster, HandsItsLookToTheWholeTree) {
    Tree tree;
    tree.root->setColor(red);
    tree.root->setOpacity(100);
    tree.root->resetRotateAndScale();
    for (Sprite* sprite : {tree.part.get(), tree.leaf.get()}) {
        EXPECT_EQ(sprite->getColor(), red);
        EXPECT_EQ(sprite->getOpacity(), 100);
    }
    EXPECT_EQ(tree.stranger->getOpacity(), 255);

    auto late = Sprite::create();
    tree.root->addChild(late, 3);
    EXPECT_EQ(late->getColor(), red);
    EXPECT_EQ(late->getOpacity(), 100);
}

TEST(SpriteCluster, SomeStayOutOfIt) {
    Tree tree;
    tree.branch->ignoreParentStatus = true;
    tree.root->setOpacity(100);
    tree.root->pause();
    EXPECT_EQ(tree.leaf->getOpacity(), 255);
    EXPECT_TRUE(tree.leaf->isPaused());

    tree.root->resume();
    tree.root->noChildAction = true;
    tree.root->pause();
    tree.root->setColor(red);
    EXPECT_FALSE(tree.part->isPaused());
    EXPECT_EQ(tree.part->getColor(), red);
}

TEST(SpriteCluster, FadesWholeAndIsTintedAlone) {
    Screen screen;
    Tree tree;
    screen.layer->addChild(tree.root);
    tree.root->runAction(group(fadeTo(0.1, 50), tintTo(0.1, red)));
    screen.step(0.2);
    EXPECT_EQ(tree.leaf->getOpacity(), 50);
    EXPECT_EQ(tree.root->getColor(), red);
    EXPECT_EQ(tree.part->getColor(), white);
}
