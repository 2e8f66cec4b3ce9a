#pragma once

#include "device/Phone.h"
#include "device/TemporaryFolder.h"
#include "game/ui/RunningScreen.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace kirzo {

using device::TemporaryFolder;

// The phone and the world that a test starts with.
struct Start {
    std::string preset = "advanced";
    int width = 1080, height = 1920;    // pixels
    bool english = false, lowSpec = false;
    bool firstStart = false;    // the phone has yet to download the server's pictures
    std::string folder = "";    // continues with what an earlier game left here; empty: a new phone
};

// How a test names a node: by its picture ("btn_play_01.png"), its text ("OK"), its number ("1200"), its tag,
// or the node itself.
struct Wanted {
    Wanted(const char* name) : name(name) {}
    Wanted(std::string name) : name(std::move(name)) {}
    Wanted(int tag) : tag(tag) {}
    Wanted(Node* node) : node(node) {}
    template <class T> Wanted(const Ptr<T>& node) : node(node.get()) {}

    bool matches(Node* candidate) const;
    std::string describe() const;

    std::string name;
    int tag = invalidTag;
    Node* node = nullptr;
};

// The whole game, played by a test: app, phone and server in one process, on a clock that only step() moves.
// docs/testing.md shows how. There can be one per process. A failing test saves its last frame as a picture.
// A request that the server doesn't know makes the test fail.
class Game {
public:
    explicit Game(const Start& start = {});
    ~Game();
    Game(const Game&) = delete;

    // Plays frames of 1/60 s, at least one. When it returns, the server has sent every answer due by now.
    void step(double seconds = 0);
    bool stepUntil(const std::function<bool()>& done, double atMost = 30);    // false: not within that time
    bool hurryUntil(const std::function<bool()>& done,
                    double atMost = 30);    // the same in a sixth of the frames
    void hang(double seconds);              // one frame takes this long
    void show(const Ptr<Scene>& scene);     // replaces the running one; entered when this returns

    // The player's hands. A tap takes two frames, down and up, in the middle of its target.
    void tap(const Wanted& wanted);
    void tap(Point point);    // on the design screen, like all points here
    void drag(Point from, Point to, double seconds = 0.2);
    void fingerDown(Point point, int finger = 0);
    void fingerTo(Point point, int finger = 0);
    void fingerUp(Point point, int finger = 0);
    void pressBack();
    void leaveApp();
    void returnToApp();
    void loseSurface();    // the phone takes the graphics memory back and provides a new surface

    // What the player sees. If several match, the topmost counts, visible ones first; null if none does.
    Node* find(const Wanted& wanted) const;
    template <class T> T* find() const;    // the topmost node of a class
    template <class T> T* find(const Wanted& wanted) const { return dynamic_cast<T*>(find(wanted)); }
    bool shows(const Wanted& wanted) const;         // visible and not wholly transparent
    int count(const Wanted& wanted) const;          // visible ones
    std::string describeScreen() const;             // the tree of nodes, one per line
    std::string screenName() const;                 // "MainMenu"
    static std::string lookOf(const Node* node);    // its picture or its text

    // What the game has asked for so far, in order. A request has a name, "gacha", and an action, "list". A
    // call to the Java side has a name, "GKBUtil.purchase"; each element is the list of its arguments.
    std::vector<backend::Recorded> requests(const std::string& name, const std::string& action = "");
    std::vector<Json::Value> javaCalls(const std::string& name);
    std::vector<std::string> takeSounds();    // files of music and effects started since the last call

    // How the player's goods in the game differ from those in the server's ledger: gold, gems, tickets, items
    // and companions. Empty if they agree.
    std::string differences();

    bool savePicture(const std::string& file) const;    // of the current frame, as PNG
    // Plays on and saves every Nth frame, side by side.
    bool saveFilm(const std::string& file, double seconds, int every);

    backend::World& world() { return phone.world; }    // to change what the server and the phone say

private:
    void bringPictures() const;
    void frame();
    void saveFailure() const;

    std::optional<TemporaryFolder> ownFolder;
    device::Phone phone;
};

// Plays in its own process, which is killed as soon as `play` returns. Another game can continue in
// `start.folder`. Returns false, and the test fails, if the process ended before that.
bool playUntilKilled(const Start& start, const std::function<void(Game&)>& play);

template <class T> T* Game::find() const {
    std::vector<Node*> nodes = nodesBelow(Director::shared().getRunningScene());
    for (auto node = nodes.rbegin(); node != nodes.rend(); ++node)
        if (auto* found = dynamic_cast<T*>(*node)) return found;
    return nullptr;
}

}
