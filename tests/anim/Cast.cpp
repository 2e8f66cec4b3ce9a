/*
 * Builds one list of recipes for the animated figures: each holds a factory and the named acts
 * that put a figure into its states. The first call of wholeCast makes the list, group by group,
 * and later calls share it unchanged. No figure exists until a caller runs a role's create, and
 * the acts then work on the figure they are given. The figures take their pictures from the
 * atlases that loadPictures registers, so callers who want pictures call it before create.
 */
#include "tests/anim/Cast.h"

#include "game/anim/EnemyAnimation01.h"
#include "game/anim/PlayerAnimationCluster.h"
#include "game/anim/StayEnemyAnimation.h"
#include "game/anim/boss/BossAnimation04.h"
#include "game/anim/boss/BossAnimation05.h"
#include "game/anim/buddy/CosmoBuddyAnimation.h"
#include "game/anim/buddy/CureBuddyAnimation.h"
#include "game/anim/buddy/FireBuddyAnimation.h"
#include "game/anim/buddy/MasterBuddyAnimation.h"
#include "game/anim/buddy/MechaBuddyRare6Animation.h"
#include "game/anim/buddy/NormalBuddyAnimation.h"
#include "game/anim/buddy/SplushBuddyAnimation.h"
#include "game/anim/buddy/ThunderBuddyAnimation.h"
#include "rules/Heroes.h"

#include <filesystem>

using namespace kirzo;

