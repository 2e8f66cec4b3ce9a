/*
 * Works through a queue of atlas jobs, of which only the front one is active. add() starts a job
 * if the queue was empty; step() handles one name and schedules itself again until the names run
 * out; finish() then calls back and starts the next job. Renewals, loadOnly and loadAgain, also
 * empty the texture cache and hold atlasLoaded at false while they run. The list of loaded atlases
 * remembers the file behind each name, since that file can change with the language.
 */
#include "game/ui/AtlasLoadManager.h"

#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>

namespace kirzo {

namespace {

const std::vector<std::string> sharedAtlases = {"tex_common_01", "tex_common_02",  "tex_logo_common_01",
                                                "tex_ui_01",     "tex_logo_ui_01", "tex_logo_ui_02",
                                                "tex_logo_ui_03"};
constexpr float sharedDelay = 1;                       // seconds
constexpr std::string_view withWords = "tex_logo_";    // atlases that exist once per language

}

AtlasLoadManager* AtlasLoadManager::getInstance() {
    static auto* manager = new AtlasLoadManager;
    return manager;
}

void AtlasLoadManager::loadAtlas(const Callback& loaded) {
    getInstance()->loadOnly(sharedAtlases, loaded, sharedDelay);
}

std::string AtlasLoadManager::createAtlasFileName(const std::string& name) {
    const bool isEnglish =
        name.starts_with(withWords) && LanguageManager::getLanguage() == LanguageCode::english;
    return name + (isEnglish ? "_en" : "") + (isHighResolution ? "-hd.plist" : ".plist");
}

void AtlasLoadManager::load(const std::vector<std::string>& names, const Callback& callback, float delay) {
    add({Work::load, names, callback, delay});
}
void AtlasLoadManager::remove(const std::vector<std::string>& names, const Callback& callback, float delay) {
    add({Work::remove, names, callback, delay});
}
void AtlasLoadManager::loadOnly(const std::vector<std::string>& names, const Callback& callback,
                                float delay) {
    // Earlier jobs are emptied, not erased: the front one may have a step scheduled, and their
    // callbacks must still run. Such a job finds no names left at its next step and goes straight
    // to finish().
    for (Job& earlier : jobs) {    // the new job would drop whatever they load
        earlier.work = Work::remove;
        earlier.names.clear();
    }
    add({Work::loadOnly, names, callback, delay});
}
void AtlasLoadManager::loadAgain(const Callback& callback, float delay) {
    add({Work::loadAgain, {}, callback, delay});
}

// ---- Jobs

void AtlasLoadManager::add(Job job) {
    jobs.push_back(std::move(job));
    if (jobs.size() == 1) start();
}

void AtlasLoadManager::start() {
    // With three names and a delay of 1, a renewal loads after 1, 2 and 3 seconds, any other job
    // after 0, 1 and 2.
    if (jobs.front().isRenewal())
        Scheduler::shared().scheduleOnce({this, &AtlasLoadManager::step}, jobs.front().delay);
    else step();
}

void AtlasLoadManager::step() {
    // The reference stays valid if jobs are added meanwhile, because push_back on a deque doesn't
    // move its elements.
    Job& job = jobs.front();
    if (job.next == 0) begin(job);
    if (job.next < job.names.size()) {
        const std::string& name = job.names[job.next++];
        if (job.work == Work::remove) removeAtlas(name);
        else loadAtlas(name);
    }
    if (job.next < job.names.size())
        Scheduler::shared().scheduleOnce({this, &AtlasLoadManager::step}, job.delay);
    else finish();
}

void AtlasLoadManager::begin(Job& job) {
    if (!job.isRenewal()) return;
    setAtlasLoaded(false);
    TextureCache::shared().removeAll();    // single pictures contain words, too
    if (job.work == Work::loadAgain) {
        // The names are gathered when the job begins, not when it is queued, so the results of
        // earlier jobs are included.
        for (const Loaded& atlas : loaded) job.names.push_back(atlas.name);
    } else {
        FrameCache::shared().removeAll();
        loaded.clear();
    }
}

void AtlasLoadManager::finish() {
    const Job& done = jobs.front();
    // If nothing is loaded, atlasLoaded stays false and the dialogs aren't told.
    if (done.isRenewal() && !loaded.empty()) {
        setAtlasLoaded(true);
        ZTDialog::onAtlasLoaded();
    }
    // The job stays in the queue during its callback: a job added there finds the queue occupied
    // and waits, instead of starting inside this one.
    done.callback();
    jobs.pop_front();
    if (!jobs.empty()) start();
}

// ---- One atlas

// An atlas in the old language stays until the new one has replaced it, so that no picture is ever missing.
void AtlasLoadManager::loadAtlas(const std::string& name) {
    const std::string file = createAtlasFileName(name);
    FrameCache::shared().addAtlas(file);
    auto known =
        std::find_if(loaded.begin(), loaded.end(), [&](const Loaded& atlas) { return atlas.name == name; });
    if (known == loaded.end()) {
        loaded.push_back({name, file});
    } else if (known->file != file) {
        FrameCache::shared().removeAtlas(known->file);
        known->file = file;
    }
}

void AtlasLoadManager::removeAtlas(const std::string& name) {
    auto known =
        std::find_if(loaded.begin(), loaded.end(), [&](const Loaded& atlas) { return atlas.name == name; });
    if (known == loaded.end()) return;
    // The stored file is removed, not one built from the name, as the language may have changed
    // since it was loaded.
    FrameCache::shared().removeAtlas(known->file);
    loaded.erase(known);
}

}
