// Who is who among the heroes.
#pragma once

enum HeroKind { RORADI, SAYURI, HANZO, HANA, KAGE, MOKKA = 100 };    // the last is the mascot
