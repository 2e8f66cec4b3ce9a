/*
 * Runs the HTTP server on this machine that the game talks to. A POST is read and checked, meets a
 * fault if a test has set one, and otherwise goes to the handler of its route, whose reply the
 * fault may still spoil. A GET fetches a picture or page in the same frame. Both are recorded
 * before a delay is waited out and the answer sent. The pool's threads share the world and the
 * closing flag, which the destructor must set before it wakes the held answers and waits for the
 * threads to end.
 */
#include "backend/Server.h"

#include "backend/Handlers.h"
#include "backend/Pictures.h"
#include "backend/Shapes.h"

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <future>
#include <httplib.h>
#include <netinet/in.h>
#include <sstream>
#include <sys/socket.h>
#include <thread>

namespace backend {

namespace {

// One mebibyte, 1048576 bytes, both for the check in refusal() and for the library's own.
constexpr size_t bodyLimit = 1 << 20;
// Longer Idempotency-Key values are cut to this, so attempts are told apart by their first 40
// characters.
constexpr size_t longestNumber = 40;
constexpr int threads = 32;    // each held answer keeps one busy
// The pause between two rounds of hanging up in the destructor.
constexpr auto endingStep = std::chrono::milliseconds(10);
// Sent with the request's own parameters. readRequest() takes the member, token and action from
// them and then removes them all, so that handlers and shape checks don't see them.
constexpr const char* commonKeys[] = {"hello1", "hello2", "hello3", "_os_", "_version_", "m"};
constexpr const char* encipheredKeys[] = {"acquiredCoin", "targetMid"};    // forged if sent in the clear
const std::string jsonType = "application/json; charset=utf-8", pageType = "text/html; charset=utf-8";

// What goes back to the game. A broken answer closes the connection before its body.
struct Answer {
    int status = 200;
    std::string body{};
    std::string type = jsonType;
    bool broken = false;
};

struct Request {
    std::string name, action;
    Asked asked;                         // its own parameters, including deciphered ones
    std::vector<std::string> secrets;    // the names of the deciphered ones
    std::string member, token;
    std::string number;    // the same for every attempt

