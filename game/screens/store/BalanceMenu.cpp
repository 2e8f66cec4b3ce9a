/*
 * Shows how many gems or how much gold the player has, split into paid, free and total. One class
 * serves both currencies: the tables at the top hold what differs, and the currency is the index
 * into them. The constructor draws everything but the amounts and sends the request;
 * didFinishLoadBalance() adds the numbers when the reply comes. The dialog sits beside the store
 * in the same parent and calls `closed` when it goes.
 */
#include "game/screens/store/BalanceMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/store/StoreRow.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Page.h"
#include "game/ui/TextColors.h"

#include <algorithm>

namespace kirzo {

namespace {

// clang-format off
const struct Look {
    // The entries must stand in the order of Currency, whose value is the index. The note is kept
    // as the address of a text, so the text is read when a dialog is built and not when this table
    // is set up.
    const char *request, *name, *icon, *picture, *title;
    const char* const* note;
    const char* keys[3];    // paid, free, total; the server sends no total for gold
    Digits digits;
    Point iconAnchor;
    float edge, titleDepth, noteWidth;
} looks[] = {
    {"shop.qvx", "gem", "ico_gem_03.png", "img_gem_s_05.png", "logo_gem_02.png", &t00167,
     {"chargept", "freemiumpt", "totalpt"}, shopDigits, center, 188, 198, 528},
    {"buycoin.qvx", "gold", "ico_coin_03.png", "img_gold_04.png", "logo_gold_02.png", &t00388,
     {"paidcoin", "freecoin", nullptr}, {"num_shop_01.png", 32, 40, -12, 22}, coinAnchor, 194, 196, 568},
};
// clang-format on

// From the top: paid, free, total.
constexpr struct Row {
    float y;
    // Index 0 is for gems and 1 for gold, as in `looks`.
    Point title[2], type[2];    // by currency
} rows[] = {
    {466, {{275, 520}, {285, 520}}, {{137, 486}, {134, 487}}},
    {356, {{356, 410}, {367, 408}}, {{137, 376}, {134, 377}}},
    {226, {{318, 278}, {329, 276}}, {{137, 248}, {135, 248}}},
};

constexpr float amountRoom = 146;    // beside its icon
}

void BalanceMenu::show(Node* store, Currency currency, const Callback& closed) {
    playSoundEffect(buttonSound);
    // It takes the store's position and layer order. Being added later, it is drawn above the
    // store.
    add(store->getParent(), make<BalanceMenu>(store, currency, closed), store->getPosition(), lowerLeft,
        store->getZOrder());
    // Usually the store stays visible, to fill the sides of wide displays. Over a stage, it is hidden, as its
    // buttons would still work.
    if (gameObjectManager) store->setVisible(false);
}

BalanceMenu::BalanceMenu(Node* store, Currency currency, const Callback& closed)
    : store(store), currency(currency), closed(closed) {
    const Look& look = looks[int(currency)];
    const User& user = *User::getInstance();
    // With an opacity of 0 the store isn't darkened, but touches no longer reach it.
    addChild(NodeUtil::createTouchBlockLayer(0));
    addPage(this, look.edge);
    addTextBox(this, *look.note, 20, {look.noteWidth, 48}, Align::center, {320, 158}, upperCenter, softText);
    addButton<TopPriorityMenu>(this, "btn_close_s_01.png", {88, 90}, {this, &BalanceMenu::pushClose});
    addSprite(this, "gem_balance_bg_01.png", {320, lift() + 248});
    for (int i = 0; i < int(std::size(rows)); ++i) {
        const float y = rows[i].y;
        const Point title = rows[i].title[int(currency)], type = rows[i].type[int(currency)];
        addSprite(this, "num_check_bg_01.png", {436, lift() + y + 2});
        addSprite(this, look.icon, {358, lift() + y}, look.iconAnchor);
        // The pictures are numbered from 1 in the order of `rows`: the first row for gems uses
        // logo_gem_balance_01.png. Changing the order of the rows would need other pictures.
        addSprite(this, format("logo_%s_balance_0%d.png", look.name, i + 1), {title.x, lift() + title.y});
        addSprite(this, format("ico_%s_type_0%d.png", look.name, i + 1), {type.x, lift() + type.y});
    }
    addSprite(this, "item_bg_s_01.png", {320, lift() + 630});
    addSprite(this, look.picture, {320, lift() + 630});
    addSprite(this, look.title, {320, belowTop(look.titleDepth)});
    auto header = HeaderLayer::create(HeadFrom::home, false, false);
    // During a run, the gems counted by calcUseGem() are taken off: with 50 shown and 5 used, the
    // header says 45.
    header->setNum(user.coin, user.getShownGem() - (gameObjectManager ? gameObjectManager->calcUseGem() : 0));
    addChild(header);

    HttpConnector::create({this, &BalanceMenu::didFinishLoadBalance})
        ->connect(serverAddress + look.request, Dictionary::create({{"m", "balance"}}));
}

void BalanceMenu::didFinishLoadBalance(Dictionary* reply) {
    const auto& keys = looks[int(currency)].keys;
    const int paid = reply->getInt(keys[0]), given = reply->getInt(keys[1]);
    // Gold has no total in the reply, so it is added up here. The sum is made in 64 bits because,
    // for example, 2,000,000,000 + 500,000,000 doesn't fit into an int. A negative result becomes
    // 0.
    const int all = keys[2] ? reply->getInt(keys[2]) : std::max(0, clampToInt(int64_t(paid) + given));
    // The player's gold is replaced only if both parts are in the reply. With one missing, the sum
    // would be incomplete and would overwrite a good value.
    if (currency == Currency::gold && reply->has(keys[0]) && reply->has(keys[1]))
        User::getInstance()->coin = all;
    const int amounts[] = {paid, given, all};
    // `amounts` has the same order as `rows`, so both share the index. Long numbers are made to
    // fit the room beside the icon.
    for (int i = 0; i < int(std::size(rows)); ++i)
        addNumber(this, amounts[i], {looks[int(currency)].digits}, {514, lift() + rows[i].y})
            ->fitInto(amountRoom);
}

void BalanceMenu::pushClose() {
    playSoundEffect(buttonSound);
    // This is done in every case, as it changes nothing for a store that was never hidden.
    store->setVisible(true);
    // The callback must run before the removal, which may free the dialog and `closed` with it.
    closed();
    removeFromParent();
}

}
