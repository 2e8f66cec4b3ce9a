/*
 * Sends requests through the shared Http to a small server on this machine and checks the order,
 * outcome and lifetime of the answers. The server runs on its own thread, notes each request
 * before answering, and closes the connection after each one. Transfers happen in the background,
 * while callbacks run in a frame of the director; play() therefore alternates frames with waiting
 * for the transfers. A new request needs two such frames: one to be transferred, one to deliver
 * its answer.
 */
#include "engine/Http.h"
#include "tests/engine/RunningScene.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <thread>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A server for one connection at a time. It answers paths that begin with "/held" only after release().
class Server {
public:
    Server() {
        listener = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(address);
        bind(listener, reinterpret_cast<sockaddr*>(&address), size);
        listen(listener, 16);
        // No port was chosen above, so the system picked a free one when binding; this reads it
        // back for url().
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        thread = std::thread([this] {
            for (int client; (client = accept(listener, nullptr, nullptr)) >= 0; close(client)) serve(client);
        });
    }
    ~Server() {
        // The order matters: release() frees a connection that is held back, shutdown() makes the
        // waiting accept() fail and so ends the loop, and the listener is closed only when the
        // thread no longer uses it.
        release();
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }

    std::string url(const std::string& path) const {
        return "http://127.0.0.1:" + std::to_string(port) + path;
    }
    int countHeld() const { return held; }
    void release() { released = true; }

    std::vector<std::string> requests;    // read them when nothing is in flight

private:
    void serve(int client) {
        std::string text;
        size_t end, length = 0;
        // Reads until the blank line after the header and as many bytes of body as announced have
        // arrived. Without a Content-Length, as in a GET request, the length stays 0.
        while ((end = text.find("\r\n\r\n")) == std::string::npos || text.size() < end + 4 + length) {
            char part[1024];
            const ssize_t count = read(client, part, sizeof(part));
            if (count <= 0) return;
            text.append(part, count);
            const size_t header = text.find("Content-Length: ");
            if (header != std::string::npos) length = std::stoul(text.substr(header + 16));
        }
        // Keeps the method and path, and from the second half of the blank line on, the body:
        // "POST /form", a line break, then the form's text.
        requests.push_back(text.substr(0, text.find(" HTTP")) + text.substr(end + 2));
        const std::string path = text.substr(text.find('/'), text.find(" HTTP") - text.find('/'));
        if (path.starts_with("/held")) holdBack(client);
        const std::string answer = answerTo(path);
        send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
    }
    void holdBack(int client) {
        held = 1;
        // Polls for a millisecond at a time to notice release() as well as a client that hangs up.
        // Without the latter, a request that timed out would block the server for the next one.
        pollfd gone{client, POLLRDHUP, 0};
        while (!released && poll(&gone, 1, 1) == 0) {
        }
        held = 0;
    }
    std::string answerTo(const std::string& path) const {
        const auto moved = [](const std::string& to) {
            return "HTTP/1.1 302 Found\r\nLocation: " + to + "\r\n\r\n";
        };
        if (path == "/moved") return moved("/there");
        if (path == "/moved-to-file") return moved("file:///etc/hostname");
        if (path == "/missing") return "HTTP/1.1 404 Not Found\r\n\r\nnothing here";
        if (path == "/broken") return "HTTP/1.1 500 Oops\r\n\r\n";
        if (path == "/cut-off") return "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nonly this";
        return "HTTP/1.1 200 OK\r\n\r\nthis is " + path;
    }

    int listener = -1, port = 0;
    std::atomic<int> held = 0;
    std::atomic<bool> released = false;
    std::thread thread;
};

class Requests : public RunningScene {
protected:
    void send(const std::string& url) {
        http.send({url, false, {}, [this, url](const HttpResponse& response) {
                       answers.push_back((response.succeeded ? "ok " : "failed ") +
                                         std::to_string(response.status) + " " + response.body);
                   }});
    }
    // Plays frames as a test's step() does: the server finishes its work before the next one.
    void play(double seconds) {
        for (; seconds > 0; seconds -= 0.5) {
            director.frame(0.5);
            // Tells settle() how many requests the server is holding back, as those won't finish
            // by waiting.
            http.settle([this] { return server.countHeld(); });
        }
    }
    std::vector<std::string> takeAnswers() { return std::exchange(answers, {}); }

