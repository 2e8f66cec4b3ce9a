#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The choice of the hero.
class SelectCharacterMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<SelectCharacterMenu>("Heroes"); }
};

}
