/*
 * Keeps one game world: the ledger in memory, its stored copy if the settings name a file, and the
 * phone's texts. A world is made from a preset or loaded, and loading also converts old records. A
 * change works on a draft, which keepLedger() stores in a transaction before it takes the place of
 * the ledger. After construction, access to these goes through one recursive mutex, because the
 * methods call each other while they hold it, as begin() does with saveText() during a reset.
 */
#include "backend/World.h"

#include "backend/Cipher.h"
#include "backend/DataFiles.h"
#include "backend/OldWorlds.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace backend {

namespace {

constexpr int64_t answersStay = weekSeconds;    // a retry dialog may stay open that long
const std::string shelf = "text";               // of the phone's texts; photos used to have another one

}

// --- Opening -------------------------------------------------------------------------------------

World::World(const Settings& settings)
    : settings(settings), requests(settings.standingAt), time(settings.standingAt), file(settings.database) {
    checkDataFiles();    // first, or the stored world would be blamed for a mistake in them
    presetPart(settings.preset, "player");    // refuses a wrong name before anything is written
    settings.database.empty() ? make() : open();
}

void World::open() {
    // The lock comes first, so two programs can't both find no file and make one. A new world is
    // then loaded like an old one, because make() leaves its file closed.
    file.reserve();
    if (!file.isThere()) make();
    load();
}

void World::make() {
    file.make([this] { begin(settings.preset); });
}

void World::load() {
    const WorldFile::Parts& stored = file.open();
    Json::Value parts(Json::objectValue);
    try {
        for (const auto& [part, json] : stored) parts[part] = parseJson(json);
        convertParts(parts);
        const OldRecords tolerant;
        read(parts, ledger);
        if (ledger.player.level < 1) throw std::domain_error("a level that nobody has");
    } catch (const std::exception&) {
        file.giveUp(" is damaged.");
    }
    if (!parts.isMember("player")) file.giveUp(" is damaged: it has no player.");
    ledger.now = time.now();
    ledger.zone = settings.zone;
    // 0 is kept for play by chance. Without chance, a stored 0 becomes 1, and a stored 7 stays 7.
    ledger.seed = settings.byChance ? 0 : std::max(1, ledger.seed);
    ledger.phone.loggedIn = 0;
    convertLedger(ledger);
    // Must come before the transaction, since SQLite can't change the journal mode inside one.
    file.adopt();
    file.whole([this] {
        removeOldRows(file);
        // A copy, because keepLedger() moves its argument into `ledger` and would otherwise move
        // it onto itself.
        keepLedger(Ledger(ledger));
    });
}

void World::reset(const std::string& preset) {
    std::lock_guard guard(lock);
    // Before begin(), which takes the new ledger's time from the clock.
    if (settings.standingAt) time.set(settings.standingAt);
    begin(preset);
    faults.clear();
    requests.clear();
}

void World::begin(const std::string& preset) {
    Ledger fresh;
    read(people()["friends"], fresh.friends);
    read(people()["master"], fresh.master);
    read(presetPart(preset, "player"), fresh.player);
    const bool first = ledger.cipherKey.empty();    // a reset keeps the phone
    fresh.player.token = first ? randomHex(16) : ledger.player.token;
    fresh.cipherKey = first ? randomHex(32) : ledger.cipherKey;
    fresh.phone.language = first ? settings.language : ledger.phone.language;
    fresh.phone.lowSpec = ledger.phone.lowSpec;
    fresh.now = time.now();
    fresh.zone = settings.zone;
    fresh.seed = settings.byChance ? 0 : 1;
    fresh.begin();

    file.whole([&] {
        clearTexts();
        // Otherwise a repeated request could get an answer from the world before the reset.
        file.run("DELETE FROM answers");
        for (const auto texts = presetPart(preset, "store"); const std::string& key : texts.getMemberNames())
            saveText(key, compact(texts[key]));
        // Saved after the preset's texts, so these three win over equal keys there.
        saveText("sno", compact(fresh.player.sno));
        saveText("isAuthorized", fresh.phone.linked ? "true" : "false");
        saveText("lastrankingdt", compact(std::to_string(fresh.now) + "_LongLong"));
        // Last, as it moves `fresh` away, which the lines above still read.
        keepLedger(std::move(fresh));
    });
}

