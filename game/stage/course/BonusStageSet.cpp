/*
 * Sets up and preloads the pictures of a bonus stage by its number: stage 3 uses bg_mtr_a03.png as
 * ground, and bg_mtr_b03_01.png and bg_mtr_b03_02.png as decoration. With no stage open, number 1
 * is used.
 */
#include "game/stage/course/BonusStageSet.h"

#include "game/server/User.h"

namespace kirzo {

BonusStageSet::BonusStageSet() {
    const Dictionary* stage = User::getInstance()->getOpenedBonusStage();
    bgNumber = stage ? stage->getInt("stageId") : 1;
    const std::string ground = format("bg_mtr_a%02d.png", bgNumber);
    const ScrollBG::Pictures decoration = {format("bg_mtr_b%02d_01.png", bgNumber),
                                           format("bg_mtr_b%02d_02.png", bgNumber)};
    mainScroll->changeStageSet({ground, ground}, true);
    decoScroll->changeStageSet(decoration, true);
    cacheBGTexture(ground);
    for (const std::string& picture : decoration) cacheBGTexture(picture);
}

}
