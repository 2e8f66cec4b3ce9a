/*
 * Draws the sheet of log-in stamps and, if one is new, plays how it comes down and then shows its
 * present. createStampSheet compares the count the server told with the saved one; this decides
 * which days have their check from the start and whether one is stamped now. The campaign, the
 * counts and the present won are all read from User. Closing builds the screen that from stands
 * for and replaces this one with it.
 */
#include "game/screens/home/LoginStampScene.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/home/QuestMenu.h"
#include "game/server/Event.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

constexpr int secondsOfDay = 86400;
constexpr float rollBottom = 80, rollHeight = 712, rollEdgePicture = 4;
constexpr float presentScale = 0.64f;    // for presents on ordinary days
constexpr const char *check = "ico_check_box_on_05.png", *largeCheck = "ico_check_box_on_04.png";
constexpr const char *print = "eff_login_stamp_01.png", *largePrint = "eff_login_stamp_04.png";
constexpr float dayWidth = 38, dayHeight = 30, presentRoom = 116;

// The path winds from the upper left to the lower right.
constexpr Point dayPlaces[stampDays] = {
    {106, 554}, {248, 554}, {390, 554}, {532, 554}, {532, 350}, {390, 350},
    {248, 350}, {106, 350}, {106, 146}, {248, 146}, {390, 146}, {532, 146},
};

// The ending of pictures that differ in some campaigns.
const char* campaignSuffix(int background) {
    // Only the two ends of the roll and one picture on it use this ending; the other pieces are
    // the same in every campaign.
    return background == 8 ? "_08.png" : background == 9 ? "_09.png" : ".png";
}

// clang-format off
const Part stampParts[] = {
    {"check",    "{check}",                "figure", 0, {0.5, 0.5}},
    {"sparkle1", "eff_login_stamp_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_login_stamp_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_login_stamp_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring1",    "eff_login_stamp_02.png", "figure", 0, {0.5, 0.5}},
    {"ring2",    "eff_login_stamp_02.png", "figure", 0, {0.5, 0.5}},
    {"ring3",    "eff_login_stamp_02.png", "figure", 0, {0.5, 0.5}},
    {"print",    "{print}",                "figure", 0, {0.5, 0.5}},
};

// Numbers after t are lengths and those after d are waits, all counted at the same rate. Each
// remove comes when the part's moves are over: ring2 waits 10, then moves 14 and 15, and goes at
// 39. The three sparkles and the three rings repeat one move, each starting 10 later than the one
// before. The check has no remove, so it stays on the sheet; its call at 49 reports the end, when
// the last other parts go.
const State stamp{.rate = 30, .rows = {
    {"check",    {0, 0}, 1,     keep, 0, "fade d9 t20 255; then d49 call"},
    {"sparkle1", {0, 0}, 0.998, 0,    0, "turn t14 7.5 t15 8.5; fade t14 101 t15 0; then d29 remove"},
    {"sparkle2", {0, 0}, 0.998, 0,    0, "turn d10 t14 7.5 t15 8.5; fade d10 t14 101 t15 0; then d39 remove"},
    {"sparkle3", {0, 0}, 0.998, 0,    0, "turn d20 t14 7.5 t15 8.5; fade d20 t14 101 t15 0; then d49 remove"},
    {"ring1",    {0, 0}, 0.64,  keep, 0, "scale t14 1.28 t15 1.92; fade t14 50 t15 0; then d29 remove"},
    {"ring2",    {0, 0}, 0.64,  keep, 0, "scale d10 t14 1.28 t15 1.92; fade d10 t14 50 t15 0;"
                                         "then d39 remove"},
    {"ring3",    {0, 0}, 0.64,  keep, 0, "scale d20 t14 1.28 t15 1.92; fade d20 t14 50 t15 0;"
                                         "then d49 remove"},
    {"print",    {0, 0}, 1.92,  keep, 0, "scale t6 0.96 t2 1.024 t1 0.998 t40 1.28; fade t6 176 d3 t40 0;"
                                         "then d49 remove"},
}};

