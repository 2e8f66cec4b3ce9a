// Who is who among the heroes.
#pragma once

constexpr int mokkaKind = 100;    // the mascot; the others are kinds 0 to 4
