// Requests to the game server, and everything that can happen to an answer.
#include "game/server/HttpConnector.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ServerAddress.h"
#include "tests/support/Screen.h"

#include <httplib.h>
#include <thread>

using namespace kirzo;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::MatchesRegex;
using testing::Not;

namespace {

constexpr const char *retryButton = "btn_retry_01.png", *titleButton = "btn_title_01.png",
                     *okButton = "btn_close_01.png", *spinner = "ico_now_loading_s_01.png",
                     *systemError = "A system error occurred.";
// Looked up with game.find: it is on the asking screen while a request that isn't silent waits,
// and gone once that request has been answered or has failed.
constexpr int overlay = 1000;

// A screen that asks the server how many tickets there are, and notes what it hears.
class TicketScreen : public Layer {
public:
    explicit TicketScreen(std::vector<std::string>& notes) : notes(notes) {}

    Ptr<HttpConnector> prepare() {
        return HttpConnector::create({this, &TicketScreen::onReply}, {this, &TicketScreen::onFailure});
    }
    Ptr<HttpConnector> prepareDownload() {
        return HttpConnector::createDownload({this, &TicketScreen::onReply},
                                             {this, &TicketScreen::onFailure});
    }
    void ask(bool silent = false) {
        // This local pointer ends with the method, long before the reply comes, so the connector
        // has to stay alive by itself after connect.
        auto request = prepare();
        request->setIsShowLoading(!silent);
        request->connect(serverAddress + "charget.qvx",
                         Dictionary::create({{"sno", std::to_string(KirzoGKBUtil::getMemberNo())}}));
    }

private:
    // A parsed answer comes as a Dictionary and is noted by its ticket count. A picture that can't
    // be read comes as null, which is noted as "nothing".
    void onReply(Ref* reply) {
        auto* dictionary = dynamic_cast<Dictionary*>(reply);
        notes.push_back(dictionary ? dictionary->getText("ticketCnt") + " tickets"
                        : reply    ? toText(reply)
                                   : "nothing");
    }
    void onFailure() { notes.push_back("failed"); }

    // Belongs to the fixture, so what a screen has heard can still be read after the screen is
    // gone.
    std::vector<std::string>& notes;
};

// The game after its log-in, on such a screen.
class Requests : public testing::Test {
protected:
    Requests() {
        KirzoGKBUtil::loginGKB();
        // The log-in is answered during a step; the requests need its member number and token.
        game.step(0.1);
        open();
    }
    // Replaces the current scene. The previous screen then lives on only if something else, such
    // as a pending request, still holds it.
    void open() {
        auto scene = Scene::create();
        auto layer = make<TicketScreen>(notes);
        scene->addChild(layer);
        game.show(scene);
        screen = layer;
    }
    std::vector<std::string> takeNotes() { return std::exchange(notes, {}); }
    size_t countRequests() { return game.requests("charget").size(); }

    // Declared before the game, so it is destroyed after it, and a screen that dies with the game
    // never refers to a dead list.
    std::vector<std::string> notes;
    Screen game;
    // Weak, so that the fixture itself doesn't keep a screen alive and the tests can see when it
    // is released.
    WeakPtr<TicketScreen> screen;
};

// Records every request and answers with the given statuses.
class Mirror {
public:
    Mirror() {
        // Runs on the server's thread. Fill statuses before connecting, and read received after
        // the step in which the answer came.
        const auto answer = [this](const httplib::Request& in, httplib::Response& out) {
            received.push_back(in.method + " " + in.body);
            // Each request uses up one status, and 200 follows when none is left: {404} fails the
            // first request and lets the second succeed.
            out.status = statuses.empty() ? 200 : statuses.front();
            if (!statuses.empty()) statuses.pop_front();
            out.set_content("{}", "text/plain");
        };
        server.set_keep_alive_max_count(1);
        server.Get(".*", answer);
        server.Post(".*", answer);
        // The port is known before the thread starts, so url() is valid as soon as the constructor
        // returns.
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
    }
    ~Mirror() {
        // Has to come before join, because the thread stays in listen_after_bind until the server
        // stops.
        server.stop();
        thread.join();
    }
    std::string url() const { return "http://127.0.0.1:" + std::to_string(port) + "/shop.qvx"; }

    std::deque<int> statuses;
    std::vector<std::string> received;

private:
    httplib::Server server;
    std::thread thread;
    int port;
};

}