// The timing is that of stamp, so a change there belongs here too. The scales of sparkles and
// rings are those of stamp divided by 0.64, the scale of ordinary presents: 0.64 becomes 1 and
// 1.92 becomes 3. Check and print keep their scales, because stampDay gives them larger pictures.
const State largeStamp{.rate = 30, .rows = {
    {"check",    {0, 0}, 1,    keep, 0, "fade d9 t20 255; then d49 call"},
    {"sparkle1", {0, 0}, 1.56, 0,    0, "turn t14 7.5 t15 8.5; fade t14 101 t15 0; then d29 remove"},
    {"sparkle2", {0, 0}, 1.56, 0,    0, "turn d10 t14 7.5 t15 8.5; fade d10 t14 101 t15 0; then d39 remove"},
    {"sparkle3", {0, 0}, 1.56, 0,    0, "turn d20 t14 7.5 t15 8.5; fade d20 t14 101 t15 0; then d49 remove"},
    {"ring1",    {0, 0}, 1,    keep, 0, "scale t14 2 t15 3; fade t14 50 t15 0; then d29 remove"},
    {"ring2",    {0, 0}, 1,    keep, 0, "scale d10 t14 2 t15 3; fade d10 t14 50 t15 0; then d39 remove"},
    {"ring3",    {0, 0}, 1,    keep, 0, "scale d20 t14 2 t15 3; fade d20 t14 50 t15 0; then d49 remove"},
    {"print",    {0, 0}, 1.92, keep, 0, "scale t6 0.96 t2 1.024 t1 0.998 t40 1.28; fade t6 176 d3 t40 0;"
                                        "then d49 remove"},
}};
// clang-format on

Ptr<Scene> screenBehind(LoginStampFrom from) {
    switch (from) {
    case LoginStampFrom::questsFromHome: return QuestMenu::scene(MenuFrom::home);
    case LoginStampFrom::questsFromPreparation: return QuestMenu::scene(MenuFrom::preparation);
    case LoginStampFrom::home: break;
    }
    // Home ends up here, as would a value that isn't in the list.
    return MainMenu::scene();
}

}

Ptr<Scene> LoginStampScene::scene(LoginStampFrom from) { return sceneOf<LoginStampScene>(from); }

// The seconds that are left of the campaign. MainMenu asks this before it opens the sheet.
bool LoginStampScene::canDisp() { return User::getInstance()->loginStampMaster.restsec > 0; }

LoginStampScene::LoginStampScene(LoginStampFrom from) : ZTRootLayer(true, menuMusic), from(from) {
    addPaper(this, 194);
    addChild(ColorLayer::create({0, 0, 0, veilOpacity}, 640, float(winHeight)));
    sheet->setPosition(0, lift());
    addChild(sheet);
    // Pieces of the same order are drawn as they were added, so the roll comes before all that
    // lies on it.
    addRoll();
    addPeriod();
    createStampSheet();
    // Order 100 is above everything on the days, where the highest is 20.
    addButton(sheet, "btn_close_xs_01.png", {578, 824}, {this, &LoginStampScene::pushClose}, center, 100);
}

void LoginStampScene::pushClose() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(screenBehind(from));
}

// ---- The sheet

void LoginStampScene::addRoll() {
    const std::string suffix = campaignSuffix(User::getInstance()->loginStampMaster.bg_type);
    // The edge pictures are 4 high and are stretched to the height of the roll, 712 / 4 = 178
    // times. Their middle at 436 is 80 + 712 / 2, so they cover the same span as the tiles between
    // them.
    const float edgeScale = rollHeight / rollEdgePicture;
    addSprite(sheet, "login_stamp_bg_roll_03" + suffix, {320, 44});
    addSprite(sheet, "login_stamp_bg_roll_02_03.png", {615, 436})->setScaleY(edgeScale);
    addTile(sheet, "tile_login_stamp_bg_roll_02_02.png", {32, rollBottom}, {574, rollHeight});
    addSprite(sheet, "login_stamp_bg_roll_02_01.png", {24, 436})->setScaleY(edgeScale);
    addSprite(sheet, "login_stamp_bg_roll_01" + suffix, {320, 854});
    addSprite(sheet, "login_stamp_bg_img_02" + suffix, {319, 376});
    addSprite(sheet, "login_stamp_bg_img_01.png", {319, 368}, center, 1);
}

void LoginStampScene::addPeriod() {
    const LoginStampMaster& campaign = User::getInstance()->loginStampMaster;
    addSprite(sheet, "login_stamp_info_bg_01.png", {320, 706});
    addSprite(sheet, "logo_login_stamp_01.png", {322.5f, 815.5f});
    addLabel(sheet, t00358, 20, {318, 782}, upperCenter, softText);
    addLabel(sheet,
             format(t00360, campaign.startMonth, campaign.startDay, campaign.endMonth, campaign.endDay), 20,
             {320, 746}, upperCenter, darkText);
    // Whole days, rounded down, but at least one: 200000 seconds show 2, and the last 5000 show 1,
    // not 0.
    addLabel(sheet, format(t00361, std::max(campaign.restsec / secondsOfDay, 1)), 20, {320, 716},
             upperCenter);
}

