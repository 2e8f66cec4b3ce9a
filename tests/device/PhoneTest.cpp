/*
 * Calls the phone's Java methods as the game would and checks what comes back, against a simulated
 * world whose ledger the tests can change. The fixture registers small recording functions as
 * callbacks, and they append lines to the shared list answers. Answers arrive while the game steps
 * and not inside the call, so a test calls Java, steps the game's clock and then compares the
 * list. Two tests also replace the phone's surface, to act as the player or to catch the pages
 * that would open.
 */
#include "device/Jvm.h"
#include "device/Native.h"
#include "device/Surface.h"
#include "engine/Http.h"
#include "game/server/ServerAddress.h"
#include "tests/support/Game.h"

#include <algorithm>

using namespace kirzo;
using testing::ElementsAre;

namespace {

// What the phone called back, in order. The functions below receive the callbacks in place of the game.
std::vector<std::string> answers;

void onLogin(int code) { answers.push_back("login " + std::to_string(code)); }
void onTurn(int id) { answers.push_back("turn " + std::to_string(id)); }
void onPurchase(int result) { answers.push_back("bought " + std::to_string(result)); }
void onTimer(int id) { answers.push_back("timer " + std::to_string(id)); }

// Notes just the button: 1 for はい, 0 for いいえ and for the back key. The other two numbers are
// ignored.
void onDialog(int ok, int cancel, int pressed) { answers.push_back("button " + std::to_string(pressed)); }

// A null array stands for a failed request and is noted as "no friends", while an empty array
// would add nothing.
void onFriends(jobjectArray friends, int id) {
    JNIEnv* env = device::java();
    for (jsize i = 0; friends && i < env->GetArrayLength(friends); ++i) {
        // Made anew for each friend, because each round creates local references to a profile, its
        // class and its name.
        device::JavaFrame frame;
        jobject profile = env->GetObjectArrayElement(friends, i);
        jfieldID name = env->GetFieldID(env->GetObjectClass(profile), "displayName", "Ljava/lang/String;");
        answers.push_back(fromJava(env, static_cast<jstring>(env->GetObjectField(profile, name))));
    }
    if (!friends) answers.push_back("no friends");
}

// The game is a member and so exists before the constructor's body runs. That way the recording
// functions are registered last and replace any callbacks that the game has set up by then.
class Phone : public testing::Test {
protected:
    Phone() {
        using device::native, device::Recording;
        for (const device::NativeMethod& callback : {
                 native<"GKBUtil.callbackLogin", onLogin, Recording::none>(),
                 native<"GKBUtil.callbackRequestMupoFriends", onFriends, Recording::none>(),
                 native<"GKBUtil.callbackShowNativeDialog", onDialog, Recording::none>(),
                 native<"GKBUtil.callbackPurchase", onPurchase, Recording::none>(),
                 native<"RunOnGLThread.callbackRunOnGLThread", onTurn, Recording::none>(),
                 native<"Timer.callbackTimer", onTimer, Recording::none>(),
             })
            device::registerNative(callback);
        game.show(Scene::create());    // nothing to draw
    }

    // Turns a missing answer into an empty text, so a test that expects "" can't tell the two
    // apart.
    template <class... A> std::string ask(const char* className, const char* method, const A&... arguments) {
        return callJava<std::string>(className, method, arguments...).value_or("");
    }

    Game game;
};

}

TEST_F(Phone, AnswersTheGameInTheNextFrameAndInOrder) {
    callJava("RunOnGLThread", "runOnGLThread", 1);
    callJava("GKBUtil", "loginGKB");
    callJava("RunOnGLThread", "runOnGLThread", 2);
    EXPECT_THAT(answers, ElementsAre());
    game.step();
    EXPECT_THAT(answers, ElementsAre("turn 1", "login 0", "turn 2"));
    game.step(1);
    EXPECT_EQ(answers.size(), 3);
}

