/*
 * Draws one quest as a card whose height depends on the kind of quest. heightFor decides first
 * whether a quest can be shown at all, and build relies on that answer. build then takes the task
 * from the first condition and the reward from the first present, and adds either the pearls or a
 * progress bar where they apply. The task's words come from the `tasks` table, which is checked
 * against rules/Quests.h at compile time.
 */
#include "game/screens/home/QuestCard.h"

#include "game/phone/LanguageManager.h"
#include "game/phone/Texts.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/server/Event.h"
#include "game/server/Presents.h"
#include "game/server/QuestInfo.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTExternalSprite.h"
#include "rules/Quests.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float cardWidth = 616, cardHeight = 238, pearlCardHeight = 362;
constexpr float groundFoot = 32, groundHead = 46,
                groundPicture = 2;    // heights; the middle picture is stretched
constexpr float pearlDistance = 116, nameRoom = 556, nameBesideMark = 480, rewardRoom = 134;

// The task for each type of condition. Its text is given the boss's name, if there is one, then the number.
struct Task {
    QuestConditionType type;
    // Points to the text variable, not to its characters, so the table can be constant while the
    // text is read when a card is built.
    const char* const* text;
    int boss = 0;    // numbered as in the daily quests; 0: none
};
constexpr Task tasks[] = {
    {QuestConditionType::logins, &t00298},          {QuestConditionType::runs, &t00299},
    {QuestConditionType::hearts, &t00300},          {QuestConditionType::gemPack1, &t00301},
    {QuestConditionType::gemPack2, &t00302},        {QuestConditionType::gemPack3, &t00303},
    {QuestConditionType::gemPack4, &t00304},        {QuestConditionType::gemPack5, &t00305},
    {QuestConditionType::premiumDraws, &t00306},    {QuestConditionType::collectionItem1, &t00307},
    {QuestConditionType::collectionItem2, &t00307}, {QuestConditionType::collectionItem3, &t00307},
    {QuestConditionType::collectionItem4, &t00307}, {QuestConditionType::collectionItem5, &t00307},
    {QuestConditionType::boss5, &t00418, 5},        {QuestConditionType::boss6, &t00418, 6},
    {QuestConditionType::premiumFives, &t00328},    {QuestConditionType::goldPack1, &t00410},
    {QuestConditionType::goldPack2, &t00411},       {QuestConditionType::goldPack3, &t00412},
    {QuestConditionType::goldPack4, &t00413},       {QuestConditionType::anyBoss, &t00439},
    {QuestConditionType::boss1, &t00418, 1},        {QuestConditionType::boss2, &t00418, 2},
    {QuestConditionType::boss3, &t00418, 3},        {QuestConditionType::boss4, &t00418, 4},
    {QuestConditionType::metalBoss, &t00418, 7},    {QuestConditionType::distance, &t00416},
    {QuestConditionType::score, &t00417},           {QuestConditionType::raidBosses, &t00505},
    {QuestConditionType::finalOgre, &t00418, 8},    {QuestConditionType::hiredTeams, &t00608},
};
constexpr int finalRaidBossLevel = 3;    // named in his task, which has its own text

// finalRaidBoss needs no row in `tasks`, because describeTask handles it before it searches the
// table.
constexpr bool hasWords(QuestConditionType type) {
    return type == QuestConditionType::finalRaidBoss || std::ranges::count(tasks, type, &Task::type);
}
static_assert(std::ranges::all_of(questConditionNames, hasWords, &QuestConditionName::type),
              "A condition in rules/Quests.h has no text in `tasks`.");

// Works from the right, so that the places still to come don't shift: 1234567 becomes 1234,567 and
// then 1,234,567. With three digits or fewer, `at` starts at 0 or below and nothing is inserted.
std::string withCommas(int number) {
    std::string digits = std::to_string(number);
    for (int at = int(digits.size()) - 3; at > 0; at -= 3) digits.insert(at, 1, ',');
    return digits;
}

std::string describeTask(const QuestCondition* condition) {
    if (condition->type == int(QuestConditionType::finalRaidBoss))
        return format(t00506, format(t00491, finalRaidBossLevel));
    for (const Task& task : tasks) {
        if (int(task.type) != condition->type) continue;
        const std::string target = withCommas(condition->clearNum);
        return task.boss ? format(*task.text, DailyQuest::getBossName(task.boss), target)
                         : format(*task.text, target);
    }
    // Reached only by a type number that isn't in the table; the card then has an empty task line.
    return "";
}

const char* progressText(int conditionType) {
    if (conditionType == int(QuestConditionType::distance)) return t00346;
    return conditionType == int(QuestConditionType::score) ? t00345 : t00314;
}

// Needs the five collection types to have consecutive values in rules/Quests.h. collectionItem3
// then gives 2, which addPearls uses for both the place and the picture.
int pearlOf(const QuestCondition* condition) {    // counts from 0; -1 if the task isn't about pearls
    constexpr int first = int(QuestConditionType::collectionItem1),
                  last = int(QuestConditionType::collectionItem5);
    return condition->type >= first && condition->type <= last ? condition->type - first : -1;
}

// An ordinary quest is done when its first condition reaches clearNum. A pearl quest ignores
// clearNum and needs a count above 0 in every condition, so five of one pearl and none of another
// isn't enough. The list of conditions must not be empty.
bool isDone(const QuestInfo* quest) {
    const QuestCondition* first = quest->conditions[0];
    if (pearlOf(first) < 0) return first->achievementCount >= first->clearNum;
    return std::ranges::all_of(quest->conditions,
                               [](const auto& pearl) { return pearl->achievementCount > 0; });
}

}

