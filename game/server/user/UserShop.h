#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the stores offer: gems for money, gold for gems, items for gems. Rows are counted from 0; a missing
// row or value reads as 0 or empty.
class UserShop {
public:
    int isSalesGold = 0, isSalesGem = 0, isSalesComposition = 0;    // 1 while there is a sale

    void setShopInfo(const Dictionary* reply);    // gem packs, items and the gem sale
    void setGoldShopInfo(const Dictionary* reply);
    void setSalesGold(const Dictionary* reply);
    void setSalesGem(const Dictionary* reply);
    void setSalesCompositionFlg(const Dictionary* reply);    // null changes nothing

    void setPurchaseInfo(const Ptr<Array>& rows) { purchaseInfo = rows; }
    void setPurchaseGoldInfo(const Ptr<Array>& rows) { purchaseGoldInfo = rows; }
    void setItemInfo(const Ptr<Array>& rows) { itemInfo = rows; }
    Array* getPurchaseInfo() const { return purchaseInfo; }    // null before the log-in
    Array* getPurchaseGoldInfo() const { return purchaseGoldInfo; }

    // Gem packs. Costs are in yen and US cents, bonuses in percent; 0 sale gems: not on sale
    std::string getPurchaseId(int row) const;
    int getPurchaseCost(int row) const { return packValue(purchaseInfo, row, "cost"); }
    int getPurchaseCostUSCent(int row) const { return packValue(purchaseInfo, row, "costuscent"); }
    int getPurchaseGem(int row) const { return packValue(purchaseInfo, row, "gem"); }
    int getPurchaseBonus(int row) const { return packValue(purchaseInfo, row, "bonus"); }
    int getPurchaseImageId(int row) const { return packValue(purchaseInfo, row, "imageid"); }
    int getPurchaseSaleGem(int row) const { return packValue(purchaseInfo, row, "salesGem"); }
    int getPurchaseSaleBonus(int row) const { return packValue(purchaseInfo, row, "salesBonus"); }

    // Gold packs
    int getGoldPurchaseId(int row) const { return packValue(purchaseGoldInfo, row, "purchaseid"); }
    int getGoldPurchaseCost(int row) const { return packValue(purchaseGoldInfo, row, "gemcost"); }
    int getGoldPurchaseValue(int row) const { return packValue(purchaseGoldInfo, row, "coinvalue"); }
    int getGoldPurchaseBonus(int row) const { return packValue(purchaseGoldInfo, row, "bonus"); }
    int getGoldPurchaseSaleGold(int row) const { return packValue(purchaseGoldInfo, row, "salesCoin"); }
    int getGoldPurchaseSaleBonus(int row) const { return packValue(purchaseGoldInfo, row, "salesBonus"); }

    // Items, see rules/ShopItems.h
    int getItemCoinCost(int itemId) const;
    int getItemGemCost(int itemId) const;
    bool isItemSoldForGems(int itemId) const;
    std::vector<Ptr<Dictionary>> getContinueItemInfo() const;    // the packs of revive scrolls
    Dictionary* getContinueItem(int amount) const;               // null if there is no pack of that size

private:
    static int packValue(const Array* packs, int row, const char* key);
    std::vector<Ptr<Dictionary>> itemsOf(int itemId) const;

    Ptr<Array> purchaseInfo, purchaseGoldInfo, itemInfo;
};

}
