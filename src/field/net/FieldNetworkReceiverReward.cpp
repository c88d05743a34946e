/*
 * Turns an inventory update into two lists, what the player gained and what was lost, for menus
 * and the chat log. Changed items arrive with their new total, so the amounts are found by
 * comparison with the bag, which must still hold the old stacks. Currencies are offset against
 * each other, while quotas, experience and IDs are copied from the gained side. The overloads for
 * events and extra drops unpack their packets and share the same calculation.
 */
#include "core/const/ChatTypes.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/TextUtil.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/message/item/InventoryMessages.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>
#include <limits>

namespace game {
namespace {

std::shared_ptr<UniqueItemData> MakeUniqueItem(const ItemDataPacketParameter& packet) {
    auto item = std::make_shared<UniqueItemData>();
    item->FromPacket(packet);
    return item;
}

UniqueItemDatas MakeUniqueItems(const std::vector<ItemDataPacketParameter>& packets) {
    UniqueItemDatas items;
    std::ranges::transform(packets, std::back_inserter(items), MakeUniqueItem);
    return items;
}

// Adds the item, or replaces its existing entry.
void SetChange(UniqueItemDatas& items, const ItemDataPacketParameter& packet, std::int32_t difference) {
    // Searches from the end, so the last entry with this ID is replaced. The new entry goes to the
    // back of the list.
    const auto known = std::find_if(items.rbegin(), items.rend(),
                                    [&](const auto& item) { return item->uniqueId == packet.itemUniqueId; });
    // A reverse iterator's base() points one element further on. For a match at index 1,
    // known.base() would give index 2, and std::next corrects this to 1.
    if (known != items.rend())
        items.erase(std::next(known).base());
    items.push_back(MakeUniqueItem(packet));
    items.back()->stack = difference;
}

// If a currency is both gained and lost, only the difference counts.
void SetWalletDifference(const TradePacketParameter& get, const TradePacketParameter& lose, TradeData& gained,
                         TradeData& lost) {
    TradeData plus, minus;
    TradeDataUtil::SetTradeWalletAndQuota(plus, get);
    TradeDataUtil::SetTradeWalletAndQuota(minus, lose);
    for (const auto amount : {&TradeData::gold, &TradeData::gem, &TradeData::kariGold, &TradeData::paidPlatformPoint,
                              &TradeData::freePlatformPoint, &TradeData::likePoint, &TradeData::casinoMedal}) {
        // With 300 gold gained and 100 lost, gained.gold becomes 200 and lost.gold isn't touched;
        // the other way round, lost.gold becomes 200. The other side therefore has to be zero
        // beforehand. The 64-bit subtraction can't overflow, and the result is capped to fit 32
        // bits.
        const std::int64_t difference = std::int64_t{plus.*amount} - minus.*amount;
        (difference > 0 ? gained : lost).*amount = static_cast<std::int32_t>(
            std::min<std::int64_t>(std::abs(difference), std::numeric_limits<std::int32_t>::max()));
    }
}

} // namespace

// Fills only the item lists. The gained and lost items are entered first, since the changes then
// correct or replace those entries.
void FieldNetworkReceiver::CreateInventoryItemDiffTradeData(const Items& get, const Items& lose, const Items& change,
                                                            TradeData& gained, TradeData& lost) const {
    gained.items = MakeUniqueItems(get);
    lost.items = MakeUniqueItems(lose);
    for (const ItemDataPacketParameter& packet : change) {
        if (const auto held = _userData.inventory.bag.GetItemData(packet.itemUniqueId)) {
            // If the bag holds 7, a new stack of 10 is a gain of 3 and a new stack of 2 a loss of
            // 5. Negative stacks count as 0.
            const std::int32_t difference = std::max(packet.itemStack, 0) - std::max(held->stack, 0);
            if (difference != 0)
                SetChange(difference > 0 ? gained.items : lost.items, packet, std::abs(difference));
            continue;
        }
        // The bag didn't hold this item before, so its whole new stack is the gain. If it isn't in
        // the gained list either, the change is left out.
        for (const auto& item : gained.items) // an item can be both gained and changed
            if (item->uniqueId == packet.itemUniqueId)
                item->stack = packet.itemStack;
    }
    for (UniqueItemDatas* items : {&gained.items, &lost.items})
        std::erase_if(*items, [](const auto& item) { return item->stack < 1; });
}

void FieldNetworkReceiver::CreateInventoryDiffTradeData(const TradePacketParameter& get,
                                                        const TradePacketParameter& lose, const Items& change,
                                                        TradeData& gained, TradeData& lost) const {
    // Clears results of an earlier call. SetWalletDifference relies on this, as it writes each
    // currency to one side only.
    gained = lost = {};
    gained.bagQuota = get.bagQuota;
    gained.bondQuota = get.bondQuota;
    gained.marketExhibitQuota = get.bazarQuota;
    gained.composeQuota = get.composeQuota;
    gained.itemStorageQuota = get.itemStorageQuota;
    gained.baseExp = get.baseExp;
    gained.recipeIds = get.recipeIds;
    gained.skillIds = get.skillIds;
    gained.trophyIds = get.TrophyId;
    CreateInventoryItemDiffTradeData(get.itemDatas, lose.itemDatas, change, gained, lost);
    SetWalletDifference(get, lose, gained, lost);
}

void FieldNetworkReceiver::CreateInventoryDiffTradeData(const InventoryUpdateEvent& event, TradeData& gained,
                                                        TradeData& lost) const {
    CreateInventoryDiffTradeData(event.inventoryGet, event.inventoryLose, event.inventoryChange.itemDatas, gained,
                                 lost);
}

void FieldNetworkReceiver::CreateInventoryDiffTradeDataFromExtraDrop(const InventoryDiffPacketParameter& diff,
                                                                     TradeData& gained, TradeData& lost) const {
    CreateInventoryDiffTradeData(diff.ItemGet, diff.ItemLose, diff.ItemChange.itemDatas, gained, lost);
}

// Expects calculated differences, so that the logged stack is the amount gained and not the new
// total. Currencies and quotas aren't logged here.
void FieldNetworkReceiver::LogForExtraDrop(const TradeData& gained) {
    for (const auto& item : gained.items)
        LogItem(FieldMsgNo::FIELD_MSG_CHATLOG_GET_ITEM, item->itemId, item->buildup, item->stack);
    LogExp(gained.baseExp);
}

void FieldNetworkReceiver::LogExp(std::int32_t exp) {
    if (exp > 0)
        LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_GET_EXP, TextUtil::GetNumberTextWithComma(exp));
}

} // namespace game
