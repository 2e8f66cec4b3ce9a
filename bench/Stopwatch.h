#pragma once

#include "device/Surface.h"

// A surface that times the phone's frames: all that the game thread does in them, up to handing them to GL.
class Stopwatch : public device::Surface {
public:
    static Stopwatch& attach();    // in place of the phone's surface
    double waitForFrame() override;
    void showFrame() override;
    void begin() { frames = 0, longest = sum = 0; }
    float mean() const { return sum / float(frames); }

    int frames = 0;
    float longest = 0, sum = 0;    // milliseconds of processor time since begin()
    float wall = 0;                // of the last frame, in real time

private:
    using Surface::Surface;
    double cpuBefore = 0, wallBefore = 0;
};

double wallMilliseconds();
