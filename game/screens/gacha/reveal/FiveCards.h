#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"

namespace kirzo {

// The cards of a draw of five pop up, each in the light of its rank. Then `areOpen` is called.
void playFiveCards(Node* layer, const std::vector<DrawnBuddy>& buddies, bool areObtained, bool isRedraw,
                   const Callback& areOpen);

void playFiveGlitter(Node* layer, const std::vector<DrawnBuddy>& buddies);    // soon after; never ends

void showKeptCard(Node* layer, int slot, const DrawnBuddy& buddy);    // there at once
Point placeOfFive(int slot);                                          // the middle of its picture

}
