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

// Runs the game without a window and saves a picture of every second: "kirzo-0001.png", "kirzo-0002.png" ...
// If `filmed` is N, every Nth frame is saved, too, side by side in "kirzo-0001-film.png"; 0 saves no films.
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
