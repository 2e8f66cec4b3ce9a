#pragma once

#include "device/Surface.h"
#include "engine/OffscreenSurface.h"

#include <memory>
#include <string>

namespace device {

// Plays where nobody watches and saves a picture every second: "0001.png", "0002.png" and so on.
class Camera : public Surface {
public:
    Camera(int width, int height, std::string folder, int seconds);
    void open() override;
    double waitForFrame() override;
    void showFrame() override;

private:
    std::string folder;
    int seconds, frames = 0;
    std::unique_ptr<engine::OffscreenSurface> surface;
};

}
