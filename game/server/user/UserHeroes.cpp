/*
 * Keeps one slot for each kind of hero and works out which hero is active, how he looks and what
 * he costs. Replies fill the slots through setCharacter, while the chosen kind and the mascot's
 * form are values saved on the phone. The two can disagree, so the getters settle it: a chosen
 * hero who isn't owned gives way to RORADI, and a form counts only for an evolved mascot. Prices
 * and attack levels are tables of their own, filled and searched apart from the slots.
 */
#include "game/server/user/UserHeroes.h"

#include "game/phone/Texts.h"
#include "game/server/ReplyFields.h"

#include <algorithm>

namespace kirzo {

namespace {

// Rows without a kind get this, and setCharacter and shotIndex refuse it. A fallback of 0 would
// overwrite the first hero.
constexpr int unknownKind = -1;
constexpr int highestPower = 99999;    // more than any hero has yet; a party's sum must not overflow

const Field<UserCharaData> heroFields[] = {
    {"kind",  &UserCharaData::kind,  unknownKind},
    {"type",  &UserCharaData::type,  0          },
    {"level", &UserCharaData::level, 1          },
};

const Field<CharaInfo> priceFields[] = {
    {"kind",        &CharaInfo::kind,        0                 },
    {"paytype",     &CharaInfo::paytype,     int(PayType::gold)},
    {"coin",        &CharaInfo::coin,        0                 },
    {"gem",         &CharaInfo::gem,         0                 },
    {"unlocklevel", &CharaInfo::unlocklevel, 0                 },
    {"isEvo",       &CharaInfo::isEvo,       0                 },
};

// A row of "shotMaster" is an array in this order.
struct ShotRow : ShotInfo {
    int level = 0, type = 0, kind = 0;
};
// Values are matched by position, so moving a line here would put them into the wrong members.
const Field<ShotRow> shotFields[] = {
    {"rate",      &ShotRow::rate,      0          },
    {"level",     &ShotRow::level,     0          },
    {"power",     &ShotRow::power,     0          },
    {"gold",      &ShotRow::gold,      0          },
    {"shotPower", &ShotRow::shotPower, 0          },
    {"type",      &ShotRow::type,      0          },
    {"gem",       &ShotRow::gem,       0          },
    {"kind",      &ShotRow::kind,      unknownKind},
};

std::string shownKey(int kind) { return format("charaShown%d", kind); }

}

std::string getCharaName(int kind) {
    switch (kind) {
    case SAYURI: return t00246;
    case HANZO: return t00247;
    case HANA: return t00263;
    case KAGE: return t00264;
    default: return t00245;
    }
}

UserHeroes::UserHeroes() : shots(heroKinds * heroTypes * heroLevels) {
    forgetCharacters();
    // Asks the storage itself, since characterKind is 0 both when nothing is saved and when kind 0
    // was chosen.
    const bool isKindSaved = ZTLocalDataManager::loadData("characterkind") != nullptr;
    if (!isKindSaved && mokkaForm != 0) mokkaForm = 0;    // left over from another hero
}

const UserCharaData& UserHeroes::getCharacter(int kind) const {
    return characters[kind >= 0 && kind < heroKinds ? kind : int(RORADI)];
}

const UserCharaData& UserHeroes::getActiveCharacter() const {
    // The saved choice isn't changed here, so the hero is active again once a reply has brought
    // him back.
    return getCharacter(isPossessionCharacter(characterKind) ? int(characterKind) : int(RORADI));
}

std::vector<UserCharaData> UserHeroes::getCharcterList() const {
    std::vector<UserCharaData> owned;
    std::copy_if(std::begin(characters), std::end(characters), std::back_inserter(owned),
                 [](const UserCharaData& hero) { return hero.owned; });
    return owned;
}

void UserHeroes::setCharacter(int kind, int type, int level) {
    if (kind < 0 || kind >= heroKinds) return;
    // Keeps kind equal to the index, which setActiveCharacterLevel relies on. Type 3 becomes 1,
    // level 0 becomes 1 and level 20 becomes 15.
    characters[kind] = {true, kind, std::clamp(type, 0, heroTypes - 1), std::clamp(level, 1, heroLevels)};
}

void UserHeroes::setCharacters(const Array* rows) {
    for (const UserCharaData& hero : readRows(rows, heroFields))
        setCharacter(hero.kind, hero.type, hero.level);
}

void UserHeroes::forgetCharacters() {
    // RORADI stays owned, but he too goes back to type 0 and level 1.
    for (int kind = 0; kind < heroKinds; ++kind) characters[kind] = {.owned = kind == RORADI, .kind = kind};
}

// An evolved mascot who runs in his first look has its highest level.
UserCharaData UserHeroes::getRunner() const {
    UserCharaData hero = getActiveCharacter();
    if (hero.kind != MOKKA) return hero;
    const int form = getActiveMokkaEvolutionType();
    // Needs the owned type, so it comes before the form replaces it: type 1 at level 4 with form 0
    // runs as type 0 at level 15.
    if (hero.type && !form) hero.level = heroLevels;
    hero.type = form;
    return hero;
}

std::string UserHeroes::getActiveCharacterPicture(const std::string& start) const {
    const UserCharaData& hero = getActiveCharacter();
    const bool isMokka = hero.kind == MOKKA;
    const bool isEvolved = isMokka ? getActiveMokkaEvolutionType() != 0 : hero.type == 1;
    // MOKKA's number is his kind itself, the others' is one more: kind 1 gives "02".
    return format("%s%02d%s.png", start, isMokka ? int(MOKKA) : hero.kind + 1, isEvolved ? "_01" : "");
}

void UserHeroes::setActiveCharacterLevel(int level) {
    // If the chosen hero isn't owned, this changes RORADI's level.
    characters[getActiveCharacter().kind].level = std::clamp(level, 1, heroLevels);
}

void UserHeroes::changeCharacterKind(int kind) {
    // Ownership isn't checked here but in getActiveCharacter.
    if (kind >= 0 && kind < heroKinds) characterKind = kind;
}

bool UserHeroes::isCharacterShown(int kind) const {
    return toInt(ZTLocalDataManager::loadData(shownKey(kind)).get()) != 0;
}

void UserHeroes::setCharacterShown(int kind) {
    ZTLocalDataManager::saveData(BooleanValue::create(true), shownKey(kind));
}

int UserHeroes::getActiveMokkaEvolutionType() const {
    return characters[MOKKA].type == 1 ? int(mokkaForm) : 0;
}

void UserHeroes::setCharaInfo(const Dictionary* reply) {
    prices = readRows(reply->getArray("charaMaster"), priceFields);
    // The free row for kind 0 comes first, so it wins over one from the server, and getCharaInfo
    // can use front() even if no prices came.
    prices.insert(prices.begin(), CharaInfo());
}

const CharaInfo& UserHeroes::getCharaInfo(int kind) const {
    const auto price =
        std::find_if(prices.begin(), prices.end(), [kind](const CharaInfo& row) { return row.kind == kind; });
    return price == prices.end() ? prices.front() : *price;
}

int UserHeroes::shotIndex(int kind, int level, int type) {
    if (kind < 0 || kind >= heroKinds || level < 1 || level > heroLevels || type < 0 || type >= heroTypes)
        return -1;
    // Each kind has 30 places, 15 for each type: kind 1, type 1, level 3 gives (1 * 2 + 1) * 15 +
    // 3 - 1 = 47.
    return (kind * heroTypes + type) * heroLevels + level - 1;
}

void UserHeroes::setShotMast(const Dictionary* reply) {
    const Array* rows = reply->getArray("shotMaster");
    for (int i = 0; rows && i < rows->count(); ++i) {
        ShotRow row;
        readFields(rows->getArray(i), row, shotFields);
        for (int* power : {&row.power, &row.shotPower}) *power = std::clamp(*power, 0, highestPower);
        const int index = shotIndex(row.kind, row.level, row.type);
        // The copy drops level, type and kind, which the index already expresses. Places that the
        // reply doesn't list keep their values.
        if (index >= 0) shots[index] = row;
    }
}

ShotInfo UserHeroes::getShotInfo(int kind, int level, int type) const {
    const int index = shotIndex(kind, level, type);
    return index < 0 ? ShotInfo() : shots[index];
}

}
