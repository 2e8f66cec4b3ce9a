#include "backend/RemotePlatform.h"

#include "backend/Cipher.h"

#include <curl/curl.h>
#include <utility>

namespace backend {

namespace {

constexpr int noLogin = 2, noAnswer = -1, forbidden = 403;
constexpr std::chrono::milliseconds patience(5000);    // for a connection and its whole answer
constexpr std::chrono::seconds lastPatience(1);        // for all remaining questions when the game ends
constexpr size_t longestAnswer = 4 << 20;              // bytes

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
// Keep all of them: older phones still ask them.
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
    {"cipherKey", Call<&Platform::cipherKey>::answer},
};

size_t receive(char* data, size_t, size_t size, void* answer) {
    auto& text = *static_cast<std::string*>(answer);
    text.append(data, size);
    return text.size() <= longestAnswer ? size : 0;
}

}

Json::Value answerPhone(Platform& platform, const std::string& name, const Json::Value& arguments) {
    for (const Question& question : questions)
        if (name == question.name) return question.answer(platform, arguments);
    return {};
}

template <class R, class... A> R RemotePlatform::ask(const char* question, R failed, const A&... arguments) {
    Json::Value list(Json::arrayValue);
    (list.append(write(arguments)), ...);
    const Answer given = post("phone/" + std::string(question), compact(list));
    if (given.status != 200) return failed;
    try {
        R answer{};
        read(parseJson(given.body)[0], answer);
        return answer;
    } catch (const std::exception&) {    // such as the log-in page of a public network
        return failed;
    }
}

RemotePlatform::Answer RemotePlatform::post(const std::string& path, const std::string& body) {
    if (isOver()) return {};
    const auto isOverNow = [](const void* platform, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
        return int(static_cast<const RemotePlatform*>(platform)->isOver());
    };
    Answer answer;
    CURL* request = curl_easy_init();
    curl_slist* headers = curl_slist_append(nullptr, "Content-Type: application/json");
    headers = curl_slist_append(headers, ("Authorization: Bearer " + token).c_str());
    curl_easy_setopt(request, CURLOPT_URL, (address + path).c_str());
    curl_easy_setopt(request, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(request, CURLOPT_POSTFIELDSIZE, long(body.size()));
    curl_easy_setopt(request, CURLOPT_POSTFIELDS, body.data());
    curl_easy_setopt(request, CURLOPT_NOPROXY, "localhost,127.0.0.1,::1");
    curl_easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(request, CURLOPT_TIMEOUT_MS, long(patience.count()));
    curl_easy_setopt(request, CURLOPT_QUICK_EXIT, 1L);    // a slow host lookup doesn't delay shutdown
    curl_easy_setopt(request, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(request, CURLOPT_XFERINFOFUNCTION, +isOverNow);
    curl_easy_setopt(request, CURLOPT_XFERINFODATA, this);
    curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(request, CURLOPT_WRITEDATA, &answer.body);
    if (curl_easy_perform(request) == CURLE_OK)
        curl_easy_getinfo(request, CURLINFO_RESPONSE_CODE, &answer.status);
    curl_easy_cleanup(request);
    curl_slist_free_all(headers);
    refused = answer.status == forbidden && answer.body.empty();    // a public network answers with a page
    return answer;
}

RemotePlatform::~RemotePlatform() { end = Clock::now() + lastPatience; }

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

RemotePlatform::Account RemotePlatform::account() const {
    const std::lock_guard lock(mutex);
    return known;
}

int RemotePlatform::login() {
    const int code = ask("login", noLogin);
    if (code != 0 || !account().cipherKey.empty()) return code;
    const auto number = ask("memberNo", int64_t(-1));
    if (number < 0) return noLogin;
    const auto key = ask("cipherKey", std::string());    // an older server can't answer this
    const std::lock_guard lock(mutex);
    known = {number, isKey(key) ? key : ""};
    return code;
}

// Other gems than before tell the player what came of his purchases. If he buys again, it's no repeat.
void RemotePlatform::see(int64_t gems) {
    if (std::exchange(shownGems, gems) != gems) unanswered.clear();
}
int64_t RemotePlatform::balance() {
    const auto gems = ask("balance", int64_t(-1));
    if (gems >= 0) see(gems);
    return gems;
}
int RemotePlatform::purchase(const std::string& packId, int64_t gems) {
    see(gems);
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
    const std::string key = account().cipherKey;
    return key.empty() ? ask("encipher", std::string(), text, number) : backend::encipher(key, text, number);
}
std::optional<std::string> RemotePlatform::decipher(const std::string& text, int number) {
    const std::string key = account().cipherKey;
    return key.empty() ? ask("decipher", std::optional<std::string>(), text, number)
                       : backend::decipher(key, text, number);
}

}
