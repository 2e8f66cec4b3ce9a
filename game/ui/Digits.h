#pragma once

namespace kirzo {

// Ten digits side by side in one picture, and how to put them in a row. Signs are pictures of their own,
// named after the strip: "num_shop_01.png" has "num_shop_comma.png".
struct Digits {
    const char* strip;
    int width, height;     // of one digit
    int spacing;           // between neighbours, usually an overlap
    int commaWidth = 0;    // 0: no commas
};

inline constexpr Digits badgeDigits{"num_batch_a_01.png", 28, 32, -8};    // item badges
inline constexpr Digits questBadgeDigits{"num_batch_c_01.png", 26, 36, -8, 14};
inline constexpr Digits buyDigits{"num_buy_01.png", 34, 44, -10, 20};    // amount of a store row
inline constexpr Digits comboDigits{"num_combo_01.png", 54, 70, -14};
inline constexpr Digits comboEffectDigits{"num_combo_eff_01.png", 54, 70, -14};
inline constexpr Digits countDigits{"num_count_01.png", 112, 141, -8};              // countdown of an offer
inline constexpr Digits distanceDigits{"num_distance_m_01.png", 36, 44, -8, 22};    // distance and score
inline constexpr Digits farDistanceDigits{"num_distance_f_01.png", 48, 62, -8, 28};       // distance on tapes
inline constexpr Digits largeDistanceDigits{"num_distance_l_01.png", 70, 88, -16, 44};    // totals
inline constexpr Digits counterDigits{"num_free_01.png", 30, 36, -8, 22};                 // header counters
inline constexpr Digits levelDigits{"num_lv_01.png", 28, 34, -8, 14};
inline constexpr Digits plainLevelDigits{"num_lv_01.png", 28, 34, -8};    // without commas
inline constexpr Digits smallLevelDigits{"num_lv_s_01.png", 18, 24, -4};
inline constexpr Digits hugeLevelDigits{"num_lv_xl_01.png", 142, 188, -40};
inline constexpr Digits powerDigits{"num_npower_01.png", 28, 34, -10};    // party power
inline constexpr Digits rankDigits{"num_rank_01.png", 40, 42, -6};
inline constexpr Digits scoreDigits{"num_score_01.png", 46, 60, -8, 28};
inline constexpr Digits bonusScoreDigits{"num_score_l_01.png", 62, 80, -10, 32};
inline constexpr Digits shopDigits{"num_shop_01.png", 32, 40, -8, 22};    // prices and scores
inline constexpr Digits oldAmountDigits{"num_sub_s_01.png", 20, 28, 0, 8};
inline constexpr Digits smallPriceDigits{"num_upgrade_01.png", 18, 24, -2, 8};

}
