// The player's state in the running game: what the phone remembers, and how requests change it or fail.
#include "game/phone/Conversion.h"
#include "game/phone/Texts.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/screens/social/HeartSendParts.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"
#include "tests/server/Reply.h"
#include "tests/support/Screen.h"

using namespace kirzo;

namespace {

// Asks for the instance on each call, because User::refreshInstance() puts a new User in place. A
// reference kept from before that call would not show what the new one has read from the phone.
User& user() { return *User::getInstance(); }

// Logs in before each test. The member game is built before the constructor's body runs, so
// logIn() can already use it.
class PlayedState : public testing::Test {
protected:
    PlayedState() { logIn(); }

    // As the title screen does.
    void logIn() {
        user().memberNo = std::to_string(KirzoGKBUtil::getMemberNo());
        auto listener = make<Ref>();
        // The callback runs during the step below, not inside connect(), and listener lives until
        // this function ends, after that step. A reply that isn't a Dictionary would reach
        // setLoginData() as null.
        HttpConnector::create(
            {listener, [](Ref* reply) { user().setLoginData(dynamic_cast<Dictionary*>(reply)); }})
            ->connect(serverAddress + "index.qvx",
                      Dictionary::create({{"sno", user().memberNo}, {"isjp", 0}}));
        game.step(0.1);
        // A level above 0 shows that the reply has arrived. If this fails in the constructor,
        // googletest skips the test's body. If it fails in a later call, it leaves only logIn()
        // and the test goes on.
        ASSERT_GT(user().level, 0);
    }

    Ptr<RankingCellData> friendRow(const std::string& memberNo) {
        return RankingCellData::create(memberNo, "Aya", "");
    }

    Screen game;
};

}

TEST_F(PlayedState, SettingsAndPartySurviveARestart) {
    user().setMoveSpeedType(MoveSpeedType::fast);
    user().saveBuddyListSortPattern(4);
    user().setSellTutorial(true);
    user().setActiveBuddy(2, 7);
    user().setBuddyFavorite(7);
    user().changeCharacterKind(2);
    user().setActiveMokkaEvolutionType(1);
    user().setCharacterShown(2);
    user().saveLoginStampCnt(5);
    // Stands for the restart: what the new User knows of the settings can come only from the
    // phone's store.
    User::refreshInstance();
    user().setCharacter(2, 0, 1);    // as the log-in does
    EXPECT_EQ(user().getMoveSpeedRate(), 1.5f);
    EXPECT_EQ(int(user().buddylistSortPattern), 4);
    EXPECT_TRUE(user().sellTutorial);
    EXPECT_EQ(user().getActiveBuddyNo(2), 7);
    EXPECT_TRUE(user().isBuddyFavorite(7));
    EXPECT_EQ(user().getActiveCharacter().kind, 2);
    EXPECT_TRUE(user().isCharacterShown(2));
    EXPECT_EQ(int(user().loginStampCnt), 5);

    // Stored values can be unusable, so each falls back to a default: a speed of 9 gives the rate
    // 1, a text as sort pattern gives pattern 1, and a plain number as the party leaves place 2
    // empty, which is -1.
    ZTLocalDataManager::saveData(Integer::create(9), "movespeed");
    ZTLocalDataManager::saveData(String::create("many"), "buddylistSortPattern");
    ZTLocalDataManager::saveData(Integer::create(1), "activeBuddyNo");
    User::refreshInstance();
    EXPECT_EQ(user().getMoveSpeedRate(), 1);
    EXPECT_EQ(int(user().buddylistSortPattern), 1);
    EXPECT_EQ(user().getActiveBuddyNo(2), -1);
}

// The phone may remember a hero from before the world was reset.
TEST_F(PlayedState, OnlyOwnedHeroesLead) {
    user().setLoginData(reply(R"({"charaList": [{"kind": 0}, {"kind": 2}]})").get());
    user().changeCharacterKind(2);
    EXPECT_EQ(user().getActiveCharacter().kind, 2);
    // Hero 2 is still the remembered choice but is missing from this list, so the lead has to go
    // to hero 0, whom the player does own.
    user().setLoginData(reply(R"({"charaList": [{"kind": 0}]})").get());
    EXPECT_EQ(user().getActiveCharacter().kind, 0);
}

