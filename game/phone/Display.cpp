/*
 * Defines the shared screen measures, which start as a 640 by 960 screen at scale 1 without
 * margins.
 */
#include "game/phone/Display.h"

namespace kirzo {

double winHeight = 960;
int displayHorizontalMargin = 0;
double displayScale = 1;
bool isHighResolution = true;

}
