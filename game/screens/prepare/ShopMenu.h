#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;
class OwnParty;
class RentalParty;
class ShopParty;
class SushiLayer;
class ZTMenuItemSprite;
class ZTNumberLayer;

// The preparation screen: the party, the items for the run, and the start button.
class ShopMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    ShopMenu() : ZTRootLayer(true, menuMusic) {}
    bool init() override;
    void pushGousei();

private:
    // Building it
    void addBackground();
    void addParties();
    void addButtons();
    void addHeader();
    void addGachaMarks();
    void addTutorial();
    void showFirstTutorial();
    void showUnlockedSlot();
    void updateGachaButton();

    // Ways out
    void pushBack();
    void pushQuest();
    void pushChangeBuddy();
    void pushChangeCharacter();
    void pushGacha();
    void recvCharacterInfoSuccess(Dictionary* reply);

    void showMyselfBuddy();
    void showRentalBuddy() { showParty(true); }
    void showParty(bool isRental);
    void rewriteGemCoin();

    // The tour of the menus
    void pushNext();
    void finishTutorial();
    void didFinishTutorial(Dictionary* reply);

    // The run: the request, the reply, and the effects until the stage opens
    enum class Start { idle, waiting, granted };
    void pushStart();
    void startGameForNonSushi();
    void connectStartingGame(bool isGemSushi);
    void recvGameStartSuccess(Dictionary* reply);
    void recvGameStartFailed() { start = Start::idle; }
    void takeTotals(const Dictionary* reply);
    void runPreStartGameAnimation();
    void startGame();

    Start start = Start::idle;
    StartItems items;
    GameStartArgs startArgs;
    int ticketCntAfterStart = 0;

    OwnParty* myselfLayer = nullptr;
    RentalParty* rentalLayer = nullptr;    // null: no friend's team is hired
    SushiLayer* sushiLayer = nullptr;
    HeaderLayer* headerLayer = nullptr;
    ZTMenuItemSprite *backButton = nullptr, *gachaButton = nullptr;
    ZTNumberLayer* gachaCountNumber = nullptr;
    Node *noticeTicker = nullptr, *startButton = nullptr;
    Node* gachaCorner = nullptr;    // the button with its marks
    WeakPtr<Node> firstTutorial;
    std::vector<Node*> fadeOutNodes;
};

}