// A new stamp comes down once, then it stays, even after a run whose result doesn't mention stamps.
void LoginStampScene::createStampSheet() {
    User& user = *User::getInstance();
    // A told count of 0 means that no count came, so the saved one stands.
    const int told = user.userLoginStampInfo.clearCnt, reached = told ? told : int(user.loginStampCnt);
    // This compares with the old count, so it must be worked out before the new one is saved.
    const bool isNew = reached != user.loginStampCnt && user.userLoginStampInfo.isClear;
    user.saveLoginStampCnt(reached);
    // With 4 saved and 5 told as new, days 1 to 4 have their check and day 5 waits for the stamp.
    // With 4 saved and none told, days 1 to 4 have it and nothing moves.
    for (int day = 1; day <= stampDays; ++day) addDay(day, day < reached || (day == reached && !isNew));
    if (!isNew) return;
    // A count beyond the twelfth day has no place to stamp. All days are checked then, and the
    // dialog comes alone after half a second.
    if (reached >= 1 && reached <= stampDays) stampDay(reached);
    else runAction(sequence(delay(0.5), call(this, &LoginStampScene::showGivePresentDialog)));
}

void LoginStampScene::addDay(int day, bool isStamped) {
    // Days count from 1, the presents and the places from 0.
    const LoginStampPresent& present = User::getInstance()->loginStampMaster.presents[day - 1];
    const std::string name = Event::getPresentItemName(present.presentid);
    // A present without a name leaves its day blank, without even a check.
    if (name.empty()) return;
    const Point place = dayPlaces[day - 1];
    Sprite* picture = addSprite(
        sheet,
        Event::getPresentImageFileName(present.presentid, present.buddyattr, present.buddyrank, present.type),
        place + Point{-1, 1}, center, 3);
    addSprite(sheet, "name_item_bg_03.png", place + Point{0, -54}, center, 3);
    // Neighbouring days are 142 apart, so a name held to 116 leaves a gap of 26.
    add(sheet.get(), ZTLabelTTF::create(name, 18), place + Point{0, -42}, upperCenter, 3)
        ->fitInto(presentRoom);
    // A picked-out day has its present at full size on a background of its own, with the number of
    // the day above it. The other days show a smaller present and no number.
    if (present.pickup) {
        addLargeDay(day, present);
    } else {
        picture->setScale(presentScale);
        addNumber(sheet, present.presentcnt,
                  {.digits = questBadgeDigits, .badge = "quest", .prefix = "sign_plus", .prefixWidth = 24},
                  place + Point{33, 36}, 20);
    }
    // Order 10 puts the check over the present and its name, but under the amount at 20, which
    // stays readable.
    if (isStamped) addSprite(sheet, present.pickup ? largeCheck : check, place, center, 10);
}

void LoginStampScene::addLargeDay(int day, const LoginStampPresent& present) {
    const Point place = dayPlaces[day - 1];
    addSprite(sheet, "login_stamp_ico_bg_02.png", place + Point{0, 21}, center, 1);
    addSprite(sheet, "login_stamp_ico_bg_01.png", place + Point{0, 24}, center, 2);
    Sprite* number = addSprite(sheet, "num_login_stamp_day_01.png", place + Point{2, 87}, center, 3);
    // The picture holds the numbers of all days side by side, each 38 wide. Day 3 starts at 76.
    number->setTextureRect({dayWidth * float(day - 1), 0, dayWidth, dayHeight});
    addSprite(sheet, "logo_day_login_stamp_01.png", place + Point{0, 89}, center, 3);
    addNumber(sheet, present.presentcnt,
              {.digits = badgeDigits, .badge = "item", .prefix = "sign_plus", .prefixWidth = 28},
              place + Point{46, 48}, 20);
}

// ---- The new stamp

void LoginStampScene::stampDay(int day) {
    // The day must be from 1 to 12, which createStampSheet has checked before the call.
    const bool isLarge = User::getInstance()->loginStampMaster.presents[day - 1].pickup;
    // The last argument fills in the pictures that stampParts leaves open as {check} and {print}.
    // The check of this effect remains as the day's own, which is why addDay doesn't draw one for
    // a new stamp. Order 10 is that of the other checks.
    playEffect(sheet, dayPlaces[day - 1], 10, stampParts, isLarge ? largeStamp : stamp,
               {this, &LoginStampScene::showGivePresentDialog}, {},
               {{"check", isLarge ? largeCheck : check}, {"print", isLarge ? largePrint : print}});
}

// The present is taken from what the server told about the stamp, not from the campaign's list of
// days, so this also works for a count past the twelfth day.
void LoginStampScene::showGivePresentDialog() {
    const UserLoginStampInfo& stamps = User::getInstance()->userLoginStampInfo;
    auto dialog = ZTDialog::create();
    dialog->message = Event::createDialogMessage(0, 0, stamps.presentId, stamps.presentCnt);
    dialog->number = stamps.presentCnt;
    dialog->imageFileName = Event::getPresentImageFileName(stamps.presentId, stamps.buddyAttr,
                                                           stamps.buddyRank, stamps.buddyType);
    dialog->showOkDialog();
}

}
