#include "backend/RemotePlatform.h"

#include "backend/Cipher.h"

#include <httplib.h>

namespace backend {

namespace {

constexpr int noLogin = 2, noAnswer = -1;
constexpr std::chrono::seconds patience(5);    // for a connection, for a word, for the whole answer
constexpr size_t longestAnswer = 4 << 20;      // bytes

template <auto question> struct Call;
template <class R, class... A, R (Platform::*question)(A...)> struct Call<question> {
    static Json::Value answer(Platform& platform, const Json::Value& arguments) {
        std::tuple<std::remove_cvref_t<A>...> values;
        Json::ArrayIndex place = 0;
        std::apply([&](auto&... value) { (read(arguments[place++], value), ...); }, values);
        Json::Value reply(Json::arrayValue);
        reply.append(
            write(std::apply([&](auto&... value) { return (platform.*question)(value...); }, values)));
        return reply;
    }
};

struct Question {
    const char* name;
    Json::Value (*answer)(Platform&, const Json::Value& arguments);
};
constexpr Question questions[] = {
    {"login", Call<&Platform::login>::answer},
    {"status", Call<&Platform::status>::answer},
    {"memberNo", Call<&Platform::memberNo>::answer},
    {"balance", Call<&Platform::balance>::answer},
    {"purchase", Call<&Platform::purchaseOnce>::answer},
    {"ranking", Call<&Platform::ranking>::answer},
    {"reportScore", Call<&Platform::reportScore>::answer},
    {"friends", Call<&Platform::friends>::answer},
    {"profiles", Call<&Platform::profiles>::answer},
    {"encipher", Call<&Platform::encipher>::answer},
    {"decipher", Call<&Platform::decipher>::answer},
};

}

Json::Value answerPhone(Platform& platform, const std::string& name, const Json::Value& arguments) {
    for (const Question& question : questions)
        if (name == question.name) return question.answer(platform, arguments);
    return {};
}

template <class R, class... A>
R RemotePlatform::ask(const char* question, R failed, const A&... arguments) const {
    Json::Value list(Json::arrayValue);
    (list.append(write(arguments)), ...);
    httplib::Request request;
    request.method = "POST";
    request.path = "/phone/" + std::string(question);
    request.set_header("Content-Type", "application/json");
    request.body = compact(list);
    std::string text;
    const auto end = std::chrono::steady_clock::now() + patience;
    request.content_receiver = [&](const char* data, size_t size, auto...) {
        text.append(data, size);
        return text.size() <= longestAnswer && std::chrono::steady_clock::now() < end;
    };

    httplib::Client http(address.substr(0, address.find('/', address.find("//") + 2)));
    http.set_connection_timeout(patience);
    http.set_read_timeout(patience);
    http.set_bearer_token_auth(token);
    const httplib::Result reply = http.send(request);
    if (!reply || reply->status != 200) return failed;
    try {
        R answer{};
        read(parseJson(text)[0], answer);
        return answer;
    } catch (const std::exception&) {    // the log-in page of a public network, for one
        return failed;
    }
}

void RemotePlatform::perform(std::function<void()> questions) {
    const std::lock_guard lock(mutex);
    waiting.push_back(std::move(questions));
    news.notify_one();
}

void RemotePlatform::work(const std::stop_token& stop) {
    std::unique_lock lock(mutex);
    while (news.wait(lock, stop, [this] { return !waiting.empty(); })) {
        const std::function<void()> questions = std::move(waiting.front());
        waiting.pop_front();
        lock.unlock();
        questions();
        lock.lock();
    }
}

int RemotePlatform::login() { return ask("login", noLogin); }
int RemotePlatform::status() { return ask("status", 0); }
int64_t RemotePlatform::memberNo() { return ask("memberNo", int64_t(-1)); }
int64_t RemotePlatform::balance() { return ask("balance", int64_t(-1)); }
int RemotePlatform::purchase(const std::string& packId) {
    std::string& number = unanswered[packId];
    if (number.empty()) number = randomHex(8);
    const auto result = ask("purchase", std::optional<int>(), packId, number);
    if (result) unanswered.erase(packId);
    return result.value_or(noAnswer);
}
std::optional<Platform::Ranking> RemotePlatform::ranking(int first, int count, bool weekly,
                                                         bool previousWeek) {
    return ask("ranking", std::optional<Ranking>(), first, count, weekly, previousWeek);
}
bool RemotePlatform::reportScore(double score) { return ask("reportScore", false, score); }
std::optional<std::vector<Platform::Friend>> RemotePlatform::friends(int first, int count) {
    return ask("friends", std::optional<std::vector<Friend>>(), first, count);
}
std::optional<std::vector<Platform::Friend>> RemotePlatform::profiles(const std::vector<int64_t>& memberNos) {
    return ask("profiles", std::optional<std::vector<Friend>>(), memberNos);
}
std::string RemotePlatform::encipher(const std::string& text, int number) {
    return ask("encipher", std::string(), text, number);
}
std::optional<std::string> RemotePlatform::decipher(const std::string& text, int number) {
    return ask("decipher", std::optional<std::string>(), text, number);
}

}
