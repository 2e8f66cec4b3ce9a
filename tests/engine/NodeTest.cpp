/*
 * Checks nodes in a running scene: drawing order, notices on entering and leaving, changes to the
 * tree in the middle of a loop, coordinates and lifetime. Many tests use Scribe nodes that write
 * to one shared list, so the list shows the order across nodes. Others define a small node that
 * disturbs its own tree from inside a callback, where a careless loop or a lost owner would show.
 * drawn() clears the list before it draws, but notices simply pile up, so a test that compares
 * them in phases has to clear it itself.
 */
#include "tests/engine/RunningScene.h"

#include <climits>
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// Notes the order in which nodes are drawn, enter and leave.
class Scribe : public Node {
public:
    static Ptr<Scribe> create(std::string name, std::vector<std::string>& notes) {
        return make<Scribe>(std::move(name), notes);
    }
    Scribe(std::string name, std::vector<std::string>& notes) : name(std::move(name)), notes(notes) {}

    void draw() override {
        notes.push_back(name);
        // Runs after the name is noted, so a node that removes itself here is still listed as
        // drawn.
        if (onDraw) onDraw();
    }
    // The base class passes the notice on to the children, so noting afterwards puts "child in"
    // before "parent in". onExit() notes first and gets the opposite order.
    void onEnter() override {
        Node::onEnter();
        notes.push_back(name + " in");
    }
    void onEnterTransitionDidFinish() override {
        Node::onEnterTransitionDidFinish();
        notes.push_back(name + " ready");
    }
    void onExit() override {
        notes.push_back(name + " out");
        Node::onExit();
    }

    std::string name;
    std::vector<std::string>& notes;
    std::function<void()> onDraw;
};

class Nodes : public RunningScene {
protected:
    // The returned pointer lets a test go on using the child after it has left the tree.
    Ptr<Scribe> add(const Ptr<Node>& parent, std::string name, int z = 0, int tag = invalidTag) {
        auto child = Scribe::create(std::move(name), notes);
        parent->addChild(child, z, tag);
        return child;
    }
    // Clearing first drops the notices from building the tree. The result is a copy, which later
    // notes don't change.
    std::vector<std::string> drawn() {
        notes.clear();
        director.draw();
        return notes;
    }

    std::vector<std::string> notes;
};

TEST_F(Nodes, AreDrawnByZThenByOrderOfAdding) {
    auto parent = add(scene, "parent");
    auto a = add(parent, "a"), b = add(parent, "b", -5), c = add(parent, "c"), d = add(parent, "d", 1);
    // Children with a negative z are drawn before their parent and the others after it, so
    // "bottom" and "b" come ahead of "parent".
    add(parent, "top", INT_MAX);
    add(parent, "bottom", -200);
    EXPECT_THAT(drawn(), ElementsAre("bottom", "b", "parent", "a", "c", "d", "top"));

    a->setZOrder(0);    // last among its equals, though still the oldest
    EXPECT_THAT(drawn(), ElementsAre("bottom", "b", "parent", "c", "a", "d", "top"));
    EXPECT_EQ(parent->childrenByAge().front(), a);

    // The two trade z as well as place: d goes to -5, behind the parent, and b to 1. Moving c to 2
    // then forces a new sort, which must leave both where they are.
    parent->exchangeChildren(b, d);
    c->setZOrder(2);    // a later sort does not undo it
    EXPECT_THAT(drawn(), ElementsAre("bottom", "d", "parent", "a", "b", "c", "top"));

    a->setVisible(false);
    EXPECT_THAT(drawn(), ElementsAre("bottom", "d", "parent", "b", "c", "top"));
    parent->setVisible(false);
    EXPECT_THAT(drawn(), ElementsAre());
    // b itself was never hidden; only its parent was.
    EXPECT_FALSE(b->isVisibleWithAncestors());
}

TEST_F(Nodes, CanBeRemovedWhileTheSceneIsBeingDrawn) {
    auto a = add(scene, "a"), b = add(scene, "b"), c = add(scene, "c"), d = add(scene, "d"),
         e = add(scene, "e");
    // When b is drawn, a is already done, b is in progress and c is still to come. So c must be
    // skipped without d or e being lost.
    b->onDraw = [&] {
        a->removeFromParent();
        b->removeFromParent();
        c->removeFromParent();
    };
    EXPECT_THAT(drawn(), ElementsAre("a", "b", "a out", "b out", "c out", "d", "e"));
    // This removes e, the next in line, as well as d itself, so e leaves without being drawn.
    d->onDraw = [&] { scene->removeAllChildren(); };
    EXPECT_THAT(drawn(), ElementsAre("d", "d out", "e out"));
    EXPECT_EQ(scene->getChildrenCount(), 0);
}