// Timer 2 repeats and is due at 0.2 and 0.4 s, timer 1 once at 0.5 s. After 0.45 s timer 2 has
// rung twice and the others not at all, since timer 3 was stopped before its 0.1 s were over.
TEST_F(Phone, TimersCanRepeatStopAndPause) {
    callJava("Timer", "startTimer", 1, 0.5f, false);
    callJava("Timer", "startTimer", 2, 0.2f, true);
    callJava("Timer", "startTimer", 3, 0.1f, false);
    callJava("Timer", "stopTimer", 3);
    game.step(0.45);
    EXPECT_THAT(answers, ElementsAre("timer 2", "timer 2"));

    // The 10 s of the pause don't count: timer 1 still needs 0.05 s and rings at 0.5 s of running
    // time, before timer 2 is due at 0.6 s. The last step reaches 0.65 s.
    callJava("Timer", "suspendTimer");
    game.step(10);
    callJava("Timer", "resumeTimer");
    game.step(0.1);
    EXPECT_THAT(answers, ElementsAre("timer 2", "timer 2", "timer 1"));
    game.step(0.1);
    EXPECT_EQ(answers.back(), "timer 2");
}

TEST_F(Phone, KeepsTextsAsTheyAre) {
    // The emojis lie beyond the first 65,536 characters of Unicode, where JNI's own text format
    // differs from UTF-8.
    for (const std::string text :
         {"\"plain\"", "忍者猫", "🐭 and 👩‍👩‍👧", "line\nbreak\t\\", ""}) {
        callJava("LocalDataManager", "saveData", text, std::string("key"));
        EXPECT_EQ(ask("LocalDataManager", "loadData", std::string("key")), text);
        EXPECT_EQ(ask("EncryptUtil", "decrypt", ask("EncryptUtil", "encrypt", text, 7), 7), text);
    }
    callJava("LocalDataManager", "clearData");
    EXPECT_EQ(ask("LocalDataManager", "loadData", std::string("sno")), "");
}

// The language's ending comes before the one for small pictures: btn_buy_01.png becomes
// btn_buy_01_en_3g.png. The endings are independent, as bg_mtr_a01.png gets _3g without _en, and a
// name that already ends in _3g doesn't get it twice. missing.png and the .plist keep their names.
TEST_F(Phone, PicksThePictureForItsLanguageAndResolution) {
    struct Case {
        int language;
        bool small;
        std::string name, picked;
    };
    for (const Case& c : {
             Case{1, false, "btn_buy_01.png", "btn_buy_01.png"},
             Case{2, false, "btn_buy_01.png", "btn_buy_01_en.png"},
             Case{2, true, "btn_buy_01.png", "btn_buy_01_en_3g.png"},
             Case{2, true, "bg_mtr_a01.png", "bg_mtr_a01_3g.png"},
             Case{2, true, "img_chara_01_3g.png", "img_chara_01_3g.png"},
             Case{2, true, "missing.png", "missing.png"},
             Case{1, true, "tex_ui_01.plist", "tex_ui_01.plist"},
         }) {
        game.world().change([&](backend::Ledger& ledger) { ledger.phone.language = c.language; });
        EXPECT_EQ(ask("Localizer", "getLocalizedImagePath", c.name, c.small), c.picked);
    }
}

TEST_F(Phone, SendsTheNamesOfFriendsToTheGame) {
    game.world().change([](backend::Ledger& ledger) {
        ledger.friends.resize(2);
        ledger.friends[0].name = "ミケ 🐱";
        ledger.friends[1].name = "";
        // Makes one request fail. The first call below uses this up, so the second gets the list.
        ledger.phone.failFriends = 1;
    });
    callJava("GKBUtil", "requestMupoFriends", 0, 50, 1);
    callJava("GKBUtil", "requestMupoFriends", 0, 50, 2);
    game.step();
    EXPECT_THAT(answers, ElementsAre("no friends", "ミケ 🐱", ""));
    EXPECT_EQ(game.javaCalls("GKBUtil.requestMupoFriends").size(), 2);
}

