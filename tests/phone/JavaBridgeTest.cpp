// How the game talks to the app's Java side.
#include "game/phone/JavaBridge.h"
#include "game/phone/Java.h"
#include "game/phone/RankingInfo.h"
#include "tests/support/Game.h"

using namespace kirzo;
using testing::ElementsAre;

namespace {

// Notes every answer: a number, "null", or how many there are in a list.
class Asker : public Ref {
public:
    // The label joins the answer only when the callback runs, so the order of answers is the order
    // in which the calls arrived.
    Callback note(const std::string& name) {
        return Callback(this,
                        [this, name](Ref* answer) { answers.push_back(name + " " + describe(answer)); });
    }
    std::vector<std::string> answers;

private:
    // Null is checked before the casts, and numbers are what is left for toText after the list
    // types. A RankingInfo isn't an Array, so its rows are counted through its ranking.
    static std::string describe(Ref* answer) {
        if (!answer) return "null";
        if (auto* list = dynamic_cast<Array*>(answer)) return std::to_string(list->count()) + " rows";
        if (auto* info = dynamic_cast<RankingInfo*>(answer))
            return std::to_string(info->ranking.size()) + " rows";
        return toText(answer);
    }
};

}

TEST(JavaBridge, KeepsEveryCharacterOfAText) {
    Game game;
    // The emoji and U+10FFFF, the last code point there is, need two UTF-16 units each in a Java
    // string. The empty text must come back as empty too.
    for (const std::string text : {"", "plain", "キルゾ", "🐭👩‍🚀 emoji", "\U0010FFFF", "café"}) {
        androidSaveData(text, "text");
        EXPECT_EQ(androidLoadData("text"), text);
    }
    // The three bytes F0 9F 90 begin a four-byte character whose last byte is missing. Each of
    // them comes back as one U+FFFD, and the text around them stays.
    androidSaveData("cut \xF0\x9F\x90 here", "broken");
    EXPECT_EQ(androidLoadData("broken"), "cut \uFFFD\uFFFD\uFFFD here");
}

TEST(JavaBridge, SurvivesCallsToMissingJavaMethods) {
    Game game;
    EXPECT_FALSE(callJava("Nobody", "isHere"));
    EXPECT_FALSE(callJava<int>("GKBUtil", "getGkbStatus", 5));    // it takes no argument
    // JNI calls mustn't go on while an exception is pending, so a normal answer here shows that
    // both failed lookups cleaned up after themselves.
    EXPECT_GT(androidGetMemberNo(), 0);                           // no exception is left behind
}

TEST(JavaBridge, CallsBackExactlyOnceAndInALaterFrame) {
    Game game;
    auto asker = make<Asker>();
    androidGetBalance(asker->note("balance"));
    androidLoadRanking(1, 200, true, false, asker->note("ranking"), asker->note("no ranking"));
    androidRequestMupoFriends(0, 5, asker->note("friends"), asker->note("no friends"));
    // Nothing may arrive while the requests are still being made, or a caller would be called back
    // before its own method has returned.
    EXPECT_THAT(asker->answers, ElementsAre());
    game.step(0.1);
    // Three requests were given five callbacks. A size of 3 means that each request used one of
    // its callbacks, not both.
    EXPECT_EQ(asker->answers.size(), 3);
    EXPECT_EQ(asker->answers.back(), "friends 5 rows");
}

TEST(JavaBridge, ReportsFailuresToTheCaller) {
    Game game;
    game.world().change(
        [](backend::Ledger& ledger) { ledger.phone.failFriends = ledger.phone.failProfiles = -1; });
    auto asker = make<Asker>();
    androidRequestMupoFriends(0, 5, asker->note("friends"), asker->note("no friends"));
    androidLoadProfiles({1, 2}, asker->note("profiles"), asker->note("no profiles"));
    game.step(0.1);
    // Only the failure callbacks run, in the order of the requests, and they get null.
    EXPECT_THAT(asker->answers, ElementsAre("no friends null", "no profiles null"));
}

TEST(JavaBridge, AllowsOnlyOnePurchaseAtATime) {
    Game game;
    auto asker = make<Asker>();
    androidPurchase("agem010", asker->note("first"));
    androidPurchase("agem010", asker->note("second"));
    game.step(0.1);
    // The second purchase is refused with null while the first is open. Which of the two answers
    // comes first is left open.
    EXPECT_THAT(asker->answers, testing::UnorderedElementsAre("first 0", "second null"));
    // Once the first purchase is answered, the way is free again.
    androidPurchase("agem010", asker->note("third"));
    game.step(0.1);
    EXPECT_EQ(asker->answers.back(), "third 0");
}

// Here the library runs in a program without Java.
TEST(JavaBridge, CallsBackEvenWithoutJava) {
    auto asker = make<Asker>();
    androidGetBalance(asker->note("balance"));
    androidPurchase("agem010", asker->note("purchase"));
    androidLoadRanking(1, 200, true, false, asker->note("ranking"), asker->note("no ranking"));
    androidShowNativeDialog("Leave?", asker->note("ok"), asker->note("cancel"));
    runOnGLThread(asker->note("later"), Integer::create(7));
    EXPECT_THAT(asker->answers, ElementsAre());
    // One frame is enough to deliver everything that was queued above.
    Director::shared().frame(1 / 60.0);
    // Each request still ends: the balance as -1, the purchase as null, the ranking through its
    // failure callback and the dialog as cancelled. The 7 shows that a queued call keeps its
    // argument.
    EXPECT_THAT(asker->answers,
                ElementsAre("balance -1", "purchase null", "no ranking null", "cancel null", "later 7"));
    EXPECT_FALSE(androidIsAccountAuthorized());    // no answer, which isn't the same as "no"
    EXPECT_EQ(androidGetMemberNo(), -1);
    EXPECT_EQ(androidGetLanguage(), 2);
}
