// Play tickets: the countdown, and the tickets that friends send and ask for.
#include "backend/Handlers.h"
#include "rules/Limits.h"
#include "rules/Quests.h"

#include <algorithm>

namespace backend {

namespace {

// Keeps the player's tickets and the list of messages that bring them. Asking a friend with coax
// puts a message on the list that is dated in the future, and it stays hidden until that time has
// come. The receiving functions look a message up through arrived and pay it through settle, which
// also erases it, so each message pays once. Friends have separate pauses for sending and asking,
// kept as times in their Person record. Answers report tickets and gold after the change.
constexpr int ticketsBought = 5, ticketsGems = 5;
// In seconds, counted from the time when the message arrives, not from when it was asked for.
constexpr int64_t bonusTime = 3600;
constexpr int bonusGold = 100;
// The numbers go out to the phone as they are. settle also relies on them being consecutive.
enum MessageType { ticketMessage = 1, requestMessage = 2, ticketWithGoldMessage = 3 };

Json::Value success(bool ok) {
    Json::Value reply;
    reply["result"] = ok ? "success" : "error";
    return reply;
}

// The end is exclusive: a message sent at 1000 has its gold until 4599. Messages still in the
// future would pass as well, so callers sort those out first.
bool bonusValid(const Ledger& ledger, const Message& message) {
    return message.type == ticketWithGoldMessage && ledger.now < message.sent + bonusTime;
}

Json::Value ticketState(const Ledger& ledger) {
    return object({{"ticketCnt", ledger.player.tickets},
                   {"ticketRecoverTime", ledger.ticketSeconds()},
                   {"messagecnt", waitingMessages(ledger)}});
}

Json::Value charget(Ledger& ledger, const Asked&) { return ticketState(ledger); }

Json::Value buyTickets(Ledger& ledger, const Asked&) {
    // Payment comes first, and a refusal leaves before any ticket is added.
    if (!ledger.pay(Goods::gems, ticketsGems)) throw Refusal("errorCode", 1);
    ledger.add(Goods::ticket, ticketsBought);
    Json::Value reply = ticketState(ledger);
    reply["afterGem"] = ledger.count(Goods::gems);
    return reply;
}

Json::Value messages(Ledger& ledger, const Asked&) {
    Json::Value reply;
    // Set explicitly so that a player without messages gets an empty list and not null.
    reply["messages"] = Json::arrayValue;
    for (const Message& message : ledger.player.messages) {
        // Answers from coaxed friends are stored ahead of time and mustn't show before they are
        // due.
        if (message.sent > ledger.now) continue;
        const bool bonus = bonusValid(ledger, message);
        reply["messages"].append(object(
            {{"messageid", message.id},
             {"fromsno", message.from},
             {"type", message.type == ticketWithGoldMessage && !bonus ? int(ticketMessage) : message.type},
             {"bonus", bonus ? message.bonus : 0}}));
    }
    return reply;
}

Json::Value send(Ledger& ledger, const Asked& asked) {
    Person* to = ledger.person(asked.text("target"));
    if (!to) return success(false);
    // A time of 0 means that nothing was sent to this friend yet. Without that test a small clock
    // value could count as a pause.
    if (to->ticketSent > 0 && ledger.now < to->ticketSent + heartPause) {
        Json::Value reply = success(false);
        reply["code"] = "Already";
        return reply;
    }
    to->ticketSent = ledger.now;
    // A request with key sends the heart and starts the pause, too, but doesn't count for the
    // quests.
    if (!asked.flag("key")) ledger.countQuests(QuestConditionType::hearts, 1);
    Json::Value reply = ledger.settleQuests();
    put(reply, success(true));
    reply["bonusCoin"] = bonusGold;
    return reply;
}

// A friend who is asked for a ticket sends one after a while. The phone asks again during the pause only if
// the first answer got lost.
Json::Value coax(Ledger& ledger, const Asked& asked) {
    Person* from = ledger.person(asked.text("target"));
    if (!from) return success(false);
    // Answers with success but adds no message, so a repeated request can't bring a second ticket.
    if (from->ticketAsked > 0 && ledger.now < from->ticketAsked + heartPause) return success(true);
    from->ticketAsked = ledger.now;
    Player& player = ledger.player;
    // The time lies answerTime ahead, which is all that delays the friend's answer: messages and
    // arrived skip it until then. The counter gives each message its own id.
    player.messages.push_back({std::to_string(player.nextMessage++), from->sno, ticketWithGoldMessage,
                               bonusGold, ledger.now + answerTime});
    return success(true);
}

// Takes a message off the list and pays it. Returns the gold that came with the ticket. Answering a request
// brings a ticket, too, but isn't a heart: one can still be sent to that friend.
int settle(Ledger& ledger, std::vector<Message>::iterator message) {
    int gold = 0;
    // The gold has to be read before the erase below, after which the iterator no longer points to
    // this message.
    if (bonusValid(ledger, *message)) gold = message->bonus;
    // Each of the three known types is worth one ticket. A message of any other type just leaves
    // the list.
    if (message->type >= ticketMessage && message->type <= ticketWithGoldMessage)
        ledger.add(Goods::ticket, 1);
    ledger.add(Goods::gold, gold);
    ledger.player.messages.erase(message);
    return gold;
}

// Finds a message by id, but only if its time has come. Otherwise it returns the end of the list,
// which callers must test before they use the result. The iterator is good only until the list
// changes.
std::vector<Message>::iterator arrived(Ledger& ledger, const std::string& id) {
    std::vector<Message>& all = ledger.player.messages;
    return std::ranges::find_if(all, [&](const Message& m) { return m.id == id && m.sent <= ledger.now; });
}

Json::Value receive(Ledger& ledger, const Asked& asked) {
    const auto message = arrived(ledger, asked.text("messageid"));
    // Requests are refused here and answered through respond, so the two calls never settle each
    // other's messages.
    if (message == ledger.player.messages.end() || message->type == requestMessage) return success(false);
    Json::Value reply = success(true);
    // Must be read before settle, which erases the message.
    reply["fromsno"] = message->from;
    reply["bonusCoin"] = settle(ledger, message);
    reply["coin"] = ledger.count(Goods::gold);
    reply["ticketCnt"] = ledger.player.tickets;
    return reply;
}

Json::Value respond(Ledger& ledger, const Asked& asked) {
    const auto message = arrived(ledger, asked.text("messageid"));
    if (message == ledger.player.messages.end() || message->type != requestMessage) return success(false);
    settle(ledger, message);
    Json::Value reply = success(true);
    reply["ticketCnt"] = ledger.player.tickets;
    return reply;
}

Json::Value receiveAll(Ledger& ledger, const Asked& asked) {
    int gold = 0, answered = 0;
    for (const int id : asked.list("messagesidlist")) {
        // Looked up anew for each id because settle erases from the vector and so invalidates
        // iterators. An id that is listed twice isn't found the second time and is skipped.
        const auto message = arrived(ledger, std::to_string(id));
        if (message == ledger.player.messages.end()) continue;
        // Adds 1 for a request and 0 otherwise. The type has to be read before settle removes the
        // message.
        answered += message->type == requestMessage;
        gold += settle(ledger, message);
    }
    Json::Value reply = success(true);
    reply["ticketCnt"] = ledger.player.tickets;
    reply["coin"] = ledger.count(Goods::gold);
    reply["bonusCoin"] = gold;
    reply["coaxedCnt"] = answered;
    return reply;
}

constexpr Route routes[] = {
    {"charget", "", charget},      {"buyticket", "", buyTickets},
    {"heart", "", messages},       {"heart", "send", send},
    {"heart", "coax", coax},       {"heart", "receive", receive},
    {"heart", "respond", respond}, {"heart", "receiveAll", receiveAll},
};

}

// Gives out a view of the static table, without copying it.
std::span<const Route> heartRoutes() { return routes; }

}