TEST_F(PlayedState, LastWeeksRankingIsShownOnce) {
    // Without stored data there is no earlier ranking time to compare with, which makes the first
    // check below answer home.
    ZTLocalDataManager::clearData();
    const int now = KirzoGKBUtil::getNow();
    user().rankingResetTime = now + 3600;
    EXPECT_EQ(user().checkStartSceneNext(), StartScene::home) << "the first start of all";
    user().rankingResetTime = now + 8 * 24 * 3600;
    EXPECT_EQ(user().checkStartSceneNext(), StartScene::lastRanking);
    EXPECT_EQ(user().checkStartSceneNext(), StartScene::lastRanking) << "its reward has not been paid";
    // With true the ranking is passed over, although saveLastRankingTime() has not been called
    // yet.
    EXPECT_NE(user().checkStartSceneNext(true), StartScene::lastRanking);
    user().rankingResetTime = now - 3600;    // the platform has not closed the week yet
    user().saveLastRankingTime();
    EXPECT_NE(user().checkStartSceneNext(), StartScene::lastRanking);
    // A change of time zone moves the reset time by up to this much within one and the same week.
    // The next two cases together need a move of 17 hours to count as the same week and one of 151
    // hours as a new week.
    constexpr int day = 24 * 3600, journey = 17 * 3600;    // Tokyo to Los Angeles
    // The week began a minute ago. After the journey the reset lies 604740 + 61200 = 665940
    // seconds ahead, more than seven days, yet it closes the same week. A check that only asks
    // whether the reset time has grown would show the ranking twice.
    user().rankingResetTime = now + 7 * day - 60;
    user().saveLastRankingTime();
    user().rankingResetTime += journey;
    EXPECT_NE(user().checkStartSceneNext(), StartScene::lastRanking) << "it was seen on Monday morning";
    // The opposite case: the week ends in a minute, and the next reset comes only 604800 - 61200 =
    // 543600 seconds after this one. That is less than seven days but still a new week, so its
    // ranking must be shown.
    user().rankingResetTime = now + 60;
    user().saveLastRankingTime();
    user().rankingResetTime += 7 * day - journey;
    EXPECT_EQ(user().checkStartSceneNext(), StartScene::lastRanking)
        << "on Sunday, at home, the one before was seen";
    // Marks the ranking as seen, so that the checks below get to the other start scenes.
    user().saveLastRankingTime();
    user().menuTutorialFlg = false;
    user().menuTutorialStep = MenuTour::finished;
    EXPECT_EQ(user().checkStartSceneNext(), StartScene::starterChoice);
    user().getWorldRankingLastWeekData()->rank = 3;
    user().menuTutorialFlg = true;
    EXPECT_EQ(user().checkStartSceneNext(), StartScene::lastWorldRanking);
}

TEST_F(PlayedState, SushiRefillsOverTimeUntilThePlayerHasFive) {
    game.world().set(R"({"player": {"tickets": 2}})");
    logIn();
    EXPECT_EQ(user().ticketCnt, 2);
    // The log-ins may have asked already, so the test counts only what is added to this number.
    const size_t asked = game.requests("charget").size();
    // After 2.5 seconds half a second is left and nothing may be asked. The next second passes the
    // end of the countdown, and exactly one request goes out.
    user().ticketRecoverTime = 3;
    game.step(2.5);
    EXPECT_EQ(game.requests("charget").size(), asked);
    game.world().set(R"({"player": {"tickets": 3, "messages": [["9", "20001", 3, 100]]}})");
    game.step(1);
    EXPECT_EQ(game.requests("charget").size(), asked + 1);
    EXPECT_EQ(user().ticketCnt, 3);
    EXPECT_EQ(user().messagecnt, 1) << "a friend has sent one";
    // The reply must also start the countdown anew, or the game would ask again at once.
    EXPECT_GT(user().ticketRecoverTime, 3);

    // With five the countdown no longer matters: it runs out during the step, but no request may
    // follow.
    user().ticketCnt = 5;
    user().ticketRecoverTime = 1;
    game.step(3);
    EXPECT_EQ(game.requests("charget").size(), asked + 1) << "none is on its way";
}

