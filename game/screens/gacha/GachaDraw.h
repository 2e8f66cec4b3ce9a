#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"

namespace kirzo {

// A draw, from the server's reply until the player has closed it or decided.
struct GachaDraw {
    int kind = 0;
    bool isFive = false;
    std::vector<DrawnBuddy> buddies = {};    // one or five, by slot

    // Select lottery: the other candidate of each slot
    struct Other {
        DrawnBuddy buddy;
        bool isLucky = false;    // same as the first; the server has given gold cheese for it
        int cheese = 0;
        bool isChosen = false;
    };
    std::vector<Other> others = {};
};

// The undecided draw that the server keeps open, according to the last list of lotteries.
bool hasOpenDraw();
GachaDraw getOpenDraw();
void forgetOpenDraw(int kind);    // once it is decided

// The requests, which all go to "gacha.qvx".
Ptr<Dictionary> makeListRequest();
Ptr<Dictionary> makeDrawRequest(int kind, bool isFive);
Ptr<Dictionary> makeRetryRequest(const GachaDraw& draw, bool again);
Ptr<Dictionary> makeSelectRequest(const GachaDraw& draw);

// These store the reply in User and in the draw. False if something is missing; then nothing is stored.
void takeGachaList(const Dictionary* reply);
bool takeDraw(const Dictionary* reply, GachaDraw& draw);
bool takeDecision(const Dictionary* reply, GachaDraw& draw);

}