    Server server;
    Http& http = Http::shared();
    std::vector<std::string> answers;
};

TEST_F(Requests, AreSentAndAnsweredInOrderOnTheGameThread) {
    for (const char* path : {"/one", "/two", "/three"}) send(server.url(path));
    http.send({server.url("/form"), true, "sno=1&m=add&hello3=0", nullptr});
    http.settle([] { return 0; });
    EXPECT_THAT(answers, IsEmpty()) << "not before the next frame";
    // The form has no callback but counts like the others.
    EXPECT_EQ(http.countInFlight(), 4);
    play(0.5);
    EXPECT_THAT(takeAnswers(),
                ElementsAre("ok 200 this is /one", "ok 200 this is /two", "ok 200 this is /three"));
    EXPECT_EQ(http.countInFlight(), 0);
    EXPECT_THAT(server.requests, ElementsAre("GET /one\r\n", "GET /two\r\n", "GET /three\r\n",
                                             "POST /form\r\nsno=1&m=add&hello3=0"));
}

TEST_F(Requests, OnlyAFinishedTransferWithStatus200Succeeds) {
    // A redirect to a file isn't followed, so its 302 remains. The cut-off answer promises 100
    // bytes and sends 9: it fails in spite of its status 200, and its body is dropped. Status 0
    // means that no answer came at all.
    const std::pair<std::string, std::string> cases[] = {
        {server.url("/moved"), "ok 200 this is /there"},
        {server.url("/moved-to-file"), "failed 302 "},
        {server.url("/missing"), "failed 404 nothing here"},
        {server.url("/broken"), "failed 500 "},
        {server.url("/cut-off"), "failed 200 "},
        {"http://127.0.0.1:1/", "failed 0 "},
        {"file:///etc/hostname", "failed 0 "},
        {"", "failed 0 "},
    };
    for (const auto& [url, answer] : cases) {
        send(url);
        play(1);
        EXPECT_THAT(takeAnswers(), ElementsAre(answer)) << url;
    }
}

TEST_F(Requests, APostRequestDoesntFollowRedirects) {
    http.send({server.url("/moved"), true, "token=secret", nullptr});
    play(1);
    EXPECT_THAT(server.requests, ElementsAre("POST /moved\r\ntoken=secret"));
}

TEST_F(Requests, TimeOutAfter30SecondsNotCountingTimeInTheQueue) {
    send(server.url("/held"));
    send(server.url("/held-too"));
    play(29.5);
    EXPECT_THAT(takeAnswers(), IsEmpty());
    play(1.5);
    EXPECT_THAT(takeAnswers(), ElementsAre("failed 0 "));
    // The second request is now 59 s old, but its 30 s began only when the first one timed out.
    play(28);
    EXPECT_THAT(takeAnswers(), IsEmpty()) << "the second has waited for its turn";
    server.release();
    http.settle([] { return 0; });
    play(0.5);
    EXPECT_THAT(takeAnswers(), ElementsAre("ok 200 this is /held-too"));
}

TEST_F(Requests, AScreenLivesUntilItsRequestIsAnswered) {
    struct Screen : Layer {
        explicit Screen(std::vector<std::string>& notes) : notes(notes) {}
        ~Screen() override { notes.push_back("gone"); }
        std::vector<std::string>& notes;
    };
    {
        const Ptr<Screen> screen = make<Screen>(answers);
        scene->addChild(screen);
        http.send({server.url("/"), false, {}, [screen](const HttpResponse& response) {
                       screen->notes.push_back(response.body);
                       Http::shared().send({});    // requests may be sent from here
                   }});
    }
    // With the scene replaced and the test's pointers gone, the request's callback is what keeps
    // the screen alive. "gone" must come after the answer, once the callback has been released.
    director.replaceScene(Scene::create());
    scene = nullptr;
    play(1);
    EXPECT_THAT(takeAnswers(), ElementsAre("this is /", "gone"));
}

}
