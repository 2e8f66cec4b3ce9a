/*
 * Builds the home screen and settles the order in which news, a lesson, dialogs and the log-in
 * stamps appear. Once the transition is over, quest dialogs open and the news is shown if it is
 * due; after it, or at once without it, checkAfterCloseEvery goes to the world war lesson or to
 * openEventDialog. openDialogs counts the dialogs that are still to be closed, and dialogClosed
 * counts them down. Only when none is left and the events have been told does openLoginStamps go
 * on to the stamp sheet or to the check for a new day.
 */
#include "game/screens/home/MainMenu.h"

#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/screens/gacha/OpenGacha.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/home/InformationDialog.h"
#include "game/screens/home/LoginStampScene.h"
#include "game/screens/home/OptionMenu.h"
#include "game/screens/home/TipsDialog.h"
#include "game/screens/home/UserLevelInfoLayer.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/social/RankingListTable.h"
#include "game/screens/social/SushiLayer.h"
#include "game/server/Event.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/Tutorial.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTUIAnimationFactory.h"

namespace kirzo {

namespace {

constexpr const char* notShowDayKey = "informationNotShowDay";    // the day on which the news stays closed
constexpr int starter = 1;                                        // number of the first companion

User& user() { return *User::getInstance(); }

}

Ptr<Scene> MainMenu::scene(const std::string& tip, RankingShowState tab) {
    return sceneOf<MainMenu>(tip, tab);
}

MainMenu::MainMenu(const std::string& tip, RankingShowState tab)
    : ZTRootLayer(true, menuMusic), tip(tip), tab(tab) {
    user().checkRentalHistoryReset();
    addPaper(this, 194);
    addRankingFrame();
    addButtons();
    addChild(SushiLayer::create(MenuFrom::home, {this, &MainMenu::showMoney}));
    addChild(UserLevelInfoLayer::create());
    header = add(this, HeaderLayer::create(HeadFrom::home), {}, lowerLeft);
    // showMoney writes to the header, so the timer starts after the header exists.
    schedule({this, &MainMenu::showMoney}, 1);
    addGachaButton();
}

void MainMenu::addRankingFrame() {
    addTile(this, "tile_rank_bg_frame_01.png", {40, 194}, {560, float(winHeight) - 462});
    addSprite(this, "bg_rank_subpart_01.png", {320, 204});
}

// ---- Buttons

void MainMenu::addButtons() {
    // The button's parent is its menu, which is kept so that the lesson can hide it and bring it
    // back.
    startMenu = addButton(this, "btn_start_01.png", {324, 92}, {this, &MainMenu::pushStart})->getParent();
    addButton(this, "btn_option_01.png", {100, 186.8f}, {this, &MainMenu::openOption}, {0.585f, 0.2727f});
    addButton(this, "btn_info_worldwar_01.png", {322, 200}, {this, &MainMenu::pushWhatIsWorldWar});
    addButton(this, "btn_announce_s_01.png", {571, belowTop(227)}, {this, &MainMenu::pushAnnounce});
    const bool hasCampaign = user().hasInviteEvent();
    addButton(this, hasCampaign ? "btn_invitation_02.png" : "btn_invitation_01.png", {88, 90},
              {this, &MainMenu::pushInvite});
    if (hasCampaign) ZTUIAnimationFactory::createAnimation_EventLogo(41, 152.5f, this);
}

bool MainMenu::isGachaOpen() const {
    // The level must be at least 3, the same limit as for the world war lesson. The constructor
    // asks this once, so the button first appears when the screen is next built.
    return user().menuTutorialFlg && user().menuTutorialStep == MenuTour::finished && user().level > 2;
}

void MainMenu::addGachaButton() {
    if (!isGachaOpen()) return;
    const int freeDraws = user().countFreeDraws();
    addButton(this, freeDraws > 0 ? "btn_gacha_l_02.png" : "btn_gacha_l_01.png", {558, 90},
              {this, &MainMenu::pushGacha});
    if (freeDraws > 0)
        addNumber(this, freeDraws, {.digits = badgeDigits, .badge = "trial"}, {604, 142}, 1)
            ->fitInto(freeDrawsRoom);
    const GachaMark mark = getGachaMark();
    if (mark == GachaMark::event) ZTUIAnimationFactory::createAnimation_EventLogo(511, 152.5f, this);
    if (mark == GachaMark::untried) ZTUIAnimationFactory::createAnimation_NewLogo(595, 147, this, 0);
}

void MainMenu::pushStart() {
    playSoundEffect(buttonSound);
    // Until menuTutorialFlg is set, each start makes the first companion the active one. Without
    // any companion this is skipped.
    if (!user().menuTutorialFlg && user().getBuddyCount() > 0) user().setActiveBuddy(0, starter);
    Director::shared().replaceScene(ShopMenu::scene());
}

void MainMenu::openOption() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(OptionMenu::scene(MenuFrom::home));
}