    // The number alone isn't enough: the same one under another name or action is another request.
    // Name start without an action and number 7 gives start:#7.
    std::string key() const { return name + ":" + action + "#" + number; }
    // Works on a copy, since the handler needs the real values.
    Json::Value masked() const {
        Json::Value values = asked.values;
        for (const std::string& secret : secrets)
            if (values.isMember(secret)) values[secret] = "***";
        return values;
    }
};

bool isUtf8(const std::string& text) {
    for (size_t i = 0; i < text.size();) {
        const unsigned char c = text[i];
        // How many bytes must follow the first one. Bytes from 0x80 to 0xc1 and from 0xf5 up can't
        // begin a character and give -1.
        const int more = c < 0x80                ? 0
                         : c >= 0xc2 && c < 0xe0 ? 1
                         : c >= 0xe0 && c < 0xf0 ? 2
                         : c >= 0xf0 && c < 0xf5 ? 3
                                                 : -1;
        // The last following byte must still lie in the text: a start of three bytes at position 4
        // of 6 needs position 6 and fails. For a single byte the added 1 keeps the test from ever
        // being true.
        if (more < 0 || i + more >= text.size() + (more == 0)) return false;
        for (int k = 1; k <= more; ++k)
            if ((static_cast<unsigned char>(text[i + k]) & 0xc0) != 0x80) return false;
        i += more + 1;
    }
    return true;
}

// Pairs joined by "&", nothing escaped; "key[]" collects a list.
void readPairs(const std::string& body, Json::Value& pairs) {
    std::istringstream in(body);
    for (std::string pair; std::getline(in, pair, '&');) {
        // Only the first equals sign separates: a=b=c gives a the value b=c. Pairs without one, or
        // with nothing before it, are skipped.
        const size_t equals = pair.find('=');
        if (equals == std::string::npos || equals == 0) continue;
        const std::string key = pair.substr(0, equals), value = pair.substr(equals + 1);
        // A plain key that comes again replaces the earlier value, while id[]=1&id[]=2 gives id
        // the list 1, 2. A list entry is dropped if its name already holds a plain value.
        if (!key.ends_with("[]")) pairs[key] = value;
        else if (Json::Value& list = pairs[key.substr(0, key.size() - 2)]; list.isArray() || list.isNull())
            list.append(value);
    }
}

// False: the body isn't from the game.
bool readRequest(World& world, const std::string& body, Request& request) {
    Json::Value& pairs = request.asked.values;
    if (!isUtf8(body)) return false;
    readPairs(body, pairs);
    // Has to come before deciphering, which may put the same names back from the enciphered part.
    for (const char* key : encipheredKeys) pairs.removeMember(key);
    if (pairs.isMember("encData")) {
        const auto plain = world.decipher(request.asked.text("encData"), request.asked.number("randomValue"));
        // The first check saw the enciphered text only, so the plain text needs its own.
        if (!plain || !isUtf8(*plain)) return false;
        pairs.removeMember("encData");
        pairs.removeMember("randomValue");
        Json::Value hidden(Json::objectValue);
        readPairs(*plain, hidden);
        // Remembered so that masked() can hide these values in the log. In the loop below a
        // deciphered value replaces one sent in the clear under the same name.
        request.secrets = hidden.getMemberNames();
        for (const std::string& key : request.secrets) pairs[key] = hidden[key];
    }
    // A name with [] at its end would have made a list, and text() below is meant for plain
    // values. The check follows the merge because both parts can bring these keys.
    for (const char* key : commonKeys)
        if (pairs.isMember(key) && !pairs[key].isString()) return false;
    request.action = request.asked.text("m");
    request.member = request.asked.text("hello1");
    request.token = request.asked.text("hello2");
    for (const char* key : commonKeys) pairs.removeMember(key);
    return true;
}

// Only objects are merged key by key; lists and plain values are replaced whole. Changing b to 5
// inside a leaves a's other keys as they were.
void mergeInto(Json::Value& target, const Json::Value& changes) {
    for (const std::string& key : changes.getMemberNames())
        if (changes[key].isObject() && target[key].isObject()) mergeInto(target[key], changes[key]);
        else target[key] = changes[key];
}

void replaceAll(std::string& text, const std::string& mark, const std::string& by) {
    // Goes on behind the inserted text, so a replacement that contains the mark isn't replaced
    // again. An empty mark would never end.
    for (size_t at = 0; (at = text.find(mark, at)) != std::string::npos; at += by.size())
        text.replace(at, mark.size(), by);
}

// The data names pictures and pages of this server by "{address}", which changes with each start.
std::string withAddress(World& world, std::string text) {
    replaceAll(text, "{address}", world.address());
    return text;
}

// "{odds 5}" becomes cells of a table: what lottery 5 draws, by stars.
std::string withOdds(std::string text) {
    const Json::Value& odds = masters()["gachaOdds"];
    for (const std::string& lottery : odds.getMemberNames()) {
        std::string cells;
        // HTML allows a td without its closing tag.
        for (const Json::Value& percent : odds[lottery]) cells += "<td>" + percent.asString() + "%";
        replaceAll(text, "{odds " + lottery + "}", cells);
    }
    return text;
}

std::string between(const std::string& text, const std::string& start, const std::string& end) {
    const size_t from = text.find(start);
    if (from == std::string::npos) return "";
    // If the end mark is missing, the length becomes huge and substr() returns everything up to
    // the end of the text.
    return text.substr(from + start.size(), text.find(end, from) - from - start.size());
}

// A page for the player's browser; empty if there is none of that name.
std::string webPage(const std::string& name, const std::string& language) {
    const auto file = webPages().find(name + ".html");
    if (file == webPages().end()) return "";
    // One file holds the page in several languages, each in a main element of its own. A language
    // that isn't there gives an empty page name's result, and the caller answers 404.
    const std::string text = between(file->second, "<main lang=\"" + language + "\">", "</main>");
    if (text.empty()) return "";
    std::string page = webPages().at("frame.html");
    replaceAll(page, "{language}", language);
    replaceAll(page, "{title}", between(text, "<h1>", "</h1>"));
    // Put in last, so that the marks for language and title aren't replaced inside the text.
    replaceAll(page, "{text}", withOdds(text));
    return page;
}

// Handles a request. The reply is saved together with the changes. A status without a reply is a refusal that
// the game can't act on.
Answer answer(World& world, const Request& request) {
    const Route* route = findRoute(request.name, request.action);
    if (!route) return {404, ""};
    const bool checking = world.settings.standingAt;
    // A wrong shape is only noted; the request is handled all the same.
    if (checking)
        if (const auto wrong = checkRequest(request.name, request.action, request.asked.values); wrong.size())
            world.requests.violation("request " + request.name + " " + request.action + ": " + wrong);

    Answer result;
    Json::Value reply;
    try {
        world.change([&](Ledger& ledger) {
            // Comes before the search for an earlier answer, so a kept reply goes only to a
            // request with the right member and token.
            if (request.member != ledger.player.sno || request.token != ledger.player.token) {
                result.status = 403;
                return;
            }
            const std::string key = request.key();
            // A repeated attempt gets the reply of the first one and the handler doesn't run
            // again. Otherwise a purchase whose answer was lost would be made twice.
            if (const std::optional<std::string> given = world.answerTo(key)) {
                reply = parseJson(*given);
                return;
            }
            const Json::Value& authcode = request.asked.values["authcode"];
            // Checked only if the request brings an authcode. The exception leaves before the
            // reply is kept, so a later attempt with the same number is judged anew.
            if (authcode.isString() && authcode != ledger.player.authcode) throw Refusal("authResult", 1);
            reply = route->answer(ledger, request.asked);
            // Kept with the address mark still in it. It is filled in below for every attempt, so
            // a reply repeated after a restart names the new port.
            ledger.kept.push_back({key, compact(reply)});
        });
    } catch (const Refusal& refusal) {
        // A refusal by the game's rules is an ordinary reply with status 200, unlike the 403
        // above.
        reply = refusal.reply;
    }
    if (result.status != 200) return result;
    if (checking)
        if (const auto wrong = checkReply(request.name, request.action, reply); wrong.size())
            world.requests.violation("reply " + request.name + " " + request.action + ": " + wrong);
    result.body = withAddress(world, compact(reply));
    return result;
}

// Changes a good reply as a test wants it.
void spoil(World& world, const Fault& fault, Answer& result) {
    result.broken = fault.drop;
    if (result.status != 200) return;
    // The order matters: twist sees the handler's reply, merge can overwrite what it did, and
    // remove has the last word.
    if (!fault.merge.isNull() || !fault.remove.empty() || fault.twist) {
        Json::Value reply = parseJson(result.body);
        if (fault.twist) fault.twist(reply);
        if (fault.merge.isObject()) mergeInto(reply, fault.merge);
        for (const std::string& key : fault.remove) reply.removeMember(key);
        result.body = compact(reply);
    }
    // Comes last, so that the enciphered text includes the changes above. The length of the plain
    // body serves as the number that goes with it, in randomValue as in requests.
    if (fault.encipher) {
        Json::Value reply;
        const int beside = int(result.body.size());
        reply["encData"] = world.encipher(result.body, beside);
        reply["randomValue"] = beside;
        result.body = compact(reply);
    }
}

// A file in the picture folder or below, never outside it.
Answer pictureFile(const std::string& folder, const std::string& path) {
    namespace fs = std::filesystem;
    if (folder.empty()) return {404, ""};
    std::error_code error;
    // Resolves links and dots even if the end of the path doesn't exist, so that the comparison
    // below sees real places.
    const fs::path root = fs::weakly_canonical(folder, error),
                   file = fs::weakly_canonical(root / path, error);
    // The file is inside if all parts of the root match the beginning of its path. With the root
    // /pics, ../etc/a becomes /etc/a and differs. Whole parts are compared, so /pics2 doesn't pass
    // for /pics either.
    const auto [end, inside] = std::mismatch(root.begin(), root.end(), file.begin(), file.end());
    if (error || end != root.end() || !fs::is_regular_file(file, error)) return {404, ""};
    std::ifstream in(file, std::ios::binary);
    return {200, std::string(std::istreambuf_iterator<char>(in), {}), "image/png"};
}

Answer download(World& world, const std::string& path) {
    // The rest of the path after the folder, or an empty text if the path is elsewhere: img/a.png
    // below img/ gives a.png.
    const auto below = [&path](const char* folder) {
        return path.starts_with(folder) ? path.substr(std::strlen(folder)) : std::string();
    };
    if (const std::string picture = below("img/"); picture.size())
        return pictureFile(world.settings.pictures, picture);
    if (const Json::Value& banner = campaigns()["banners"][below("banner/")]; banner.isString())
        return pictureFile(world.settings.pictures, banner.asString());
    if (const std::string photo = below("photo/"); photo.ends_with(".png"))
        return {200, drawPhoto(photo), "image/png"};
    // The campaign's pages come before the files, so one of the same name hides the file.
    if (const Json::Value& page = campaigns()["pages"][below("page/")]; page.isString())
        return {200, withAddress(world, page.asString()), pageType};
    const char* language = world.look().player.japanese ? "ja" : "en";
    if (const std::string page = webPage(below("page/"), language); page.size()) return {200, page, pageType};
    return {404, ""};
}

}

struct Server::Transport {
    World& world;
    // Atomic because the destructor's thread writes it while held answers read it.
    std::atomic<bool> closing = false;
    httplib::Server http{};
    int port = 0;
    std::future<void> work{};