TEST_F(PlayedState, SushiRefillsEvenAfterAServerError) {
    game.world().set(R"({"player": {"tickets": 2}})");
    logIn();
    // The fault serves one request only, so the next attempt gets a proper answer.
    game.world().fault({.name = "charget", .status = 503});
    user().ticketRecoverTime = 1;
    game.step(1.5);
    ASSERT_TRUE(game.shows(t00139));
    // Counted after the failed request, so that the attempt made on the new screen is the one that
    // adds 1.
    const size_t asked = game.requests("charget").size();
    game.show(Scene::create());    // the dialog goes with its screen
    game.step(1.5);
    EXPECT_EQ(game.requests("charget").size(), asked + 1);
    EXPECT_GT(user().ticketRecoverTime, 3);
}

TEST_F(PlayedState, AFriendsTeamCanBeHiredAndStaysMarkedForTheRestOfTheDay) {
    const backend::Person lender = game.world().look().friends[0];
    user().setRentalBuddy(friendRow(lender.sno));
    // setRentalBuddy() only sends the request. The team may be used once isRentalReplied is true,
    // which the next step brings about.
    EXPECT_FALSE(user().isRentalReplied);
    game.step(0.1);
    EXPECT_TRUE(user().isRentalReplied);
    EXPECT_EQ(user().rentalTeam.chara.kind, lender.hero.kind);
    // Companions are looked up by their position in the team, which need not be their index in the
    // list.
    for (const backend::TeamPlace& place : lender.party)
        EXPECT_EQ(user().getRentalBuddy(place.position)->attr, place.attr);

    user().saveRentalTimes(lender.sno);
    EXPECT_TRUE(user().didTodayRental(lender.sno));
    game.world().clock().advance(backend::daySeconds);
    // Saving a hire on the next day must not carry the mark of the day before along with it.
    user().saveRentalTimes("20002");
    EXPECT_FALSE(user().didTodayRental(lender.sno));
    EXPECT_TRUE(user().didTodayRental("20002"));
}

TEST_F(PlayedState, ATeamThatArrivesAfterTheHireWasCancelledIsIgnored) {
    const backend::Person lender = game.world().look().friends[0];
    user().setRentalBuddy(friendRow(lender.sno));
    // The request is already on its way, so its reply still comes in during the step. It must
    // neither set isRentalReplied nor fill a place, or the cancelled team would join the next run.
    user().finishedRentalBuddy();
    game.step(0.1);
    EXPECT_FALSE(user().isRentalReplied || user().getRentalBuddy(lender.party[0].position));
}

TEST_F(PlayedState, TheLendingSettingChangesOnlyIfTheServerAcceptsIt) {
    ASSERT_TRUE(user().myRentalOpen);
    game.world().fault({.name = "social", .status = 404});
    user().sendRentalOpenSettingRequest(false);
    game.step(3);
    // The value changes when the server agrees and not when the request is sent, so the refused
    // request leaves it as it was. The fault is then used up and the second request succeeds.
    EXPECT_TRUE(user().myRentalOpen);
    user().sendRentalOpenSettingRequest(false);
    game.step(0.1);
    EXPECT_FALSE(user().myRentalOpen);
}

// ---- Hearts

class Hearts : public PlayedState {
protected:
    // Runs after the constructor has logged in. The menu on the layer keeps the button alive, as
    // the member button is only a weak pointer.
    void SetUp() override {
        const auto row = friendRow("20001");
        const auto heart = HeartSendParts::createSendButton(row);
        game.layer->addChild(Menu::create({heart}));
        button = heart;
    }
    // Sending needs a second tap to confirm, and the step afterwards lets the server's reply
    // arrive.
    void sendHeart() {
        game.tap(button.get());
        game.tap("btn_yes_01.png");
        game.step(0.2);
    }

    WeakPtr<ZTMenuItemSprite> button;
};

