/*
 * Describes goods from two constant tables, which can be searched by either of two numbers, and
 * turns a row into a sentence and a picture for a dialog. A search for a quest tries the small
 * table of exceptions first and falls back to the main one; a search by kind uses the main table
 * only. Results point into the tables, so they stay valid and nobody frees them. An unknown number
 * gives null, which callers must check before they pass the row on by reference.
 */
#include "game/server/Presents.h"

#include "game/phone/Texts.h"
#include "game/server/BuddyMaster.h"

#include <algorithm>

namespace kirzo {

namespace {

// Can't be found by accident, since find() refuses negative numbers.
constexpr int never = -1;

// Type and kind are separate numberings that often differ: type 10 is kind 9, while kind 10 is
// type 11. Each number may occur only once in its column, because find() stops at the first match.
// Texts are stored by address and read when a row is used.
const Present presents[] = {
    {0,  1,  &t00211, &t00225, "img_gold_01.png"             },
    {1,  2,  &t00148, nullptr, "img_gem_plus_s_01.png"       },
    {2,  3,  &t00050, nullptr, "img_roll_thunder_s_03.png"   },
    {3,  4,  &t00048, nullptr, "img_roll_s_02_plus_01.png"   },
    {4,  5,  &t00227, nullptr, "ico_life_02.png"             },
    {5,  6,  &t00209, nullptr, "img_cheese_01.png"           },
    {6,  7,  &t00210, nullptr, "img_cheese_02.png"           },
    {7,  8,  &t00269, nullptr, ""                            },
    {8,  12, &t00319, &t00171, "img_bonus_stage_01.png"      },
    {9,  13, &t00323, nullptr, "img_alchemy_s_02.png"        },
    {10, 9,  &t00049, nullptr, "img_roll_change_02.png"      },
    {11, 10, &t00262, nullptr, "img_add_start_s_02.png"      },
    {12, 11, &t00174, nullptr, "img_add_score_s_02.png"      },
    {14, 14, &t00211, &t00461, "img_item_christmas_01.png"   },
    {15, 15, &t00209, &t00464, "img_item_christmas_02.png"   },
    {16, 16, &t00148, &t00465, "img_item_christmas_03.png"   },
    {17, 17, &t00210, &t00460, "img_item_christmas_04.png"   },
    {18, 18, &t00211, &t00463, "img_item_newyear_01.png"     },
    {19, 19, &t00209, &t00466, "img_item_newyear_02.png"     },
    {20, 20, &t00148, &t00467, "img_item_newyear_03.png"     },
    {21, 21, &t00209, &t00462, "img_item_newyear_04.png"     },
    {22, 22, &t00211, &t00478, "img_item_valentine_01.png"   },
    {23, 23, &t00148, &t00480, "img_item_valentine_02.png"   },
    {24, 24, &t00210, &t00479, "img_item_whiteday_01.png"    },
    {25, 25, &t00450, nullptr, "img_ticket_gacha_01.png"     },
    {26, 26, &t00210, &t00520, "img_item_april_01.png"       },
    {27, 27, &t00210, &t00520, "img_item_may_01.png"         },
    {28, 28, &t00210, &t00572, "img_item_junebride_01.png"   },
    {29, 29, &t00210, &t00600, "img_item_summer_01.png"      },
    {30, 30, &t00210, &t00616, "img_item_nezumihanabi_01.png"},
};

// Presents that quests name or show differently, and the mascot, whom only quests give.
const Present questPresents[] = {
    {8,             12,    &t00319, &t00320, "img_bonus_stage_01.png" },
    {9,             13,    &t00323, nullptr, "img_alchemy_s_01.png"   },
    {10,            9,     &t00049, nullptr, "img_roll_change_01.png" },
    {11,            10,    &t00294, nullptr, "img_add_start_s_01.png" },
    {12,            11,    &t00295, nullptr, "img_add_score_s_01.png" },
    {mascotPresent, never, &t00456, &t00459, "img_chara_s_100.png"    },
    {25,            25,    &t00450, &t00450, "img_ticket_gacha_01.png"},
};

// `number` selects the column to compare, so one search serves both numberings. Without the test
// for negative numbers, looking for kind -1 could return a row marked `never`.
template <size_t n> const Present* find(const Present (&table)[n], int Present::*number, int wanted) {
    const auto row = std::find_if(std::begin(table), std::end(table),
                                  [&](const Present& present) { return present.*number == wanted; });
    return row == std::end(table) || wanted < 0 ? nullptr : row;
}

}

// The order matters: type 12 is in both tables, and quests must get their own name and picture for
// it. Type 13 exists only among the exceptions, and type 1 only in the main table.
const Present* findPresentOfType(int type) {
    const Present* special = find(questPresents, &Present::type, type);
    return special ? special : find(presents, &Present::type, type);
}

// Kind 13 gives the row of type 9, not the mascot, whose type is 13.
const Present* findPresentOfKind(int kind) { return find(presents, &Present::kind, kind); }

// A present's own sentence receives just the count; the general one receives the name and then the
// count.
std::string describePresent(const Present& present, int count) {
    return present.sentence ? format(*present.sentence, count) : format(t00207, *present.name, count);
}

// The three companion values matter only for a row with an empty picture, which is type 7; for
// other rows they are ignored.
std::string getPresentPicture(const Present& present, int buddyAttr, int buddyRank, int buddyType) {
    return *present.picture ? present.picture
                            : getBuddyFilename(BuddyFileType::face, buddyAttr, buddyRank, buddyType);
}

}
