#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class ZTTableView;

// Invites friends who don't play yet. During a campaign, it also shows the rewards for invitations.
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

    std::vector<Ptr<Dictionary>> candidates;    // from User
    Ptr<Dictionary> invited;                    // the one just invited
    int nextFriend;                             // place in the messenger's list; those before it are known
    bool hasMoreFriends = true, isLoadingMore = false;

    const bool hasCampaign;
    Node* campaign = nullptr;
    ZTTableView* table = nullptr;
};

}
