// The platform for a world that another program runs. It asks that program's game server about the account.
#pragma once

#include "backend/Platform.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace backend {

class RemotePlatform : public Platform {
public:
    // `phone` has the phone's switches; address and token are what kirzo-backend prints.
    RemotePlatform(World& phone, std::string address, std::string token)
        : Platform(phone), address(std::move(address)), token(std::move(token)) {}
    ~RemotePlatform() override;

    // The game goes on while the server answers. Questions are asked in order. When the game ends, those
    // still waiting are asked, too, as long as the answers come quickly.
    void perform(std::function<void()> questions) override;

    int login() override;
    // Known after the first log-in, as the game needs them at once.
    bool isRefused() const override { return refused; }
    int status() override { return account().memberNo < 0 ? 0 : 1; }
    int64_t memberNo() override { return account().memberNo; }
    std::string accessToken() override { return token; }
    std::string encipher(const std::string& text, int number) override;
    std::optional<std::string> decipher(const std::string& text, int number) override;
    // These ask the server each time, which may take 5 s.
    int64_t balance() override;
    int purchase(const std::string& packId, int64_t gems) override;
    std::optional<Ranking> ranking(int first, int count, bool weekly, bool previousWeek) override;
    bool reportScore(double score) override;
    std::optional<std::vector<Friend>> friends(int first, int count) override;
    std::optional<std::vector<Friend>> profiles(const std::vector<int64_t>& memberNos) override;

private:
    struct Answer {
        long status = 0;    // 0: no answer, or only part of one
        std::string body{};
    };
    struct Account {
        int64_t memberNo = -1;
        std::string cipherKey{};    // empty: an older server, which enciphers by itself
    };
    Account account() const;
    template <class R, class... A> R ask(const char* question, R failed, const A&... arguments);
    Answer post(const std::string& path, const std::string& body);
    bool isOver() const { return Clock::now() >= end.load(); }
    void work(const std::stop_token& stop);
    void see(int64_t gems);

    using Clock = std::chrono::steady_clock;
    const std::string address, token;
    std::atomic<Clock::time_point> end = Clock::time_point::max();    // questions end by then
    std::atomic<bool> refused = false;
    std::map<std::string, std::string> unanswered;    // purchases by pack: a repeat has the same number
    int64_t shownGems = 0;                            // the number that the player saw last

    mutable std::mutex mutex;    // guards `known` and `waiting`
    Account known;
    std::condition_variable_any news;
    std::deque<std::function<void()>> waiting;
    std::jthread worker{[this](const std::stop_token& stop) { work(stop); }};    // last: it stops first
};

// The game server's side: answers a question, in an array; null if there is no such question.
Json::Value answerPhone(Platform& platform, const std::string& question, const Json::Value& arguments);

}