TEST_F(Hearts, NotifyTheFriendAndCanBeSentAgainAfterThreeHours) {
    sendHeart();
    EXPECT_FALSE(button->isEnabled());
    EXPECT_FALSE(user().canSendPresent("20001"));
    const auto messages = game.javaCalls("GKBUtil.sendAppLinkMessageWithSno");
    ASSERT_EQ(messages.size(), 1u);
    EXPECT_EQ(messages[0][0].asInt64(), 20001);
    EXPECT_EQ(game.requests("heart", "send").back().asked["key"], "0") << "without a score this week";
    // The time of sending has to be in the phone's store, or a restart would let the player send
    // again at once.
    User::refreshInstance();
    EXPECT_FALSE(user().canSendPresent("20001"));
    game.world().clock().advance(3 * 3600);
    EXPECT_TRUE(user().canSendPresent("20001"));
}

TEST_F(Hearts, CanBeSentAfterThreeHoursEvenIfTheClockWasAYearAhead) {
    backend::Clock& clock = game.world().clock();
    const int64_t now = clock.now();
    // The heart is remembered with a time a year ahead. Waiting for that time to pass would block
    // the friend for a year, so once the clock is back, the wait may last only three hours, even
    // for a User that has just read the stored time.
    clock.set(now + 365 * backend::daySeconds);
    sendHeart();
    clock.set(now);
    EXPECT_FALSE(user().canSendPresent("20001"));
    clock.advance(3 * 3600);
    User::refreshInstance();    // as if the app had been restarted
    EXPECT_TRUE(user().canSendPresent("20001"));
}

TEST_F(Hearts, CanBeSentAgainAfterAFailureUnlessTheyReachedTheServer) {
    // A failure without a code means that the heart didn't arrive, so the button works again and
    // no waiting time begins.
    game.world().fault({.name = "heart", .merge = parse(R"({"result": "failed"})")});
    sendHeart();
    EXPECT_TRUE(game.shows(t00139));
    EXPECT_TRUE(button->isEnabled());
    EXPECT_TRUE(user().canSendPresent("20001"));
    game.tap("btn_close_01.png");

    // With the code "Already" the server has the heart, so the button stays off. The wait is
    // shorter than after a success: still blocked after 1799 seconds, free after 1800.
    game.world().fault({.name = "heart", .merge = parse(R"({"result": "failed", "code": "Already"})")});
    sendHeart();
    EXPECT_FALSE(button->isEnabled());
    game.world().clock().advance(1799);
    EXPECT_FALSE(user().canSendPresent("20001"));
    game.world().clock().advance(1);
    EXPECT_TRUE(user().canSendPresent("20001"));
    // Neither failure may notify the friend.
    EXPECT_TRUE(game.javaCalls("GKBUtil.sendAppLinkMessageWithSno").empty());
}

// ---- Quests

class Quests : public PlayedState {
protected:
    // Returns how many rewards are announced. onClose runs once for each of their dialogs.
    int take(const char* json, const Callback& onClose = {}) {
        return QuestManager::onReceiveQuestResponse(reply(json).get(), onClose);
    }
};

