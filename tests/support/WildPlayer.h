#pragma once

#include "tests/support/Game.h"
#include "tests/support/Runner.h"

#include <fstream>
#include <map>
#include <random>
#include <set>
#include <string>

namespace kirzo {

class MaterialSetArea;

// How often he has tapped or seen something, by its name.
using Counts = std::map<std::string, int>;

// Somebody who plays the whole game without mercy, and the same way for the same seed: taps what he has tapped least,
// and now and then anywhere, drags, holds, presses back, leaves the app, pulls the network. After each step he looks
// whether all is well; what is not fails the test.
class WildPlayer {
public:
    // The diary, a file, gets a line for each step.
    WildPlayer(Game& game, unsigned seed, bool isServerBroken, const std::string& diary);
    void play(double seconds);    // of the game's time, or until he has closed the app

    Counts taps, visits;    // by button; by class, and by state of a run
    double clock = 0;       // seconds that he has played

private:
    struct Habit {
        int weight;
        void (WildPlayer::*act)();
    };
    static const Habit habits[];
    void act();

    // What he does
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

    // What he looks at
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
    std::set<std::string> deaf;    // did not answer since anything else did
    std::optional<Runner> runner;
    bool isSerious = false;    // about his run
    double touchedAt = 0, networkBackAt = 0;
    double overlaySince = -1, untrueSince = -1;
    bool isMisled = false;     // by a reply of odd shape; what the game shows from then on need not be true
    int logInsToNews = 0;      // until he knows of presents of another week, or of a new fortune
    bool isRunOpen = false;    // the server has taken its items; the game learns of it with the result
    size_t requests = 0;       // told so far
    size_t leastMemory = SIZE_MAX;
};

}
