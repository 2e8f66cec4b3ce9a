// The phone's platform service: log-in, money, rankings, friends. Each function answers at once; the phone
// passes the answer to the game on a later turn. Codes, failures and switches are the ledger's `phone`
// record.
#pragma once

#include "backend/World.h"

namespace backend {

class Platform {
public:
    explicit Platform(World& world) : world(world) {}

    int login();     // 0 logged in, 1 maintenance, other: an error
    int status();    // 1 after a log-in
    int64_t memberNo();
    std::string accessToken();
    PhoneState phoneState();    // the plain switches: linked, language, version ...

    int64_t now() { return world.clock().now(); }
    int today();    // number of the day

    int64_t balance();                          // all gems; -1 = failed
    int purchase(const std::string& packId);    // 0 = credited; ignores the id's first letter

    struct Score {
        int64_t memberNo = 0;
        int grade = 0;    // the place, 0 = no score
        double score = 0;
        std::string photoURL, nickname;
    };
    struct Ranking {
        Score mine;
        int64_t resetTime = 0;
        std::vector<Score> rows;    // best first, places without gaps or ties
    };
    std::optional<Ranking> ranking(int first, int count, bool weekly, bool previousWeek);
    bool reportScore(double score);

    struct Friend {
        int64_t memberNo = -1;    // -1: doesn't have the game
        std::string displayName, photoURL, mid;
    };
    std::optional<std::vector<Friend>> friends(int first, int count);    // first counts from 0
    std::optional<std::vector<Friend>> profiles(const std::vector<int64_t>& memberNos);

private:
    bool fails(int PhoneState::*times);
    std::string photoAddress(std::string photo);

    World& world;
};

}