TEST_F(Quests, ShowEveryRewardWhenCompleted) {
    EXPECT_EQ(QuestManager::onReceiveQuestResponse(nullptr), 0);
    int closed = 0;
    auto listener = make<Ref>();
    // Quest 4 has two presents, and 77 isn't in the list and adds nothing, hence 2. The reply is
    // uneven on purpose: the start date is a text, there is no end date, and presentNum has one
    // entry for two presents, so the second gets the count 0.
    EXPECT_EQ(take(R"({"questInfoList": [
            {"id": 4, "dispFlag": 1, "newFlag": -1, "startDate": "1401850800", "type": [24], "clearNum": [5],
             "presentType": [1, 7], "presentNum": [3], "presentBuddyAttr": [-1, 2], "presentBuddyRank": [9, 5]},
            {"id": 5, "type": [36], "presentType": [10], "presentNum": [1]}],
        "clearQuestIdList": [4, 77]})",
                   {listener, [&closed] { ++closed; }}),
              2);
    const QuestInfo& quest = *QuestManager::getQuestInfoArray()[0];
    EXPECT_EQ(std::tuple(quest.startDate, quest.endDate, quest.newFlag), std::tuple(1401850800, -1, false));
    EXPECT_EQ(std::tuple(quest.presents[0]->buddyRank, quest.presents[1]->buddyRank), std::tuple(0, 5));
    EXPECT_FALSE(QuestManager::isNewQuestExists());

    // The dialogs lie on top of each other, so the second present is read first and the gems
    // appear once it is closed.
    EXPECT_EQ(game.find<ZTDialog>()->message, "Kirzo Quest\ncompleted!\nYou received Buddy Kirzo x 0!");
    game.tap("btn_close_01.png");
    EXPECT_EQ(game.find<ZTDialog>()->message, "Kirzo Quest\ncompleted!\nYou received Gem x 3!");
    game.step(0.3);
    game.tap("btn_close_01.png");
    EXPECT_EQ(closed, 2);
    EXPECT_EQ(game.find<ZTDialog>(), nullptr);

    // This reply has no questInfoList, so quest 5 must still be known from the reply before. An
    // empty list, as in the next reply, does clear the quests.
    EXPECT_EQ(take(R"({"clearQuestIdList": [5]})"), 1);
    EXPECT_EQ(game.find<ZTDialog>()->message, "You have defeated\nall event bosses!\nYou got Relay!");
    EXPECT_EQ(take(R"({"questInfoList": []})"), 0);
    EXPECT_TRUE(QuestManager::getQuestInfoArray().empty());
}

TEST_F(Quests, AnnounceGemsInsteadOfAHeroThePlayerAlreadyOwns) {
    const auto tell = [&](const char* charaList) {
        user().setLoginData(reply(charaList).get());
        // The same reply also adds hero 100 to the player's heroes. Whether the player owned him
        // has to be judged by the log-in's list, or the first case would announce gems too.
        take(R"({"questInfoList": [{"id": 8, "dispFlag": 1, "presentType": [13], "presentNum": [1]}],
                 "clearQuestIdList": [8], "questRemuneration": {"addCharaList": [{"kind": 100}]}})");
        return game.find<ZTDialog>()->message;
    };
    EXPECT_THAT(tell(R"({"charaList": [{"kind": 0}]})"), testing::HasSubstr("Mokka"));
    EXPECT_THAT(tell(R"({"charaList": [{"kind": 0}, {"kind": 100}]})"), testing::HasSubstr("Gem x 50"));
}

TEST_F(Quests, ReportTheirProgressToTheServerExactlyOnce) {
    // addRequestParameter() also takes the counts out, so a second call in a row finds nothing.
    // Unused places are filled with -1, up to two entries.
    const auto body = [] {
        auto parameters = Dictionary::create();
        QuestManager::addRequestParameter(parameters);
        return convertEngineObjectToString(parameters, "", false);
    };
    const std::string none = "type[]=-1&type[]=-1&achievement[]=-1&achievement[]=-1";
    EXPECT_EQ(body(), none);
    QuestManager::addCount(QuestConditionType::anyBoss, 1);
    QuestManager::addCount(QuestConditionType::anyBoss, 1);
    EXPECT_EQ(body(), "type[]=24&type[]=-1&achievement[]=2&achievement[]=-1");
    EXPECT_EQ(body(), none);
    // Even an empty reply settles the report above: anyBoss is missing from the later checks.
    take("{}");

    // Distances replace each other where bosses add up: 5 and then 2 gives 2, not 7. The types
    // come out in ascending order, 29 before 30, although the distance was counted first.
    QuestManager::addCount(QuestConditionType::distance, 5);
    QuestManager::addCount(QuestConditionType::distance, 2);
    QuestManager::addCount(QuestConditionType::metalBoss, 1);
    game.world().fault({.name = "quest", .status = 503});
    QuestManager::sendToServer();
    game.step(0.2);
    logIn();
    EXPECT_EQ(body(), "type[]=29&type[]=30&achievement[]=1&achievement[]=2")
        << "the failed request did not deliver them";

    // The counterpart: this request succeeds, so the log-in must not bring the count back, or the
    // server would add it twice.
    QuestManager::addCount(QuestConditionType::anyBoss, 1);
    QuestManager::sendToServer();
    game.step(0.2);
    logIn();
    EXPECT_EQ(body(), none);
}