TEST_F(Nodes, ChildrenCanBeAddedAndRemovedDuringALoopOverThem) {
    std::vector<Ptr<Scribe>> enemies;
    for (const char* name : {"a", "b", "c", "d"}) enemies.push_back(add(scene, name));
    std::string visited;
    // The loop must see each child of the moment once. Visiting a removes c, which is then left
    // out, and the moves to z 1 neither repeat nor skip anybody, which gives "abd". If the loop
    // also saw the nodes added on each pass, it would never end.
    for (const Ptr<Node>& enemy : scene->childrenNow()) {
        visited += static_cast<Scribe&>(*enemy).name;
        enemy->setZOrder(1);
        if (enemy == enemies[0]) enemies[2]->removeFromParent();
        add(scene, "new");
        // A second loop over the same children, left early, must not disturb the outer one.
        for (const Ptr<Node>& other : scene->childrenNow()) {
            if (other == enemies[3]) break;
        }
    }
    EXPECT_EQ(visited, "abd");
}

TEST_F(Nodes, AreNotifiedOnceWhenEnteringOrLeavingTheScene) {
    auto parent = Scribe::create("parent", notes);
    // The parent isn't in the scene yet, so adding a child to it notifies nobody.
    auto child = add(parent, "child");
    EXPECT_THAT(notes, ElementsAre());
    scene->addChild(parent);
    EXPECT_THAT(notes, ElementsAre("child in", "parent in", "child ready", "parent ready"));
    notes.clear();
    parent->removeFromParent();
    parent->removeFromParent();    // already removed
    EXPECT_THAT(notes, ElementsAre("parent out", "child out"));
}

TEST_F(Nodes, ANodeCanRemoveItsParentWhileEnteringTheScene) {
    struct Refusal : Node {
        void onEnter() override {
            Node::onEnter();
            // The parent is still bringing its children into the scene at this moment. It has to
            // stop or undo that, or `later` would be left running outside the scene.
            getParent()->removeFromParent();
        }
    };
    auto parent = Scribe::create("parent", notes);
    parent->addChild(make<Refusal>());
    auto later = add(parent, "later");
    scene->addChild(parent);
    EXPECT_FALSE(parent->isRunning());
    EXPECT_FALSE(later->isRunning());
}

TEST_F(Nodes, ANodeCanRemoveItselfOrItsParentWhileLeavingTheScene) {
    struct Quitter : Node {
        void onExit() override {
            (removesParent ? getParent() : this)->removeFromParent();
            // Counts the calls. The removal above happens while the node is already leaving, and a
            // second onExit() from it would raise this to 2.
            ++exits;
            Node::onExit();
        }
        bool removesParent = false;
        int exits = 0;
    };
    // Covers the four combinations of who starts the removal and whom the quitter removes in
    // response.
    for (bool removesParent : {false, true}) {
        for (bool parentLeaves : {false, true}) {
            const Ptr<Node> parent = addNode();
            const Ptr<Quitter> quitter = make<Quitter>();
            quitter->removesParent = removesParent;
            parent->addChild(quitter);
            (parentLeaves ? parent.get() : quitter.get())->removeFromParent();
            EXPECT_EQ(quitter->exits, 1);
            EXPECT_FALSE(quitter->isRunning());
            // The parent stays only if neither the test nor the quitter took it out.
            EXPECT_EQ(parent->isRunning(), !removesParent && !parentLeaves);
        }
    }
}

// A screen adds a veil to itself while another one covers it: the veil sleeps with it.
TEST_F(Nodes, ANodeAddedToALeavingSceneStartsWhenTheSceneReturns) {
    struct Screen : Node {
        void onExit() override {
            // The parent is the scene that is just being left. The veil becomes its child but must
            // not start until the scene comes back.
            getParent()->addChild(veil);
            Node::onExit();
        }
        Ptr<Node> veil = Node::create();
    };
    const Ptr<Screen> screen = make<Screen>();
    scene->addChild(screen);
    director.pushScene(Scene::create());
    step();
    EXPECT_FALSE(screen->veil->isRunning());
    director.popScene();
    step();
    EXPECT_TRUE(screen->veil->isRunning());
}

// A shooter's shadow is a sibling that must leave with it, however it leaves.
TEST_F(Nodes, EveryKindOfRemovalCallsRemoveFromParentAndCleanup) {
    struct Shooter : Node {
        // The shadow is taken away here only, so it stays behind if a removal goes round this
        // method.
        void removeFromParentAndCleanup(bool cleanup) override {
            shadow->removeFromParent();
            Node::removeFromParentAndCleanup(cleanup);
        }
        Ptr<Node> shadow = Node::create();
    };
    const std::function<void(Node*)> removals[] = {
        [](Node* node) { node->getParent()->removeAllChildren(); },
        [](Node* node) { node->getParent()->removeChild(node); },
        [this](Node* node) {
            node->runAction(removeSelf());
            step();
        },
    };
    for (const auto& remove : removals) {
        // Holding the shooter keeps its shadow within reach after the removal.
        const Ptr<Shooter> shooter = make<Shooter>();
        const Ptr<Node> layer = addNode();
        layer->addChild(shooter);
        // The shadow goes into the scene, not into the layer. Emptying the layer therefore can't
        // remove it by accident.
        scene->addChild(shooter->shadow);
        remove(shooter);
        EXPECT_EQ(shooter->getParent(), nullptr);
        EXPECT_EQ(shooter->shadow->getParent(), nullptr);
    }
}

