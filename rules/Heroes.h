// Who is who among the heroes, and what a second mascot is worth.
#pragma once

enum HeroKind { RORADI, SAYURI, HANZO, HANA, KAGE, MOKKA = 100 };    // the last is the mascot
constexpr int gemsForMascot = 50;    // instead, for a player who already has him
