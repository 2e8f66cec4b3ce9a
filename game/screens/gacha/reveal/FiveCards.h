#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"

namespace kirzo {

// The companions of a draw of five pop up on their cards, each amid the light of its rank. They call when they can be
// read.
void playFiveCards(Node* layer, const std::vector<DrawnBuddy>& buddies, bool areObtained, bool isRedraw,
                   const Callback& areOpen);

void playFiveGlitter(Node* layer, const std::vector<DrawnBuddy>& buddies);    // soon after, and for ever

void showKeptCard(Node* layer, int slot, const DrawnBuddy& buddy);    // stands there at once
Point placeOfFive(int slot);                                          // the middle of its picture

}