TEST_F(Requests, ShowASpinnerUntilASlowReplyArrives) {
    game.world().fault({.name = "charget", .delay = 2});
    screen->ask();
    EXPECT_TRUE(game.find(overlay));
    // The steps add up to 0.9, 1.1 and 2.2 seconds. The overlay is there from the start, the
    // spinner comes after about one second, and the reply after two.
    game.step(0.9);
    EXPECT_FALSE(game.shows(spinner));
    game.step(0.2);
    EXPECT_TRUE(game.shows(spinner));
    game.step(1.1);
    EXPECT_THAT(takeNotes(), ElementsAre("7 tickets"));
    EXPECT_FALSE(game.find(overlay));
}

TEST_F(Requests, SendTheirParametersInTheServersFormat) {
    Mirror mirror;
    mirror.statuses = {404};
    const auto parameters = Dictionary::create({{"sno", "5"},
                                                {"acquiredCoin", 120},
                                                {"m", "a b&c=ü+%"},
                                                {"slot", Array::create({1, 2})},
                                                {"none", Array::create()}});
    auto request = screen->prepare();
    // A silent request repeats itself after a short pause, so the 404 leads to a second request
    // within the step without a tap.
    request->setIsShowLoading(false);
    request->connect(mirror.url(), parameters);
    game.step(1);
    // Values are sent as they are, without percent-encoding. An array gives one slot[] entry for
    // each element, and an empty array leaves no trace.
    const std::string own = "sno=5&acquiredCoin=120&m=a b&c=ü+%&slot[]=1&slot[]=2&",
                      hello = "hello1=" + std::to_string(KirzoGKBUtil::getMemberNo()) +
                              "&hello2=" + KirzoGKBUtil::getAccessToken() + "&";
    // The retry repeats the parameters, but hello3 changes from 0 to 1 and moves behind the
    // version. The comparison is exact, so the order counts.
    EXPECT_THAT(mirror.received,
                ElementsAre("POST " + own + hello + "hello3=0&_os_=Android&_version_=1.0.0",
                            "POST " + own + hello + "_os_=Android&_version_=1.0.0&hello3=1"));
}

TEST_F(Requests, CanEncryptEverythingOrOnlyARunsGold) {
    Mirror mirror;
    const auto parameters = Dictionary::create({{"acquiredCoin", 120}, {"m", "run"}});
    auto request = screen->prepare();
    request->encryptAcquiredCoin = true;
    request->connect(mirror.url(), parameters);
    game.step(0.1);
    // The flags belong to a single connector, so the second request starts without
    // encryptAcquiredCoin.
    request = screen->prepare();
    request->encryptAll = true;
    request->connect(mirror.url(), parameters);
    game.step(0.1);
    ASSERT_EQ(mirror.received.size(), 2);
    // The gold moves into encData while m and the hello values stay readable. With encryptAll,
    // below, nothing but encData and randomValue is left in the open.
    EXPECT_THAT(mirror.received[0],
                MatchesRegex("POST m=run&hello1=.*&encData=[0-9a-f]+&randomValue=[0-9]+"));
    EXPECT_THAT(mirror.received[0], Not(HasSubstr("acquiredCoin")));
    EXPECT_THAT(mirror.received[1], MatchesRegex("POST encData=[0-9a-f]+&randomValue=[0-9]+"));
}

TEST_F(Requests, AnEncryptedReplyIsReadLikeAnyOther) {
    game.world().fault({.name = "charget", .encipher = true});
    screen->ask();
    game.step(0.1);
    EXPECT_THAT(takeNotes(), ElementsAre("7 tickets"));
}

