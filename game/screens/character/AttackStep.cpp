/*
 * Picks a hero's next attack step, with its price from the user's shot data.
 */
#include "game/screens/character/AttackStep.h"

#include "game/screens/character/HeroLook.h"
#include "game/server/User.h"

namespace kirzo {

AttackStep AttackStep::of(int hero) {
    const User& user = *User::getInstance();
    const HeroLook look = HeroLook::of(hero);
    const bool isBase = user.getCharacter(hero).type == 0;
    // RORADI can evolve whenever he is of type 0; MOKKA also needs isEvo to be 1.
    const bool canEvolve =
        isBase && (hero == RORADI || (hero == MOKKA && user.getCharaInfo(hero).isEvo == 1));
    const auto price = [&](int level, int type) { return user.getShotInfo(hero, level, type).gold; };
    // Comes first, so evolution has to wait for the top level.
    if (look.level < User::heroLevels) return {upgrade, price(look.level + 1, look.isEvolved), canEvolve};
    // The price of evolving is that of level 1 in type 1.
    if (canEvolve) return {evolution, price(1, 1), true};
    return {maximum, price(look.level, look.isEvolved), false};
}

}
