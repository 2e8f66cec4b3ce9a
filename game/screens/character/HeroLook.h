#pragma once

#include "game/Engine.h"

namespace kirzo {

// How a hero shows himself: the pictures and the words of his kind and type. An evolved mascot may wear his first look,
// and then has all that it could reach.
struct HeroLook {
    int kind = 0;
    bool isEvolved = false;
    int level = 1;    // of the attack

    static HeroLook of(int kind);    // as the player's own one looks now

    std::string picture() const { return file("img_chara"); }
    std::string smallPicture() const { return file("img_chara_s"); }
    std::string face() const { return file("img_chara_xs"); }
    std::string logo() const { return file("logo_chara_name"); }
    std::string weapon(int grade) const;    // from 1 on
    const char* sentence() const;           // in the player's language

private:
    std::string file(const char* use, const std::string& ending = ".png") const;
};

inline constexpr Color3 notOwned{90, 90, 90};    // the shade of a hero who is still to be won

// The heroes stand side by side, the mascot first.
inline constexpr int heroSlots = 6;
int getCharaKind(int slot);    // 0 where nobody stands
int getCharaSlot(int kind);    // 1, the first hero's, for whoever has none

}
