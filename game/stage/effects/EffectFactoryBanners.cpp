#include "game/stage/effects/EffectFactory.h"

#include "game/server/BuddyMaster.h"
#include "game/server/User.h"
#include "game/stage/CourseShape.h"
#include "game/stage/effects/Notices.h"
#include "game/ui/Add.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A boss comes: the halves of a warning band rush in from both sides, then his name lights up. 64 frames.
// In the notice layer at its origin, z 0.
const Part bossNameParts[] = {
    {"rightHalf", "bs_name_p2.png", "figure", 0, {0.5, 0.5}},
    {"leftHalf",  "bs_name_p1.png", "figure", 0, {0.5, 0.5}},
    {"name",      "bs_name_{boss}.png", "figure", 0, {0.5, 0.5}},
};

const State bossName{.rate = 30, .rows = {
    {"rightHalf", {760, 605},  2,    0,    0,    "move t6 -444,0 t5 4,0;"
                                                 "fade t6 255 d50 t4 0; then d61 remove"},
    {"leftHalf",  {-120, 605}, 2,    0,    0,    "move t6 444,0 t5 -4,0;"
                                                 "fade t6 255 d50 t4 0; then d61 remove"},
    {"name",      {320, 615},  2,    0,    0,    "fade d10 t5 255 d45 t4 0"},
    {"figure",    keep,        keep, keep, keep, "then d64 remove"},
}};

// A raid boss comes: his name and his level sink into place. 84 frames.
// In the notice layer at its origin, z 0. The name is his own picture, bs_name_101.png to bs_name_110.png.
// The code adds the level as a number.
const Part raidBossNameParts[] = {
    {"name",  "bs_name_{boss}.png", "figure", 0, {0.5, 0.5}},
    {"level", nullptr,           "figure", 0, {0.5, 0.5}},
};

const State raidBossName{.rate = 30, .rows = {
    {"name",   {320, 645}, 2,    0,    0,    "move d4 t5 0,-30 d71 t4 0,-10; fade d4 t5 255 d71 t4 0"},
    {"level",  {368, 603}, 1,    0,    0,    "move d4 t5 0,-30 d71 t4 0,-10; fade d4 t5 255 d71 t4 0"},
    {"figure", keep,       keep, keep, keep, "then d84 remove"},
}};

// Below it, his weak point: the mark of the element slams onto its plate and flashes. 84 frames.
// On his name, at its origin, z 0, for raid bosses 107 to 110 only. Both marks show that element.
const Part weakPointParts[] = {
    {"plate",   "bg_weak_point_01.png", "figure", 0, {0.5, 0.5}},
    {"element", "{element}",   "figure", 0, {0.5, 0.5}},
    {"flash",   "{element}",   "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State weakPoint{.rate = 30, .rows = {
    {"plate",   {320, 538},     2,    0,    0,    "move d4 t5 0,-30 d71 t4 0,-10; fade d4 t5 255 d71 t4 0"},
    {"element", {486.4, 509.6}, 3,    0,    0,    "move d80 t4 0,-10;"
                                                  "scale d14 t9 1.218 t1 1.2;"
                                                  "fade d9 t5 255 d66 t4 0"},
    {"flash",   {486.4, 509.6}, 1.2,  0,    0,    "fade j24 255 t11 0; then d35 normal d1 remove"},
    {"figure",  keep,           keep, keep, keep, "then d84 remove"},
}};

// A friend's squad runs along: a frame round the course blinks, with his picture and name in it. 4 seconds.
// Among the item effects at their origin, z -20, at the start of a run with a hired squad.
// The code adds the name (a label) and the picture, 66 wide, which may still be loading.
const Part friendHiredParts[] = {
    {"frameBottom", "game_hire_bg_03.png",         "figure", 0, {0.5, 0.5}},
    {"frameRight",  "game_hire_bg_02_02.png",      "figure", 0, {0.5, 0.5}},
    {"frameLeft",   "game_hire_bg_02_01.png",      "figure", 0, {0.5, 0.5}},
    {"frameTop",    "game_hire_bg_01.png",         "figure", 0, {0.5, 0.5}},
    {"title",       "logo_shop_hire_01.png",       "figure", 0, {0.5, 0.5}},
    {"plate",       "game_record_id_bg_01.png",    "figure", 0, {0.5, 0.5}, {.at = {222, 320}}},
    {"name",        nullptr,                       "figure", 0, {0, 1},     {.at = {124, 328}}},
    {"photoGround", "ico_profile_bg_03.png",       "figure", 0, {0.5, 0.5}, {.at = {69, 319}}},
    {"photo",       "list_rank_ico_master_01.png", "figure", 0, {0.5, 0.5}, {.at = {69, 319}, .scale = 0.75}},
    {"photoFrame",  "ico_profile_bg_01.png",       "figure", 0, {0.5, 0.5}, {.at = {69, 319}}},
};

