// A phone that plays on this server from another program.
#include "tests/backend/Client.h"

#include "backend/RemotePlatform.h"

#include <future>

namespace {

// Stands between a phone and its game server, as a proxy would.
class Network : public httplib::Server {
public:
    // stop() makes listen_after_bind() return, and only then can the thread be joined. A thread
    // that is still joinable when destroyed would end the program. open() must have been called
    // before.
    ~Network() override {
        stop();
        thread.join();
    }
    // Takes a free port, so tests don't get in each other's way, and returns once the server is
    // running. Without the wait, an early stop() would have no effect and the join would hang. The
    // tests add their routes before this call.
    std::string open() {
        const int port = bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { listen_after_bind(); });
        while (!is_running()) std::this_thread::yield();
        return "http://127.0.0.1:" + std::to_string(port) + "/";
    }

private:
    std::thread thread;
};

}

TEST(RemotePlatform, UsesThePlayersAccountOnTheServerIfTheTokenIsRight) {
    Client game;
    // The phone's own world has another preset, so the values below show that the answers come
    // from the server's world.
    backend::World own("poor");
    backend::RemotePlatform phone(own, game.server.address(), game.platform.accessToken());
    EXPECT_EQ(phone.login(), 0);
    EXPECT_FALSE(phone.isRefused());
    EXPECT_EQ(phone.memberNo(), game.platform.memberNo());
    // The player has 300 gems and agem010 adds 10. The second argument is the balance before the
    // purchase.
    EXPECT_EQ(phone.purchase("agem010", 300), 0);
    EXPECT_EQ(phone.balance(), 310);
    EXPECT_EQ(game.platform.balance(), 310);
    EXPECT_EQ(phone.ranking(1, 3, true, false)->rows[0].nickname,
              game.platform.ranking(1, 3, true, false)->rows[0].nickname);
    // One of the two numbers has no profile. It is left out and doesn't spoil the answer for the
    // other.
    EXPECT_EQ(phone.profiles({20001, 7})->size(), 1);

    backend::RemotePlatform stranger(own, game.server.address(), "guess");
    EXPECT_NE(stranger.login(), 0);
    EXPECT_TRUE(stranger.isRefused());
    // -1 means that the balance is unknown, which differs from an account with no gems.
    EXPECT_EQ(stranger.balance(), -1);
}

// Asking the server each time would freeze the game for the length of a round trip.
TEST(RemotePlatform, RemembersTheAccountAndCipherKeyAfterTheLogIn) {
    backend::World own("poor"), world("advanced");
    // Held by a pointer so that the test can shut the server down while the phone and the world
    // live on.
    auto server = std::make_unique<backend::Server>(world);
    backend::Platform platform(world);
    backend::RemotePlatform phone(own, server->address(), platform.accessToken());
    EXPECT_EQ(phone.login(), 0);
    // Must be read before the server is gone, as the address comes from it.
    const int port = portOf(*server);
    server.reset();
    EXPECT_EQ(phone.status(), 1);
    EXPECT_EQ(phone.memberNo(), platform.memberNo());
    // The phone enciphers without a server and the world deciphers, then the other way round. Both
    // sides must use the same key and number, and text beyond ASCII must survive.
    EXPECT_EQ(world.decipher(phone.encipher("a=1&b=猫", 5), 5), "a=1&b=猫");
    EXPECT_EQ(phone.decipher(world.encipher("120", 6), 6), "120");

    // The new server takes over the old port, so the phone reaches it at the address it already
    // has.
    backend::World another(backend::Settings{.port = port});
    const backend::Server next(another);
    EXPECT_NE(phone.login(), 0);
    EXPECT_TRUE(phone.isRefused()) << "a server with a new world has another token";
}

TEST(RemotePlatform, WithoutAKeyItLetsTheServerEncrypt) {
    backend::World own("poor"), world("advanced");
    backend::Platform platform(world);
    Network network;
    // The handler reads this variable at each request, so the loop below can change the answer
    // without a new server.
    std::string key = "null";    // how older servers answer
    // Answers with the platform directly and doesn't look at a token, so the phones below can have
    // an empty one. Only the question about the key gets a special answer.
    network.Post("/phone/(\\w+)", [&](const httplib::Request& in, httplib::Response& out) {
        const std::string question = in.matches[1];
        out.body =
            question == "cipherKey"
                ? key
                : backend::compact(backend::answerPhone(platform, question, backend::parseJson(in.body)));
    });
    const std::string address = network.open();
    // Neither null nor a list is a key. The log-in must still succeed, and the phone must then
    // send each text to the server to be enciphered or deciphered. A new phone for each answer
    // starts without a remembered key.
    for (const char* answer : {"null", R"(["secret"])"}) {
        key = answer;
        backend::RemotePlatform phone(own, address, "");
        EXPECT_EQ(phone.login(), 0);
        EXPECT_EQ(world.decipher(phone.encipher("a=1", 5), 5), "a=1");
        EXPECT_EQ(phone.decipher(world.encipher("120", 6), 6), "120");
    }
}

