/*
 * Derives the title, amount and icon of a row from the contents of a present, and sorts rows on
 * the client. A row shows only one thing: the first currency with an amount, or else the first
 * item.
 */
#include "menus/presentbox/UIPresentBoxItemData.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace game {
namespace {

// The order is the priority, as the constructor stops at the first positive amount. With 50 gems
// and 1000 gold, the row shows 50 gems.
constexpr struct {
    // A pointer to a member lets one loop read a different field of TradeData for each entry.
    std::int32_t TradeData::*amount;
    CostIconType icon;
    std::int32_t name;
} presentCurrencies[] = {
    {&TradeData::gem, CostIconType::Gem, FieldMsgNo::FIELD_MSG_EQUIP_GEM},
    {&TradeData::kariGold, CostIconType::EtherStone, FieldMsgNo::FIELD_MSG_EQUIP_KARI_GOLD},
    {&TradeData::paidPlatformPoint, CostIconType::PaidPlatformPoint, FieldMsgNo::FIELD_MSG_TRADE_PAID_PLATFORM_POINT},
    {&TradeData::freePlatformPoint, CostIconType::FreePlatformPoint, FieldMsgNo::FIELD_MSG_TRADE_FREE_PLATFORM_POINT},
    {&TradeData::casinoMedal, CostIconType::CasinoMedal, FieldMsgNo::FIELD_MSG_TRADE_CASINOMEDAL},
    {&TradeData::gold, CostIconType::Money, FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT},
};

} // namespace

UIPresentBoxItemData::UIPresentBoxItemData(std::int64_t id, TradeData contents, const FieldContext& context)
    : boxId(id), tradeData(std::move(contents)) {
    const FieldMessageResource& messages = *context.messageResource;
    for (const auto& [amount, icon, name] : presentCurrencies)
        if (tradeData.*amount > 0) {
            title = messages.fieldMessage.GetMessage(name);
            displayStack = tradeData.*amount;
            currency = icon;
            return;
        }
    // A present without any contents keeps the default values.
    if (tradeData.items.empty())
        return;
    const UniqueItemData& item = *tradeData.items.front();
    displayStack = item.stack;
    itemData = context.masterDatas->masterItemData->GetById(item.itemId);
    // For an unknown item, the amount is already set, but title and icon stay at their defaults.
    if (!itemData)
        return;
    title = TextUtil::GetItemName(*itemData, item.buildup, messages);
    itemIconType = LegacyUIUtil::GetItemIcon(*itemData, *context.masterDatas);
}

void UIPresentBoxItemSort::Sort(std::vector<UIPresentBoxItemData>& rows, PresentBoxSortType type) {
    using Row = UIPresentBoxItemData;
    // Money counts as family 0 and rank 0, so it needs no item data to be sorted.
    const auto getFamily = [](const Row& row) { return row.itemData ? static_cast<int>(row.itemData->itemFamily) : 0; };
    const auto getRank = [](const Row& row) { return row.itemData ? row.itemData->rareRank : 0; };
    const auto getKind = [&](const Row& row) { return std::pair(getFamily(row), row.itemData ? row.itemData->id : 0); };
    // "Desc" only reverses the selected key. Rows with equal keys are always in ascending order.
    if (type >= PresentBoxSortType::IdAsc)
        std::ranges::stable_sort(rows, {}, getKind);
    switch (type) {
        // Reverses the order of receipt to put the newest first. This works only while the
        // enumerator is below IdAsc, as the rows would otherwise be sorted by kind already.
        case PresentBoxSortType::ObtainedTimeDesc:
            std::ranges::reverse(rows);
            break;
        // Only the families are reversed: family and ID (1, 10), (1, 20), (2, 5) become (2, 5),
        // (1, 10), (1, 20).
        case PresentBoxSortType::IdDesc:
            std::ranges::stable_sort(rows, std::greater(), getFamily);
            break;
        // The sort must be stable to keep rows of the same rank in the order of family and ID from
        // above.
        case PresentBoxSortType::RareRankAsc:
            std::ranges::stable_sort(rows, {}, getRank);
            break;
        case PresentBoxSortType::RareRankDesc:
            std::ranges::stable_sort(rows, std::greater(), getRank);
            break;
        // IdAsc was finished by the first sort, and types below it that aren't handled here keep
        // the order of receipt.
        default:
            break;
    }
}

} // namespace game