TEST_F(Requests, CanBeRetriedByThePlayerAfterAFailure) {
    // The first text nests so deeply that a recursive parser without a limit could run out of
    // stack. The second is valid JSON followed by two million spaces, so only its length can make
    // it fail.
    const std::string deep(100000, '['), endless = R"({"ticketCnt": 7})" + std::string(2'000'000, ' ');
    // Valid JSON isn't enough: "[7]" and "null" can be parsed but aren't dictionaries, so they
    // count as failures like a cut connection or a web page. Each fault spoils one answer, which
    // is why the retry succeeds.
    const std::vector<backend::Fault> faults = {
        {.status = 404},  {.cut = true},
        {.text = ""},     {.text = R"({"ticketCnt": 7)"},
        {.text = "[7]"},  {.text = "<p>Hello"},
        {.text = "null"}, {.text = R"({"encData": "00", "randomValue": 1})"},
        {.text = deep},   {.text = endless},
        {.drop = true}};
    for (const backend::Fault& fault : faults) {
        SCOPED_TRACE(&fault - faults.data());
        game.world().fault(fault);
        screen->ask();
        // Even a failure that comes at once keeps the overlay for about two seconds: it is still
        // there at 1.9 and has given way to the button at 2.1.
        game.step(1.9);
        EXPECT_TRUE(game.find(overlay));
        EXPECT_FALSE(game.shows(retryButton));
        game.step(0.2);
        EXPECT_FALSE(game.find(overlay));
        game.tap(retryButton);
        game.step(0.1);
        EXPECT_THAT(takeNotes(), ElementsAre("7 tickets"));
        EXPECT_FALSE(game.find(overlay));
        EXPECT_FALSE(game.shows(retryButton));
    }
}

// The server has done its work, but the game can't read the answer.
TEST_F(Requests, RetryingAPurchaseDoesntChargeThePlayerTwice) {
    // Reads the server's own count, not what the game believes it has.
    auto gems = [&] { return game.world().look().count(backend::Goods::gems); };
    const int before = gems();
    game.world().fault(
        {.name = "shop", .merge = backend::parseJson(R"({"encData": "00", "randomValue": 1})")});
    // A purchase costs 3 gems. The first one is sent twice but leaves before - 3; the second is
    // sent once and leaves before - 6. Both have the same parameters, so these alone can't tell a
    // retry from a new purchase.
    for (int purchase : {1, 2}) {
        const auto parameters = Dictionary::create({{"m", "buyItemByGem"},
                                                    {"itemid", "CONTINUE"},
                                                    {"amount", 1},
                                                    {"sno", std::to_string(KirzoGKBUtil::getMemberNo())}});
        screen->prepare()->connect(serverAddress + "shop.qvx", parameters);
        game.step(2.1);
        if (purchase == 1) game.tap(retryButton);
        game.step(0.1);
        EXPECT_EQ(gems(), before - 3 * purchase);
    }
    EXPECT_EQ(game.requests("shop", "buyItemByGem").size(), 3);
}

TEST_F(Requests, FailAfter30SecondsWithoutAReply) {
    game.world().fault({.name = "charget", .delay = 1000});
    screen->ask();
    game.step(29);
    EXPECT_TRUE(game.find(overlay));
    // Now 30.5 seconds have passed, so the limit is reached although the answer is still far away.
    game.step(1.5);
    EXPECT_FALSE(game.find(overlay));
    const WeakPtr<TicketScreen> left = screen;
    game.tap(titleButton);
    game.step(0.1);
    // Giving up after a timeout still runs the failure callback, so the caller can clean up. After
    // a server error, in a later test, neither callback runs.
    EXPECT_THAT(takeNotes(), ElementsAre("failed"));
    EXPECT_TRUE(TitleMenu::isRunning());
    EXPECT_FALSE(left);
}

TEST_F(Requests, ABackgroundRequestRetriesWithoutAskingThePlayer) {
    // With -1 the fault never wears off, so each attempt fails.
    game.world().fault({.name = "charget", .times = -1, .cut = true});
    screen->ask(true);
    EXPECT_FALSE(game.find(overlay));
    game.step(0.4);
    EXPECT_EQ(countRequests(), 1);
    // The second request goes out between 0.4 and 0.7 seconds, the third between 1.4 and 1.7.
    // After six attempts the request gives up and reports a single failure.
    game.step(0.3);
    EXPECT_EQ(countRequests(), 2);
    game.step(0.7);
    EXPECT_EQ(countRequests(), 2) << "each pause is longer";
    game.step(0.3);
    EXPECT_EQ(countRequests(), 3);
    game.step(30);
    EXPECT_EQ(countRequests(), 6);
    EXPECT_THAT(takeNotes(), ElementsAre("failed"));
    EXPECT_FALSE(game.shows(retryButton));
}

