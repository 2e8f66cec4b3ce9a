// The phone's platform service: log-in, money, rankings, friends. Each function answers at once; the phone
// passes the answer to the game on a later turn. Codes, failures and switches are the ledger's `phone`
// record.
#pragma once

#include "backend/World.h"

namespace backend {

class Platform {
public:
    explicit Platform(World& world) : world(world) {}
    virtual ~Platform() = default;
    // Asks them now, or soon on another thread.
    virtual void perform(std::function<void()> questions) { questions(); }

    virtual bool isRefused() const { return false; }    // the token is wrong

    virtual int login();     // 0 logged in, 1 maintenance, other: an error
    virtual int status();    // 1 after a log-in
    virtual int64_t memberNo();
    virtual std::string accessToken();
    PhoneState phoneState();    // the plain switches: linked, language, version ...

    int64_t now() { return world.clock().now(); }
    int today();    // number of the day

    virtual int64_t balance();    // all gems; -1 = failed
    // 0 = credited; ignores the id's first letter. `gems`: how many the player sees before it.
    virtual int purchase(const std::string& packId, int64_t gems = 0);
    // A repeat with the same number gets the same answer, and buys nothing more.
    int purchaseOnce(const std::string& packId, const std::string& number);

    struct Score {
        int64_t memberNo = 0;
        int grade = 0;    // the place, 0 = no score
        double score = 0;
        std::string photoURL, nickname;
        template <class V> void fields(V& v) {
            v("memberNo", memberNo), v("grade", grade), v("score", score), v("photoURL", photoURL),
                v("nickname", nickname);
        }
    };
    struct Ranking {
        Score mine;
        int64_t resetTime = 0;
        std::vector<Score> rows;    // best first, places without gaps or ties
        template <class V> void fields(V& v) { v("mine", mine), v("resetTime", resetTime), v("rows", rows); }
    };
    virtual std::optional<Ranking> ranking(int first, int count, bool weekly, bool previousWeek);
    virtual bool reportScore(double score);

    struct Friend {
        int64_t memberNo = -1;    // -1: doesn't have the game
        std::string displayName, photoURL, mid;
        template <class V> void fields(V& v) {
            v("memberNo", memberNo), v("displayName", displayName), v("photoURL", photoURL), v("mid", mid);
        }
    };
    virtual std::optional<std::vector<Friend>> friends(int first, int count);    // first counts from 0
    virtual std::optional<std::vector<Friend>> profiles(const std::vector<int64_t>& memberNos);

    // The cipher that the phone and the game server share; `number` is sent with the text.
    virtual std::string encipher(const std::string& text, int number) { return world.encipher(text, number); }
    virtual std::optional<std::string> decipher(const std::string& text, int number) {
        return world.decipher(text, number);
    }
    std::string cipherKey();

private:
    bool fails(int PhoneState::*times);
    std::string photoAddress(std::string photo);

    World& world;
};

}
