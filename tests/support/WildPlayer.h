#pragma once

#include "device/Runner.h"
#include "tests/support/Game.h"

#include <fstream>
#include <map>
#include <random>
#include <set>
#include <string>

namespace kirzo {

class MaterialSetArea;

// How often something was tapped or seen, by its name.
using Counts = std::map<std::string, int>;

// Plays the whole game without mercy, and the same way for the same seed: taps what it has tapped least, and
// now and then anywhere, drags, holds, presses back, leaves the app, pulls the network. After each step it
// checks that all is well; if not, the test fails.
class WildPlayer {
public:
    // `diary` is a file that gets a line for each step.
    WildPlayer(Game& game, unsigned seed, bool isServerBroken, const std::string& diary);
    void play(double seconds);    // of the game's time, or until the app is closed

    Counts taps, visits;    // taps by button; visits by class and by state of a run
    double clock = 0;       // seconds played

private:
    struct Habit {
        int weight;
        void (WildPlayer::*act)();
    };
    static const Habit habits[];
    void act();

    // What it does
    void tapItem();
    void tapAnywhere();
    void drag();
    void placeBuddy();
    Point placeOn(const MaterialSetArea& desk);
    void hold();
    void useTwoFingers();
    void wait();
    void slowDown();
    void pressBack();
    void leaveApp();
    void loseSurface();
    void pullNetwork();
    void changePhone();
    void changeFortune();
    void expectNews();
    void chooseRun();
    void run();
    void spoilReply();

    // What it checks
    void look();
    void lookAtTouch();
    void lookAtOverlays();
    void lookAtGoods();
    void lookAtMemory();

    std::vector<Node*> findTargets() const;
    std::string nameOf(Node* target) const;
    void note(const std::string& what);
    void noteRequests();
    void complain(const std::string& what);
    int random(int below) { return int(dice() % unsigned(below)); }
    double randomSeconds(double least, double most) { return least + (most - least) * random(1000) / 1000; }
    Point randomPoint();

    Game& game;
    std::mt19937 dice;
    const bool isServerBroken;
    std::ofstream diary;
    std::set<std::string> deaf;    // tapped in vain since the last tap that worked
    std::optional<Runner> runner;
    bool isSerious = false;    // plays the run to get far
    double touchedAt = 0, networkBackAt = 0;
    double overlaySince = -1, untrueSince = -1;
    bool isMisled = false;     // by a malformed reply; from then on, what the game shows may be wrong
    int logInsToNews = 0;      // until the game knows about a new week's presents, or a change of fortune
    bool isRunOpen = false;    // the server has taken its items; the game learns that from the result
    size_t requests = 0;       // in the diary so far
    size_t leastMemory = SIZE_MAX;
};

}
