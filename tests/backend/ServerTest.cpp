// The server in bad company: lost answers, ordered faults, hostile bodies, and an end without warning.
#include "tests/backend/Client.h"

#include "backend/Handlers.h"
#include "backend/RemotePlatform.h"
#include "backend/Shapes.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <future>
#include <netinet/in.h>
#include <numeric>
#include <random>
#include <sqlite3.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

using backend::Fault;
using backend::Goods;

namespace {

const Pairs scrolls{{"sno", "SNO"}, {"itemid", "CONTINUE"}, {"amount", "1"}};

class Folder {
public:
    Folder() {
        std::string name = std::filesystem::temp_directory_path() / "world-XXXXXX";
        path = mkdtemp(name.data());
    }
    ~Folder() { std::filesystem::remove_all(path); }
    std::string operator/(const char* file) const { return path / file; }

private:
    std::filesystem::path path;
};

void changeDatabase(const std::string& path, const char* sql) {
    sqlite3* database = nullptr;
    sqlite3_open(path.c_str(), &database);
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);    // as if killed
    EXPECT_EQ(sqlite3_exec(database, sql, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(database);
    sqlite3_close(database);
}

// Why no world begins with these settings; "" when one does.
std::string complaint(const backend::Settings& settings) {
    try {
        const backend::World world(settings);
        return "";
    } catch (const std::exception& e) {
        return e.what();
    }
}

int portOf(const backend::Server& server) { return std::stoi(server.address().substr(17)); }

// Of a program that speaks no HTTP, or speaks it badly.
int connectTo(const backend::Server& server) {
    const int line = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(portOf(server));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    EXPECT_EQ(connect(line, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    return line;
}

bool sendTo(int line, const std::string& text) {
    return send(line, text.data(), text.size(), MSG_NOSIGNAL) == ssize_t(text.size());
}

// Whatever lies between a phone and its game server.
class Network : public httplib::Server {
public:
    ~Network() override {
        stop();
        thread.join();
    }
    std::string open() {
        const int port = bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { listen_after_bind(); });
        while (!is_running()) std::this_thread::yield();
        return "http://127.0.0.1:" + std::to_string(port) + "/";
    }

private:
    std::thread thread;
};

void waitUntil(const std::function<bool()>& condition) {
    for (int i = 0; i < 2000 && !condition(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    ASSERT_TRUE(condition());
}

}

TEST(Server, CountsALostAnswerOnce) {
    Client game;
    game.login();
    const backend::Player before = game.world.look().player;
    const auto runs = [&] { return game.world.look().player.runs - before.runs; };
    // The server learns a moment after the player that an answer has arrived.
    const auto sendResult = [&](bool repeat) {
        httplib::Result answer = game.send("finish", "", game.finishPairs(0, 500), repeat);
        waitUntil([&] { return game.server.working() == 0; });
        return answer;
    };
    game.world.fault({.name = "finish", .drop = true});
    EXPECT_FALSE(sendResult(false)) << "the answer is lost";
    game.world.fault({.name = "finish", .status = 404});
    sendResult(true);    // fails too, and the kept answer must outlive it
    EXPECT_EQ(backend::parseJson(sendResult(true)->body)["userData"]["coin"], before.gold.sum() + 500);
    sendResult(true);
    EXPECT_EQ(runs(), 2) << "that answer has arrived: a new result";

    game.world.fault({.name = "finish", .delay = 31});
    game.patience = std::chrono::milliseconds(300);
    EXPECT_FALSE(sendResult(false)) << "the player does not wait so long";
    waitUntil([&] { return game.server.held() == 1; });
    game.world.clock().advance(31);
    waitUntil([&] { return game.server.held() + game.server.working() == 0; });
    game.patience = std::chrono::seconds(10);
    sendResult(true);
    EXPECT_EQ(runs(), 3);
}

// The answer may have arrived at the phone and still not have been read.
TEST(Server, KnowsARepeatByItsNumber) {
    Client game;
    game.login();
    const auto buy = [&](const char* number) {
        game.number = number;
        return game.ask("shop", "buyItemByGem", scrolls)["num"].asInt();
    };
    EXPECT_EQ(buy("a-1"), 4);
    EXPECT_EQ(buy("a-1"), 4);
    EXPECT_EQ(buy("a-2"), 5) << "a second purchase";
    EXPECT_EQ(game.world.look().count(Goods::gems), 300 - 2 * 3);
}

// A player may look at the retry dialog for long, while others play on.
TEST(Server, KeepsAnAnswerThatWasLost) {
    Client game;
    game.login();
    game.number = "a-1";
    game.world.fault({.name = "shop", .drop = true});
    EXPECT_FALSE(game.send("shop", "buyItemByGem", scrolls));
    for (int i = 1; i <= 20; ++i) {
        game.number = "b-" + std::to_string(i);
        game.ask("charget", "", {{"sno", "SNO"}});
    }
    game.world.clock().advance(3 * 3600);
    game.number = "a-1";
    EXPECT_EQ(game.ask("shop", "buyItemByGem", scrolls, true)["num"], 4);
    EXPECT_EQ(game.world.look().count(Goods::gems), 300 - 3) << "paid once";
}

TEST(Server, FailsAsOrdered) {
    struct Case {
        const char* what;
        Fault fault;
        int status;    // 0: no answer
        std::string body;
    };
    const Case cases[] = {
        {"a status", {.name = "shop", .status = 503}, 503, ""},
        {"a closed connection", {.name = "shop", .cut = true}, 0, ""},
        {"an empty body", {.name = "shop", .text = ""}, 200, ""},
        {"half a reply", {.name = "shop", .text = "{\"num\": "}, 200, "{\"num\": "},
        {"an action of its own", {.name = "shop", .action = "buyItemByGem", .status = 404}, 404, ""},
    };
    Client game;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        game.world.fault(c.fault);
        if (c.fault.action) {
            EXPECT_EQ(game.ask("shop", "balance")["totalpt"], 300) << "another action is not meant";
        }
        const httplib::Result result = game.send("shop", "buyItemByGem", scrolls);
        EXPECT_EQ(result ? result->status : 0, c.status);
        EXPECT_EQ(result ? result->body : "", c.body);
        EXPECT_EQ(game.ask("shop", "balance")["totalpt"], 300) << "no work was done, and the fault is over";
    }
    game.world.fault(
        {.name = "shop", .merge = backend::parseJson(R"({"totalpt": 1})"), .remove = {"chargept"}});
    EXPECT_EQ(backend::compact(game.ask("shop", "balance")), R"({"freemiumpt":200,"totalpt":1})");
    game.world.fault({.name = "index", .encipher = true});
    const Json::Value secret = game.ask("index", "notice", {{"sno", "SNO"}, {"isjp", "0"}});
    const auto plain = game.world.decipher(secret["encData"].asString(), secret["randomValue"].asInt());
    EXPECT_THAT(backend::parseJson(plain.value())["notice"].asString(),
                testing::HasSubstr(game.server.address() + "banner/"));
}

// A test that goes step by step must know which answers only the clock can bring.
TEST(Server, HoldsAnswersBackOnTheWorldsClock) {
    Client game;
    game.world.fault({.name = "shop", .delay = 31});
    auto reply = std::async(std::launch::async, [&] { return game.send("shop", "balance", {})->status; });
    waitUntil([&] { return game.server.held() == 1; });
    EXPECT_EQ(game.server.working(), 0);
    game.world.clock().advance(30.9);
    EXPECT_EQ(reply.wait_for(std::chrono::milliseconds(50)), std::future_status::timeout);
    game.world.clock().advance(0.1);
    EXPECT_EQ(reply.get(), 200);
    waitUntil([&] { return game.server.held() + game.server.working() == 0; });
}

TEST(Server, KnowsWhoAsks) {
    Client game;
    game.login();
    EXPECT_EQ(game.post("/shop.qvx", "m=balance&hello1=10001&hello2=guess&hello3=0")->status, 403);
    EXPECT_EQ(game.post("/shop.qvx", "m=balance&hello1=1&hello2=" + game.platform.accessToken())->status,
              403);
    const Pairs list{{"sno", "SNO"}, {"authcode", "AUTH"}};
    EXPECT_TRUE(game.ask("chara", "list", list).isMember("shotMaster"));
    game.ask("index", "", {{"sno", "SNO"}, {"isjp", "1"}});    // another device logs in
    EXPECT_EQ(backend::compact(game.ask("chara", "list", list)), R"({"authResult":1})");
    game.invite("mupo20013");
    for (const backend::Recorded& entry : game.world.recorded()) {
        EXPECT_EQ(backend::compact(entry.asked).find(game.platform.accessToken()), std::string::npos);
        EXPECT_EQ(backend::compact(entry.asked).find("mupo20013"), std::string::npos) << "it came enciphered";
    }
}

TEST(Server, SurvivesAnyBody) {
    Client game;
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
            EXPECT_NE(result ? result->status : 0, 500) << path << " " << body.substr(0, 80);
        }
    game.post("/" + std::string(8000, 'a'), "");
    EXPECT_GE(game.ask("shop", "balance")["totalpt"].asInt(), 0);
    game.world.forgiveViolations();
}

// Any program on this machine can connect, and needs no token for that.
TEST(Server, LetsNobodyKeepItBusy) {
    Client game;
    for (const char* length : {"Transfer-Encoding: chunked\r\n", "Content-Length: 99999999999\r\n", ""})
        for (const char* path : {"/index.qvx", "/phone/balance", "/any/where"}) {
            const int endless = connectTo(game.server);
            sendTo(endless, std::string("POST ") + path + " HTTP/1.1\r\n" + length + "\r\n");
            const std::string chunk = "10000\r\n" + std::string(0x10000, 'x') + "\r\n";
            int sent = 0;
            while (sent < 1000 && sendTo(endless, chunk)) ++sent;
            EXPECT_LT(sent, 1000) << path << " " << length;
            close(endless);
        }
    httplib::Client http(game.server.address().substr(0, game.server.address().size() - 1));
    EXPECT_EQ(http.Post("/phone/balance", {{"Content-Encoding", "gzip"}}, "x", "text/plain")->status, 415);
    EXPECT_EQ(http.Post("/phone/balance", "[]", "text/plain")->status, 403);

    std::vector<int> slow;
    for (int i = 0; i < 16; ++i) slow.push_back(connectTo(game.server));
    std::atomic<bool> over = false;
    std::thread drip([&] {
        for (; !over; std::this_thread::sleep_for(std::chrono::milliseconds(200)))
            for (const int number : slow) sendTo(number, "P");
    });
    EXPECT_EQ(game.ask("shop", "balance")["totalpt"], 300);
    over = true;
    drip.join();
    for (const int number : slow) close(number);
}

// Through a tunnel a request may come long after its connection.
TEST(Server, WaitsForASlowLineButNotAtItsEnd) {
    using namespace std::chrono_literals;
    backend::World world("new");
    auto server = std::make_unique<backend::Server>(world);
    const int slow = connectTo(*server), endless = connectTo(*server);
    std::atomic<bool> over = false;
    std::thread drip([&] {
        for (int i = 0; i < 40 && !over; ++i, std::this_thread::sleep_for(200ms)) sendTo(endless, "P");
    });
    std::this_thread::sleep_for(1300ms);
    sendTo(slow, "GET /page/help HTTP/1.1\r\n\r\n");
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

// What lies in memory behind an answer are other players' words, and tokens.
TEST(Server, GivesNoMoreThanItsAnswer) {
    Client game;
    httplib::Client http(game.server.address().substr(0, game.server.address().size() - 1));
    for (const char* range :
         {"bytes=0-400000", "bytes=400000-400100", "bytes=-400000", "bytes=0-1,0-400000"}) {
        const httplib::Result answer = http.Get("/page/help", {{"Range", range}});
        EXPECT_EQ(answer->status, 416) << range;
        EXPECT_EQ(answer->body, "") << range;
    }
}

TEST(Server, SharesItsPortWithNobody) {
    Client game;
    const int port = std::stoi(game.server.address().substr(17));
    backend::World second(backend::Settings{.port = port});
    EXPECT_THROW(backend::Server{second}, std::runtime_error);
}

TEST(Server, PaysNoGoldThatWasNotEnciphered) {
    Client game;
    const int gold = game.login()["userdata"]["coin"].asInt();
    Pairs forged = game.finishPairs(0, 0);
    std::erase_if(forged, [](const auto& pair) { return pair.first == "encData"; });
    forged.push_back({"acquiredCoin", "5000"});
    EXPECT_EQ(game.ask("finish", "", forged)["userData"]["coin"], gold);
    EXPECT_THAT(game.world.violations(), testing::ElementsAre(testing::HasSubstr("acquiredCoin: missing")));
    game.world.forgiveViolations();
}

// Whatever the parameters say, a request is answered in its shape and breaks no rule of the ledger.
TEST(Server, AnswersAnyParameters) {
    const char* keys[] = {"sno",         "kind",       "isfive",        "name2",      "slot1",
                          "isretry",     "left",       "right[]",       "right[]",    "usegoldcnt",
                          "sellBuddyNo", "isgem",      "itemid",        "amount",     "pid",
                          "id",          "selectAttr", "target",        "messageid",  "friendsno",
                          "score",       "distance",   "bomUseCnt",     "gemDashNum", "lastHp",
                          "type[]",      "stageId",    "isGemSushi",    "charakind",  "selectedBuddy[]",
                          "bonusItem",   "resultGold", "achievement[]", "targetMid",  "acquiredCoin"};
    const char* values[] = {"0",   "1",          "2",           "5",           "9", "-1",       "-101",
                            "abc", "2147483647", "-2147483648", "99999999999", "",  "CONTINUE", "20001"};
    std::mt19937 lot(1);
    Client game;
    const std::vector<std::string> names = backend::requestNames();
    for (int i = 0; i < 300; ++i) {
        const std::string& name = names[lot() % names.size()];
        const size_t colon = name.find(':');
        Pairs pairs;
        for (int n = int(lot() % 12); n >= 0; --n)
            pairs.push_back({keys[lot() % std::size(keys)], values[lot() % std::size(values)]});
        game.ask(name.substr(0, colon), name.substr(colon + 1), pairs);
    }
    for (const std::string& wrong : game.world.violations())
        EXPECT_TRUE(wrong.starts_with("request ")) << wrong;    // only the questions were nonsense
    game.world.forgiveViolations();
}

TEST(Server, ServesPicturesFromItsFolderOnly) {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("pictures" + std::to_string(getpid()));
    std::filesystem::create_directories(folder / "open/buddy");
    std::ofstream(folder / "secret.png") << "secret";
    std::ofstream(folder / "open/buddy/one.png") << "picture";
    std::filesystem::create_symlink(folder / "secret.png", folder / "open/link.png");
    backend::World world(backend::Settings{.pictures = (folder / "open").string()});
    backend::Server server(world);
    httplib::Client http(server.address().substr(0, server.address().size() - 1));
    EXPECT_EQ(http.Get("/img/buddy/one.png")->body, "picture");
    for (const char* path :
         {"/img/../secret.png", "/img/%2e%2e/secret.png", "/img/buddy/..%2f..%2fsecret.png",
          "/img//etc/hostname", "/img/link.png", "/img/", "/img/buddy", "/img/two.png"})
        EXPECT_EQ(http.Get(path)->status, 404) << path;
    EXPECT_TRUE(http.Get("/photo/mupo20001.png")->body.starts_with("\x89PNG"));
    std::filesystem::remove_all(folder);
}

// The program is killed right after an answer; the next start knows all that the answer said.
TEST(Server, LosesNothingWhenKilled) {
    const Folder folder;
    const std::string database = folder / "world.db";
    const std::string program =
        std::filesystem::read_symlink("/proc/self/exe").parent_path() / "kirzo-backend";
    int balance = 0;
    for (const int expected : {297, 294}) {
        int out[2];
        ASSERT_EQ(pipe(out), 0);
        const pid_t child = fork();
        if (child == 0) {
            dup2(out[1], STDOUT_FILENO);
            execl(program.c_str(), program.c_str(), ("database=" + database).c_str(), "preset=advanced",
                  nullptr);
            _exit(127);
        }
        close(out[1]);
        FILE* lines = fdopen(out[0], "r");
        char address[64] = "", sno[32] = "", token[64] = "";
        EXPECT_EQ(std::fscanf(lines, "%63s %31s %63s", address, sno, token), 3);
        const std::string host = std::string(address, std::strlen(address) - 1);
        const std::string who = std::string("&hello1=") + sno + "&hello2=" + token + "&hello3=0";
        httplib::Client http(host);
        EXPECT_EQ(
            http.Post("/shop.qvx", "m=buyItemByGem&itemid=CONTINUE&amount=1" + who, "text/plain")->status,
            200);
        balance = backend::parseJson(http.Post("/shop.qvx", "m=balance" + who, "text/plain")->body)["totalpt"]
                      .asInt();
        EXPECT_EQ(balance, expected);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        std::fclose(lines);
    }
}

// A copy is the whole world, and stays so when it is copied back beside whatever a killed game has left.
TEST(World, IsOneFile) {
    const Folder folder;
    const std::string path = folder / "world.db", killed = folder / "killed.db", copy = folder / "copy.db";
    const auto copyBack = std::filesystem::copy_options::overwrite_existing;
    const auto goldIn = [](const std::string& path) {
        return backend::World(backend::Settings{.database = path}).look().count(Goods::gold);
    };
    {
        backend::World world(backend::Settings{.database = path});
        world.set(R"({"player": {"gold": {"free": 7}}})");
        std::filesystem::copy_file(path, copy);
        world.set(R"({"player": {"gold": {"free": 8}}})");
        for (const char* end : {"", "-journal", "-wal"})
            if (std::filesystem::exists(path + end)) std::filesystem::copy_file(path + end, killed + end);
    }
    EXPECT_EQ(goldIn(killed), 8);
    std::filesystem::copy_file(copy, killed, copyBack);
    EXPECT_EQ(goldIn(killed), 7);

    changeDatabase(path, R"(PRAGMA journal_mode = WAL;
        UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.gold.free', 9) WHERE part = CAST('player' AS BLOB))");
    std::filesystem::copy_file(path + "-wal", copy + "-wal");
    EXPECT_EQ(goldIn(path), 9) << "the game of before kept the last changes in a file of their own";
    EXPECT_FALSE(std::filesystem::exists(path + "-wal"));
    EXPECT_EQ(goldIn(copy), 7) << "that file belongs to another world";

    // Killed in the midst of a change that no memory holds
    sqlite3* database = nullptr;
    sqlite3_open(path.c_str(), &database);
    const char* change = "PRAGMA cache_size = 1; BEGIN; PRAGMA user_version = 1;"
                         "UPDATE ledger SET json = json || hex(zeroblob(9999))";
    EXPECT_EQ(sqlite3_exec(database, change, nullptr, nullptr, nullptr), SQLITE_OK);
    std::filesystem::copy_file(path, killed, copyBack);
    for (const std::string& world : {killed, copy})
        std::filesystem::copy_file(path + "-journal", world + "-journal", copyBack);
    sqlite3_close(database);
    std::fstream(killed, std::ios::in | std::ios::out | std::ios::binary) << std::string(4096, 0);
    EXPECT_EQ(goldIn(killed), 9) << "also when the power was lost with it, in the midst of a page";
    EXPECT_EQ(goldIn(copy), 7);
}

TEST(World, DrawsByChanceWhereSomebodyPlays) {
    for (const bool byChance : {false, true}) {
        const backend::Settings settings{.standingAt = backend::testTime, .byChance = byChance};
        backend::World world(settings), friends(settings);
        const auto rivalsIn = [](backend::World& world) {
            return backend::write(world.look().worldWar.rivals);
        };
        EXPECT_EQ(rivalsIn(world) == rivalsIn(friends), !byChance);
        const auto draw = [](backend::Ledger& ledger) { return ledger.random(backend::maxCount); };
        backend::Ledger known = world.look();
        EXPECT_EQ(draw(known) == world.change(draw), !byChance);
    }
}

TEST(World, IsLoggedOutWhenTheGameStartsAgain) {
    const Folder folder;
    for (int start = 0; start < 2; ++start) {
        backend::World world(backend::Settings{.database = folder / "world.db"});
        backend::Platform platform(world);
        EXPECT_EQ(platform.status(), 0);
        platform.login();
        EXPECT_EQ(platform.status(), 1);
    }
}

TEST(World, KeepsTextsAndSecretsAsTheyAre) {
    backend::World world("new");
    const std::string text = std::string("{\"名\": \"⭐ ' \\\" \"}") + '\0' + "end";
    world.save("a key's name", text);
    EXPECT_EQ(world.load("a key's name"), text);
    EXPECT_EQ(world.load("unknown"), std::nullopt);
    std::string secret = world.encipher(text, 5);
    EXPECT_NE(secret, world.encipher(text, 5));
    EXPECT_EQ(world.decipher(secret, 5), text);
    EXPECT_EQ(world.decipher(secret, 6), std::nullopt);
    secret[40] = secret[40] == '0' ? '1' : '0';
    EXPECT_EQ(world.decipher(secret, 5), std::nullopt);
    EXPECT_THROW(world.set(R"({"player": {"gold": {"free": 1}, "gemss": 1}})"), std::invalid_argument);
    EXPECT_EQ(world.look().count(Goods::gold), 1000) << "a refused change changes nothing";
}

TEST(World, SaysWhyItCantBegin) {
    const Folder folder;
    const backend::World running(backend::Settings{.database = folder / "running.db"});
    struct Case {
        backend::Settings settings;
        const char* says;
    };
    for (const Case& c : {
             Case{{.database = folder / "running.db"}, "already running"},
             Case{{.database = folder / "missing/world.db"}, "No such file or directory"},
             Case{{.preset = "rich"}, "advanced, collector, full, new, poor, starter"},
         })
        EXPECT_THAT(complaint(c.settings), testing::HasSubstr(c.says));
}

// Its kept answers and the world war's result lay elsewhere.
TEST(World, OpensWhatAnOlderVersionHasStored) {
    const Folder folder;
    const std::string path = folder / "world.db";
    EXPECT_EQ(complaint({.database = path}), "");
    changeDatabase(path, R"(PRAGMA user_version = 0; DROP TABLE answers;
        UPDATE ledger SET json = '[{"number": 1, "request": "shop:#a-1", "reply": "{}"}]'
            WHERE part = CAST('kept' AS BLOB);
        UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.ended', json('{"rank": 3}'))
            WHERE part = CAST('worldWar' AS BLOB);
        UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.level', 40, '$.exp', 312000)
            WHERE part = CAST('player' AS BLOB);
        INSERT INTO store VALUES (CAST('text' AS BLOB), CAST('movespeed' AS BLOB), CAST('2' AS BLOB)))");
    backend::World world(backend::Settings{.database = path});
    EXPECT_EQ(world.answerTo("shop:#a-1"), "{}");
    EXPECT_EQ(world.load("movespeed"), "2");
    const backend::Ledger ledger = world.look();
    ASSERT_EQ(ledger.worldWar.ended.size(), 1);
    EXPECT_EQ(ledger.worldWar.ended[0].reply["rank"], 3);
    EXPECT_FALSE(ledger.worldWar.ended[0].owed) << "it is paid already";
    EXPECT_EQ(ledger.player.exp, 420405) << "the last levels have become longer";
}

// In an older world days began at midnight in Japan: there it was the next one when he played in Berlin in the evening,
// and still the same one in the morning.
TEST(World, GoesOnWithThePlayersOwnDay) {
    constexpr int hour = 3600;
    constexpr int64_t evening = backend::testTime + 15 * hour;
    for (const bool playsInTheMorning : {false, true}) {
        const Folder folder;
        const std::string path = folder / "world.db";
        for (const int64_t time : {evening, playsInTheMorning ? evening + 14 * hour : evening}) {
            backend::World world(
                backend::Settings{.database = path, .standingAt = time, .zone = backend::testZone});
            world.change([](backend::Ledger&) {});
        }
        changeDatabase(path, "INSERT INTO ledger VALUES (CAST('zone' AS BLOB), '32400')");
        const auto paidAfter = [&](int hours) {
            backend::World world(
                backend::Settings{.database = path, .standingAt = evening + hours * hour, .zone = 2 * hour});
            const int before = world.look().player.loginDays;
            world.change([](backend::Ledger& ledger) { beginDay(ledger); });
            return world.look().player.loginDays - before;
        };
        if (!playsInTheMorning) {
            EXPECT_EQ(paidAfter(1), 0) << "the same evening";
        }
        EXPECT_EQ(paidAfter(24), 1) << playsInTheMorning;
        EXPECT_EQ(paidAfter(25), 0) << playsInTheMorning;
    }
}

TEST(World, RaisesWhoNeedsLessForHisLevelNow) {
    const Folder folder;
    const std::string path = folder / "world.db";
    EXPECT_EQ(complaint({.preset = "new", .database = path}), "");
    changeDatabase(path, R"(UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.level', 2, '$.exp', 80)
        WHERE part = CAST('player' AS BLOB))");
    for (int start = 0; start < 2; ++start) {
        backend::World world(backend::Settings{.database = path});
        world.change([](backend::Ledger&) {});
        const backend::Ledger ledger = world.look();
        EXPECT_EQ(ledger.player.level, 3);
        EXPECT_EQ(ledger.player.exp, 80);
        EXPECT_EQ(ledger.count(Goods::gems), 5 + 1) << "once";
        EXPECT_EQ(ledger.count(Goods::scroll), 1 + 1);
    }
}

// What can't be read stays as it is until the player has decided, for somebody may still save it.
TEST(World, BeginsAnewOnlyWhereThereWasNone) {
    struct Case {
        const char* what;
        std::function<void(const std::string&)> happens;
        const char* says;
    };
    const auto change = [](const char* sql) {
        return [sql](const std::string& path) { changeDatabase(path, sql); };
    };
    const Case cases[] = {
        {"emptied", [](auto& path) { std::filesystem::resize_file(path, 0); }, "holds nothing any more"},
        {"moved without its changes", [](auto& path) { std::filesystem::remove(path); },
         "holds nothing any more"},
        {"in another place",
         [](auto& path) {
             std::filesystem::rename(path, path + ".elsewhere");
             std::filesystem::create_symlink(path + ".elsewhere", path);
         },
         "is a link"},
        {"a journal that names another file",
         [](auto& path) {
             const std::string other = path + "-wal", mark = "\xd9\xd5\x05\xf9\x20\xa1\x63\xd7";
             const int sum = std::accumulate(other.begin(), other.end(), 0);
             const std::string sizes{0, 0, 0, char(other.size()), 0, 0, char(sum >> 8), char(sum)};
             std::ofstream(path + "-journal") << other + sizes + mark;
         },
         "could delete your files"},
        {"a pipe as its journal", [](auto& path) { mkfifo((path + "-journal").c_str(), 0600); },
         "could delete your files"},
        {"the world itself as its journal",
         [](auto& path) { std::filesystem::create_hard_link(path, path + "-journal"); },
         "could delete your files"},
        {"overwritten", [](auto& path) { std::ofstream(path) << std::string(5000, 'x'); }, "is damaged"},
        {"half a text",
         change("UPDATE ledger SET json = substr(json, 1, 99) WHERE part = CAST('player' AS BLOB)"),
         "is damaged"},
        {"a level that nobody has",
         change("UPDATE ledger SET json = json_set(CAST(json AS TEXT), '$.level', 0) "
                "WHERE part = CAST('player' AS BLOB)"),
         "is damaged"},
        {"without the player", change("DELETE FROM ledger WHERE part = CAST('player' AS BLOB)"),
         "holds no player"},
        {"a table that its author fills as he likes",
         change("ALTER TABLE ledger ADD COLUMN size AS (length(json)) VIRTUAL"), "is damaged"},
        {"more than any world has",
         change("INSERT INTO ledger VALUES ('a', '\"' || hex(zeroblob(700000)) || '\"'), "
                "('b', '\"' || hex(zeroblob(700000)) || '\"')"),
         "is damaged"},
        {"of a newer version", change("PRAGMA user_version = 99"), "newer version"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        const Folder folder;
        const std::string path = folder / "world.db";
        EXPECT_EQ(complaint({.database = path}), "");
        changeDatabase(path, "PRAGMA journal_mode = WAL; PRAGMA user_version = 1");    // as before
        c.happens(path);
        const auto sizes = [&path] {
            const auto size = [](const std::string& file) {
                return std::filesystem::exists(file) ? std::filesystem::file_size(file) : 0;
            };
            return std::pair(size(path), size(path + "-wal"));
        };
        const auto before = sizes();
        EXPECT_THAT(complaint({.database = path}), testing::HasSubstr(c.says));
        EXPECT_EQ(sizes(), before);
        EXPECT_THAT(complaint({.database = path}), testing::HasSubstr(c.says)) << "the second start too";
        {
            backend::World anew(backend::Settings{.preset = "poor", .anew = true, .database = path});
            EXPECT_EQ(anew.storageFailure(), "") << "that is over";
        }
        EXPECT_EQ(backend::World(backend::Settings{.database = path}).look().player.level, 10);
    }
}

TEST(World, IsWholeOrNotThereAfterAnInterruptedFirstStart) {
    const Folder folder;
    std::ofstream(folder / "world.db.new") << std::string(5000, 'x');
    EXPECT_EQ(complaint({.database = folder / "world.db"}), "");
    EXPECT_EQ(std::filesystem::status(folder / "world.db").permissions(), std::filesystem::perms(0600))
        << "there are secrets in it";
}

// A phone that plays on this server from another program.
TEST(RemotePlatform, KnowsTheServersWorldOnly) {
    Client game;
    backend::World own("poor");
    backend::RemotePlatform phone(own, game.server.address(), game.platform.accessToken());
    EXPECT_EQ(phone.login(), 0);
    EXPECT_FALSE(phone.isRefused());
    EXPECT_EQ(phone.memberNo(), game.platform.memberNo());
    EXPECT_EQ(phone.purchase("agem010"), 0);
    EXPECT_EQ(phone.balance(), 310);
    EXPECT_EQ(game.platform.balance(), 310);
    EXPECT_EQ(phone.ranking(1, 3, true, false)->rows[0].nickname,
              game.platform.ranking(1, 3, true, false)->rows[0].nickname);
    EXPECT_EQ(phone.profiles({20001, 7})->size(), 1);

    backend::RemotePlatform stranger(own, game.server.address(), "guess");
    EXPECT_NE(stranger.login(), 0);
    EXPECT_TRUE(stranger.isRefused());
    EXPECT_EQ(stranger.balance(), -1);
}

// The picture would stand still for as long as the way there and back takes.
TEST(RemotePlatform, AsksNothingThatTheGameWaitsFor) {
    backend::World own("poor"), world("advanced");
    auto server = std::make_unique<backend::Server>(world);
    backend::Platform platform(world);
    backend::RemotePlatform phone(own, server->address(), platform.accessToken());
    EXPECT_EQ(phone.login(), 0);
    const int port = portOf(*server);
    server.reset();
    EXPECT_EQ(phone.status(), 1);
    EXPECT_EQ(phone.memberNo(), platform.memberNo());
    EXPECT_EQ(world.decipher(phone.encipher("a=1&b=猫", 5), 5), "a=1&b=猫");
    EXPECT_EQ(phone.decipher(world.encipher("120", 6), 6), "120");

    backend::World another(backend::Settings{.port = port});
    const backend::Server next(another);
    EXPECT_NE(phone.login(), 0);
    EXPECT_TRUE(phone.isRefused()) << "a server that begins anew has another token";
}

TEST(RemotePlatform, LetsTheServerEncipherThatGivesNoKey) {
    backend::World own("poor"), world("advanced");
    backend::Platform platform(world);
    Network network;
    std::string key = "null";    // what a server of before says to that
    network.Post("/phone/(\\w+)", [&](const httplib::Request& in, httplib::Response& out) {
        const std::string question = in.matches[1];
        out.body =
            question == "cipherKey"
                ? key
                : backend::compact(backend::answerPhone(platform, question, backend::parseJson(in.body)));
    });
    const std::string address = network.open();
    for (const char* answer : {"null", R"(["secret"])"}) {
        key = answer;
        backend::RemotePlatform phone(own, address, "");
        EXPECT_EQ(phone.login(), 0);
        EXPECT_EQ(world.decipher(phone.encipher("a=1", 5), 5), "a=1");
        EXPECT_EQ(phone.decipher(world.encipher("120", 6), 6), "120");
    }
}

TEST(RemotePlatform, LetsTheGameGoOnAndForgetsNothing) {
    Client game;
    backend::World own("poor");
    std::promise<void> goOn;
    std::vector<int64_t> told;
    {
        backend::RemotePlatform phone(own, game.server.address(), game.platform.accessToken());
        phone.perform([&] {
            goOn.get_future().wait();
            told.push_back(phone.purchase("agem010"));
        });
        phone.perform([&] { told.push_back(phone.balance()); });
        goOn.set_value();
    }
    EXPECT_THAT(told, testing::ElementsAre(0, 310));
}

TEST(RemotePlatform, DoesntHoldUpTheEndForAServerThatHangs) {
    httplib::Server network;
    const int port = network.bind_to_any_port("127.0.0.1");    // takes the connection, and that's all
    backend::World own("poor");
    std::vector<int64_t> told;
    std::promise<void> begun;
    std::chrono::steady_clock::time_point closed;
    {
        backend::RemotePlatform phone(own, "http://127.0.0.1:" + std::to_string(port) + "/", "");
        phone.perform([&] { begun.set_value(); });
        for (int i = 0; i < 3; ++i) phone.perform([&] { told.push_back(phone.balance()); });
        begun.get_future().wait();
        closed = std::chrono::steady_clock::now();
    }
    EXPECT_LT(std::chrono::steady_clock::now() - closed, std::chrono::seconds(4));
    EXPECT_THAT(told, testing::ElementsAre(-1, -1, -1));
    network.stop();
}

TEST(RemotePlatform, GivesUpOnAnAnswerWithoutEndOrSense) {
    Network network;
    network.Post("/phone/login", [](const httplib::Request&, httplib::Response& out) {
        out.set_content("<html>Log in to this network</html>", "text/html");
    });
    network.Post("/phone/friends", [](const httplib::Request&, httplib::Response& out) {
        out.status = 403;
        out.body = "<html>Log in first</html>";
    });
    network.Post("/phone/purchase",
                 [](const httplib::Request&, httplib::Response& out) { out.body = R"({"a": 1})"; });
    network.Post("/phone/balance", [](const httplib::Request&, httplib::Response& out) {
        out.set_chunked_content_provider("text/plain", [](size_t, httplib::DataSink& sink) {
            const std::string nothing(1 << 16, ' ');
            return sink.write(nothing.data(), nothing.size());
        });
    });
    backend::World own("poor");
    backend::RemotePlatform phone(own, network.open(), "");
    EXPECT_EQ(phone.balance(), -1);
    EXPECT_NE(phone.login(), 0);
    EXPECT_FALSE(phone.friends(0, 1));
    EXPECT_FALSE(phone.isRefused()) << "the server itself has said nothing";
    EXPECT_EQ(phone.purchase("agem010"), -1);
}

TEST(RemotePlatform, PaysOnceForAPurchaseWhoseAnswerWasLost) {
    Client game;
    httplib::Client server(game.server.address().substr(0, game.server.address().size() - 1));
    Network network;
    bool loses = true;
    network.Post("/phone/purchase", [&](const httplib::Request& in, httplib::Response& out) {
        const httplib::Headers token{{"Authorization", in.get_header_value("Authorization")}};
        const httplib::Result answer = server.Post("/phone/purchase", token, in.body, "application/json");
        out.status = loses ? 504 : answer->status;
        out.body = answer->body;
    });

    backend::World own("poor");
    backend::RemotePlatform phone(own, network.open(), game.platform.accessToken());
    EXPECT_NE(phone.purchase("agem010"), 0);
    loses = false;
    EXPECT_EQ(phone.purchase("agem010"), 0);
    EXPECT_EQ(game.platform.balance(), 310);
    EXPECT_EQ(phone.purchase("agem010"), 0);
    EXPECT_EQ(game.platform.balance(), 320) << "a second one";
}
