#pragma once

#include "game/Engine.h"

namespace kirzo {

// A hero's look: the pictures and the description for his kind and type. An evolved mascot can go back to his
// first look, which is then shown at its highest level.
struct HeroLook {
    int kind = 0;
    bool isEvolved = false;
    int level = 1;    // attack level

    static HeroLook of(int kind);    // how the player's own hero looks now

    std::string picture() const { return file("img_chara"); }
    std::string smallPicture() const { return file("img_chara_s"); }
    std::string face() const { return file("img_chara_xs"); }
    std::string logo() const { return file("logo_chara_name"); }
    std::string weapon(int grade) const;    // grades start at 1
    const char* sentence() const;           // in the player's language

private:
    std::string file(const char* use, const std::string& ending = ".png") const;
};

inline constexpr Color3 notOwned{90, 90, 90};    // the shade of heroes that the player doesn't own yet

// The heroes stand side by side, the mascot first.
inline constexpr int heroSlots = 6;
int getCharaKind(int slot);    // 0, RORADI, if there is no such slot
int getCharaSlot(int kind);    // 1, RORADI's, if there is no such kind

}
