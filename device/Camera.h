#pragma once

#include "device/FilmStrip.h"
#include "device/Guest.h"
#include "device/Surface.h"
#include "engine/OffscreenSurface.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace device {

// Plays where nobody watches and saves a picture every second: "kirzo-0001.png", "kirzo-0002.png" and so on. With
// `filmed` every so many frames of the second, too, side by side in "kirzo-0001-film.png".
class Camera : public Surface {
public:
    Camera(int width, int height, std::string folder, int seconds, int filmed, bool hasGuest);
    void open() override;
    double waitForFrame() override;
    void showFrame() override;

private:
    bool isFilmed() const { return filmed && frames % filmed == 0; }
    void save(const char* ending, const std::function<bool(const std::string&)>& write);

    std::string folder;
    int seconds, filmed, frames = 0;
    std::optional<Guest> guest;
    FilmStrip film;
    std::unique_ptr<engine::OffscreenSurface> surface;
};

}
