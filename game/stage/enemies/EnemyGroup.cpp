/*
 * Turns the generator's latest wave into enemies placed above the top of the course. create()
 * draws a level for each occupied place, then initNormalEnemies() walks places and levels side by
 * side and has generateEnemy() build the type that the formation asks for. The generator must have
 * yielded a wave beforehand, since its slots are null until then. When NuisanceGroup later finds a
 * dead enemy, it comes back here through createBonus().
 */
#include "game/stage/enemies/EnemyGroup.h"

#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/enemies/ApproachEnemy.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/enemies/ReturnEnemy.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/PlayerController.h"

namespace kirzo {

namespace {

constexpr float firstRowY = courseHeight + 140, rowHeight = 140;

using Choices = EnemyAppearData::Choice[5];

// One of the last three, by their chances. If these don't add up to 100, the last one with a chance gets the
// rest.
int drawNumber(const Choices& choices) {
    // With chances of 50, 30 and 20, a draw of 65 leaves 15 after the first and -15 after the
    // second, so the second is taken. The draw is at least 1, so a chance of 0 isn't picked in
    // this loop.
    float draw = EnemyController::calcProbability();
    for (int i = 2; i < 5; ++i) {
        draw -= choices[i].probability;
        if (draw <= 0) return choices[i].enemyNo;
    }
    for (int i = 4; i > 0; --i) {
        if (choices[i].probability > 0) return choices[i].enemyNo;
    }
    return choices[0].enemyNo;
}

std::vector<int> drawNumbers(const Choices& choices, int count) {
    std::vector<int> numbers(count);
    for (int i = 0; i < count; ++i) {
        // A chance of 100 makes the number with that index certain; the fifth choice also stands
        // for those after it.
        const auto& choice = choices[std::min(i, 4)];
        numbers[i] = choice.probability >= 100 ? choice.enemyNo : drawNumber(choices);
    }
    for (int i = 1; i < count; ++i) std::swap(numbers[i], numbers[randomInt(i)]);
    return numbers;
}

}

Ptr<EnemyGroup> EnemyGroup::create(const EnemyAppearData& row, const FormationArrayGenerator& generator) {
    auto group = make<EnemyGroup>();
    const std::vector<int> numbers = drawNumbers(row.choices, generator.getOccupiedCount());
    return group->initNormalEnemies(generator, numbers, row.bomprovab) ? group : nullptr;
}

bool EnemyGroup::initNormalEnemies(const FormationArrayGenerator& generator, const std::vector<int>& numbers,
                                   float bombPercent) {
    const std::vector<FormationSingly>& slots = generator.getSlots();
    auto number = numbers.begin();
    for (size_t i = 0; i < slots.size(); ++i) {
        // An empty slot takes no level, so `number` moves on only for occupied ones and the two
        // stay in step.
        if (!slots[i].objectType) continue;
        // Slot 7 of a five-lane wave is lane 2 of row 1, thus 280 above courseHeight if the row
        // doesn't slant.
        const float row = float(i / laneCount) + slots[i].rowOffset;
        const bool hasBomb = EnemyController::calcProbability() <= bombPercent;
        if (hasBomb) bombPercent = 0;    // one is enough
        const Ptr<Enemy> enemy =
            generateEnemy(slots[i].objectType, {laneX[i % laneCount], firstRowY + rowHeight * row},
                          hasBomb ? NormalEnemy::bombLevel : *number);
        if (!enemy) {
            log(format("Formation %d: generateEnemy() knows no type %d with level %d",
                       generator.getFormationId(), slots[i].objectType, *number));
            return false;
        }
        addEnemy(enemy);
        ++number;
    }
    return true;
}

Ptr<Enemy> EnemyGroup::generateEnemy(int type, Point position, int number) {
    switch (type) {
    case 1: return NormalEnemy::create(number, position);
    case 2: return ReturnEnemy::create(number, position);
    case 3:
        return ApproachEnemy::create(number, position,
                                     gameObjectManager->playerController->getLeaderPosition().x);
    default: return nullptr;
    }
}

void EnemyGroup::setSpeedRate(float rate) {
    for (const Ptr<Node>& child : getChildren()) static_cast<Enemy*>(child.get())->setSpeedRate(rate);
}

void EnemyGroup::createBonus(Enemy* enemy) {
    // Marked first, even if nothing drops: inspectionEnemy() rewards a dead enemy for as long as
    // the mark is missing.
    enemy->setItemDropped();
    if (!gameObjectManager->enemyController->isDropItem()) return;
    if (enemy->getEnemyType() == EnemyType::bomb) explosion();
    else gameObjectManager->itemController->selectAndCreateItem(enemy, enemy->getPosition());
}

}
