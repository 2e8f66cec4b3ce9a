// A player who has only an HTTP client, with a world and a server of their own.
#pragma once

#include "backend/Platform.h"
#include "backend/Server.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <httplib.h>
#include <set>

using Pairs = std::vector<std::pair<std::string, std::string>>;

// The value under a key in each row of a reply.
inline std::vector<int> column(const Json::Value& rows, const char* key) {
    // A row without the key adds 0, because JsonCpp reads a missing value as null and null as 0.
    // The result therefore has as many elements as there are rows.
    std::vector<int> values;
    for (const Json::Value& row : rows) values.push_back(row[key].asInt());
    return values;
}

// The scheme, the loopback address and the colon take up 17 characters. stoi stops at the first
// character that isn't a digit, so the closing slash does no harm.
inline int portOf(const backend::Server& server) { return std::stoi(server.address().substr(17)); }

// The order of the members matters. `server` and `platform` are built from `world`, so it must be
// declared before them, and it is destroyed after them. Call login() before sending anything that
// contains "AUTH", such as start() and finish().
class Client {
public:
    explicit Client(const std::string& preset = "advanced") : world(preset) {}
    explicit Client(const backend::Settings& settings) : world(settings) {}
    // Each entry in violations() fails the test that sent the request, even if its own
    // expectations hold. This runs before the members are destroyed, so the world can still be
    // read.
    ~Client() {
        for (const std::string& wrong : world.requests.violations()) ADD_FAILURE() << wrong;
    }

    backend::World world;
    backend::Server server{world};
    backend::Platform platform{world};
    std::set<std::string> asked;    // such as "gacha:list"
    // How long post() waits for a reply. A change applies from the next request, since each
    // request has a new HTTP client.
    std::chrono::milliseconds patience = std::chrono::seconds(10);
    // With a fixed number, repeated requests carry the same Idempotency-Key, as when a phone sends
    // one again.
    std::string number;    // of the next requests; "": each has its own

    // Builds the form text. The values "AUTH" and "SNO" are placeholders, replaced here by this
    // player's current ones, so tests can write their pairs before they know them. Nothing is
    // percent-encoded: a value with "&" or "=" in it would be split or misread.
    std::string body(const std::string& action, const Pairs& own) {
        std::string text;
        const auto add = [&text](const std::string& key, const std::string& value) {
            text += (text.empty() ? "" : "&") + key + "=" + value;
        };
        if (!action.empty()) add("m", action);
        for (const auto& [key, value] : own)
            add(key, value == "AUTH" ? authcode : value == "SNO" ? sno : value);
        add("hello1", sno);
        add("hello2", token);
        add("hello3", "0");
        add("_os_", "Android");
        add("_version_", "1.0.0");
        return text;
    }

    httplib::Result post(const std::string& path, const std::string& text) {
        // The address ends with a slash and the path starts with one. httplib expects the scheme,
        // host and port alone, so the last character is cut off.
        httplib::Client http(server.address().substr(0, server.address().size() - 1));
        http.set_tcp_nodelay(true);
        http.set_read_timeout(patience);
        // Gives own-1, own-2 and so on, so two equal requests in a row count as two and not as a
        // repetition.
        const std::string key = number.empty() ? "own-" + std::to_string(++sent) : number;
        return http.Post(path.c_str(), {{"Idempotency-Key", key}}, text, "application/x-www-form-urlencoded");
    }
    httplib::Result send(const std::string& name, const std::string& action, const Pairs& own) {
        asked.insert(name + ":" + action);
        return post("/" + name + ".qvx", body(action, own));
    }

    // The reply to a request that must succeed.
    Json::Value ask(const std::string& name, const std::string& action = "", const Pairs& own = {}) {
        // No reply at all is reported as status 0. After a failure the caller gets a null value,
        // whose fields read as null, so the test goes on. A refusal that comes with status 200 and
        // an error code is returned like any other reply.
        const httplib::Result result = send(name, action, own);
        if (!result || result->status != 200) {
            ADD_FAILURE() << name << " " << action << " failed with status " << (result ? result->status : 0);
            return {};
        }
        return backend::parseJson(result->body);
    }

