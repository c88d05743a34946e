/*
 * Turns item use, rewards, composing, skill growth and shop actions into request messages for the
 * server. Most methods go through one of two helpers: MakeInventoryUpdate fills an
 * InventoryUpdateReq and MakeTrade the smaller TradeReq, and the finished object is handed to
 * AddPacket. The TradeType decides what the generic id, sub id and count fields carry, so tradeId
 * is a shop id in one request and a slot index in another. The remaining methods call Add, which
 * gives back the message by reference to be filled in place.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"

namespace game {
namespace {

// The last three arguments default to 0, so a caller that leaves them out sends 0 in those fields.
// The ids and counts are plain integers, so two swapped arguments still compile; keep the order
// id, sub id, count, unique id.
std::unique_ptr<InventoryUpdateReq> MakeInventoryUpdate(TradeType tradeType, std::int32_t tradeId,
                                                        std::int32_t tradeSubId = 0, std::int32_t tradeNum = 0,
                                                        std::int64_t itemUniqueId = 0) {
    auto request = std::make_unique<InventoryUpdateReq>();
    request->tradeType = tradeType;
    request->tradeId = tradeId;
    request->tradeSubId = tradeSubId;
    request->tradeNum = tradeNum;
    request->itemUniqueId = itemUniqueId;
    return request;
}

// Takes no count and no unique item id, so an action that needs either must go through
// MakeInventoryUpdate.
std::unique_ptr<TradeReq> MakeTrade(TradeType tradeType, std::int32_t tradeId, std::int32_t tradeSubId = 0) {
    auto request = std::make_unique<TradeReq>();
    request->tradeType = tradeType;
    request->tradeId = tradeId;
    request->tradeSubId = tradeSubId;
    return request;
}

} // namespace

void NetworkCommandBuffer::SendItemUseInventoryForItem(std::int32_t targetCharacterId, std::int64_t itemUniqueId) {
    // Delegates with a stack of 1, so single and stacked use share one field layout.
    SendItemUseInventoryForItemWithStack(targetCharacterId, itemUniqueId, 1);
}

void NetworkCommandBuffer::SendItemUseInventoryForItemWithStack(std::int32_t targetCharacterId,
                                                                std::int64_t itemUniqueId, std::int32_t itemNum) {
    // For item use, tradeId holds the kind of use rather than an item id, and the character goes
    // into tradeSubId. Using 3 of item 500 on character 7 gives tradeId InventoryForItem,
    // tradeSubId 7, tradeNum 3 and itemUniqueId 500.
    AddPacket(MakeInventoryUpdate(TradeType::ItemUse, InventoryForItem, targetCharacterId, itemNum, itemUniqueId));
}

void NetworkCommandBuffer::SendItemUseInventoryForStatus(std::int32_t targetCharacterId, std::int64_t itemUniqueId) {
    // The count is fixed at 1 here; only the kind of use in tradeId tells this request from a
    // single use through InventoryForItem.
    AddPacket(MakeInventoryUpdate(TradeType::ItemUse, InventoryForStatus, targetCharacterId, 1, itemUniqueId));
}

void NetworkCommandBuffer::SendItemUseInventoryForDungeonExit(std::int32_t targetCharacterId,
                                                              std::int64_t itemUniqueId) {
    AddPacket(MakeInventoryUpdate(TradeType::ItemUse, InventoryForDungeonExit, targetCharacterId, 1, itemUniqueId));
}

void NetworkCommandBuffer::SendItemPresentInventory(std::int32_t targetCharacterId, std::int64_t itemUniqueId,
                                                    std::int32_t presentNum) {
    // A present has no kind of use, so tradeId is 0 and the receiver travels in tradeSubId, the
    // same field that item use fills with its target.
    AddPacket(MakeInventoryUpdate(TradeType::ItemPresent, 0, targetCharacterId, presentNum, itemUniqueId));
}

void NetworkCommandBuffer::SendDropChestInventory(std::int32_t dropId) {
    // The id alone describes this action; sub id, count and unique item id stay at their default
    // of 0.
    AddPacket(MakeInventoryUpdate(TradeType::DropChest, dropId));
}

void NetworkCommandBuffer::SendHarvestInventory(std::int32_t harvestId) {
    AddPacket(MakeInventoryUpdate(TradeType::Harvest, harvestId));
}

void NetworkCommandBuffer::SendTreasureInventory(std::int32_t treasureId) {
    AddPacket(MakeInventoryUpdate(TradeType::Treasure, treasureId));
}

void NetworkCommandBuffer::SendQuestRewardInventory(std::int32_t questRewardId, const GameConfigData& gameConfigData) {
    // Passes a count of 1, but the callee may still send 0, depending on the network version.
    SendQuestRewardInventoryForNpcShop(questRewardId, 1, gameConfigData);
}

void NetworkCommandBuffer::SendQuestRewardInventoryForNpcShop(std::int32_t questRewardId, std::int32_t rewardNum,
                                                              const GameConfigData& gameConfigData) {
    // The count is sent only when the version check passes; otherwise the field stays 0. With
    // rewardNum 5, tradeNum is 5 after a passed check and 0 after a failed one, so the requested 5
    // is not transmitted in that case.
    const std::int32_t tradeNum =
        gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendQuestRewardMultiplesItemEfficientVer)
            ? rewardNum
            : 0;
    // The explicit 0 fills tradeSubId, which is needed to reach the count parameter behind it.
    AddPacket(MakeInventoryUpdate(TradeType::QuestReward, questRewardId, 0, tradeNum));
}

void NetworkCommandBuffer::SendComposeGetInventory(std::int32_t slotIndex) {
    // For the compose actions tradeId carries a slot index, not the id of a recipe or an item.
    AddPacket(MakeInventoryUpdate(TradeType::ComposeGet, slotIndex));
}

void NetworkCommandBuffer::SendComposeShorteningInventory(std::int32_t slotIndex) {
    AddPacket(MakeInventoryUpdate(TradeType::ComposeShortening, slotIndex));
}

void NetworkCommandBuffer::SendComposeShorteningInventory(std::int32_t slotIndex, std::string authToken) {
    // Passing a token selects this overload, which sends a separate message type instead of an
    // InventoryUpdateReq, since that one is given no token by its helper.
    auto& request = Add<ComposeShorteningReq>();
    // The field is one byte wide, so the slot index must lie between 0 and 255 to arrive
    // unchanged.
    request.SlotIndex = static_cast<std::uint8_t>(slotIndex);
    request.Identifier = std::move(authToken);
}

void NetworkCommandBuffer::SendComposeExtendQuotaInventory() {
    // This action targets no particular slot, so 0 is passed for the id that the helper requires.
    AddPacket(MakeInventoryUpdate(TradeType::ComposeExtendQuota, 0));
}

void NetworkCommandBuffer::SendSkillLevelUpInventory(std::int32_t targetCharacterId, std::int32_t skillId,
                                                     std::int32_t levelUpCount, const GameConfigData& gameConfigData) {
    // Follows the same rule as the quest reward count, but is tied to its own version constant, so
    // the two can switch at different versions.
    const std::int32_t tradeNum =
        gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendSkillLevelUpMultiplesItemEfficientVer)
            ? levelUpCount
            : 0;
    // The skill is the main id and the character the sub id, the reverse of this method's own
    // parameter order.
    AddPacket(MakeInventoryUpdate(TradeType::SkillLevelUp, skillId, targetCharacterId, tradeNum));
}

void NetworkCommandBuffer::SendShopItemSellInventory(std::int32_t shopId, std::int64_t itemUniqueId,
                                                     std::int32_t itemNum) {
    // A sale names the concrete item by its unique id and leaves tradeSubId at 0, whereas a
    // purchase puts the item id into tradeSubId and has no unique id to send.
    AddPacket(MakeInventoryUpdate(TradeType::ShopItemSell, shopId, 0, itemNum, itemUniqueId));
}

void NetworkCommandBuffer::SendShopItemBuyInventory(std::int32_t shopId, std::int32_t itemId, std::int32_t itemNum) {
    AddPacket(MakeInventoryUpdate(TradeType::ShopItemBuy, shopId, itemId, itemNum));
}

void NetworkCommandBuffer::SendDropChestTrade(std::int32_t dropId) {
    // Uses the same TradeType and id as SendDropChestInventory but wraps them in a TradeReq; the
    // other Trade methods pair up with their Inventory counterparts in the same way, apart from
    // the shop list.
    AddPacket(MakeTrade(TradeType::DropChest, dropId));
}

void NetworkCommandBuffer::SendHarvestTrade(std::int32_t harvestId) {
    AddPacket(MakeTrade(TradeType::Harvest, harvestId));
}

void NetworkCommandBuffer::SendTreasureTrade(std::int32_t treasureId) {
    AddPacket(MakeTrade(TradeType::Treasure, treasureId));
}

void NetworkCommandBuffer::SendQuestRewardTrade(std::int32_t questRewardId) {
    AddPacket(MakeTrade(TradeType::QuestReward, questRewardId));
}

void NetworkCommandBuffer::SendComposeGetTrade(std::int32_t slotIndex) {
    AddPacket(MakeTrade(TradeType::ComposeGet, slotIndex));
}

void NetworkCommandBuffer::SendComposeShorteningTrade(std::int32_t slotIndex) {
    AddPacket(MakeTrade(TradeType::ComposeShortening, slotIndex));
}

void NetworkCommandBuffer::SendComposeExtendQuotaTrade() { AddPacket(MakeTrade(TradeType::ComposeExtendQuota, 0)); }

void NetworkCommandBuffer::SendSkillLevelUpTrade(std::int32_t targetCharacterId, std::int32_t skillId) {
    // Matches the skill and character placement of SendSkillLevelUpInventory, but a TradeReq has
    // no count set here, so the number of levels cannot be passed.
    AddPacket(MakeTrade(TradeType::SkillLevelUp, skillId, targetCharacterId));
}

void NetworkCommandBuffer::SendShopItemListTrade(std::int32_t shopId) {
    AddPacket(MakeTrade(TradeType::ShopItemList, shopId));
}

void NetworkCommandBuffer::SendItemUseFieldBuffStart(std::int64_t itemUniqueId) {
    // Fills the single-item field; the stacked variant uses the same message type but fills
    // TargetItems instead.
    Add<FieldBuffStartReq>().uniqueItemId = itemUniqueId;
}

void NetworkCommandBuffer::SendItemUseFieldBuffStartWithStack(std::vector<ItemUniqueIdWithStackParameter> targetItems) {
    // The list is taken by value and moved on, so a caller that passes it with std::move avoids a
    // copy.
    Add<FieldBuffStartReq>().TargetItems = std::move(targetItems);
}

void NetworkCommandBuffer::SendFieldBuffList() { Add<FieldBuffListReq>(); }

void NetworkCommandBuffer::SendItemProperty(std::vector<ItemUniqueIdWithPropertyParameter> items) {
    Add<ItemPropertyReq>().Items = std::move(items);
}

} // namespace game
