/*
 * Turns rows of the exchange shop's master table into products and answers what the player may
 * still do with them. CreateFromEtherStoneShopMaster fills the display data and keeps a pointer to
 * the row, through which the other methods reach the items that the product contains. The currency
 * is remembered only as costIcon, so the displayed icon also decides which wallet GetWallet
 * returns. Items missing from the item table are skipped throughout.
 */
#include "menus/webshop/exchange/ExchangeShopData.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"

#include <algorithm>

namespace game {
namespace {

using ExchangeEffect = CommandEffectType;

// Effects that permanently unlock something. Items with these effects can only be bought one at a time.
constexpr ExchangeEffect singleEffects[] = {
    ExchangeEffect::StampId,   ExchangeEffect::EmotionId,   ExchangeEffect::FaceId,
    ExchangeEffect::HairId,    ExchangeEffect::FrontHairId, ExchangeEffect::BackHairId,
    ExchangeEffect::AddHairId, ExchangeEffect::JukeboxId,   ExchangeEffect::UserCourseEffectId};

} // namespace

// The row must outlive the product, which keeps its address. A maxNum of 3 with 1 already bought
// leaves buyLimitRemain at 2. A maxNum of 0 means no limit, but IsPurchaseUnavailable would still
// return true because 0 >= 0, so callers must check buyLimitFlag first.
ExchangeShopData ExchangeShopData::CreateFromEtherStoneShopMaster(const EtherStoneShopData& row, std::int32_t buyNum) {
    ExchangeShopData product;
    product.etherStoneShopData = &row;
    product.ProductIdNumber = row.id;
    product.name = row.name;
    product.explainText = row.explain;
    product.iconId = row.iconId;
    product.informationId = row.informationId;
    product.cost = row.price;
    product.costIcon =
        row.moneyCategory == EtherStoneShopMoneyCategory::Like ? CostIconType::Like : CostIconType::EtherStone;
    product.purchase_limit = row.maxNum;
    product.purchase_number = buyNum;
    product.buyLimitFlag = row.maxNum > 0;
    product.buyLimitRemain = row.maxNum - buyNum;
    product.isNew = row.HasFlag(EtherStoneShopFlag::NewIcon);
    product.saleEnd = row.GetEndDateTime();
    return product;
}

// Looks only at the item's first effect, whose value1 is the ID of what it unlocks. Types that
// aren't listed count as not unlocked, so such items can be bought repeatedly.
bool ExchangeShopData::IsUnlocked(const ItemData& item, const FieldContext& context) {
    const UserData& user = *context.userData;
    const SaveData& save = *context.saveData;
    const MasterDatas& tables = *context.masterDatas;
    const std::int32_t id = item.itemEffects[0].value1;
    switch (item.itemEffects[0].type) {
        case ExchangeEffect::StampId:
            return user.usableStampData.IsStampUnlock(id, *tables.masterStampData);
        case ExchangeEffect::EmotionId:
            return user.usableEmotionData.IsEmotionUnlockForFlag(id, *tables.masterEmotionData, save);
        case ExchangeEffect::FaceId:
            return user.usableFaceData.IsFaceUnlockForFlag(id, *tables.masterFaceData, save);
        case ExchangeEffect::HairId:
            // The ID is looked up in all four hair tables, and being unlocked in one of them is
            // enough.
            return user.usableHairData.IsHairUnlockForFlag(id, *tables.masterHairData, save) ||
                   user.usableFrontHairData.IsHairUnlock(id, *tables.masterFrontHairData) ||
                   user.usableBackHairData.IsHairUnlock(id, *tables.masterBackHairData) ||
                   user.usableAddHairData.IsHairUnlock(id, *tables.masterAddHairData);
        case ExchangeEffect::FrontHairId:
            return user.usableFrontHairData.IsHairUnlock(id, *tables.masterFrontHairData);
        case ExchangeEffect::BackHairId:
            return user.usableBackHairData.IsHairUnlock(id, *tables.masterBackHairData);
        case ExchangeEffect::AddHairId:
            return user.usableAddHairData.IsHairUnlock(id, *tables.masterAddHairData);
        case ExchangeEffect::JukeboxId:
            return user.unlockedJukeboxList.IsUnlocked(id);
        default:
            return false;
    }
}

// One unlocked item is enough to make the whole product count as unlocked, even if its other items
// would be new to the player. A product without items never does.
bool ExchangeShopData::IsUnlocked(const FieldContext& context) const {
    return std::ranges::any_of(etherStoneShopData->items, [&](const EtherStoneShopItemData& part) {
        const ItemData* const item = context.masterDatas->masterItemData->GetById(part.itemMstId);
        return item && IsUnlocked(*item, context);
    });
}

bool ExchangeShopData::IsInvisibleAtSoldout(const MasterDatas& masterDatas) const {
    return std::ranges::any_of(etherStoneShopData->items, [&](const EtherStoneShopItemData& part) {
        const ItemData* const item = masterDatas.masterItemData->GetById(part.itemMstId);
        return item && item->itemEffects[0].type == ExchangeEffect::UserCourseEffectId;
    });
}

const Wallet& ExchangeShopData::GetWallet(const FieldContext& context) const {
    const Inventory& inventory = context.userData->inventory;
    return costIcon == CostIconType::Like ? inventory.likePoint : inventory.kariGold;
}

// Takes the smallest of several caps. With 1,050 in the wallet, a cost of 200 and 3 purchases
// remaining, the wallet allows 5 and the limit reduces that to 3.
std::int32_t ExchangeShopData::GetExchangeCostCount(const FieldContext& context) const {
    constexpr std::int32_t mostAtOnce = 100;
    // Connections without the message for multiple items can't transmit a number, so the answer is
    // 1 regardless of the wallet.
    if (!context.gameConfigData->IsNetworkVersionLater(
            NetworkVersionConstant::SendBuyThirdCurrencyShopMultiplesItemEfficientVer))
        return 1;
    // A free product skips the division, which would otherwise be by zero, and gets the full cap.
    std::int32_t count = cost > 0 ? std::min(mostAtOnce, GetWallet(context).money / cost) : mostAtOnce;
    // A single item that doesn't stack, or that unlocks something, restricts the whole product.
    // Using min rather than assigning 1 preserves a count of 0 when the player can't afford any.
    for (const EtherStoneShopItemData& part : etherStoneShopData->items)
        if (const ItemData* const item = context.masterDatas->masterItemData->GetById(part.itemMstId))
            if (!item->IsStack() || std::ranges::count(singleEffects, item->itemEffects[0].type) > 0)
                count = std::min(count, 1);
    return buyLimitFlag ? std::min(count, buyLimitRemain) : count;
}

} // namespace game
