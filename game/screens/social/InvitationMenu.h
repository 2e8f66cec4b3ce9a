#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class ZTTableView;

// Invites friends who do not play yet. While there is a campaign, it tells what so many invitations win.
class InvitationMenu : public ZTRootLayer, public TableViewDataSource {
public:
    static Ptr<Scene> scene();
    InvitationMenu();
    void onEnterTransitionDidFinish() override;

    Size cellSizeForTable(TableView* table) override;
    int numberOfCellsInTableView(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    void sendGetInvited();
    void recvGetInvitedSuccess(Dictionary* reply);
    void showTable();
    void showNoFriends();

    void pushInvitation(MenuItem* button);
    void sendInvitation();
    void recvSendInvitationSuccess(Dictionary* reply);
    void showInsentiveDialog();

    bool canShowMore() const;
    void pushAddInviteBtn();
    void addInviteCallBack(Array* friends);
    void pushClose();

    std::vector<Ptr<Dictionary>> candidates;    // as User has them
    Ptr<Dictionary> invited;                    // just now
    int nextFriend;                             // of the messenger's list: those before him are known
    bool hasMoreFriends = true, isLoadingMore = false;

    const bool hasCampaign;
    Node* campaign = nullptr;
    ZTTableView* table = nullptr;
};

}
