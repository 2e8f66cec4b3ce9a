#pragma once

#include "game/Engine.h"

#include <deque>

namespace kirzo {

// Loads and drops atlases one at a time, so that the screen keeps moving in between. They are named without
// an ending, as "tex_ui_01": the file depends on the device and, for those with words, on the language. Jobs
// run one after another and outlive the scene that asked for them.
class AtlasLoadManager : public Ref {
public:
    static AtlasLoadManager* getInstance();

    // Loads the seven atlases that all menu screens share, one per second, and drops all others.
    static void loadAtlas(const Callback& loaded = {});
    static bool isAtlasLoaded() { return atlasLoaded; }    // dialogs can be shown
    static void setAtlasLoaded(bool loaded) { atlasLoaded = loaded; }

    // The first step is immediate if nothing else is under way, the others follow `delay` seconds apart.
    void load(const std::vector<std::string>& names, const Callback& callback, float delay);
    void remove(const std::vector<std::string>& names, const Callback& callback, float delay);

    // isAtlasLoaded() is false from the first step to the last. The first step waits for `delay`, too.
    void loadOnly(const std::vector<std::string>& names, const Callback& callback,
                  float delay);                               // drops all others
    void loadAgain(const Callback& callback, float delay);    // all that are loaded, in the new language

    static std::string createAtlasFileName(const std::string& name);    // "tex_logo_ui_01_en-hd.plist"

private:
    enum class Work { load, remove, loadOnly, loadAgain };
    struct Job {
        Work work;
        std::vector<std::string> names;
        Callback callback;
        float delay;
        size_t next = 0;
        bool isRenewal() const { return work == Work::loadOnly || work == Work::loadAgain; }
    };
    struct Loaded {
        std::string name, file;
    };

    void add(Job job);
    void start();
    void step();
    void begin(Job& job);
    void finish();
    void loadAtlas(const std::string& name);
    void removeAtlas(const std::string& name);

    static inline bool atlasLoaded = false;
    std::deque<Job> jobs;    // the first is under way
    std::vector<Loaded> loaded;
};

}
