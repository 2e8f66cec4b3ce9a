#pragma once

#include "game/Engine.h"

#include <vector>

namespace kirzo {

class BuddyCard;

// A companion that a draw has brought.
struct DrawnBuddy {
    int attr = 0, rank = 1, level = 1, type = 0;
    bool isKept = false;    // retry lottery: stays while the others are drawn again
};

// What the player can do when he has seen them.
enum class RevealEnd {
    close,     // they are his: "GET", and a button that closes
    decide,    // retry lottery: take them or draw again; each of five has a button to keep it
    pass,      // a round of candidates in the select lottery: skip it, else it ends by itself
};

// Smoke, the light of a rank, and one or five companions on their cards. It lies over the screen, which has hidden its
// menu, takes all touches, and holds everything that a draw shows or schedules: the screen takes it away when `done`
// is called, or earlier.
class GachaReveal : public Layer {
public:
    struct Plan {
        std::vector<DrawnBuddy> drawn = {};    // one or five
        RevealEnd end = RevealEnd::close;
        bool hasSmoke = true;      // false: the cards at once, for a draw that was left open
        Callback done = {};        // closed, taken, or gone by
        Callback again = {};       // draw again those that are not kept; the screen asks whether he means it
        bool isRedraw = false;     // of five: the kept ones stay, smoke bursts on each of the others
        bool hasGlitter = true;    // of five, once they are the player's
        Callback skip = {};        // past all candidates
    };
    static Ptr<GachaReveal> create(const Plan& plan);

    const std::vector<DrawnBuddy>& drawn() const { return plan.drawn; }    // with the player's keep marks
    void hideButtons();    // the decision is on its way: retry, take and keep buttons go
    void resetCard();      // of a single one: back to its start pose, and the close button unseen

private:
    void begin();
    void addSkipButton();
    void playSmoke();
    void skip();
    void showRank();
    void showCards();
    void showCard(const Callback& isOpen);
    void showButtons();
    void addKeepButtons();
    void keep(int slot, bool isKept);
    bool isFive() const { return plan.drawn.size() > 1; }
    bool isObtained() const { return plan.end != RevealEnd::pass; }

    Plan plan;
    ActionHandle nextStep;    // while it can be skipped
    WeakPtr<BuddyCard> card;
    WeakPtr<Node> skipButton, buttons, closeButton, againButton;
    std::vector<WeakPtr<Node>> keepButtons, keptButtons;    // by slot; one of the two shows
};

}
