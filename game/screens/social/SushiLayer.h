#pragma once

#include "game/screens/home/MenuFrom.h"

namespace kirzo {

class ZTNumberLayer;

// The play tickets in the header of the home and preparation screens: five pieces of sushi, and the time
// until the next one or the number above five. Beside them are buttons for messages and more tickets.
class SushiLayer : public Layer {
public:
    // The screen it is on, and a callback for when gems have been spent
    static Ptr<SushiLayer> create(MenuFrom screen, const Callback& bought = {}) {
        return make<SushiLayer>(screen, bought);
    }
    SushiLayer(MenuFrom screen, const Callback& bought);

    // A run starts: removes the ticket at this place, from 1 to 5, and stops updating.
    void imformGameStart(int place);
    static Point ticketPlace(int place);    // on the screen

    // For the reply to User::sendBuyTicketRequest().
    void recvSendBuySuccess(Dictionary* reply);

private:
    void addButtons();
    void showMessages();
    void refleshTicket();
    void showTickets();
    void showTime();
    void showExcess();
    void startPlayTicketRecoverAnime(int from, int to);
    void pushMessage();
    void pushHeartAdd();
    void pushCoax();

    static constexpr int places = 5;
    MenuFrom screen;
    Callback bought;
    int shownCount = 0;
    Sprite* icons[places] = {};
    ZTNumberLayer* messages = nullptr;    // the number waiting
    Node* goldMark = nullptr;
    Node* count = nullptr;                                   // the time or number beside the icons
    ZTNumberLayer *minutes = nullptr, *seconds = nullptr;    // null unless a ticket is due
};

}
