#pragma once

#include "device/Guest.h"
#include "device/Surface.h"
#include "engine/OffscreenSurface.h"

#include <memory>
#include <optional>
#include <string>

namespace device {

// Runs the game without a window and saves a picture of every second: "kirzo-0001.png", "kirzo-0002.png" ...
class Camera : public Surface {
public:
    Camera(int width, int height, std::string folder, int seconds, bool hasGuest);
    void open() override;
    double waitForFrame() override;
    void showFrame() override;

private:
    std::string folder;
    int seconds, frames = 0;
    std::optional<Guest> guest;
    std::unique_ptr<engine::OffscreenSurface> surface;
};

}