const State friendHired{.rate = 30, .rows = {
    {"frameBottom", {320, 20},  1,       0,    0,    "fade t14 255 (t15 76 t15 255)3 t15 0"},
    {"frameRight",  {632, 206}, {1, 83}, 0,    0,    "fade t14 255 (t15 76 t15 255)3 t15 0"},
    {"frameLeft",   {8, 206},   {1, 83}, 0,    0,    "fade t14 255 (t15 76 t15 255)3 t15 0"},
    {"frameTop",    {320, 394}, 1,       0,    0,    "fade t14 255 (t15 76 t15 255)3 t15 0"},
    {"title",       {85, 393},  1,       0,    0,    "fade t14 255 (t15 76 t15 255)3 t15 0"},
    {"figure",      keep,       keep,    keep, keep, "then d120 remove"},
}};

// The run gets faster: "speed up" lights up high on the screen and sinks as it fades. 1.45 seconds.
// In the notice layer at its origin, z 0.
const Part speedUpParts[] = {
    {"words", "speed_up.png", "figure", 0, {0.5, 0.5}},
};

const State speedUp{.rate = 100, .rows = {
    {"words",  {320, 820}, 1,    0,    0,    "move d115 t30 0,-30; fade t30 255 d85 t30 0"},
    {"figure", keep,       keep, keep, keep, "then d145 remove"},
}};

// A cage is coming: above its lane a bubble hops into view and throbs. 57 frames.
// In the notice layer, z 0.
const Part callForHelpParts[] = {
    {"bubble", "buddy_help.png", "figure", 0, {0.5, 1}},
};

const State callForHelp{.rate = 30, .rows = {
    {"bubble", {0, 0}, 0.5,  0,    0,    "move t4 0,-10 d47 t6 0,-20;"
                                         "scale t4 1.1 t2 0.9 t2 1 d9 t4 1.1 t3 1 d10 t4 1.1 t3 1;"
                                         "fade t4 255 d47 t6 0"},
    {"figure", keep,   keep, keep, keep, "then d57 remove"},
}};

// Bonus points: a dark band with words and number rises, pauses and rises out of sight. 59 frames.
// In the effect layer at its origin, z 0. During a warp the words are logo_socre_bonus_02.png.
// The code adds the number.
const Part bonusScoreParts[] = {
    {"band",   "socre_bonus_bg_01.png",   "figure", 0, {0.5, 0.5}},
    {"words",  "logo_socre_bonus_{words}.png", "figure", 0, {0.5, 0.5}},
    {"number", nullptr,                   "figure", 0, {0.5, 0.5}},
};

const State bonusScore{.rate = 30, .rows = {
    {"band",   {320, 430}, 1,    0,    0,    "move t14 0,50 d30 t5 0,17 t10 0,33; fade t14 255 d35 t10 0"},
    {"words",  {320, 496}, 1,    0,    0,    "move t14 0,50 d30 t5 0,17 t10 0,33; fade t14 255 d35 t10 0"},
    {"number", {319, 430}, 1,    0,    0,    "move t14 0,50 d30 t5 0,17 t10 0,33; fade t14 255 d35 t10 0"},
    {"figure", keep,       keep, keep, keep, "then d59 remove"},
}};

// Replaces one that is still visible. 45 frames.
const State nextBonusScore{.rate = 30, .rows = {
    {"band",   {320, 480}, 1,    0,    255,  "move d30 t5 0,17 t10 0,33; fade d35 t10 0"},
    {"words",  {320, 546}, 1,    0,    255,  "move d30 t5 0,17 t10 0,33; fade d35 t10 0"},
    {"number", {319, 480}, 1,    0,    255,  "move d30 t5 0,17 t10 0,33; fade d35 t10 0"},
    {"figure", keep,       keep, keep, keep, "then d45 remove"},
}};

