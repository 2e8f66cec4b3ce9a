/*
 * Picks one hint by weighted chance from a fixed table that holds each text in Japanese and
 * English. getTips draws a number, walks down the table taking off each weight, and returns the
 * text of the row where the number drops below zero. The manager keeps no data of its own, so the
 * table alone decides what can appear.
 */
#include "game/phone/TipsManager.h"

#include "game/Engine.h"
#include "game/phone/LanguageManager.h"

#include <ctime>

namespace kirzo {

namespace {

struct Tip {
    int weight;    // chance in per cent
    const char *japanese, *english;
};

// The weights add up to exactly 100, the range of the draw. Whoever adds a hint or raises a weight
// has to take as much from other rows: with a larger sum the last rows get rarer or never come up,
// with a smaller one some draws find no row.
constexpr Tip tips[] = {
    {7, "強い友だちのフォーメーション\nをみて、つかって研究じゃ。",
     "Train yourself by watching \nthe formations of your friends \nwith high scores carefully."},
    {7, "主人公と味方をバランスよく\nパワーアップじゃ。",
     "Upgrade both the main \ncharacter and buddies to \nmaintain balance."},
    {7, "ファイアーの爆弾は硬いボス\n退治には欠かせないぞ。",
     "Fire Bomb is necessary \nto defeat the tough boss."},
    {7, "横の敵にはサンダーで\n攻撃するのがいいぞ。",
     "Using Thunder is the best \nway to attack the enemies \non the side."},
    {4, "スタート時に桜が舞えば\n宝箱の予感じゃ……。",
     "When the Cherry blossoms \nperform dance at the game \nstart, it seems that the \nTreasure Chest would "
     "appear."},
    {5, "星が多いほど\n強い味方なんじゃ！",
     "\nThe more Stars you get, \nthe stronger support \nyou would get.\n"},
    {1, "ロラディには兄がいるらしいが、\nどこにいったんじゃろうな……。",
     "\nI’ve heard that RORADI \nhas a brother though, \nwhere on earth is he..?\n"},
    {1, "たまには音を出してプレイする\nのもいいぞ。ただし周りに迷惑が\nかからないように！",
     "Why don't you play the \ngame with the music on?\nBut, remember! Never \nmake a nuisance of yourself!"},
    {4, "障害物を殴り飛ばすキルゾが\nおるらしいぞ！",
     "Did you know that there's \na kirzo that knocks off\nobstacles!"},
    {5, "たまに手に入るチーズは\n合成素材として使えるのじゃ。",
     "The cheese that you get \noccasionally can be used \nas a fusion material."},
    {5, "味方同士を合成することで\nレベルが上がって強くなるぞ。",
     "By fusing your buddies, \nthe level will increase and \nbecome more powerful!"},
    {5, "味方キルゾ軍団の強さはゲーム中に\nKirzo powerとして表示されるぞ。",
     "The power of the Kirzo\nBuddies troops is displayed\nas the Kirzo power during\nthe game play."},
    {6, "味方を増やすにはゴールドをためて\n味方ガチャをまわすのじゃ！",
     "Collect Gold and play the\nBuddy Lotto \nto increase your buddies!"},
    {5, "たまに現れる宝箱！\nお主は見たことがあるかのぉ。",
     "It's a Treasure Chest\nsometimes appears!\nHave you ever seen it?"},
    {5, "たまに現れる金の猫。\n倒せればスコアも入るぞ！",
     "It's a Gold Cat sometimes\nappears.\nWhen you defeat it, you will\nget some scores!"},
    {6, "危ない時は迷わず\nカエルを召喚するのじゃ！", "Don't hesitate to summon \na frog when in danger!"},
    {7, "サンダーの雷には\n射程距離があるぞ。", "Thunder's lightning has a\nrange."},
    {7, "ポイズナーの毒弾は\n徐々に敵のHPを減らすぞ。",
     "Poisoner's poison bullets will\ndamage the Enemies' HP\ngradually."},
    {6, "レベル上限まで味方を育てると\n進化合成が可能かもしれんぞ！",
     "Raise your Buddy up its \nmaximum and Evolution \nmay become possible!"},
};

}

TipsManager* TipsManager::getInstance() {
    // Made at the first call and kept until the program ends, so callers must not delete it.
    static TipsManager manager;
    return &manager;
}

std::string TipsManager::getTips() const {
    // The clock counts in whole seconds, so calls within one second start from the same seed.
    seedRandom(std::time(nullptr));
    int draw = randomInt(100);
    for (const Tip& tip : tips) {
        // A draw of 30 becomes 23, 16, 9 and 2 after the first four rows; the fifth, with weight
        // 4, brings it to -2 and is chosen.
        draw -= tip.weight;
        if (draw < 0)
            return LanguageManager::getLanguage() == LanguageCode::japanese ? tip.japanese : tip.english;
    }
    // Reached only if the draw is not below the sum of the weights.
    return {};
}

}
