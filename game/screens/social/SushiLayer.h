#pragma once

#include "game/screens/home/MenuFrom.h"

namespace kirzo {

class ZTNumberLayer;

// The play tickets, in the header of the home and the preparation screen: five pieces of sushi, the golden one among
// them, and the time until the next or the number beyond five. Beside them are the way to the message box and a "+".
class SushiLayer : public Layer {
public:
    // The screen that it stands on, and who is told when gems have been spent
    static Ptr<SushiLayer> create(MenuFrom screen, const Callback& bought = {}) {
        return make<SushiLayer>(screen, bought);
    }
    SushiLayer(MenuFrom screen, const Callback& bought);

    // A run starts: the ticket at this place, from 1 to 5, is gone, and nothing changes from here on.
    void imformGameStart(int place);
    static Point ticketPlace(int place);    // on the screen

    // Whoever has the player buy tickets lets the reply come here: User::sendBuyTicketRequest().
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
    ZTNumberLayer* messages = nullptr;    // how many wait
    Node* goldMark = nullptr;
    Node* count = nullptr;                                   // what stands beside the icons
    ZTNumberLayer *minutes = nullptr, *seconds = nullptr;    // null unless a ticket is on its way
};

}