TEST_F(Phone, ATestCanDelayRepeatOrDropTheShopsAnswer) {
    struct Case {
        const char* what;
        std::string phone;
        double seconds;    // from the purchase to the check
        int answers;
    };
    for (const Case& c : {
             Case{"at once", "{}", 0.1, 1},
             Case{"late, not yet", R"({"shopDelay": 20})", 19, 0},
             Case{"late", R"({"shopDelay": 20})", 21, 1},
             Case{"twice", R"({"shopAnswers": 2})", 1, 2},
             Case{"never", R"({"shopAnswers": 0})", 60, 0},
         }) {
        SCOPED_TRACE(c.what);
        // For example {"phone": {"shopDelay": 20}}. An empty object changes nothing, so the first
        // case runs with the settings as they are.
        game.world().set("{\"phone\": " + c.phone + "}");
        const int gems = game.world().look().count(backend::Goods::gems);
        answers.clear();
        callJava("GKBUtil", "purchase", std::string("agem010"));
        game.step(c.seconds);
        EXPECT_EQ(std::ranges::count(answers, "bought 0"), c.answers);
        // The gems arrive even where the answer is late or never comes.
        EXPECT_GT(game.world().look().count(backend::Goods::gems), gems) << "credited at once";
        // Lets an answer that is still on its way arrive now, such as the one due 1 s after the
        // second case's check. Otherwise it would be counted in the next case.
        game.step(60);
        // Settings stay until they are changed, and a case may name just one of the two.
        game.world().set(R"({"phone": {"shopDelay": 0, "shopAnswers": 1}})");
    }
}

TEST_F(Phone, AQuestionStaysOpenUntilThePlayerAnswers) {
    struct Watched : device::Surface {
        using Surface::Surface;
        bool hasPlayer() const override { return true; }
    };
    device::phone().surface = std::make_unique<Watched>(1080, 1920);
    auto ask = [&] {
        callJava("GKBUtil", "showNativeDialog", std::string("Close the app?"), 1, 2);
        game.step(1);
        EXPECT_TRUE(game.shows("Close the app?"));
    };
    ask();
    // A tap beside the buttons neither answers nor closes the question.
    game.tap({20, 20});
    EXPECT_THAT(answers, ElementsAre());
    game.tap("はい");
    game.step();
    EXPECT_FALSE(game.shows("Close the app?"));
    ask();
    game.tap("いいえ");
    game.step();
    ask();
    game.show(Scene::create());    // the title has finished loading meanwhile
    game.step();
    EXPECT_TRUE(game.shows("Close the app?"));
    // The back key counts as いいえ, hence the last "button 0".
    game.pressBack();
    game.step();
    EXPECT_THAT(answers, ElementsAre("button 1", "button 0", "button 0"));
}

TEST_F(Phone, OpensOnlyWebPagesOfItsOwnGameServer) {
    struct Watched : device::Surface {
        using Surface::Surface;
        // Opened pages and log lines go to the same list, so that their order is checked too.
        void openPage(const std::string& url) override { answers.push_back(url); }
    };
    device::phone().surface = std::make_unique<Watched>(1080, 1920);
    setLogOutput([](const std::string& line) { answers.push_back(line); });
    for (const std::string& url :
         {serverAddress + "page/help", std::string("file:///page"), std::string("https://kirzo.example/news"),
          std::string("http://127.0.0.1:9")})
        callJava("GKBUtil", "showWebView", url);
    // Only the board's name is given here: "notice" must become page/notice on the game server.
    callJava("BRQSDKUtil", "showBoard", std::string("notice"), std::optional<std::string>());
    setLogOutput({});
    const std::string refused = "Not a page of the game server: ";
    EXPECT_THAT(answers, ElementsAre(serverAddress + "page/help", refused + "\"file:///page\"",
                                     refused + "\"https://kirzo.example/news\"",
                                     refused + "\"http://127.0.0.1:9\"", serverAddress + "page/notice"));
}

// A test needn't really wait for a delayed answer.
TEST_F(Phone, TheGameServerRunsOnTheGamesClock) {
    const backend::Player player = game.world().look().player;
    const std::string body =
        "m=balance&hello1=" + player.sno + "&hello2=" + player.token + "&hello3=0&_os_=Android";
    auto ask = [&] {
        Http::shared().send(
            {.url = serverAddress + "shop.qvx",
             .post = true,
             .body = body,
             .onResponse = [](const HttpResponse& reply) { answers.push_back(std::to_string(reply.status)); },
             .key = "a-1"});
    };
    ask();
    game.step(0.1);
    EXPECT_THAT(answers, ElementsAre("200"));

    // From now on the answer takes 20 s on the game's clock: nothing new after 19.9 s, but it is
    // there after 20.2 s.
    game.world().fault({.name = "shop", .delay = 20});
    ask();
    game.step(19.9);
    EXPECT_EQ(answers.size(), 1);
    game.step(0.3);
    EXPECT_THAT(answers, ElementsAre("200", "200"));
    EXPECT_EQ(game.requests("shop", "balance").size(), 2);
}
