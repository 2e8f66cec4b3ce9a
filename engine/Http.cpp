#include "engine/Http.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

namespace {

constexpr double connectSeconds = 10, answerSeconds = 30;    // from the start of the transfer
constexpr long mostRedirects = 5;
constexpr int pollMilliseconds = 1000;    // the longest sleep; anything new wakes the thread earlier
constexpr auto heldBackCheck = std::chrono::microseconds(200);
// After a time-out, the server may still be holding the old request. So from then on, a request counts as
// held back only once it has gone unanswered for this long.
constexpr auto doubt = std::chrono::milliseconds(100);

struct Transfer {
    std::string url;
    bool post = false;
    std::string body, key;
    size_t longestAnswer = 0;    // bytes
    std::string answer{};
};

size_t receive(char* data, size_t, size_t size, void* receiver) {
    auto& transfer = *static_cast<Transfer*>(receiver);
    if (transfer.answer.size() + size > transfer.longestAnswer) return 0;
    transfer.answer.append(data, size);
    return size;
}

}

struct Http::State {
    // For the game thread only: one per request. Answers arrive in the order of the requests.
    std::deque<std::function<void(const HttpResponse&)>> callbacks;

    std::mutex mutex;    // guards the members from here to `thread`
    std::condition_variable asked, answered;
    std::deque<Transfer> transfers;
    std::vector<HttpResponse> responses;
    bool underWay = false, stops = false, hasTimedOut = false;
    double now = 0, startedAt = 0;    // the director's time
    std::chrono::steady_clock::time_point begun;

    std::thread thread;
    CURLM* multi = nullptr;
    CURL* easy = nullptr;    // for the network thread only

    void start();
    void run();
    void prepare(Transfer& transfer);
    HttpResponse perform(Transfer& transfer);
    bool isOverdue();
};

Http& Http::shared() {
    static Http http;
    return http;
}

// Initialised here, so that curl cleans up only after the thread has ended.
Http::Http() : state(new State) { curl_global_init(CURL_GLOBAL_DEFAULT); }

// The state is never freed: objects waiting for an answer must not be destroyed while the process ends.
Http::~Http() {
    if (!state->thread.joinable()) return;
    {
        const std::lock_guard lock(state->mutex);
        state->stops = true;
        state->asked.notify_all();
    }
    curl_multi_wakeup(state->multi);
    state->thread.join();
}

void Http::send(HttpRequest request) {
    state->callbacks.push_back(std::move(request.onResponse));
    const std::lock_guard lock(state->mutex);
    state->transfers.push_back({std::move(request.url), request.post, std::move(request.body),
                                std::move(request.key), request.longestAnswer});
    if (!state->thread.joinable()) state->start();
    state->asked.notify_all();
}

int Http::countInFlight() const { return int(state->callbacks.size()); }

void Http::settle(const std::function<int()>& heldBack) {
    std::unique_lock lock(state->mutex);
    while (state->underWay || !state->transfers.empty()) {
        const bool overdue = state->now - state->startedAt >= answerSeconds;
        const bool doubtful = state->hasTimedOut && std::chrono::steady_clock::now() - state->begun < doubt;
        lock.unlock();
        const bool held = heldBack() > 0;
        lock.lock();
        if (held && state->underWay && !overdue && !doubtful) return;
        state->answered.wait_for(lock, heldBackCheck);
    }
}

void Http::step(double now) {
    std::vector<HttpResponse> responses;
    {
        const std::lock_guard lock(state->mutex);
        state->now = now;
        responses.swap(state->responses);
        if (state->underWay && now - state->startedAt >= connectSeconds) curl_multi_wakeup(state->multi);
    }
    for (const HttpResponse& response : responses) {
        const auto callback = std::move(state->callbacks.front());
        state->callbacks.pop_front();
        if (callback) callback(response);
    }
}

// ---- The network thread

void Http::State::start() {
    multi = curl_multi_init();
    easy = curl_easy_init();
    thread = std::thread([this] { run(); });
}

void Http::State::run() {
    std::unique_lock lock(mutex);
    while (true) {
        asked.wait(lock, [this] { return stops || !transfers.empty(); });
        if (stops) return;
        Transfer transfer = std::move(transfers.front());
        transfers.pop_front();
        underWay = true;
        startedAt = now;
        begun = std::chrono::steady_clock::now();
        lock.unlock();
        HttpResponse response = perform(transfer);
        lock.lock();
        responses.push_back(std::move(response));
        underWay = false;
        answered.notify_all();
    }
}

void Http::State::prepare(Transfer& transfer) {
    curl_easy_reset(easy);
    curl_easy_setopt(easy, CURLOPT_URL, transfer.url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    // Posts follow no redirect: their body, which may say who the player is, must not reach another host.
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, long(!transfer.post));
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, mostRedirects);
    curl_easy_setopt(easy, CURLOPT_NOPROXY, "localhost,127.0.0.1,::1");
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // In real time as well: the director's clock stands still while a stepped run settles.
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT_MS, long(connectSeconds * 1000));
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer);
    if (!transfer.post) return;
    curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer.body.size()));
    curl_easy_setopt(easy, CURLOPT_POSTFIELDS, transfer.body.data());
}

HttpResponse Http::State::perform(Transfer& transfer) {
    prepare(transfer);
    curl_slist* headers = nullptr;
    if (!transfer.key.empty())
        headers = curl_slist_append(headers, ("Idempotency-Key: " + transfer.key).c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    curl_multi_add_handle(multi, easy);
    int running = 1;
    while (curl_multi_perform(multi, &running) == CURLM_OK && running && !isOverdue()) {
        curl_multi_poll(multi, nullptr, 0, pollMilliseconds, nullptr);
    }

    int left = 0;
    const CURLMsg* message = running ? nullptr : curl_multi_info_read(multi, &left);
    const bool finished = message && message->data.result == CURLE_OK;
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    curl_multi_remove_handle(multi, easy);
    curl_slist_free_all(headers);
    if (!finished) transfer.answer.clear();
    return {finished && status == 200, int(status), std::move(transfer.answer)};
}

bool Http::State::isOverdue() {
    curl_off_t connected = 0;
    curl_easy_getinfo(easy, CURLINFO_PRETRANSFER_TIME_T, &connected);
    const std::lock_guard lock(mutex);
    const bool timedOut = now - startedAt >= (connected > 0 ? answerSeconds : connectSeconds);
    hasTimedOut |= timedOut;
    return stops || timedOut;
}

}
