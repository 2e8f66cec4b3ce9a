#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"

namespace kirzo {

// A draw, from the server's answer until the player has closed or decided it.
struct GachaDraw {
    int kind = 0;
    bool isFive = false;
    std::vector<DrawnBuddy> buddies = {};    // one or five, by slot

    // Select lottery: the other candidate of each slot
    struct Other {
        DrawnBuddy buddy;
        bool isLucky = false;    // one like the first; the server has paid gold cheese for it
        int cheese = 0;
        bool isChosen = false;
    };
    std::vector<Other> others = {};
};

// The undecided draw that the server keeps open, as the last list of lotteries told it.
bool hasOpenDraw();
GachaDraw getOpenDraw();
void forgetOpenDraw(int kind);    // decided

// What is asked of the server. Each goes to "gacha.qvx".
Ptr<Dictionary> makeListRequest();
Ptr<Dictionary> makeDrawRequest(int kind, bool isFive);
Ptr<Dictionary> makeRetryRequest(const GachaDraw& draw, bool again);
Ptr<Dictionary> makeSelectRequest(const GachaDraw& draw);

// What it answers goes into User and into the draw, all or nothing: false when something is missing.
void takeGachaList(const Dictionary* reply);
bool takeDraw(const Dictionary* reply, GachaDraw& draw);
bool takeDecision(const Dictionary* reply, GachaDraw& draw);

}
