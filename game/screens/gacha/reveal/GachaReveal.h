#pragma once

#include "game/Engine.h"

#include <vector>

namespace kirzo {

class BuddyCard;

// A companion from a draw.
struct DrawnBuddy {
    int attr = 0, rank = 1, level = 1, type = 0;
    bool isKept = false;    // retry lottery: stays while the others are drawn again
};

// What the player can do after seeing them.
enum class RevealEnd {
    close,     // the player owns them: "GET", and a button that closes
    decide,    // retry lottery: take them or draw again; each of five has a button to keep it
    pass,      // a round of candidates in the select lottery: ends by itself, or can be skipped
};

// Smoke, the light of a rank, and one or five companions on their cards. It covers the screen, whose menu is
// hidden, and takes all touches. It holds everything that a draw shows or schedules; the screen removes it
// when `done` is called, or earlier.
class GachaReveal : public Layer {
public:
    struct Plan {
        std::vector<DrawnBuddy> drawn = {};    // one or five
        RevealEnd end = RevealEnd::close;
        bool hasSmoke = true;      // false: the cards at once, for a draw that was left open
        Callback done = {};        // closed, taken, or the round is over
        Callback again = {};       // draws again those that aren't kept; the screen asks for confirmation
        bool isRedraw = false;     // of five: the kept ones stay, smoke bursts on each of the others
        bool hasGlitter = true;    // on five cards, if the player owns them
        Callback skip = {};        // skips all candidates
    };
    static Ptr<GachaReveal> create(const Plan& plan);

    const std::vector<DrawnBuddy>& drawn() const { return plan.drawn; }    // with the player's keep marks
    void hideButtons();    // hides retry, take and keep once the decision is sent
    void resetCard();      // returns a single card to its start pose and hides the close button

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
    ActionHandle nextStep;    // cancelled by a skip
    WeakPtr<BuddyCard> card;
    WeakPtr<Node> skipButton, buttons, closeButton, againButton;
    std::vector<WeakPtr<Node>> keepButtons, keptButtons;    // by slot; only one of the two is visible
};

}
