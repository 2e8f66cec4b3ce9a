#pragma once

#include "game/Engine.h"

namespace kirzo {

class GachaBackdrop;
class GachaBanners;
class GachaPrice;
class GachaTabs;
class HeaderLayer;
class ZTLabelTTF;
class ZTNumberLayer;

// The menu of the lottery screen: what the open tab offers, and its buttons. It is hidden during a draw.
class GachaFace : public Layer {
public:
    struct Buttons {
        Callback draw, drawFive, close;
    };
    static Ptr<GachaFace> create(GachaBackdrop* backdrop, const Buttons& buttons) {
        return make<GachaFace>(backdrop, buttons);
    }
    GachaFace(GachaBackdrop* backdrop, const Buttons& buttons);

    void selectTab(int tab);
    int getKind() const;
    void refresh();    // after every change of prices, tickets or money
    void setVisible(bool visible) override;

    // Hides the number of free draws, the button that used a ticket, and the banners, which are in the way of
    // the payment.
    void beginPayment();
    const Ptr<Node> front;    // prices and single draws; above the face, so the payment can pass between

private:
    void addDrawButtons(const Buttons& buttons);
    void addPanel();
    void updateDraws(int kind);
    void updateRemainingTime(int kind);
    void pushGachaDetail();

    int selectNo = 0;
    GachaBackdrop* backdrop;
    GachaBanners* banners;
    GachaTabs* tabs;
    HeaderLayer* header;
    GachaPrice *singlePrice, *fivePrice;
    Node *drawButton, *saleDrawButton, *freeDrawButton, *ticketDrawButton, *fiveDrawButton,
        *saleFiveDrawButton;
    ZTNumberLayer* freeCountBadge;
    Sprite *fiveEventMark, *nameLogo, *remainTimeBg;
    ZTLabelTTF *sentenceLabel, *remainTimeLabel;
};

}