void MainMenu::pushInvite() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(InvitationMenu::scene());
}

void MainMenu::pushWhatIsWorldWar() {
    playSoundEffect(buttonSound);
    const std::string page = user().getUrlMast(UrlViewType::worldWarHelp);
    // An address of no more than one character counts as none; the tap then only makes its sound.
    if (page.size() > 1) KirzoGKBUtil::showWebView(page);
}

void MainMenu::pushGacha() {
    playSoundEffect(buttonSound);
    openGacha(this);
}

// ---- News

void MainMenu::pushAnnounce() {
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    const auto question =
        Dictionary::create({{"sno", user().memberNo}, {"m", "notice"}, {"isjp", int(isJapanese)}});
    HttpConnector::create({this, &MainMenu::recvGetNoticeSuccess})
        ->connect(serverAddress + "index.qvx", question);
}

void MainMenu::recvGetNoticeSuccess(Dictionary* reply) {
    // A reply without news leaves the earlier text in place, and that is shown again.
    if (reply->has("notice")) user().setEventNoticeInfo(reply->getText("notice"));
    // The reply may come after the player has left this screen, so nothing opens then. Closing
    // this news goes straight to openEventDialog and doesn't start the lesson.
    if (isRunning() && !user().getEventNoticeStr().empty()) showNotice({this, &MainMenu::openEventDialog});
}

void MainMenu::showNotice(const Callback& onClose) {
    // This is kept in the user, not in the screen, so the news doesn't open by itself again when
    // the home screen is next built. The button shows it regardless.
    user().isNoticeShown = true;
    InformationDialog::show(user().getEventNoticeStr(), onClose);
}

// ---- What has happened

// Quests and other apps may pay out while the screen is open.
void MainMenu::showMoney() { header->setNum(user().coin, user().gem); }

void MainMenu::onEnterTransitionDidFinish() {
    // This sets the count instead of adding to it, so it has to come before anything else that
    // opens a dialog.
    openDialogs = QuestManager::onReceiveQuestResponse(user().getReceiveQuestResponse(),
                                                       {this, &MainMenu::dialogClosed});
    // The dialogs are open now; a reply that stayed would open them again on the next visit.
    user().clearReceiveQuestResponse();
    showMoney();
    ZTRootLayer::onEnterTransitionDidFinish();

    const auto quietDay = ZTLocalDataManager::loadData(notShowDayKey);
    // Without a saved day the news isn't held back, and a day saved yesterday no longer matches.
    const bool isQuiet = quietDay && toInt(quietDay.get()) == KirzoGKBUtil::getToday();
    if (user().isNoticeShown || isQuiet || user().getEventNoticeStr().empty()) checkAfterCloseEvery();
    else showNotice({this, &MainMenu::checkAfterCloseEvery});
    addChild(RankingListTable::create(tab));
}

void MainMenu::onResume() {
    ZTRootLayer::onResume();
    // The date may have changed while the app was in the background. If no stamp is due, this call
    // ends in beginDay, which notices that.
    openLoginStamps();
}

