// The functions that the library has for callers outside. Nothing in the game calls them, so that they look dead; this
// file builds only while each of them is defined under its agreed name.
#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/social/SushiLayer.h"
#include "game/server/Event.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/server/QuestManager.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/bosses/BossBullet.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/enemies/BlockGroup.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/Coin.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/weapons/Raygun.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTFrameAnimationFactory.h"
#include "game/ui/ZTTableView.h"

#include <tuple>

using namespace kirzo;

// Taking a function's address needs its declaration to compile and its definition to link. Nobody
// reads the tuple, so the attribute is what keeps the compiler from dropping it along with these
// references. Functions that User inherits can be listed under User, since the lookup reaches its
// base classes, too.
[[gnu::used]] const std::tuple user{
    &User::get_bom_item_cnt,
    &User::set_bom_item_cnt,
    &User::get_kawarimi_item_cnt,
    &User::set_kawarimi_item_cnt,
    &User::get_hiryu_item_cnt,
    &User::set_hiryu_item_cnt,
    &User::get_start_dash_item_cnt,
    &User::set_start_dash_item_cnt,
    &User::get_multi_gold_item_cnt,
    &User::set_multi_gold_item_cnt,
    &User::set_continue_item_cnt,
    &User::saveLoginStampId,
    &User::setFreeGachaCnt,
    &User::setFreeGachaRestTime,
    &User::setFreeGachaIsToday,
    &User::getNotifyData,
    &User::getWholeRankingInfo,
    &User::getItemCoinCost,
    &User::getContinueItem,
    &User::sendBuyTicketRequest,
    &SushiLayer::recvSendBuySuccess,
    &Event::createGetItemDialogForEventResult,
    &QuestManager::sendToServer,
    &InstallBuddyImgManager::getInstallBuddyImgFileNameByIndex,
    &InstallBuddyImgManager::isExtraBuddyImg,
};

// A tuple, because nearly every entry has a type of its own: pointers to members stand next to
// plain pointers to static functions. An overloaded name can't be listed like this, as the
// compiler couldn't tell which function is meant.
[[gnu::used]] const std::tuple screens{
    &BuddyListData::setBuddyList,   &BuddyListData::getUserBuddyData,
    &HeaderLayer::setFrom,          &HeaderLayer::getFrom,
    &NodeUtil::createRemoveAction,  &NodeUtil::createSetBlendFuncAction,
    &NodeUtil::setSpriteImage,      &NodeUtil::stopParticleSystem,
    &NodeUtil::expandGemButton,     &ZTDialog::showLifeDialog,
    &ZTDialog::showBuyWeaponDialog, &ZTFrameAnimationFactory::createFrameAnimation,
    &ZTTableView::setNoInertia,
};

// The types are deduced from the functions, so a changed parameter or result goes unnoticed here;
// only a name that is gone, or can't be reached from outside its class, stops the build.
[[gnu::used]] const std::tuple stage{
    &GameObjectManager::addBossBeam, &BossBullet::removeStage,      &DistanceManager::getNowMoveSpeed,
    &BlockGroup::attackStayEnemy,    &EnemyController::setDropItem, &Coin::createMegaBug,
    &ItemController::getItems,       &Raygun::isDuration,
};