    // Can be called again to act out a restart. The authcode from the newest reply is the one that
    // later requests send for "AUTH".
    Json::Value login() {
        platform.login();
        const Json::Value reply = ask("index", "", {{"sno", "SNO"}, {"isjp", "1"}});
        authcode = reply["authcode"].asString();
        return reply;
    }

    Json::Value start(const Pairs& changes = {}) {
        return ask("start", "",
                   changed({{"sno", "SNO"},
                            {"bonus", "0"},
                            {"startDash", "0"},
                            {"kawarimi", "0"},
                            {"multiGold", "0"},
                            {"bonusItem", "0"},
                            {"startDashItem", "0"},
                            {"kawarimiItem", "0"},
                            {"multiGoldItem", "0"},
                            {"selectedBuddy[]", "1"},
                            {"selectedBuddy[]", "-1"},
                            {"selectedBuddy[]", "3"},
                            {"selectedBuddy[]", "-1"},
                            {"selectedBuddy[]", "-101"},
                            {"stageId", "0"},
                            {"isGemSushi", "0"},
                            {"authcode", "AUTH"},
                            {"charakind", "0"},
                            {"ct", "0"},
                            {"rentalfriendsno", ""}},
                           changes));
    }

    // A run's result. The gold is enciphered, as on the phone.
    Json::Value finish(int score, int gold, const Pairs& changes = {}) {
        return ask("finish", "", finishPairs(score, gold, changes));
    }
    // Separate from finish() so that a test can get the pairs without sending them. The number
    // used to encipher the gold also travels as randomValue, so a test that replaces one must
    // replace the other.
    Pairs finishPairs(int score, int gold, const Pairs& changes = {}) {
        return changed({{"score", std::to_string(score)},
                        {"distance", "800"},
                        {"bomUseCnt", "0"},
                        {"continueUseCnt", "0"},
                        {"kawarimiUseNum", "0"},
                        {"lastRunUseNum", "0"},
                        {"multiGoldUseNum", "0"},
                        {"gemDashNum", "0"},
                        {"sushiDash", "0"},
                        {"isGetTreasure", "0"},
                        {"random", "7"},
                        {"metalBossKillCount", "0"},
                        {"isShowTips", "0"},
                        {"isJp", "1"},
                        {"authcode", "AUTH"},
                        {"type[]", "24"},
                        {"type[]", "-1"},
                        {"achievement[]", "1"},
                        {"achievement[]", "-1"},
                        {"encData", world.encipher("acquiredCoin=" + std::to_string(gold), 4711)},
                        {"randomValue", "4711"}},
                       changes);
    }

    // Here the whole form is enciphered, including the pairs that body() adds, and only encData
    // and the number 99 are sent openly. It doesn't go through send(), so it notes the request in
    // `asked` itself. Unlike ask(), it returns null on failure without failing the test.
    Json::Value invite(const std::string& mid) {
        asked.insert("invite:");
        const std::string secret =
            world.encipher(body("", {{"sno", "SNO"}, {"targetMid", mid}, {"sver", "13"}}), 99);
        const httplib::Result result = post("/invite.qvx", "encData=" + secret + "&randomValue=99");
        return result && result->status == 200 ? backend::parseJson(result->body) : Json::Value();
    }

private:
    // Replaces the first pair with the same key, or appends the change if there is none. With a
    // repeated key such as "selectedBuddy[]", two changes both land on the first pair and the
    // later one wins.
    static Pairs changed(Pairs pairs, const Pairs& changes) {
        for (const auto& change : changes) {
            const auto place = std::find_if(pairs.begin(), pairs.end(),
                                            [&](auto& pair) { return pair.first == change.first; });
            if (place == pairs.end()) pairs.push_back(change);
            else place->second = change.second;
        }
        return pairs;
    }

    int sent = 0;
    // Read once, when the client is made, which works because `world` is declared further up. They
    // aren't read again if a test resets the world.
    std::string sno = world.look().player.sno, token = world.look().player.token, authcode;
};
