#pragma once

#include "game/screens/fusion/FusionReply.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class FusionDesk;
class MaterialSetArea;

// The fusion of companions: materials make the base stronger, or let it evolve.
class GouseiMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(int base = -1);    // -1: no base yet
    explicit GouseiMenu(int base);
    void onEnterTransitionDidFinish() override;
    void onSuspend() override;

private:
    void checkTutorial();
    void showTutorial();
    void closeResult();

    void sendGouseiRequest();
    void sendGouseiRequest2();
    void recvGousei(Dictionary* reply);
    bool usesParty() const;
    void showGouseiAnimation(const FusionResult& result);
    void refreshScene();    // for the next fusion, with the result as its base

    int base;
    FusionDesk* desk;
    MaterialSetArea* materialSetArea;
};

}