TEST_F(Requests, AServerErrorIsShownOnceAndLeadsToTheTitleScreen) {
    game.world().fault({.name = "charget", .times = 3, .status = 503});
    // Two ordinary requests and a silent one fail together, yet the player gets one message to
    // close, not three.
    for (int i = 0; i < 3; ++i) screen->ask(i == 2);
    game.step(0.2);
    EXPECT_EQ(game.count(systemError), 1);
    const WeakPtr<TicketScreen> left = screen;
    game.tap(okButton);
    game.step(0.1);
    EXPECT_TRUE(TitleMenu::isRunning());
    EXPECT_FALSE(game.shows(systemError));
    EXPECT_FALSE(left);
    EXPECT_THAT(takeNotes(), IsEmpty());
}

TEST_F(Requests, KeepTheirScreenAliveUntilTheReplyArrives) {
    game.world().fault({.name = "charget", .delay = 3});
    screen->ask();
    game.step(1);
    const WeakPtr<TicketScreen> left = screen;
    // The old scene takes its overlay with it, but the pending request still holds the old screen.
    // The reply comes 3 seconds after the question, is noted there, and then the screen is
    // released.
    open();
    EXPECT_FALSE(game.find(overlay));
    EXPECT_TRUE(left);
    game.step(2.5);
    EXPECT_THAT(takeNotes(), ElementsAre("7 tickets"));
    EXPECT_FALSE(left);
}

// After the title, another player may start.
TEST_F(Requests, TheTitleScreenCancelsPendingRequests) {
    // Both requests fail at once: one is then on its way to the retry button, the other waits for
    // its automatic retry. With the slow third one, the title meets requests in three different
    // states.
    game.world().fault({.name = "charget", .times = 2, .cut = true});
    screen->ask();
    screen->ask(true);
    game.step(0.2);
    game.world().fault({.name = "charget", .delay = 2});
    screen->ask();
    const WeakPtr<TicketScreen> left = screen;
    game.show(TitleMenu::scene());
    takeNotes();
    // Longer than the two-second delay and the waits before a retry, so a request that wasn't
    // cancelled would show itself here.
    game.step(4);
    EXPECT_THAT(takeNotes(), IsEmpty());
    EXPECT_FALSE(game.shows(retryButton));
    EXPECT_FALSE(left);
}

TEST_F(Requests, IntactPicturesAreCachedUnderTheirFullUrl) {
    const auto load = [&](const std::string& url) {
        auto request = screen->prepareDownload();
        request->setIsBinary(true);
        request->connect(serverAddress + url);
        game.step(0.1);
        // Held by a Ptr, so that the texture stays valid for the comparison below. It is null when
        // nothing was cached under this address, query included.
        return Ptr(TextureCache::shared().find(serverAddress + url));
    };
    const Ptr<Texture> hero = load("img/chara/img_chara_01.png?size=2"),
                       buddy = load("img/buddy/buddy_s_0_1.png?size=2");
    ASSERT_TRUE(hero && buddy);
    EXPECT_NE(hero->getPixelsWide(), buddy->getPixelsWide());

    const std::string file = Files::shared().getWritablePath() + "huge.png";
    // A real picture, but one pixel higher than 2048, so it is refused for its size and not for
    // its content.
    Picture{2048, 2049, std::vector<uint8_t>(4 * 2048 * 2049)}.save(file);
    for (const std::string& body : {std::string("no picture"), *Files::shared().read(file)}) {
        game.world().fault({.text = body});
        takeNotes();
        EXPECT_EQ(load("img/chara/img_chara_02.png"), nullptr);
        EXPECT_THAT(takeNotes(), ElementsAre("nothing"));
    }
}

TEST_F(Requests, DontWriteTheAccessTokenOrTheReplyToTheLog) {
    std::string written;
    setLogOutput([&](const std::string& line) { written += line; });
    // Two broken answers take the request through its error handling, where a reply could easily
    // be logged. The third attempt succeeds within the two seconds.
    game.world().fault({.name = "charget", .times = 2, .text = R"({"ticketCnt": 7)"});
    screen->ask(true);
    game.step(2);
    // The lambda refers to the local string, so it has to be removed before the test ends.
    setLogOutput({});
    EXPECT_THAT(takeNotes(), ElementsAre("7 tickets"));
    // "hello" begins the names of parameters sent with each request, so it would reveal a logged
    // request body.
    for (const std::string& secret :
         {KirzoGKBUtil::getAccessToken(), std::string("hello"), std::string("ticketCnt")})
        EXPECT_THAT(written, Not(HasSubstr(secret)));
}
