// Functions that the library offers to callers outside. Nothing in the game calls them, so they look dead.
// Naming them here keeps them all in the library, even those that are defined in headers.
#include "game/anim/boss/BossAnimation06.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/SoundManager.h"
#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/result/ResultGachaDialog.h"
#include "game/screens/result/ResultKillBossDialog.h"
#include "game/screens/social/SushiLayer.h"
#include "game/server/BuddyMaster.h"
#include "game/server/Event.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameTutorialManager.h"
#include "game/stage/bosses/RaidBosses.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/enemies/BlockGroup.h"
#include "game/stage/enemies/BomEnemy.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/enemies/EnemyGroup.h"
#include "game/stage/items/Coin.h"
#include "game/stage/items/ExpItem.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/items/SimpleItem.h"
#include "game/stage/items/Treasure.h"
#include "game/stage/party/Cannon.h"
#include "game/stage/weapons/Raygun.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTFrameAnimationFactory.h"
#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTStopwatch.h"
#include "game/ui/ZTTableView.h"

#include <tuple>

namespace kirzo {

namespace {

using Text = const std::string&;

// Taking a function's address counts as a use, so the compiler has to produce code for it even if
// it is defined inline in a header. Nothing reads the tuple itself, and being local to this file
// it would be dropped without the used attribute. It is a tuple because the elements have
// different types, which no array could hold. Where a name is overloaded, its address alone is
// ambiguous; the cast on androidShowNativeDialog picks the version with four texts and two
// callbacks. Renaming or removing a listed function stops the build here.
[[gnu::used]] constexpr std::tuple agreedOfUser{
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
    &User::setRentalBuddyCost,
    &User::setInvitedMupoFriend,
    &User::setDailyLoginEventClearList,
    &User::setInvitationEventClearList,
    &User::setPremiumGachaEventClearList,
    &User::clearInvitationEventList,
    &User::clearPremiumGachaEventList,
    &SushiLayer::recvSendBuySuccess,
    &Event::createGetItemDialogForEventResult,
    &DailyQuest::getProgressInfoString,
    &DailyQuest::getQuestDetailString,
    &QuestManager::sendToServer,
    &InstallBuddyImgManager::getInstallBuddyImgFileNameByIndex,
    &InstallBuddyImgManager::isExtraBuddyImg,
    &InstallBuddyImgManager::clear,
    &isBiggerLeftBuddy,
    &androidGetStringToSpecifiedChar,
    &androidToUpperCase,
    static_cast<void (*)(Text, Text, Text, Text, const Callback&, const Callback&)>(&androidShowNativeDialog),
    &KirzoGKBUtil::getGkbLaunchingState,
    &KirzoGKBUtil::showTerms,
    &KirzoGKBUtil::isMupoInstalled,
    &KirzoGKBUtil::showLocalNotification,
    &KirzoGKBUtil::getStringWidth,
};

// The last entry names a template. A template yields no code until one particular version of it is
// used, and with no call here to deduce from, both arguments are written out. They are part of the
// function's identity: with Callback in place of const Callback& this would be another function
// under another symbol, and a caller outside that expects this one would not find it. The other
// entries need just their names, as long as none of them gains an overload; then it needs a cast
// like the one in the list above.
[[gnu::used]] constexpr std::tuple agreedOfScreens{
    &BuddyListData::setBuddyList,
    &BuddyListData::getUserBuddyData,
    &HeaderLayer::setFrom,
    &HeaderLayer::getFrom,
    &NodeUtil::createRemoveAction,
    &NodeUtil::createSetBlendFuncAction,
    &NodeUtil::setSpriteImage,
    &NodeUtil::stopParticleSystem,
    &NodeUtil::expandGemButton,
    &NodeUtil::getSpriteFrameInstance,
    &ZTDialog::showLifeDialog,
    &ZTDialog::showBuyWeaponDialog,
    &ZTFrameAnimationFactory::createFrameAnimation,
    &ZTTableView::setNoInertia,
    &ZTNumberLayer::setOpacityModifyRGB,
    &ZTNumberLayer::isOpacityModifyRGB,
    &ZTStopwatch::stop,
    &preloadBackgroundMusic,
    &GachaMenu::resetResultAnimation,
    &GachaMenu::pushAddJem,
    &SelectBuddyMenu::pushBuddySellBtn,
    &ShopMenu::pushGousei,
    &ResultGachaDialog::create,
    &make<ResultKillBossDialog, const Callback&>,
};

// The order of entries has no meaning, since no element is ever read. Equal names in different
// classes, such as setSpeedRate of Enemy and of EnemyGroup, are listed separately because each
// class is named for itself. If a class merely inherits a function, naming it through that class
// still yields the base's function. Entries have to be accessible from namespace scope, so making
// a listed member private breaks the build, as does changing it to a template or adding an
// overload without a cast.
[[gnu::used]] constexpr std::tuple agreedOfStage{
    &GameObjectManager::addBossBeam,
    &BossBullet::removeStage,
    &RaidBossBullet::calcDamageForThunderBuddy,
    &RaidBoss::calcDamageForThunderBuddy,
    &ArcBullet::create,
    &BossAttackPattern::resume,
    &DistanceManager::getNowMoveSpeed,
    &BlockGroup::attackStayEnemy,
    &EnemyController::setDropItem,
    &Coin::createMegaBug,
    &MegaExpItem::create,
    &SpeedUpGimmick::create,
    &LastRunItem::create,
    &ItemController::getItems,
    &Raygun::isDuration,
    &BomEnemy::create,
    &Cannon::stop,
    &Enemy::setSpeedRate,
    &EnemyGroup::setSpeedRate,
    &EnemyController::getBossAppearDistance,
    &ItemUseController::pauseItemUse,
    &ItemUseController::resumeItemUse,
    &GameScene::addPauseLayer,
    &GameTutorialManager::returnTutorial,
    &BossAnimation06::finishShotAnimation,
};

}

}
