#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"

namespace kirzo {

// The cards of a draw of five pop up, each in the light of its rank. Then `areOpen` is called.
void playFiveCards(Node* layer, const std::vector<DrawnBuddy>& buddies, bool areObtained, bool isRedraw,
                   const Callback& areOpen);

// Starts shortly after the cards, and never ends.
void playFiveGlitter(Node* layer, const std::vector<DrawnBuddy>& buddies);

void showKeptCard(Node* layer, int slot, const DrawnBuddy& buddy);    // without an animation
Point placeOfFive(int slot);                                          // the middle of its picture

}
