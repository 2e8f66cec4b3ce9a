// Play tickets: the countdown, and the tickets that friends send and ask for.
#include "backend/Handlers.h"

#include <algorithm>

namespace backend {

namespace {

constexpr int TICKETS_BOUGHT = 5, TICKETS_GEMS = 5;
constexpr int64_t SEND_AGAIN = 3 * 3600, BONUS_TIME = 3600;
constexpr int BONUS_GOLD = 500;
constexpr int64_t ANSWER_TIME = 600;    // until a friend who was asked for a ticket sends one
constexpr int QUEST_HEARTS = 5;
enum MessageType { TICKET = 1, REQUEST = 2, TICKET_WITH_GOLD = 3 };

Json::Value success(bool ok) {
    Json::Value reply;
    reply["result"] = ok ? "success" : "error";
    return reply;
}

bool bonusValid(const Ledger& ledger, const Message& message) {
    return message.type == TICKET_WITH_GOLD && ledger.now < message.sent + BONUS_TIME;
}

Json::Value ticketState(const Ledger& ledger) {
    return object({{"ticketCnt", ledger.player.tickets}, {"ticketRecoverTime", ledger.ticketSeconds()}});
}

Json::Value charget(Ledger& ledger, const Asked&) { return ticketState(ledger); }

Json::Value buyTickets(Ledger& ledger, const Asked&) {
    if (!ledger.pay(Goods::Gems, TICKETS_GEMS)) throw Refusal("errorCode", 1);
    ledger.add(Goods::Ticket, TICKETS_BOUGHT);
    Json::Value reply = ticketState(ledger);
    reply["afterGem"] = ledger.count(Goods::Gems);
    return reply;
}

Json::Value messages(Ledger& ledger, const Asked&) {
    Json::Value reply;
    reply["messages"] = Json::arrayValue;
    for (const Message& message : ledger.player.messages) {
        if (message.sent > ledger.now) continue;
        const bool bonus = bonusValid(ledger, message);
        reply["messages"].append(
            object({{"messageid", message.id},
                    {"fromsno", message.from},
                    {"type", message.type == TICKET_WITH_GOLD && !bonus ? int(TICKET) : message.type},
                    {"bonus", bonus ? message.bonus : 0}}));
    }
    return reply;
}

Json::Value send(Ledger& ledger, const Asked& asked) {
    Person* to = ledger.person(asked.text("target"));
    if (!to) return success(false);
    if (to->ticketSent > 0 && ledger.now < to->ticketSent + SEND_AGAIN) {
        Json::Value reply = success(false);
        reply["code"] = "Already";
        return reply;
    }
    to->ticketSent = ledger.now;
    if (!asked.flag("key")) ledger.countQuests(QUEST_HEARTS, 1);
    Json::Value reply = ledger.settleQuests();
    put(reply, success(true));
    reply["bonusCoin"] = BONUS_GOLD;
    return reply;
}

// A friend who is asked answers after a while, with one ticket at a time.
Json::Value coax(Ledger& ledger, const Asked& asked) {
    const Person* from = ledger.person(asked.text("target"));
    if (!from) return success(false);
    Player& player = ledger.player;
    if (std::ranges::find(player.messages, from->sno, &Message::from) == player.messages.end())
        player.messages.push_back({std::to_string(player.nextMessage++), from->sno, TICKET_WITH_GOLD,
                                   BONUS_GOLD, ledger.now + ANSWER_TIME});
    return success(true);
}

// Takes a message off the list and pays it; the gold that came with the ticket.
int settle(Ledger& ledger, std::vector<Message>::iterator message) {
    int gold = 0;
    if (message->type == REQUEST) {
        if (Person* to = ledger.person(message->from)) to->ticketSent = ledger.now;
    } else if (bonusValid(ledger, *message)) gold = message->bonus;
    if (message->type >= TICKET && message->type <= TICKET_WITH_GOLD) ledger.add(Goods::Ticket, 1);
    ledger.add(Goods::Gold, gold);
    ledger.player.messages.erase(message);
    return gold;
}

std::vector<Message>::iterator arrived(Ledger& ledger, const std::string& id) {
    std::vector<Message>& all = ledger.player.messages;
    return std::ranges::find_if(all, [&](const Message& m) { return m.id == id && m.sent <= ledger.now; });
}

Json::Value receive(Ledger& ledger, const Asked& asked) {
    const auto message = arrived(ledger, asked.text("messageid"));
    if (message == ledger.player.messages.end() || message->type == REQUEST) return success(false);
    Json::Value reply = success(true);
    reply["fromsno"] = message->from;
    reply["bonusCoin"] = settle(ledger, message);
    reply["coin"] = ledger.count(Goods::Gold);
    reply["ticketCnt"] = ledger.player.tickets;
    return reply;
}

Json::Value respond(Ledger& ledger, const Asked& asked) {
    const auto message = arrived(ledger, asked.text("messageid"));
    if (message == ledger.player.messages.end() || message->type != REQUEST) return success(false);
    settle(ledger, message);
    Json::Value reply = success(true);
    reply["ticketCnt"] = ledger.player.tickets;
    return reply;
}

Json::Value receiveAll(Ledger& ledger, const Asked& asked) {
    int gold = 0, answered = 0;
    for (const int id : asked.list("messagesidlist")) {
        const auto message = arrived(ledger, std::to_string(id));
        if (message == ledger.player.messages.end()) continue;
        answered += message->type == REQUEST;
        gold += settle(ledger, message);
    }
    Json::Value reply = success(true);
    reply["ticketCnt"] = ledger.player.tickets;
    reply["coin"] = ledger.count(Goods::Gold);
    reply["bonusCoin"] = gold;
    reply["coaxedCnt"] = answered;
    return reply;
}

constexpr Route ROUTES[] = {
    {"charget", "", charget},      {"buyticket", "", buyTickets},
    {"heart", "", messages},       {"heart", "send", send},
    {"heart", "coax", coax},       {"heart", "receive", receive},
    {"heart", "respond", respond}, {"heart", "receiveAll", receiveAll},
};

}

std::span<const Route> heartRoutes() { return ROUTES; }

}