TEST(RemotePlatform, SendsRequestsInTheBackgroundAndFinishesThemBeforeClosing) {
    Client game;
    backend::World own("poor");
    std::promise<void> goOn;
    std::vector<int64_t> told;
    {
        backend::RemotePlatform phone(own, game.server.address(), game.platform.accessToken());
        // This job waits for a promise that is kept only after both calls to perform(). If
        // perform() ran its job at once, the test would hang here.
        phone.perform([&] {
            goOn.get_future().wait();
            told.push_back(phone.purchase("agem010", 300));
        });
        // Sees 310 only if it runs after the purchase, so this checks the order of the jobs too.
        phone.perform([&] { told.push_back(phone.balance()); });
        goOn.set_value();
    }
    // Leaving the block destroyed the phone, which finished both jobs first. That is why the list
    // can be read here without a lock.
    EXPECT_THAT(told, testing::ElementsAre(0, 310));
}

TEST(RemotePlatform, ClosesQuicklyEvenIfTheServerDoesntAnswer) {
    httplib::Server network;
    const int port = network.bind_to_any_port("127.0.0.1");    // accepts the connection, but never answers
    backend::World own("poor");
    std::vector<int64_t> told;
    std::promise<void> begun;
    std::chrono::steady_clock::time_point closed;
    {
        backend::RemotePlatform phone(own, "http://127.0.0.1:" + std::to_string(port) + "/", "");
        // Tells the test that the background work has begun, so the phone is closed while it is
        // busy and not before it starts.
        phone.perform([&] { begun.set_value(); });
        // Each of these would wait for an answer that never comes. Waiting for three timeouts in
        // turn could take long, so closing must cut them short.
        for (int i = 0; i < 3; ++i) phone.perform([&] { told.push_back(phone.balance()); });
        begun.get_future().wait();
        // Taken just before the block ends, so the time measured below is that of the phone's
        // destructor.
        closed = std::chrono::steady_clock::now();
    }
    EXPECT_LT(std::chrono::steady_clock::now() - closed, std::chrono::seconds(4));
    // The waiting jobs aren't dropped: each one still runs and gets the value for a failure.
    EXPECT_THAT(told, testing::ElementsAre(-1, -1, -1));
    network.stop();
}

TEST(RemotePlatform, RejectsEndlessAndInvalidAnswers) {
    Network network;
    // A page with status 200, as some public networks send in place of the real answer. It isn't
    // JSON, so the log-in must fail.
    network.Post("/phone/login", [](const httplib::Request&, httplib::Response& out) {
        out.set_content("<html>Log in to this network</html>", "text/html");
    });
    network.Post("/phone/friends", [](const httplib::Request&, httplib::Response& out) {
        out.status = 403;
        out.body = "<html>Log in first</html>";
    });
    // Valid JSON, but an object where the phone expects a number.
    network.Post("/phone/purchase",
                 [](const httplib::Request&, httplib::Response& out) { out.body = R"({"a": 1})"; });
    network.Post("/phone/balance", [](const httplib::Request&, httplib::Response& out) {
        // The provider sends 64 KiB of spaces at a time and never says that it is done. Spaces are
        // allowed before a JSON value, so the phone needs a limit of its own to stop reading.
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
    EXPECT_FALSE(phone.isRefused()) << "the refusal didn't come from the game server";
    EXPECT_EQ(phone.purchase("agem010", 300), -1);
}

TEST(RemotePlatform, ARetriedPurchaseIsCreditedOnlyOnce) {
    Client game;
    httplib::Client server(game.server.address().substr(0, game.server.address().size() - 1));
    Network network;
    bool loses = true;
    // Passes each request on with its token and returns the server's answer. When `loses` is set,
    // the server has already done its work, but the phone is told 504.
    network.Post("/phone/(\\w+)", [&](const httplib::Request& in, httplib::Response& out) {
        const httplib::Headers token{{"Authorization", in.get_header_value("Authorization")}};
        const httplib::Result answer = server.Post(in.path, token, in.body, "application/json");
        // exchange() also clears the flag, so one reply is lost and the next gets through.
        out.status = std::exchange(loses, false) ? 504 : answer->status;
        out.body = answer->body;
    });

    backend::World own("poor");
    backend::RemotePlatform phone(own, network.open(), game.platform.accessToken());
    // The first purchase is credited, but its reply is lost. The second call repeats it, so the
    // balance rises from 300 to 310 and not to 320. The third follows a reply that did arrive and
    // therefore counts as new, although its arguments are the same.
    EXPECT_NE(phone.purchase("agem010", 300), 0);
    EXPECT_EQ(phone.purchase("agem010", 300), 0);
    EXPECT_EQ(game.platform.balance(), 310);
    EXPECT_EQ(phone.purchase("agem010", 300), 0);
    EXPECT_EQ(game.platform.balance(), 320) << "a second purchase";

    loses = true;
    EXPECT_NE(phone.purchase("agem010", 320), 0);
    // The lost purchase has raised 320 to 330, and now the phone knows it. After 10 gems are
    // spent, the balance is 320 again and the next call looks just like the lost one. It must
    // still be credited as a new purchase.
    EXPECT_EQ(phone.balance(), 330);
    game.world.set(R"({"player": {"gems": {"free": 0, "paid": 320}}})");
    EXPECT_EQ(phone.purchase("agem010", 320), 0);
    EXPECT_EQ(game.platform.balance(), 330) << "the player has seen and spent the gems, and buys more";
}
