#pragma once

#include "game/server/user/SavedValue.h"
#include "rules/Heroes.h"

namespace kirzo {

std::string getCharaName(int kind);    // in the player's language

// A hero.
struct UserCharaData {
    bool owned = false;
    int kind = 0;
    int type = 0;     // 1: evolved
    int level = 1;    // of the attack, 1 to 15
};

// What an attack level costs and gives: `rate` shots in 6 seconds, and `power` for the party's total.
struct ShotInfo {
    int gold = 0, gem = 0, shotPower = 0, rate = 0, power = 0;
};

enum class PayType { gold = 1, gems = 2, either = 3 };

// What a hero costs, and the user level that unlocks him.
struct CharaInfo {
    int kind = 0, paytype = int(PayType::gold), coin = 0, gem = 0, unlocklevel = 0, isEvo = 0;
};

// The player's heroes, the active one, and the prices of attack levels and more heroes.
class UserHeroes {
public:
    static constexpr int heroKinds = MOKKA + 1, heroTypes = 2, heroLevels = 15;

    UserHeroes();

    const UserCharaData& getCharacter(int kind) const;    // RORADI if there is no such kind
    const UserCharaData& getActiveCharacter() const;      // RORADI if the chosen one isn't owned
    UserCharaData getRunner() const;    // the active one as he runs: the mascot in his chosen look
    std::vector<UserCharaData> getCharcterList() const;    // those owned, by kind
    bool isPossessionCharacter(int kind) const { return getCharacter(kind).owned; }
    void setCharacter(int kind, int type, int level);    // now owned
    void setCharacters(const Array* rows);               // "charaList", "addCharaList"
    void forgetCharacters();                             // all but the first
    // The active hero's picture file: "img_chara_" gives "img_chara_01_01.png" for an evolved first hero.
    std::string getActiveCharacterPicture(const std::string& start) const;
    void setActiveCharacterLevel(int level);
    void changeCharacterKind(int kind);

    bool isCharacterShown(int kind) const;    // seen in the list of heroes; until then marked as new
    void setCharacterShown(int kind);

    int getActiveMokkaEvolutionType() const;    // the mascot's look; once evolved, he can keep the first
    void setActiveMokkaEvolutionType(int form) { mokkaForm = form; }

    void setCharaInfo(const Dictionary* reply);
    const CharaInfo& getCharaInfo(int kind) const;    // free for RORADI and for kinds without a price
    void setShotMast(const Dictionary* reply);
    ShotInfo getShotInfo(int kind, int level, int type) const;    // all 0 if there is no such hero

private:
    static int shotIndex(int kind, int level, int type);    // -1: no such hero

    UserCharaData characters[heroKinds];
    SavedValue<int> characterKind{"characterkind", 0, 0, heroKinds - 1};
    SavedValue<int> mokkaForm{"mokkaevotype", 0, 0, 1};
    std::vector<CharaInfo> prices{CharaInfo()};
    std::vector<ShotInfo> shots;
};

}