namespace {

// The act gets its figure as the base class and casts it down without a check, so Figure must be a
// class that the role's create really makes. The state is copied into the closure, which lives as
// long as the list.
template <class Figure, class State> Role::Act act(const char* name, State state) {
    return {name, [=](Role::Figure& figure) { static_cast<Figure&>(figure).setAnimation(state); }};
}

// Has to run while the cast is still empty, because the extra act below finds its hero by index.
void addHeroes(std::vector<Role>& cast) {
    using enum PLAYER_ANIME_STATE;
    using Hero = PlayerAnimationCluster;
    // Type and evolution. The order counts: the second pair, RORADI with evolution 1, becomes
    // cast[1] and is named "0-1".
    const std::pair<int, int> heroes[] = {{RORADI, 0}, {RORADI, 1}, {SAYURI, 0}, {HANZO, 0},
                                          {HANA, 0},   {KAGE, 0},   {MOKKA, 0},  {MOKKA, 1}};
    for (auto [type, evolution] : heroes) {
        cast.push_back({"hero",
                        format("%d-%d", type, evolution),
                        [=] { return Hero::create(type, evolution); },
                        {act<Hero>("run", run), act<Hero>("damage", damage)}});
    }
    cast[1].acts.push_back(act<Hero>("flying", flying));    // the only hero who can fly
}

// Each kind from 1 to 9 appears twice, once running and once sitting. All 18 roles get their own
// copy of the same two acts.
void addEnemies(std::vector<Role>& cast) {
    using enum ENEMY_ANIME_STATE;
    using Enemy = EnemyAnimationCluster;
    const std::vector<Role::Act> acts = {act<Enemy>("attack", attack), act<Enemy>("damage", damage)};
    for (int kind = 1; kind <= 9; ++kind) {
        cast.push_back({"enemy", format("%d", kind), [=] { return EnemyAnimation01::create(kind); }, acts});
    }
    for (int kind = 1; kind <= 9; ++kind) {
        cast.push_back(
            {"sitting", format("%d", kind), [=] { return StayEnemyAnimation::create(kind); }, acts});
    }
}

void addBosses(std::vector<Role>& cast) {
    using enum ENEMY_ANIME_STATE;
    using Boss = BossAnimationCluster;
    // The tests use what create returns without looking for null, so an id belongs here only if
    // the factory knows it: 1 to 8 and 101 to 110.
    for (int id : {1, 2, 3, 4, 5, 6, 7, 8, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110}) {
        Role boss{"boss",
                  format("%d", id),
                  [=] { return Boss::create(id, {}); },
                  {act<Boss>("attack", attack), act<Boss>("wait", wait), act<Boss>("damage", damage),
                   act<Boss>("back", back)}};
        if (id == 4) {
            // These shots are methods of this one class and not states, so the cast is valid for
            // id 4 alone.
            boss.acts.push_back(
                {"left", [](auto& b) { static_cast<BossAnimation04&>(b).shotAnimation_L(); }});
            boss.acts.push_back(
                {"right", [](auto& b) { static_cast<BossAnimation04&>(b).shotAnimation_R(); }});
        }
        // Both ids are cast to the same class, so the factory must make a BossAnimation05, or a
        // class derived from it, for 8 as well.
        if (id == 5 || id == 8) {
            boss.acts.push_back({"shot", [](auto& b) { static_cast<BossAnimation05&>(b).shotAnimation(); }});
        }
        // From 107 to 110 the shot is an ordinary state, started like the others through
        // setAnimation.
        if (id >= 107) boss.acts.push_back(act<Boss>("shot", shot));
        cast.push_back(std::move(boss));
    }
}

using CreateBuddy = std::function<Ptr<Role::Figure>(int rank, int type)>;

// Adds one role for each pair, named by its numbers. The family is only a label: what gets made
// depends on create alone.
void addBuddies(std::vector<Role>& cast, const char* family, std::vector<std::pair<int, int>> ranksAndTypes,
                const CreateBuddy& create) {
    using enum BUDDY_ANIME_STATE;
    using Buddy = BuddyAnimationCluster;
    for (auto [rank, type] : ranksAndTypes) {
        // The closure holds copies of the pair and of create itself. Both are needed, since the
        // argument for create is often a temporary that is gone before the role is used.
        cast.push_back({family,
                        format("%d-%d", rank, type),
                        [=, r = rank, t = type] { return create(r, t); },
                        {act<Buddy>("run", run), act<Buddy>("shot", shot), act<Buddy>("damage", damage)}});
    }
}

std::vector<Role> makeCast() {
    std::vector<Role> cast;
    addHeroes(cast);
    addEnemies(cast);
    addBosses(cast);
    // Only pairs for which the factories make a figure. Rank 4 with NEWYEAR, for example, is left
    // out because the katana factory returns null for it.
    const std::vector<std::pair<int, int>> all = {
        {1, PLAIN}, {2, PLAIN},   {3, PLAIN},   {4, PLAIN}, {4, SWEETS}, {4, METAL}, {4, SUPERMETAL},
        {5, PLAIN}, {5, NEWYEAR}, {5, FANTASY}, {5, SWAT},  {5, BEACH},  {6, PLAIN}};
    auto costumed = all;
    costumed.push_back({5, VALENTINE});
    addBuddies(cast, "katana", all, NormalBuddyAnimation::create);
    addBuddies(cast, "thunder", costumed, ThunderBuddyAnimation::create);
    addBuddies(cast, "fire", costumed, FireBuddyAnimation::create);
    addBuddies(cast, "water", all, SplushBuddyAnimation::create);
    // This factory knows ranks only. The type is dropped in the call but still appears in the
    // role's name.
    addBuddies(cast, "cure", {{2, PLAIN}, {3, PLAIN}},
               [](int rank, int) { return CureBuddyAnimation::create(rank); });
    addBuddies(cast, "master", {{2, PLAIN}, {3, PLAIN}},
               [](int rank, int) { return MasterBuddyAnimation::create(rank); });
    // Two classes share this family, one for each rank, so the rank serves just for the name and
    // each class needs its own call.
    addBuddies(cast, "mecha", {{5, PLAIN}}, [](int, int) { return MechaBuddyAnimation::create(); });
    addBuddies(cast, "mecha", {{6, PLAIN}}, [](int, int) { return MechaBuddyRare6Animation::create(); });
    addBuddies(cast, "cosmo", {{5, PLAIN}, {6, PLAIN}},
               [](int rank, int) { return CosmoBuddyAnimation::create(rank); });
    // Holds only while nothing stands between COSMO and NOBODY, so a kind inserted there stops the
    // build.
    static_assert(NOBODY == COSMO + 1, "Add the new kind of companion here, too.");
    return cast;
}

}

// The list is made once and lives until the program ends, so references to its roles stay valid.
const std::vector<Role>& wholeCast() {
    static const std::vector<Role> cast = makeCast();
    return cast;
}

// The search path comes first because addAtlas gets a bare file name without its directory. A
// missing directory throws instead of giving false, and atlases from an earlier call count towards
// the result, too.
bool loadPictures() {
    Files::shared().setSearchPaths({ASSETS});
    for (const auto& file : std::filesystem::directory_iterator(ASSETS)) {
        const std::string name = file.path().filename().string();
        if (name.starts_with("tex_") && name.ends_with("-hd.plist")) FrameCache::shared().addAtlas(name);
    }
    return !FrameCache::shared().atlases().empty();
}
