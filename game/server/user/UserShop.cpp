/*
 * Keeps the lists of goods that the server sends and looks up prices in them. Gem and gold packs
 * are found by their row, items by "itemid", which several rows may share when an item is sold in
 * packs of different sizes. A list that has not arrived reads as one without entries.
 */
#include "game/server/user/UserShop.h"

#include "rules/ShopItems.h"

namespace kirzo {

void UserShop::setShopInfo(const Dictionary* reply) {
    setPurchaseInfo(reply->getArray("purchaseInfo"));
    setItemInfo(reply->getArray("itemInfo"));
    setSalesGem(reply);
}

void UserShop::setGoldShopInfo(const Dictionary* reply) {
    setPurchaseGoldInfo(reply->getArray("purchasecoinmast"));
}

// The current value is the default, so a reply without the field leaves the sale as it was.
void UserShop::setSalesGold(const Dictionary* reply) {
    isSalesGold = reply->getInt("isSalesGold", isSalesGold);
}
void UserShop::setSalesGem(const Dictionary* reply) { isSalesGem = reply->getInt("isSalesGem", isSalesGem); }
void UserShop::setSalesCompositionFlg(const Dictionary* reply) {
    if (reply) isSalesComposition = reply->getInt("isSalesComposition", isSalesComposition);
}

int UserShop::packValue(const Array* packs, int row, const char* key) {
    const Dictionary* pack = packs ? packs->getDictionary(row) : nullptr;
    return pack ? pack->getInt(key) : 0;
}

std::string UserShop::getPurchaseId(int row) const {
    const Dictionary* pack = purchaseInfo ? purchaseInfo->getDictionary(row) : nullptr;
    return pack ? pack->getText("purchaseid") : "";
}

std::vector<Ptr<Dictionary>> UserShop::itemsOf(int itemId) const {
    std::vector<Ptr<Dictionary>> items;
    for (int i = 0; itemInfo && i < itemInfo->count(); ++i) {
        Dictionary* item = itemInfo->getDictionary(i);
        if (item && item->getInt("itemid") == itemId) items.push_back(item);
    }
    return items;
}

// If several rows share the id, the first in the server's order sets the price.
int UserShop::getItemCoinCost(int itemId) const {
    const auto items = itemsOf(itemId);
    return items.empty() ? 0 : items.front()->getInt("coin");
}

int UserShop::getItemGemCost(int itemId) const {
    const auto items = itemsOf(itemId);
    return items.empty() ? 0 : items.front()->getInt("gem");
}

// Asks whether the field exists, not what it holds: an item priced at 0 gems still counts as sold
// for gems.
bool UserShop::isItemSoldForGems(int itemId) const {
    const auto items = itemsOf(itemId);
    return !items.empty() && items.front()->has("gem");
}

std::vector<Ptr<Dictionary>> UserShop::getContinueItemInfo() const { return itemsOf(reviveItem); }

// The result is a bare pointer that itemInfo keeps alive, so don't keep it past the next
// setItemInfo().
Dictionary* UserShop::getContinueItem(int amount) const {
    for (const Ptr<Dictionary>& item : getContinueItemInfo()) {
        if (item->getInt("amount") == amount) return item;
    }
    return nullptr;
}

}