    void send(httplib::Response& response, const Answer& answer) {
        // Promises a body of one byte and then fails to deliver it, so the game sees a broken
        // connection and not an empty answer.
        const auto breakOff = [](size_t, size_t, httplib::DataSink&) { return false; };
        response.status = answer.status;
        if (answer.broken) response.set_content_provider(1, answer.type, breakOff);
        else response.set_content(answer.body, answer.type);
    }

    // True if the fault has answered the request, which then isn't handled.
    bool refuse(const std::optional<Fault>& fault, Answer& result) {
        if (!fault) return false;
        // A cut sends no answer at all. Status and text can stand alone or together: text alone
        // goes out with status 200. A fault with only a delay or a change to the reply returns
        // false, and the request is handled.
        result.broken = fault->cut;
        if (fault->status) result.status = fault->status;
        if (fault->text) result.body = *fault->text;
        return fault->cut || fault->status || fault->text;
    }

    void hold(double seconds) {
        if (seconds <= 0) return;
        // The world's clock counts nanoseconds, so half a second adds 500000000. The wait also
        // ends when closing is set and the clock is woken.
        world.clock().waitUntil(world.clock().nanos() + int64_t(seconds * 1e9), closing);
    }

    void post(const httplib::Request& in, httplib::Response& out, const httplib::ContentReader& read) {
        Request request;
        std::string body;
        // Multipart bodies aren't read at all. The pieces of others are joined here, and whole is
        // false if the connection breaks off.
        const bool whole = !in.is_multipart_form_data() && read([&body](const char* data, size_t length) {
            body.append(data, length);
            return true;
        });
        const bool named = in.path.ends_with(".qvx");
        // Takes off the slash and, if present, the four characters of the ending: /start.qvx has
        // 10, and 5 from position 1 are start.
        request.name = in.path.substr(1, in.path.size() - (named ? 5 : 1));
        request.number = in.get_header_value("Idempotency-Key").substr(0, longestNumber);
        // Such a request returns before a fault is taken or anything is recorded.
        if (!whole || !named || request.number.empty() || !readRequest(world, body, request))
            return send(out, {named ? 400 : 404, ""});

        const std::optional<Fault> fault = world.faults.take(request.name, request.action);
        Answer result;
        const bool works = !refuse(fault, result);
        if (works) {
            // The handler runs before the reply is spoiled. So a dropped answer has already
            // changed the world, and the next attempt with the same number gets the kept reply.
            result = answer(world, request);
            if (fault) spoil(world, *fault, result);
        }
        Recorded entry{request.name, request.action, request.masked(), {}, result.broken ? 0 : result.status};
        // The text of a fault needn't be JSON, so only a handled reply is parsed.
        if (works && result.status == 200) entry.answer = parseJson(result.body);
        // Recorded before the wait, so a test can see the request while its answer is held.
        world.requests.record(std::move(entry));
        if (fault) hold(fault->delay);
        send(out, result);
    }

