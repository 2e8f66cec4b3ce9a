#pragma once

#include "game/Engine.h"

namespace kirzo {

// The first picture of the game: the logos of messenger and publisher, for two seconds.
class Splash : public Layer {
public:
    static Ptr<Scene> scene();
    static Ptr<Splash> create() { return make<Splash>(); }
    bool init() override;

private:
    void toTitle();
};

// Then the developer's logo, for two more seconds.
class SplashPa : public Layer {
public:
    static Ptr<Scene> scene();
    static Ptr<SplashPa> create() { return make<SplashPa>(); }
    bool init() override;

private:
    void toTitle();
};

}
