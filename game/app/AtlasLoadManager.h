#pragma once

#include "game/Engine.h"

#include <deque>

namespace kirzo {

// Loads and drops atlases one a step, so that the screen goes on moving in between. They are named without their
// ending, "tex_ui_01": the file follows the device and, for atlases with words, the language. Jobs wait for each other
// and outlive their scene.
class AtlasLoadManager : public Ref {
public:
    static AtlasLoadManager* getInstance();

    // The first step comes at once when nothing else is under way, the others `delay` seconds apart.
    void load(const std::vector<std::string>& names, const Callback& callback, float delay);
    void remove(const std::vector<std::string>& names, const Callback& callback, float delay);

    static bool isLowSpec();    // asks the phone
    static std::string createAtlasFileName(const std::string& base);
    static std::string createAtlasFileNameLanguage(const std::string& base);
};

}
