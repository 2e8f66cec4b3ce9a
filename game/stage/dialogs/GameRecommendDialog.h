#pragma once

#include "game/stage/dialogs/GameItemBuyDialog.h"

namespace kirzo {

// Offers right before the run: a gold rush, then a start dash, paid with sushi while there is any.
class GameRecommendDialog : public GameItemBuyDialog {
public:
    static Ptr<GameRecommendDialog> create();    // null if there is nothing to offer

private:
    void showRecommend();
    bool isRecommendMultiGold() const;
    bool isRecommendDash() const;
    void createMultiGoldDialog();
    void createGemDash();
    void createSushiDash();
    void createSushiParts();
    void addItem(const std::string& picture, const std::string& name, Point nameTop, const std::string& plate,
                 float plateX);
    void close() override;

    void pushUseMultiBtn();
    void puchUseGemDash();
    void puchUseSushiDash();

    enum Offer { goldRush, startDash, none };
    int offer = goldRush;
};

}
