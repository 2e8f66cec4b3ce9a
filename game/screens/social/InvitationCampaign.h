#pragma once

#include "game/Engine.h"

namespace kirzo {

// The top of the invitation screen during a campaign: four rewards, the invitations so far, the time left.
class InvitationCampaign : public Node {
public:
    static Ptr<InvitationCampaign> create() { return make<InvitationCampaign>(); }
    InvitationCampaign();

private:
    void createInviteItem(int place);
    void addTimeLeft();
};

}
