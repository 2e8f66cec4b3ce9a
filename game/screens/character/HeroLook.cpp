/*
 * Works out which pictures and description stand for a hero, and maps the places in the row to
 * kinds and back. of() reads the player's data into a small value, and the file names and the
 * description follow from it, so a later change to User needs a new HeroLook.
 */
#include "game/screens/character/HeroLook.h"

#include "engine/Format.h"
#include "game/phone/Texts.h"
#include "game/server/User.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int kinds[] = {MOKKA, RORADI, SAYURI, HANZO, HANA, KAGE, 5};

// A hero's description, and the one after he has evolved.
struct Sentence {
    int kind;
    // The address of the text variable is kept, so sentence() reads the text it holds at the time
    // of the call.
    const char* const* first;
    const char* const* evolved;
};
constexpr Sentence sentences[] = {
    {RORADI, &t00054, &t00430}, {SAYURI, &t00003_1, &t00003_1}, {HANZO, &t00004_1, &t00004_1},
    {HANA, &t00265, &t00265},   {KAGE, &t00266, &t00266},       {MOKKA, &t00459, &t00458},
};

}

HeroLook HeroLook::of(int kind) {
    const User& user = *User::getInstance();
    const UserCharaData& hero = user.getCharacter(kind);
    const bool hasEvolved = hero.owned && hero.type == 1;
    if (hasEvolved && kind == MOKKA && user.getActiveMokkaEvolutionType() == 0)
        return {kind, false, User::heroLevels};
    return {kind, hasEvolved, hero.level};
}

std::string HeroLook::file(const char* use, const std::string& ending) const {
    // Kind 0 gives "img_chara_01.png", or "img_chara_01_01.png" once evolved.
    const std::string number = kind == MOKKA ? "100" : format("0%d", kind + 1);
    return std::string(use) + "_" + number + (isEvolved ? "_01" : "") + ending;
}

std::string HeroLook::weapon(int grade) const { return file("img_wepon", format("_0%d.png", grade)); }

const char* HeroLook::sentence() const {
    const auto row = std::ranges::find(sentences, kind, &Sentence::kind);
    const Sentence& found = row == std::end(sentences) ? sentences[0] : *row;
    return isEvolved ? *found.evolved : *found.first;
}

int getCharaKind(int slot) { return slot >= 0 && slot < int(std::size(kinds)) ? kinds[slot] : 0; }

int getCharaSlot(int kind) {
    // An unknown kind gets slot 1, which getCharaKind() turns into RORADI, so a round trip that
    // returns the same kind proves that it is in the table.
    const auto place = std::ranges::find(kinds, kind);
    return place == std::end(kinds) ? 1 : int(place - kinds);
}

}
