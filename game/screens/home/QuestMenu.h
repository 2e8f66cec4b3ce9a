#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The quests.
class QuestMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(bool fromHome = false) { return plainScene<QuestMenu>("Quests"); }
};

}