// Callers must create no card when this is 0: build reads the first condition and present without
// checking, and addReward dereferences the Present that is looked up here.
float QuestCard::heightFor(const QuestInfo* quest) {
    if (quest->conditions.empty() || quest->presents.empty()) return 0;
    if (!findPresentOfType(quest->presents[0]->presentType)) return 0;
    return pearlOf(quest->conditions[0]) >= 0 ? pearlCardHeight : cardHeight;
}

Ptr<QuestCard> QuestCard::create(const QuestInfo* quest) {
    auto card = make<QuestCard>();
    card->build(quest);
    return card;
}

void QuestCard::build(const QuestInfo* quest) {
    const QuestCondition* task = quest->conditions[0];
    const QuestPresent* reward = quest->presents[0];
    const bool isCollection = pearlOf(task) >= 0;
    // Set before the parts are added, because addReward and addPearls read it.
    isCleared = isDone(quest);
    setContentSize(cardWidth, heightFor(quest));
    // The name and the new mark hang from the top, while the other rows are measured from the
    // foot. The 124 that a pearl card is taller therefore opens up between the name and the task,
    // where the pearls go.
    const float top = getContentSize().height;

    addGround(this, isCleared);
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    // The name starts at x 30. With the new mark at x 567, it is cut to 480 and ends by 510;
    // without the mark it may run to 586.
    addLabel(this, isJapanese ? quest->nameJp : quest->nameEn, 24, {30, top - 16}, upperLeft)
        ->cutString(quest->newFlag ? nameBesideMark : nameRoom);
    addLabel(this, describeTask(task), 22, {32, 176}, upperLeft, isCleared ? darkText : softText);
    addReward(reward, findPresentOfType(reward->presentType));
    addTimeLeft(quest->endDate);
    // A pearl quest shows its pearls whether it is cleared or not. For the others, the number of
    // presents and the bar appear only while the quest is open, and not for a mascotPresent.
    if (isCollection) addPearls(quest);
    else if (!isCleared && reward->presentType != mascotPresent) {
        addNumber(this, reward->presentNum,
                  {.digits = badgeDigits, .badge = "item", .prefix = "sign_plus", .prefixWidth = 28},
                  {566, 142});
        addProgress(task);
    }
    if (quest->newFlag) addSprite(this, "ico_new_01.png", {567, top - 21})->runAction(pulse());
}

// The card needs its content size before this call. Only the middle picture is stretched, so the
// edges keep their shape: a card of 238 leaves 238 - 32 - 46 = 160 for it, a scale of 80.
void QuestCard::addGround(Node* card, bool isCleared) {
    const std::string picture = isCleared ? "list_quest_bg_02_" : "list_quest_bg_01_";
    const float top = card->getContentSize().height, middle = top - groundFoot - groundHead;
    addSprite(card, picture + "03.png", {308, 0}, lowerCenter);
    addSprite(card, picture + "02.png", {308, groundFoot}, lowerCenter)->setScaleY(middle / groundPicture);
    addSprite(card, picture + "01.png", {308, top - 19});
}

void QuestCard::addReward(const QuestPresent* reward, const Present* present) {
    addSprite(this, "quest_reward_bg_01.png", {518, 103});
    addSprite(this, "logo_quest_reward_01.png", {497, 171});
    add(this,
        ZTExternalSprite::create(
            getPresentPicture(*present, reward->buddyAttr, reward->buddyRank, reward->buddyType)),
        {518, 94});
    addSprite(this, "name_item_bg_04.png", {520, 34});
    addLabel(this, *present->name, 18, {519, 46}, upperCenter)->fitInto(rewardRoom);
    if (isCleared) addSprite(this, "ico_settled_01.png", {518, 94});
}

void QuestCard::addProgress(const QuestCondition* task) {
    const int done = std::min(task->achievementCount, task->clearNum);
    addSprite(this, "quest_status_bg_01.png", {288, 86});
    ProgressBar* bar =
        add(this, ProgressBar::create(Sprite::createOrEmpty("quest_progress_pb_01.png")), {288, 86});
    // 100.0 comes first to keep the division out of whole numbers: 1 of 3 gives about 33.3, while
    // 1 / 3 would give 0. build calls this only while the count is below clearNum.
    bar->setPercentage(float(100.0 * done / task->clearNum));
    const std::string progress =
        format(progressText(task->type), withCommas(done), withCommas(task->clearNum));
    addLabel(this, progress, 20, {288, 96}, upperCenter);
    addSprite(this, "logo_achieved_01.png", {89, 85});
}

void QuestCard::addTimeLeft(int endDate) {
    // A negative endDate leaves out the whole row.
    if (endDate < 0) return;
    addSprite(this, "quest_status_bg_02.png", {230, 42});
    addSprite(this, "logo_limit_01.png", {86, 41});
    const RemainingTime time = User::getRemainingTime(endDate);
    addLabel(this, format(t00312, time.days, time.hours, time.minutes), 20, {288, 50}, upperCenter);
}

void QuestCard::addPearls(const QuestInfo* quest) {
    addSprite(this, isCleared ? "list_quest_bg_02_04.png" : "list_quest_bg_01_04.png", {308, 254});
    for (const Ptr<QuestCondition>& condition : quest->conditions) {
        const int pearl = pearlOf(condition);
        if (pearl < 0 || condition->achievementCount <= 0) continue;
        // The place follows from the type and not from the order of the conditions, so skipping a
        // pearl leaves its gap. The third pearl is number 2: x is 75 + 232 = 307, and its picture
        // is ico_ei_a03.png.
        const float x = 75 + pearlDistance * float(pearl);
        addSprite(this, format("ico_ei_a%02d.png", pearl + 1), {x, 245});
        addNumber(this, condition->achievementCount,
                  {.digits = {"num_batch_c_01.png", 26, 36, -8}, .badge = "quest"}, {x + 44, 288}, 1);
    }
}

}
