// The server in bad company: lost answers, ordered faults, hostile bodies.
#include "tests/backend/Client.h"

#include "backend/Shapes.h"
#include "device/TemporaryFolder.h"

#include <filesystem>
#include <fstream>
#include <future>
#include <netinet/in.h>
#include <random>
#include <sys/socket.h>
#include <unistd.h>

using backend::Fault;
using backend::Goods;

namespace {

// One such purchase costs 3 gems and raises the returned num by one, so a request carried out
// twice shows up in both numbers.
const Pairs scrolls{{"sno", "SNO"}, {"itemid", "CONTINUE"}, {"amount", "1"}};

// For tests that speak no HTTP, or speak it badly.
int connectTo(const backend::Server& server) {
    // A raw socket can send half a request or none. The caller owns it and has to close it.
    const int line = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(portOf(server));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    EXPECT_EQ(connect(line, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    return line;
}

// True only if the whole text was taken. Without MSG_NOSIGNAL, writing to a connection that the
// server has closed would raise SIGPIPE and end the whole test program.
bool sendTo(int line, const std::string& text) {
    return send(line, text.data(), text.size(), MSG_NOSIGNAL) == ssize_t(text.size());
}

// Polls every 5 ms, for about ten seconds at most. A failed ASSERT leaves only this helper, so the
// calling test still goes on after it.
void waitUntil(const std::function<bool()>& condition) {
    for (int i = 0; i < 2000 && !condition(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    ASSERT_TRUE(condition());
}

}

TEST(Server, CountsARunOnceEvenIfItsAnswerIsLost) {
    Client game;
    game.login();
    const backend::Player before = game.world.look().player;
    const auto runs = [&] { return game.world.look().player.runs - before.runs; };
    // Setting the number by hand makes a second call with the same text a repeat of the first
    // request, not a new run.
    const auto sendResult = [&](const char* number) {
        game.number = number;
        return game.send("finish", "", game.finishPairs(0, 500));
    };
    game.world.fault({.name = "finish", .drop = true});
    EXPECT_FALSE(sendResult("a-1")) << "the answer is lost";
    game.world.fault({.name = "finish", .status = 404});
    sendResult("a-1");    // fails, too, and mustn't drop the kept answer
    // The third attempt gets the reply to the first: the gold from before the run plus 500, added
    // once.
    EXPECT_EQ(backend::parseJson(sendResult("a-1")->body)["userData"]["coin"], before.gold.sum() + 500);
    EXPECT_EQ(runs(), 1);

    // The delay counts in game time and the client's patience in real time, so the client gives up
    // after 300 ms while the server still holds the answer.
    game.world.fault({.name = "finish", .delay = 31});
    game.patience = std::chrono::milliseconds(300);
    EXPECT_FALSE(sendResult("a-2")) << "the player doesn't wait that long";
    // The clock may move only when the answer is already held. A delay that began after the jump
    // would still have its full 31 seconds to go.
    waitUntil([&] { return game.server.held() == 1; });
    game.world.clock().advance(31);
    game.patience = std::chrono::seconds(10);
    sendResult("a-2");
    // Five requests were sent, three as a-1 and two as a-2, but they make only two runs.
    EXPECT_EQ(runs(), 2);
}

// The phone may have received the answer without reading it.
TEST(Server, CarriesOutARequestWithTheSameNumberOnlyOnce) {
    Client game;
    game.login();
    const auto buy = [&](const char* number) {
        game.number = number;
        return game.ask("shop", "buyItemByGem", scrolls)["num"].asInt();
    };
    EXPECT_EQ(buy("a-1"), 4);
    EXPECT_EQ(buy("a-1"), 4);
    EXPECT_EQ(buy("a-2"), 5) << "a second purchase";
    // Three requests with two different numbers leave 300 - 2 * 3 = 294 gems.
    EXPECT_EQ(game.world.look().count(Goods::gems), 300 - 2 * 3);
}

// A player may leave the retry dialog open for hours while others play on.
TEST(Server, CanRepeatALostAnswerHoursLater) {
    Client game;
    game.login();
    game.number = "a-1";
    game.world.fault({.name = "shop", .drop = true});
    EXPECT_FALSE(game.send("shop", "buyItemByGem", scrolls));
    // Twenty requests with numbers of their own come in between. If the server kept only a handful
    // of the latest answers, the one to a-1 would be lost by now.
    for (int i = 1; i <= 20; ++i) {
        game.number = "b-" + std::to_string(i);
        game.ask("charget", "", {{"sno", "SNO"}});
    }
    game.world.clock().advance(3 * 3600);
    game.number = "a-1";
    EXPECT_EQ(game.ask("shop", "buyItemByGem", scrolls)["num"], 4);
    EXPECT_EQ(game.world.look().count(Goods::gems), 300 - 3) << "paid once";
}

TEST(Server, SimulatesFaultsForTests) {
    struct Case {
        const char* what;
        Fault fault;
        int status;    // 0: no answer
        std::string body;
    };
    // Each fault here replaces the whole answer, so the purchase must not happen, and it is used
    // up by the first request that it matches.
    const Case cases[] = {
        {"a status", {.name = "shop", .status = 503}, 503, ""},
        {"a closed connection", {.name = "shop", .cut = true}, 0, ""},
        {"an empty body", {.name = "shop", .text = ""}, 200, ""},
        {"half a reply", {.name = "shop", .text = "{\"num\": "}, 200, "{\"num\": "},
        {"only one action", {.name = "shop", .action = "buyItemByGem", .status = 404}, 404, ""},
    };
    Client game;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        game.world.fault(c.fault);
        // A fault limited to one action must neither touch another action of the same page nor be
        // used up by it.
        if (c.fault.action) {
            EXPECT_EQ(game.ask("shop", "balance")["totalpt"], 300) << "other actions still work";
        }
        const httplib::Result result = game.send("shop", "buyItemByGem", scrolls);
        EXPECT_EQ(result ? result->status : 0, c.status);
        EXPECT_EQ(result ? result->body : "", c.body);
        EXPECT_EQ(game.ask("shop", "balance")["totalpt"], 300) << "no work was done, and the fault is over";
    }
    // Unlike the faults above, merge and remove change a real reply: totalpt becomes 1 instead of
    // 300, chargept disappears and freemiumpt stays as it was.
    game.world.fault(
        {.name = "shop", .merge = backend::parseJson(R"({"totalpt": 1})"), .remove = {"chargept"}});
    EXPECT_EQ(backend::compact(game.ask("shop", "balance")), R"({"freemiumpt":200,"totalpt":1})");
    // An enciphered reply carries its content in encData, which can be read only together with the
    // randomValue sent beside it.
    game.world.fault({.name = "index", .encipher = true});
    const Json::Value secret = game.ask("index", "notice", {{"sno", "SNO"}, {"isjp", "0"}});
    const auto plain = game.world.decipher(secret["encData"].asString(), secret["randomValue"].asInt());
    EXPECT_THAT(backend::parseJson(plain.value())["notice"].asString(),
                testing::HasSubstr(game.server.address() + "banner/"));
}

// A test that moves the clock must know which answers are waiting for it.
TEST(Server, ADelayedAnswerWaitsForGameTimeNotRealTime) {
    Client game;
    game.world.fault({.name = "shop", .delay = 31});
    // The request blocks until its answer comes, so it needs a thread of its own while this one
    // moves the clock.
    auto reply = std::async(std::launch::async, [&] { return game.send("shop", "balance", {})->status; });
    waitUntil([&] { return game.server.held() == 1; });
    game.world.clock().advance(30.9);
    EXPECT_EQ(reply.wait_for(std::chrono::milliseconds(50)), std::future_status::timeout);
    // 30.9 + 0.1 seconds reach the delay of 31 exactly, which must be enough to release the
    // answer.
    game.world.clock().advance(0.1);
    EXPECT_EQ(reply.get(), 200);
    EXPECT_EQ(game.server.held(), 0);
}

// Without a number, a repeat would count twice.
TEST(Server, RefusesRequestsWithoutANumber) {
    Client game;
    // The purchase itself is complete, but it goes out through a plain HTTP client that adds no
    // number. The missing number is thus the only reason to refuse it.
    httplib::Client http("127.0.0.1", portOf(game.server));
    const std::string purchase = game.body("buyItemByGem", scrolls);
    EXPECT_EQ(http.Post("/shop.qvx", purchase, "application/x-www-form-urlencoded")->status, 400);
    EXPECT_EQ(game.world.look().count(Goods::gems), 300);
}

TEST(Server, RefusesWrongTokensAndOutdatedLogIns) {
    Client game;
    game.login();
    // First the right player with a wrong token, then the right token with another player: the two
    // must belong together.
    EXPECT_EQ(game.post("/shop.qvx", "m=balance&hello1=10001&hello2=guess&hello3=0")->status, 403);
    EXPECT_EQ(game.post("/shop.qvx", "m=balance&hello1=1&hello2=" + game.platform.accessToken())->status,
              403);
    const Pairs list{{"sno", "SNO"}, {"authcode", "AUTH"}};
    EXPECT_TRUE(game.ask("chara", "list", list).isMember("shotMaster"));
    // A new log-in outdates the authcode of the earlier one. The same list request that has just
    // worked now gets authResult and nothing else.
    game.ask("index", "", {{"sno", "SNO"}, {"isjp", "1"}});    // another device logs in
    EXPECT_EQ(backend::compact(game.ask("chara", "list", list)), R"({"authResult":1})");
    game.invite("mupo20013");
    // The recorded requests are kept for reading, so neither the access token nor the invited
    // player's id may appear in them as plain text.
    for (const backend::Recorded& entry : game.world.requests.recorded()) {
        EXPECT_EQ(backend::compact(entry.asked).find(game.platform.accessToken()), std::string::npos);
        EXPECT_EQ(backend::compact(entry.asked).find("mupo20013"), std::string::npos) << "it came enciphered";
    }
}

TEST(Server, SurvivesMalformedRequests) {
    Client game;
    // With a valid player and token at their end, bodies get past the log-in check and reach the
    // code that reads the other parameters.
    const std::string own = "&hello1=10001&hello2=" + game.platform.accessToken() + "&hello3=0";
    const std::string bodies[] = {
        "",
        "&&&==&=x",
        "m",
        "m=balance",
        std::string("m=\xff\xfe\x80") + own,
        "hello1[]=1&hello1=2",
        "m=balance&hello1=" + std::string(900000, '1'),
        std::string(3000000, 'x'),
        "encData=00&randomValue=1",
        "encData=zz&randomValue=99999999999999999999",
        "encData[]=1&randomValue[]=2",
        "left=99999999999999999999&right[]=-2147483648&usegoldcnt=-5&usesilvercnt=2147483647" + own,
        "left=8&usegoldcnt=2147483647&usesilvercnt=2147483647" + own,
        "kind=-1&isfive=1" + own,
        "amount=-6&itemid=CONTINUE&m=buyItemByGem" + own,
        "score=-5&distance=2147483647&acquiredCoin=-100&achievement[]=2147483647&type[]=24" + own,
        "type=" + std::string(100000, '[') + own};
    for (const char* path : {"/index.qvx", "/composition.qvx", "/gacha.qvx", "/finish.qvx", "/shop.qvx",
                             "/invite.qvx", "/start.qvx", "/nothing.qvx", "/", "/.qvx"})
        for (const std::string& body : bodies) {
            const httplib::Result result = game.post(path, body);
            // A refusal or a closed connection, counted as 0, is fine here. Only a 500 is not,
            // since it means that a request failed inside the server.
            EXPECT_NE(result ? result->status : 0, 500) << path << " " << body.substr(0, 80);
        }
    game.post("/" + std::string(8000, 'a'), "");
    // The server still answers, and neither the negative nor the huge amounts have pushed the gems
    // below zero.
    EXPECT_GE(game.ask("shop", "balance")["totalpt"].asInt(), 0);
    // The nonsense above was recorded as violations, which the client would otherwise report as
    // failures when it is destroyed.
    game.world.requests.forgiveViolations();
}

// Any program on this machine can connect, even without a token.
TEST(Server, StaysReachableDespiteEndlessOrSlowRequests) {
    Client game;
    // A body can be endless in three ways: in chunks, with a huge announced length, or with no
    // length at all. Each is tried on a page that exists and on one that doesn't.
    for (const char* length : {"Transfer-Encoding: chunked\r\n", "Content-Length: 99999999999\r\n", ""})
        for (const char* path : {"/index.qvx", "/any/where"}) {
            const int endless = connectTo(game.server);
            sendTo(endless, std::string("POST ") + path + " HTTP/1.1\r\n" + length + "\r\n");
            // 10000 is hexadecimal for the 65536 bytes that follow. A thousand such chunks would
            // be about 65 MB, and the server must hang up before it has taken them all.
            const std::string chunk = "10000\r\n" + std::string(0x10000, 'x') + "\r\n";
            int sent = 0;
            while (sent < 1000 && sendTo(endless, chunk)) ++sent;
            EXPECT_LT(sent, 1000) << path << " " << length;
            close(endless);
        }
    // The address ends with a slash, which has to go because httplib expects only scheme, host and
    // port.
    httplib::Client http(game.server.address().substr(0, game.server.address().size() - 1));
    EXPECT_EQ(http.Post("/index.qvx", {{"Content-Encoding", "gzip"}}, "x", "text/plain")->status, 415);

    // Sixteen connections each get one more letter every 200 ms. None of them is ever silent for
    // long, and none ever completes a request, yet the game's own request must get through.
    std::vector<int> slow;
    for (int i = 0; i < 16; ++i) slow.push_back(connectTo(game.server));
    std::atomic<bool> over = false;
    std::thread drip([&] {
        for (; !over; std::this_thread::sleep_for(std::chrono::milliseconds(200)))
            for (const int number : slow) sendTo(number, "P");
    });
    EXPECT_EQ(game.ask("shop", "balance")["totalpt"], 300);
    // The thread runs until this is set, so join would otherwise never return. The sockets are
    // closed only afterwards, when nobody writes to them any more.
    over = true;
    drip.join();
    for (const int number : slow) close(number);
}

// A browser may connect long before it sends its request.
TEST(Server, WaitsForSlowRequestsButStillClosesQuickly) {
    using namespace std::chrono_literals;
    backend::World world("new");
    // Held by a pointer so that the test can destroy the server while both connections are still
    // open.
    auto server = std::make_unique<backend::Server>(world);
    const int slow = connectTo(*server), endless = connectTo(*server);
    std::atomic<bool> over = false;
    std::thread drip([&] {
        // At most 40 letters, about eight seconds: over is set only after the server is gone, so
        // the drip must also be able to end by itself.
        for (int i = 0; i < 40 && !over; ++i, std::this_thread::sleep_for(200ms)) sendTo(endless, "P");
    });
    std::this_thread::sleep_for(1300ms);
    sendTo(slow, "GET /page/help HTTP/1.1\r\n\r\n");
    // Twelve characters are just enough for the protocol and the status; MSG_WAITALL waits until
    // all of them are there.
    std::string answer(12, 0);
    recv(slow, answer.data(), answer.size(), MSG_WAITALL);
    EXPECT_EQ(answer, "HTTP/1.1 200");

    const auto closed = std::chrono::steady_clock::now();
    server.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - closed, 2s);
    over = true;
    drip.join();
    for (const int line : {slow, endless}) close(line);
}

// The memory behind an answer may hold other players' texts and tokens.
TEST(Server, RefusesByteRangesBeyondTheEndOfAPage) {
    Client game;
    httplib::Client http(game.server.address().substr(0, game.server.address().size() - 1));
    // The ranges leave the page in different ways: at the end, from the start on, as a suffix
    // longer than the page, and in the second of two parts.
    for (const char* range :
         {"bytes=0-400000", "bytes=400000-400100", "bytes=-400000", "bytes=0-1,0-400000"}) {
        const httplib::Result answer = http.Get("/page/help", {{"Range", range}});
        EXPECT_EQ(answer->status, 416) << range;
        EXPECT_EQ(answer->body, "") << range;
    }
}

TEST(Server, CreditsARunsGoldOnlyIfTheAmountWasEncrypted) {
    Client game;
    const int gold = game.login()["userdata"]["coin"].asInt();
    // Swaps the enciphered amount for a plain acquiredCoin of 5000. The run is still accepted, but
    // the gold stays as it was at log-in and the request is noted as a violation.
    Pairs forged = game.finishPairs(0, 0);
    std::erase_if(forged, [](const auto& pair) { return pair.first == "encData"; });
    forged.push_back({"acquiredCoin", "5000"});
    EXPECT_EQ(game.ask("finish", "", forged)["userData"]["coin"], gold);
    EXPECT_THAT(game.world.requests.violations(),
                testing::ElementsAre(testing::HasSubstr("acquiredCoin: missing")));
    game.world.requests.forgiveViolations();
}

TEST(Server, GivesValidRepliesToRandomParameters) {
    const char* keys[] = {"sno",         "kind",       "isfive",        "name2",      "slot1",
                          "isretry",     "left",       "right[]",       "right[]",    "usegoldcnt",
                          "sellBuddyNo", "isgem",      "itemid",        "amount",     "pid",
                          "id",          "selectAttr", "target",        "messageid",  "friendsno",
                          "score",       "distance",   "bomUseCnt",     "gemDashNum", "lastHp",
                          "type[]",      "stageId",    "isGemSushi",    "charakind",  "selectedBuddy[]",
                          "bonusItem",   "resultGold", "achievement[]", "targetMid",  "acquiredCoin"};
    const char* values[] = {"0",   "1",          "2",           "5",           "9", "-1",       "-101",
                            "abc", "2147483647", "-2147483648", "99999999999", "",  "CONTINUE", "20001"};
    // With a fixed seed, the generator yields the same numbers on every run and platform, so a
    // failure can be repeated.
    std::mt19937 lot(1);
    Client game;
    const std::vector<std::string> names = backend::requestNames();
    for (int i = 0; i < 300; ++i) {
        const std::string& name = names[lot() % names.size()];
        const size_t colon = name.find(':');
        Pairs pairs;
        // Counting down to 0 inclusive gives 1 to 12 pairs. The braces below also fix the order of
        // the two draws, which a function call would leave open.
        for (int n = int(lot() % 12); n >= 0; --n)
            pairs.push_back({keys[lot() % std::size(keys)], values[lot() % std::size(values)]});
        // The part before the colon is the page and the rest is the action, so shop:balance
        // becomes shop and balance.
        game.ask(name.substr(0, colon), name.substr(colon + 1), pairs);
    }
    for (const std::string& wrong : game.world.requests.violations())
        EXPECT_TRUE(wrong.starts_with("request ")) << wrong;    // only the requests were nonsense
    game.world.requests.forgiveViolations();
}

TEST(Server, ServesPicturesFromItsFolderOnly) {
    const device::TemporaryFolder folder;
    // The secret lies beside the served folder, one level up, so a single step out of the folder
    // would reach it.
    const std::string secret = folder.path + "/secret.png", open = folder.path + "/open";
    std::filesystem::create_directories(open + "/buddy");
    std::ofstream(secret) << "secret";
    std::ofstream(open + "/buddy/one.png") << "picture";
    std::filesystem::create_symlink(secret, open + "/link.png");
    backend::World world(backend::Settings{.pictures = open});
    backend::Server server(world);
    httplib::Client http(server.address().substr(0, server.address().size() - 1));
    EXPECT_EQ(http.Get("/img/buddy/one.png")->body, "picture");
    // Steps upwards are tried both plain and percent-encoded, then an absolute path, a link that
    // leads outside, and folders. They get the same 404 as a picture that doesn't exist.
    for (const char* path :
         {"/img/../secret.png", "/img/%2e%2e/secret.png", "/img/buddy/..%2f..%2fsecret.png",
          "/img//etc/hostname", "/img/link.png", "/img/", "/img/buddy", "/img/two.png"})
        EXPECT_EQ(http.Get(path)->status, 404) << path;
    // The folder holds no such photo, yet the server answers with a real PNG, recognisable by its
    // signature.
    EXPECT_TRUE(http.Get("/photo/mupo20001.png")->body.starts_with("\x89PNG"));
}
