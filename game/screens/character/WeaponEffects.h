#pragma once

#include "game/Engine.h"

namespace kirzo {

// Effects for when the panel shows a hero's attack. They remove themselves when they end.
void playGaugeUp(Node* layer, const std::vector<Sprite*>& pips);    // light on each of them
void playWeaponGradeUp(Node* layer, const std::string& weapon);     // a better weapon drops into its place

// The word MAX in place of a price. It stays.
void showMaxSign(Node* layer, bool isShining);

}
