// Failed requests share one question.
#include "game/screens/start/TitleMenu.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// The tests recognise the dialog by this text and count how often it is on the screen.
constexpr const char* question = "Unstable network";
constexpr const char *retryButton = "btn_retry_01.png", *titleButton = "btn_title_01.png";

// A request that only its waiting dialog keeps alive.
class Request : public Ref {
public:
    Request(Screen& screen, std::string name, int failures = 1)
        : screen(screen), name(name), failures(failures) {}

    // Uses up one failure and opens a dialog whose buttons lead to retry or to a note. With two
    // failures the first retry fails again and the second succeeds, so the question comes twice.
    void fail(long elapsed, bool individual = false) {
        --failures;
        auto dialog = ZTDialog::create();
        dialog->message = question;
        dialog->okSelector = {this, &Request::retry};
        dialog->cancelSelector = screen.note(name + " given up");
        dialog->showRetryDialog(elapsed, individual);
    }

private:
    void retry() {
        // The note is written before a new failure, so each retry is recorded whether it succeeds
        // or not.
        screen.note(name)();
        if (failures > 0) fail(3000);
    }

    Screen& screen;
    std::string name;
    int failures;
};

// The strong pointer ends with this function. The returned weak one therefore tells whether a
// dialog still holds the request.
WeakPtr<Request> fail(Screen& screen, const std::string& name, long elapsed = 3000, int failures = 1) {
    auto request = make<Request>(screen, name, failures);
    request->fail(elapsed);
    return request;
}

}

TEST(RetryDialog, AsksOnceForAllFailedRequests) {
    Screen screen;
    // Requests that failed after only 500 are not asked about at once: after 1.4 seconds there is
    // still no question, whereas those with 3000 in the other tests get it within a step.
    for (const char* name : {"a", "b", "c"}) fail(screen, name, 500);
    screen.step(1.4);
    EXPECT_FALSE(screen.shows(question));
    screen.step(0.2);
    // This failure comes 1.6 seconds after the others and must join their question instead of
    // opening a second one.
    fail(screen, "d", 500);
    screen.step(2);
    EXPECT_EQ(screen.count(question), 1);

    screen.tap(retryButton);
    EXPECT_THAT(screen.takeNotes(), UnorderedElementsAre("a", "b", "c", "d"));
    // Long enough for a leftover dialog to show itself.
    screen.step(3);
    EXPECT_FALSE(screen.shows(question));
}

TEST(RetryDialog, AsksAgainIfTheRetriesFail) {
    Screen screen;
    fail(screen, "a", 3000, 2);
    fail(screen, "b", 3000, 2);
    screen.step();
    // One tap retries both requests, in the order in which they failed. Both fail once more after
    // the first round and succeed in the second.
    for (int times = 0; times < 2; ++times) {
        screen.tap(retryButton);
        EXPECT_THAT(screen.takeNotes(), ElementsAre("a", "b"));
        screen.step(0.3);
    }
    EXPECT_FALSE(screen.shows(question));
}

TEST(RetryDialog, GoingToTheTitleScreenGivesUpAllFailedRequests) {
    Screen screen;
    fail(screen, "a");
    WeakPtr<Request> other = fail(screen, "b");
    screen.step();
    EXPECT_TRUE(other);
    screen.tap(titleButton);
    screen.step(0.1);
    // Only the first request hears that it was given up. The second is dropped without a call, and
    // its empty weak pointer shows that it was released.
    EXPECT_THAT(screen.takeNotes(), ElementsAre("a given up"));
    EXPECT_TRUE(TitleMenu::isRunning());
    EXPECT_FALSE(other);
}

TEST(RetryDialog, ReappearsOnTheNextScreenExceptAfterARun) {
    Screen screen;
    fail(screen, "a");
    screen.step();
    // The question was open on the old screen and has to come back on the new one with its retry
    // still working.
    screen.open();
    screen.step(0.1);
    screen.tap(retryButton);
    EXPECT_THAT(screen.takeNotes(), ElementsAre("a"));

    fail(screen, "b");
    // Has to come before the new screen opens, because that is when a waiting question would
    // reappear.
    ZTDialog::cleanRetryDialogQueue();    // the run is over
    screen.open();
    screen.step(0.1);
    EXPECT_FALSE(screen.shows(question));
}

TEST(RetryDialog, WaitsForItsPictures) {
    Screen screen;
    AtlasLoadManager::setAtlasLoaded(false);
    fail(screen, "a");
    screen.step(0.1);
    EXPECT_FALSE(screen.shows(question));
    AtlasLoadManager::setAtlasLoaded(true);
    // Setting the flag alone is not what the test relies on: this call follows it and tells the
    // waiting dialogs that they can appear.
    ZTDialog::onAtlasLoaded();
    screen.step();
    EXPECT_TRUE(screen.shows(question));
}

TEST(RetryDialog, OffersARetryInsteadOfTheTitleScreenIfThatIsAlreadyOpen) {
    Screen screen;
    // An individual dialog offers just the title button here, and just the retry button once the
    // title screen is running. The request is a temporary, so after this statement the dialog is
    // its only owner.
    make<Request>(screen, "a")->fail(3000, true);
    screen.step();
    EXPECT_FALSE(screen.shows(retryButton));
    screen.tap(titleButton);
    screen.step(0.1);

    // Stops the test if the title screen is missing, as the checks below would mean nothing
    // without it.
    ASSERT_TRUE(TitleMenu::isRunning());
    make<Request>(screen, "b")->fail(3000, true);
    screen.step();
    EXPECT_FALSE(screen.shows(titleButton));
    EXPECT_TRUE(screen.shows(retryButton));
}