    // Checked before the body is read. The length must be known. The game neither compresses bodies nor asks
    // for parts of an answer.
    int refusal(const httplib::Request& in) {
        const bool hasBody = in.method != "GET" && in.method != "HEAD";
        if (in.has_header("Transfer-Encoding") || (hasBody && !in.has_header("Content-Length"))) return 411;
        // A number too large for the type becomes the largest one and is refused as well. Exactly
        // bodyLimit bytes are still accepted.
        if (std::strtoull(in.get_header_value("Content-Length").c_str(), nullptr, 10) > bodyLimit) return 413;
        if (in.has_header("Content-Encoding")) return 415;
        return in.has_header("Range") ? 416 : 0;
    }

    void get(const httplib::Request& in, httplib::Response& out) {
        const std::string path = in.path.substr(1);
        const std::optional<Fault> fault = world.faults.take(path, "");
        Answer result;
        if (!refuse(fault, result)) {
            result = download(world, path);
            // Of the changes to a reply only drop applies here, as the rest of spoil() works on
            // JSON.
            result.broken = fault && fault->drop;
        }
        world.requests.record({path, "", {}, {}, result.broken ? 0 : result.status});
        if (fault) hold(fault->delay);
        send(out, result);
    }

    // A client that keeps sending, or reads slowly, would delay shutdown. The HTTP library doesn't expose
    // its connections: they are the program's open sockets on this port.
    void hangUp() {
        // Linux lists the process's open files here, with their numbers as names.
        for (const auto& file : std::filesystem::directory_iterator("/proc/self/fd")) {
            const int number = std::stoi(file.path().filename());
            sockaddr_in own{};
            socklen_t size = sizeof own;
            const bool isSocket = getsockname(number, reinterpret_cast<sockaddr*>(&own), &size) == 0;
            // Accepted connections have the server's port as their own, whereas a client in the
            // same process has another one and is left alone. shutdown() ends the traffic but
            // leaves closing to the library, so the number can't be reused too early.
            if (isSocket && own.sin_family == AF_INET && ntohs(own.sin_port) == port)
                shutdown(number, SHUT_RDWR);
        }
    }
};

Server::Server(World& world) : transport(new Transport{world}) {
    Transport& t = *transport;
    t.http.new_task_queue = [] { return new httplib::ThreadPool(threads); };
    // One request for each connection, so that an idle one doesn't keep a thread of the pool
    // waiting.
    t.http.set_keep_alive_max_count(1);
    t.http.set_payload_max_length(bodyLimit);    // newer library versions read up to here after a refusal
    t.http.set_tcp_nodelay(true);
    t.http.set_pre_routing_handler([&t](const httplib::Request& in, httplib::Response& out) {
        const int status = t.refusal(in);
        if (status) out.status = status;
        return status ? httplib::Server::HandlerResponse::Handled
                      : httplib::Server::HandlerResponse::Unhandled;
    });
    // Matches paths without a second slash. Taking the reader leaves the reading of the body to
    // post().
    t.http.Post("/[^/]*", [&t](const httplib::Request& in, httplib::Response& out,
                               const httplib::ContentReader& read) { t.post(in, out, read); });
    t.http.Get(".*", [&t](const httplib::Request& in, httplib::Response& out) { t.get(in, out); });
    t.http.set_exception_handler(
        [&t](const httplib::Request& in, httplib::Response& out, std::exception_ptr error) {
            // The game gives up after status 500, but a lost answer lets the player retry.
            if (!t.world.storageFailure().empty()) return t.send(out, {.broken = true});
            try {
                std::rethrow_exception(error);
            } catch (const std::exception& e) {
                t.world.requests.violation(in.path + " failed: " + e.what());
            }
            t.send(out, {500, ""});
        });
    // The system picks a free port, which address() needs, so this comes before setAddress().
    t.port = t.http.bind_to_any_port("127.0.0.1");
    if (t.port < 0)
        throw std::runtime_error(std::string("The game server can't start: ") + std::strerror(errno) + ".");
    world.setAddress(address());
    // Listens on a thread of its own. The constructor waits until it runs, so that a stop() soon
    // afterwards finds a running server.
    t.work = std::async(std::launch::async, [&t] { t.http.listen_after_bind(); });
    while (!t.http.is_running()) std::this_thread::yield();
}

Server::~Server() {
    // Set before the wake, or a held answer would find nothing changed and go on waiting.
    transport->closing = true;
    transport->world.clock().wake();
    transport->http.stop();
    // Repeated every 10 milliseconds until the listening thread has ended, since a connection can
    // still turn up after the first round.
    do transport->hangUp();
    while (transport->work.wait_for(endingStep) == std::future_status::timeout);
    // Only now, as requests that were still running could need the address for their replies.
    transport->world.setAddress("");
}

int Server::held() const { return transport->world.clock().waiting(); }

std::string Server::address() const { return "http://127.0.0.1:" + std::to_string(transport->port) + "/"; }

}
