/*
 * Lists the packs the User holds as rows of a table and carries a purchase from the tapped row to
 * the server and back. A tap stores the pack and opens a confirm dialog, whose OK button checks
 * the gems and the scroll limit before it sends the request. The reply first updates the User,
 * then the header and a closing dialog. These steps hand the pack on through the `pack` field, so
 * pushBuy has to run before sendBuy and didSendBuy.
 */
#include "game/screens/store/SelectScrollBuyMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/store/StoreTable.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"

namespace kirzo {

namespace {

std::string pictureOf(const Dictionary& pack) {
    // The number is padded to two digits: an imageid of 3 gives img_roll_s_02_plus_03.png.
    return format("img_roll_s_02_plus_%02d.png", pack.getInt("imageid"));
}

}

Ptr<Scene> SelectScrollBuyMenu::scene() { return sceneOf<SelectScrollBuyMenu>(); }

SelectScrollBuyMenu::SelectScrollBuyMenu() : ZTRootLayer(true, menuMusic) {
    const User& user = *User::getInstance();
    const float top = float(winHeight);
    addPage(this);
    addButton(this, "btn_close_l_01.png", {324, 90}, {this, &SelectScrollBuyMenu::pushBack});
    const auto packs = user.getContinueItemInfo();
    // The callback keeps its own copy of the list, since the local one is gone by the time a row
    // is tapped. The loop below makes the offers in the same order, so an offer's index finds its
    // pack.
    auto table =
        add(this, make<StoreTable>(Size(532, top - 538), [this, packs](int row) { pushBuy(packs[row]); }),
            {54, 198}, lowerLeft);
    addLedge(this, 198);
    addLedge(this, top - 330);
    std::vector<StoreOffer> offers;
    for (const Ptr<Dictionary>& pack : packs) {
        offers.push_back({.picture = pictureOf(*pack),
                          .icon = "ico_number_01.png",
                          .amount = pack->getInt("amount"),
                          .bonus = pack->getInt("bonus"),
                          .price = pack->getInt("gem"),
                          .bonusUnit = ""});
    }
    table->show(offers);
    addLabel(this, t00051, 20, {319, top - 248}, upperCenter, softText);
    addSprite(this, "logo_roll_01.png", {320, top - 198});
    header = add(this, HeaderLayer::create(HeadFrom::scrolls), {}, lowerLeft);
    header->setNum(user.coin, user.gem);
}

void SelectScrollBuyMenu::pushBuy(const Ptr<Dictionary>& pack) {
    playSoundEffect(buttonSound);
    // The dialog's callback takes no arguments, so the pack waits here for sendBuy and didSendBuy.
    this->pack = pack;
    auto dialog = ZTDialog::create();
    dialog->message = format(t00039, t00048);
    dialog->infoText = t00051;
    dialog->imageFileName = pictureOf(*pack);
    dialog->number = pack->getInt("amount");
    dialog->priceType = PriceType::gems;
    dialog->price = pack->getInt("gem");
    dialog->okSelector = {this, &SelectScrollBuyMenu::sendBuy};
    dialog->showConfirmDialog();
}

void SelectScrollBuyMenu::sendBuy() {
    const User& user = *User::getInstance();
    const int amount = pack->getInt("amount");
    // Both checks end in a dialog without sending anything. Missing gems are reported first, with
    // a way to the gem store.
    if (!user.hasGem(pack->getInt("gem"))) {
        return ZTDialog::showDialog(ZTDialogType::BUY_GEM, t00038,
                                    {this, [] { openGemStore(HeadFrom::preparation); }});
    }
    // The sum is made in 64 bits, so a large count can't overflow and slip under the limit.
    // Reaching exactly maxScrolls is still allowed.
    if (int64_t(user.continueItemCnt) + amount > maxScrolls)
        return ZTDialog::showDialog(ZTDialogType::OK, format(t00138, maxScrolls));
    const auto purchase = Dictionary::create(
        {{"sno", user.memberNo}, {"m", "buyItemByGem"}, {"itemid", "CONTINUE"}, {"amount", amount}});
    auto connector = HttpConnector::create({this, &SelectScrollBuyMenu::didSendBuy});
    connector->individualRetryDialog = true;
    connector->connect(serverAddress + "shop.qvx", purchase);
}

void SelectScrollBuyMenu::didSendBuy(Dictionary* reply) {
    // A null reply, another result or a missing count ends here, before the balances change.
    if (!reply || reply->getText("result") != "success" || !reply->has("num"))
        return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    User& user = *User::getInstance();
    // The reply brings the new total of scrolls, but the gems are counted down here: 50 gems and a
    // price of 10 leave 40.
    user.continueItemCnt = reply->getInt("num");
    user.gem -= pack->getInt("gem");
    // The balances above must be updated even if the player has left this screen; the header and
    // the dialog only matter while it is showing.
    if (!isRunning()) return;
    header->countUpGem(int(user.gem));
    auto dialog = ZTDialog::create();
    dialog->message = format(t00132, t00048);
    dialog->imageFileName = pictureOf(*pack);
    dialog->number = pack->getInt("amount");
    dialog->okSelector = {this, &SelectScrollBuyMenu::pushBack};
    dialog->showOkDialog();
}

void SelectScrollBuyMenu::pushBack() { leaveStore(HeadFrom::preparation); }

}