// A new day starts with a log-in, which brings its presents.
void MainMenu::beginDay() {
    if (user().loginDay != KirzoGKBUtil::getToday()) leave({this, titleScreen.open});
}

void MainMenu::showTip() {
    if (tip.empty()) return;
    // Taking the text out leaves it empty, so the tip appears once even though openEventDialog can
    // run again, for example after the news button.
    TipsDialog::show(std::exchange(tip, {}), {this, &MainMenu::dialogClosed});
    ++openDialogs;
}

void MainMenu::checkAfterCloseEvery() {
    if (user().level >= 3 && user().menuTutorialStep == MenuTour::finished && !user().worldWarTutorial)
        openWorldWarTutorial();
    else openEventDialog();
}

void MainMenu::openWorldWarTutorial() {
    // Set as soon as the lesson opens. When closeTutorial calls checkAfterCloseEvery, the lesson
    // is therefore passed over and the events come next; otherwise it would open again and again.
    user().setWorldWarTutorial(true);
    startMenu->setVisible(false);    // the lesson's own button takes its place
    const float top = float(winHeight);
    tutorial = addTutorialVeil(this, 100);
    addSpotlight(tutorial, 388, 1, {192, top - 300});
    addSpeech(tutorial,
              {.look = SpeechLook::newFeature,
               .bottom = top - 531,
               .height = 148,
               .arrow = {395, top - 308},
               .arrowScale = {1, -1}},
              t00587, t00605);
    addButton<TopPriorityMenu>(tutorial, "btn_tutorial_start_01.png", {321, 73},
                               {this, &MainMenu::closeTutorial});
}

void MainMenu::closeTutorial() {
    tutorial->removeFromParent();
    startMenu->setVisible(true);
    checkAfterCloseEvery();
}

void MainMenu::openEventDialog() {
    if (user().rentalRemunerationCnt > 0)
        displayRentalRemunerationDialog(user().rentalRemunerationCnt, user().rentalRemunerationGold);
    // Cleared after the dialog has taken its numbers, so another run of this method doesn't report
    // the same payment twice.
    user().resetRentalRemuneration();
    // Added to the count, because quest dialogs may still be open.
    openDialogs += Event::showClearedEvents(user().supplyEventClearList, {this, &MainMenu::dialogClosed});
    user().clearEventList();
    showTip();
    // Must be set before the next call, which otherwise returns at once. If dialogs are open, that
    // call does nothing and the last dialogClosed leads on.
    areEventsTold = true;
    openLoginStamps();
}

void MainMenu::displayRentalRemunerationDialog(int count, int gold) {
    auto dialog = ZTDialog::create();
    dialog->message = format(t00332, count, gold);
    dialog->imageFileName = "img_gold_01.png";
    dialog->number = count;
    dialog->okSelector = {this, &MainMenu::dialogClosed};
    dialog->showOkDialog();
    // Whatever is counted here must report to dialogClosed when it closes, or the count never gets
    // back to 0 and the stamps don't open.
    ++openDialogs;
}

// With two quest dialogs and one payment the count is 3, and only the third closing leads on.
// Dialogs closed before the events have been told lower the count but lead nowhere yet.
void MainMenu::dialogClosed() {
    --openDialogs;
    openLoginStamps();
}

// The sheet replaces this screen, so it waits until everything else has been read. So does a new day that
// began while the player was on another screen.
void MainMenu::openLoginStamps() {
    if (openDialogs > 0 || !areEventsTold) return;
    // No sheet if it has been shown already, if no campaign is running or if there is no new
    // stamp. What remains then is to see whether a new day has begun.
    if (user().isLoginStampShown || !LoginStampScene::canDisp() || !user().userLoginStampInfo.isClear)
        return beginDay();
    // Set before leaving, since the sheet returns to a new home screen, which would otherwise open
    // it again.
    user().isLoginStampShown = true;
    leave({this, [] { Director::shared().replaceScene(LoginStampScene::scene(LoginStampFrom::home)); }});
}

}