// --- The ledger ----------------------------------------------------------------------------------

void World::set(const std::string& json) {
    const Json::Value part = parseJson(json);
    change([&](Ledger& draft) {
        read(part, draft);
        draft.complete();
    });
}

Ledger World::look() {
    std::lock_guard guard(lock);
    // Only the copy catches up with the clock; the ledger stays as the last change left it, and
    // nothing is saved.
    Ledger copy = ledger;
    copy.now = time.now();
    copy.catchUp();
    return copy;
}

void World::keepLedger(Ledger&& draft) {
    file.whole([&] {
        // exchange() empties the list, so the answers go to their own table, and neither into the
        // stored ledger nor into the next draft.
        for (const Kept& kept : std::exchange(draft.kept, {})) keepAnswer(kept, draft.now);
        if (settings.database.empty()) return;
        const Json::Value all = write(draft);
        for (const std::string& part : all.getMemberNames()) file.keepPart(part, compact(all[part]));
    });
    // Only after the transaction: if storing throws, the old ledger stays in force.
    ledger = std::move(draft);
}

// --- Answers for a repeat ------------------------------------------------------------------------

void World::keepAnswer(const Kept& kept, int64_t now) {
    // run() binds every value as a blob, and SQLite sorts any integer below any blob. Without the
    // cast, the condition would hold for every row and delete all answers.
    file.run("DELETE FROM answers WHERE given < CAST(? AS INTEGER)", {std::to_string(now - answersStay)});
    file.run("REPLACE INTO answers VALUES (?, CAST(? AS INTEGER), ?)",
             {kept.request, std::to_string(now), kept.reply});
}

std::optional<std::string> World::answerTo(const std::string& request) {
    std::lock_guard guard(lock);
    // The age isn't tested here: an old answer can be found until the next keepAnswer() deletes
    // it.
    const auto found = file.run("SELECT reply FROM answers WHERE request = ?", {request});
    return found.empty() ? std::nullopt : std::optional(found[0][0]);
}

// --- The phone's texts ---------------------------------------------------------------------------

void World::saveText(const std::string& key, const std::string& value) {
    std::lock_guard guard(lock);
    // A missing text differs from an empty one, so "" is stored for a new key.
    if (loadText(key) == value) return;    // saving would delay the frame
    file.whole([&] { file.run("REPLACE INTO store VALUES (?, ?, ?)", {shelf, key, value}); });
}

std::optional<std::string> World::loadText(const std::string& key) {
    std::lock_guard guard(lock);
    const auto found = file.run("SELECT value FROM store WHERE shelf = ? AND key = ?", {shelf, key});
    return found.empty() ? std::nullopt : std::optional(found[0][0]);
}

void World::clearTexts() {
    std::lock_guard guard(lock);
    file.whole([&] { file.run("DELETE FROM store"); });
}

// --- The cipher and the server's address ---------------------------------------------------------

std::string World::encipher(const std::string& text, int number) {
    std::lock_guard guard(lock);
    // Needs the lock, since a change replaces the whole ledger, key included. The bare name would
    // find this member instead of the free function.
    return backend::encipher(ledger.cipherKey, text, number);
}

std::optional<std::string> World::decipher(const std::string& text, int number) {
    std::lock_guard guard(lock);
    return backend::decipher(ledger.cipherKey, text, number);
}

std::string World::address() {
    std::lock_guard guard(lock);
    return base;
}

void World::setAddress(const std::string& address) {
    std::lock_guard guard(lock);
    base = address;
}

}
