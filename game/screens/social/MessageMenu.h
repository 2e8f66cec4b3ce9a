#pragma once

#include "game/phone/RankingInfo.h"
#include "game/screens/home/MenuFrom.h"
#include "game/ui/ZTRootLayer.h"

#include <map>

namespace kirzo {

class ZTMenuItemSprite;
class ZTTableView;

enum class MessageType { ticket = 1, request = 2, ticketWithGold = 3 };

struct Message {
    std::string id, from;    // the sender's member number
    int type = 0, bonus = 0;
};

// The play tickets that friends have sent or asked for, and any gold that came with them.
class MessageMenu : public ZTRootLayer, public TableViewDataSource {
public:
    static Ptr<Scene> scene(MenuFrom from);
    explicit MessageMenu(MenuFrom from);

    // All messages share one cell because their heights differ.
    Size cellSizeForTable(TableView* table) override;
    int numberOfCellsInTableView(TableView* table) override { return 1; }
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    void didFinishLoadMessage(Dictionary* reply);
    void didLoadProfiles(Array* profiles);
    void showTable();
    void showNoMessage();
    Ptr<Node> createMessage(const Message& message, int index);

    void ask(const Ptr<Dictionary>& question, const Answer<Dictionary>& success);
    void didFail();
    void sendReceiveAll();
    void didSendReceiveAll(Dictionary* reply);
    void pushMessage(MenuItem* button);
    void didSendReceive(Dictionary* reply);
    void didSendRespond(Dictionary* reply);
    void didRespondCoaxedInfo();
    void sendReceiveGratitude();
    void removeAnswered();
    void countAnswered(size_t count);
    void pushClose();

    MenuFrom from;
    std::vector<Message> messages;
    std::map<std::string, Ptr<FriendInfo>> profiles;    // of the senders
    std::string answered;                               // the message that is being answered
    std::string giver;                                  // may get a ticket in return
    int coaxedCnt = 0;                                  // answered requests whose reward isn't shown yet

    ZTMenuItemSprite* receiveAllButton;
    ZTTableView* table = nullptr;
};

}