// The tape is cut in the lucky zone: "good" rises, pauses and rises out of sight. 59 frames.
// In the notice layer at its origin, z 0. For the inner zone it is Logo_turn_point_good_02.png, "perfect".
const Part luckZoneParts[] = {
    {"words", "Logo_turn_point_good_{words}.png", "figure", 0, {0.5, 0.5}},
};

const State luckZone{.rate = 30, .rows = {
    {"words",  {321, 341}, 1,    0,    0,    "move t14 0,50 d30 t5 0,16.65 t10 0,33.4;"
                                             "fade t14 255 d35 t10 0"},
    {"figure", keep,       keep, keep, keep, "then d59 remove"},
}};

const State nextLuckZone{.rate = 30, .rows = {
    {"words",  {321, 391}, 1,    0,    255,  "move d30 t5 0,16.65 t10 0,33.4; fade d35 t10 0"},
    {"figure", keep,       keep, keep, keep, "then d45 remove"},
}};

// The record is beaten: its words hop into the upper right corner, sparkles run over them. 39 frames.
// In the notice layer, z 10, between the score and the party's power. Afterwards the words keep blinking.
const Part newRecordParts[] = {
    {"words",    "logo_new_record_s_01.png", "figure", 0, {0.5, 0.5}},
    {"sparkle1", "eff_new_record_01.png",    "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle2", "eff_new_record_01.png",    "figure", 0, {0.5, 0.498},   {.additive = true}},
    {"sparkle3", "eff_new_record_01.png",    "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle4", "eff_new_record_01.png",    "figure", 0, {0.498, 0.502}, {.additive = true}},
    {"sparkle5", "eff_new_record_01.png",    "figure", 0, {0.502, 0.502}, {.additive = true}},
    {"sparkle6", "eff_new_record_01.png",    "figure", 0, {0.5, 0.494},   {.additive = true}},
};

const State newRecord{.rate = 30, .rows = {
    {"words",    {536, 878},     1,     0,    0,    "move t6 0,22.35 t2 0,-3.55 t1 0,1.2;"
                                                    "fade t6 171 t2 227 t1 255"},
    {"sparkle1", {602.5, 892.9}, 1,     0,    0,    "scale d9 t5 1.208 t5 1.417;"
                                                    "fade d9 t5 204 t5 0; then d20 remove"},
    {"sparkle2", {514.3, 890.3}, 1.088, 0,    0,    "scale d13 t5 1.315 t5 1.542;"
                                                    "fade d13 t5 204 t5 0; then d24 remove"},
    {"sparkle3", {465, 904.4},   0.912, 0,    0,    "scale d17 t5 1.102 t5 1.292;"
                                                    "fade d17 t5 204 t5 0; then d28 remove"},
    {"sparkle4", {575, 903.7},   0.794, 0,    0,    "scale d21 t5 0.96 t5 1.125;"
                                                    "fade d21 t5 204 t5 0; then d32 remove"},
    {"sparkle5", {499.7, 890.7}, 0.89,  0,    0,    "scale d25 t5 1.075 t5 1.26;"
                                                    "fade d25 t5 204 t5 0; then d36 remove"},
    {"sparkle6", {610, 902.2},   0.912, 0,    0,    "scale d29 t5 1.102 t5 1.292;"
                                                    "fade d29 t5 204 t5 0; then d39 remove"},
    {"figure",   keep,           keep,  keep, keep, "then d39 call"},
}};

// The words blink for the rest of the run, once a second.
const State newRecordBlink{.rate = 30, .loop = true, .rows = {
    {"words", {536, 898}, 1, 0, 255, "fade t14 0 t15 255 d1"},
}};

// Points where they were scored: the number rises and fades. 29 frames. Seen only with the debug display on.
// In the effect layer at that place, z 0. The code adds the number.
const Part scorePopUpParts[] = {
    {"number", nullptr, "figure", 0, {0.5, 0.5}},
};

const State scorePopUp{.rate = 30, .rows = {
    {"number", {0, 0}, 1,    0,    0,    "move t14 0,48.3 t5 0,17.3 t10 0,34.5; fade t14 255 d5 t10 0"},
    {"figure", keep,   keep, keep, keep, "then d29 remove"},
}};