TEST_F(Nodes, TagsNeedNotBeUnique) {
    auto first = add(scene, "first", 0, 7), second = add(scene, "second", 0, 7);
    EXPECT_EQ(scene->getChildByTag(7), first);
    // Removes just one of the two, the one that getChildByTag() finds.
    scene->removeChildByTag(7);
    EXPECT_EQ(scene->getChildByTag(7), second);
    EXPECT_EQ(second->getParent(), scene);
    second->addChild(scene);    // no node becomes its own ancestor
    EXPECT_EQ(scene->getParent(), nullptr);
}

TEST_F(Nodes, ConvertPointsToAndFromWorldCoordinates) {
    struct Case {
        const char* name;
        Point position, anchor;
        Size size;
        float scaleX, scaleY, rotation;
        bool ignoresAnchor;
        Point local, world;
    };
    // "by its middle": the anchor is 4, 2 into the node, doubled to 8, 4 by the scale, so the
    // local origin lies at 10 - 8, 20 - 4. "scaled before turned": -2790 degrees equal 90
    // clockwise, and 1, 1 becomes 3, 1 and then 1, -3. A layer that ignores its anchor is placed
    // by its corner but still scaled about the anchor: its middle is at 96 + 320 = 416, and half
    // of 320 to the left gives 256. Without a size that point is the corner itself: 640 * 0.7 + 96
    // = 544.
    const Case cases[] = {
        {"plain", {10, 20}, {0, 0}, {0, 0}, 1, 1, 0, false, {3, 4}, {13, 24}},
        {"by its middle", {10, 20}, {0.5f, 0.5f}, {8, 4}, 2, 2, 0, false, {0, 0}, {2, 16}},
        {"far outside", {0, 0}, {-2.3f, 0.541f}, {100, 100}, 1, 1, 0, false, {0, 0}, {230, -54.1f}},
        {"clockwise", {0, 0}, {0, 0}, {0, 0}, 1, 1, 90, false, {1, 0}, {0, -1}},
        {"scaled before turned", {0, 0}, {0, 0}, {0, 0}, 3, 1, -2790, false, {1, 1}, {1, -3}},
        {"mirrored about its anchor", {50, 0}, {0.5f, 0}, {10, 0}, -1, 1, 0, false, {0, 0}, {55, 0}},
        {"a layer about its middle",
         {96, 188},
         {0.5f, 0.5f},
         {640, 960},
         0.5f,
         0.5f,
         0,
         true,
         {0, 0},
         {256, 428}},
        {"a layer without size",
         {96, 188},
         {0.5f, 0.5f},
         {0, 0},
         0.7f,
         0.7f,
         0,
         true,
         {640, 960},
         {544, 860}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        auto node = addNode(c.position);
        node->setAnchorPoint(c.anchor);
        node->setContentSize(c.size);
        node->setScale(c.scaleX, c.scaleY);
        node->setRotation(c.rotation);
        node->setAnchorIgnored(c.ignoresAnchor);
        // Each case is checked in both directions, so the two conversions must be inverse to each
        // other.
        const Point world = node->convertToWorldSpace(c.local), back = node->convertToNodeSpace(c.world);
        EXPECT_NEAR(world.x, c.world.x, 0.001);
        EXPECT_NEAR(world.y, c.world.y, 0.001);
        EXPECT_NEAR(back.x, c.local.x, 0.001);
        EXPECT_NEAR(back.y, c.local.y, 0.001);
    }
    auto flat = addNode();
    flat->setContentSize(100, 100);
    // A scale of 0 can't be undone. Whatever the conversion returns must lie outside the content,
    // even for the point where the node stands, so that a flat node is never hit.
    flat->setScale(0);
    EXPECT_FALSE((Rect{0, 0, 100, 100}.contains(flat->convertToNodeSpace({0, 0}))));
}

// A weak pointer to a node reads null once the node is being destroyed, even in its own destructor.
TEST_F(Nodes, LiveAsLongAsSomebodyOwnsThem) {
    struct Owner : Node {
        // When `self` ends, no pointer owns the object any more, yet it must survive until make()
        // hands it out.
        Owner() { Ptr<Node> self = this; }    // taken before create() holds it
        ~Owner() override {
            if (last) last();
        }
        std::function<void()> last;
    };
    auto owner = make<Owner>();
    WeakPtr<Node> watcher = owner;
    bool gone = false;
    owner->last = [&] { gone = !watcher; };
    scene->addChild(owner);
    // Leaves the scene as the only owner, so removing the children below destroys the node.
    owner = nullptr;
    EXPECT_TRUE(watcher);
    scene->removeAllChildren();
    EXPECT_TRUE(gone);
}

}
