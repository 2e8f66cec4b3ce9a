#pragma once

#include "game/Engine.h"

namespace kirzo {

// The one app of the process, from the first surface to the end.
class GameApplication : public Application, public Ref {
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;

private:
    void onResume();
    void showLoading();
    void onFinishLoading();
};

}