// clang-format on

// Its words keep blinking until the run ends.
class NewRecordBanner : public ZTSpriteCluster {
public:
    bool init() override {
        parts.build(newRecordParts);
        parts.play(newRecord, {this, [this] { parts.play(newRecordBlink); }});
        return true;
    }

private:
    KeyframePlayer parts{*this};
};

// In a dash, bonuses come faster than their words fade, so each one replaces the last.
void playBonus(Node* parent, int z, Notice notice, std::span<const Part> parts, const State& first,
               const State& next, GivenParts given, KeyframePlayer::Names names) {
    const State& state = endNotice(notice) ? next : first;
    announce(playEffect(parent, {}, z, parts, state, {}, given, names), notice);
}

constexpr Digits raidLevelDigits{"num_distance_m_01.png", 36, 44, 0, 22};
constexpr const char* masterPhoto = "list_rank_ico_master_01.png";

}

void EffectFactory::createNearBossInfo(int boss, Node* parent, int z) {
    announce(playEffect(parent, {}, z, bossNameParts, bossName, {}, {}, {{"boss", format("%02d", boss)}}),
             Notice::bossName);
}

Node* EffectFactory::createNearRaidBossInfo(int raidBoss, Node* parent, int z) {
    const int level = User::getInstance()->getRaidInfo()->lv;
    const Ptr<Figure> name = playEffect(
        parent, {}, z, raidBossNameParts, raidBossName, {},
        {{"level", ZTNumberLayer::create(level, {.digits = raidLevelDigits, .align = NumAlign::center})}},
        {{"boss", std::to_string(raidBoss)}});
    announce(name, Notice::bossName);
    return name;
}

void EffectFactory::createRaidBossWeak(int attribute, Node* parent, int z) {
    playEffect(parent, {}, z, weakPointParts, weakPoint, {}, {},
               {{"element", getBuddyElementIconFilename(attribute, PLAIN, false)}});
}

void EffectFactory::createSpeedUpInfo(Node* parent, int z) {
    announce(playEffect(parent, {}, z, speedUpParts, speedUp), Notice::speedUp);
}

void EffectFactory::createCallForHelp(Node* parent, Point point, int z) {
    const Notice notice = point.x < laneX[laneCount - 1] ? Notice::help : Notice::cornerHelp;
    announce(playEffect(parent, point, z, callForHelpParts, callForHelp), notice);
}

void EffectFactory::createAddScore(int score, Node* parent, Point point, int z) {
    playEffect(
        parent, point, z, scorePopUpParts, scorePopUp, {},
        {{"number", ZTNumberLayer::create(score, {.digits = scoreDigits, .align = NumAlign::center})}});
}

void EffectFactory::createAddBonusScore(int score, bool inWarp, Node* parent, int z) {
    const NumberStyle style{
        .digits = bonusScoreDigits, .align = NumAlign::center, .prefix = "sign_plus", .prefixWidth = 62};
    playBonus(parent, z, Notice::points, bonusScoreParts, bonusScore, nextBonusScore,
              {{"number", ZTNumberLayer::create(score, style)}}, {{"words", inWarp ? "02" : "01"}});
}

void EffectFactory::createLuckZoneBonus(bool inner, Node* parent, int z) {
    playBonus(parent, z, Notice::praise, luckZoneParts, luckZone, nextLuckZone, {},
              {{"words", inner ? "02" : "01"}});
}

void EffectFactory::createNewRecode(Node* parent, int z) { parent->addChild(make<NewRecordBanner>(), z); }

// The friend whose team is running; his picture may still be loading.
void EffectFactory::createRentalInfoEffect(Node* parent, int z) {
    const RankingCellData* friendRow = User::getInstance()->rentalBuddy.get();
    if (!friendRow) return;
    auto name = ZTLabelTTF::create(friendRow->nickname, 20, {392, 18}, Align::left);
    const std::string& address = friendRow->photoURL;
    auto photo = address == masterPhoto ? Sprite::createOrEmpty(masterPhoto) : Sprite::create();
    playEffect(parent, {}, z, friendHiredParts, friendHired, {}, {{"name", name}, {"photo", photo}});
    if (!address.empty() && address != masterPhoto) NodeUtil::setImageFromURL(photo, address, 66, 66, true);
}

}
