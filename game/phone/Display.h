#pragma once

namespace kirzo {

// The design screen, 640 wide and at least 960 high, fitted to the device at launch.
extern double winHeight;               // design units, never below 960
extern int displayHorizontalMargin;    // on each side of the 640 on relatively wide screens, otherwise 0
extern double displayScale;            // screen pixels per design unit
extern bool isHighResolution;          // false on low-spec devices: half-size pictures

inline float belowTop(float distance) { return float(winHeight) - distance; }
// How far to raise things that stay in the middle of a taller screen
inline float lift() { return float(winHeight - 960) / 2; }

}
