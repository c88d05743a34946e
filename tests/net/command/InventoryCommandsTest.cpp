/*
 * Checks that using, giving, buying, selling, levelling up and collecting rewards all produce one
 * request type with the right trade type, target, count and item. Each case sends one command and
 * compares the decoded request with its row.
 */
#include "data/player/GameConfigData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/item/InventoryMessages.h"

#include <functional>
#include <tuple>

namespace game {
namespace {

TEST(InventoryCommands, TradeRequestsContainTypeTargetAndCount) {
    // The lambdas below capture these by reference, so each version has its own object. The pairs
    // 73/74 and 75/76 lie on both sides of a change in the count.
    GameConfigData v73, v74, v75, v76;
    v73.SetNetworkVersion(73);
    v74.SetNetworkVersion(74);
    v75.SetNetworkVersion(75);
    v76.SetNetworkVersion(76);
    const struct {
        std::function<void(NetworkCommandBuffer&)> send;
        TradeType type;
        // The meaning depends on the type. For `ItemUse`, `id` is the kind of use (1 item, 2
        // status, 3 dungeon exit) and `subId` the first argument. `SendSkillLevelUpInventory(2, 8,
        // 4, ...)` gives `id` 8 and `subId` 2, with count 0 at version 73 and 4 at 74. Quest
        // rewards send 0 at version 75; at 76 they send 1, or the given count for the NPC shop.
        std::int32_t id, subId, num;
        // Stays 0 for trades that don't start from an item the player owns, such as buying.
        std::int64_t uniqueId;
    } cases[] = {
        {[](auto& r) { r.SendItemUseInventoryForItem(2, 77); }, TradeType::ItemUse, 1, 2, 1, 77},
        {[](auto& r) { r.SendItemUseInventoryForItemWithStack(2, 77, 9); }, TradeType::ItemUse, 1, 2, 9, 77},
        {[](auto& r) { r.SendItemUseInventoryForStatus(2, 77); }, TradeType::ItemUse, 2, 2, 1, 77},
        {[](auto& r) { r.SendItemUseInventoryForDungeonExit(2, 77); }, TradeType::ItemUse, 3, 2, 1, 77},
        {[](auto& r) { r.SendItemPresentInventory(2, 77, 9); }, TradeType::ItemPresent, 0, 2, 9, 77},
        {[](auto& r) { r.SendShopItemBuyInventory(5, 1001, 3); }, TradeType::ShopItemBuy, 5, 1001, 3, 0},
        {[](auto& r) { r.SendShopItemSellInventory(5, 77, 2); }, TradeType::ShopItemSell, 5, 0, 2, 77},
        {[&](auto& r) { r.SendSkillLevelUpInventory(2, 8, 4, v73); }, TradeType::SkillLevelUp, 8, 2, 0, 0},
        {[&](auto& r) { r.SendSkillLevelUpInventory(2, 8, 4, v74); }, TradeType::SkillLevelUp, 8, 2, 4, 0},
        {[&](auto& r) { r.SendQuestRewardInventory(6, v75); }, TradeType::QuestReward, 6, 0, 0, 0},
        {[&](auto& r) { r.SendQuestRewardInventory(6, v76); }, TradeType::QuestReward, 6, 0, 1, 0},
        {[&](auto& r) { r.SendQuestRewardInventoryForNpcShop(6, 4, v75); }, TradeType::QuestReward, 6, 0, 0, 0},
        {[&](auto& r) { r.SendQuestRewardInventoryForNpcShop(6, 4, v76); }, TradeType::QuestReward, 6, 0, 4, 0},
    };
    RequestReceiver server;
    for (const auto& [send, type, id, subId, num, uniqueId] : cases) {
        send(server.requests);
        const auto request = server.Take<InventoryUpdateReq>();
        EXPECT_EQ(request.tradeType, type);
        EXPECT_EQ(std::tie(request.tradeId, request.tradeSubId, request.tradeNum, request.itemUniqueId),
                  std::tie(id, subId, num, uniqueId))
            << "type " << static_cast<int>(type) << ", id " << id << ", count " << num;
    }
}

} // namespace
} // namespace game
