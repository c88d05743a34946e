#pragma once

#include "data/player/item/TradeData.h"

namespace game {

struct AchieveData;
struct ActionFinishedEvent;
struct BondHideoutMissionLevelData;
struct BondHideoutPointExchangeData;
struct BondHideoutSupportData;
struct InventoryAllGetEvent;
struct LoginBonusCatalogParameter;
struct QuestRewardData;
struct TemporaryRewardBoxContentParameter;

// Converts messages and master data about rewards and costs to TradeData. The previous contents of `data` are replaced.
class TradeDataUtil {
public:
    static void ClearTradeData(TradeData& data) { data = {}; }
    static std::shared_ptr<UniqueItemData> CreateUniqueItem(std::int32_t itemId, std::int32_t buildup,
                                                            std::int32_t overLimit, std::int32_t stack);

    static void SetTradeData(TradeData& data, const TradePacketParameter& packet);
    static void SetTradeData(TradeData& data, const InventoryAllGetEvent& packet);
    static void SetTradeData(TradeData& data, const ActionFinishedEvent& packet);
    static void SetTradeData(TradeData& data, const LoginBonusCatalogParameter& packet);
    static void SetTradeData(TradeData& data, const TemporaryRewardBoxContentParameter& packet);
    static void SetTradeData(TradeData& data, const AchieveData& achievement);
    static void SetTradeData(TradeData& data, const BondHideoutSupportData& support); // sets the cost of the support
    static void SetTradeData(TradeData& data, const BondHideoutMissionLevelData& mission);
    static void SetTradeDataForReward(TradeData& data, const BondHideoutPointExchangeData& exchange);
    static void SetTradeDataForCost(TradeData& data, const BondHideoutPointExchangeData& exchange);
    static void SetTradeDataForReward(TradeData& data, const QuestRewardData& reward);
    static void SetTradeDataForCost(TradeData& data, const QuestRewardData& reward);
    template <class Row>
    static void SetTradeData(TradeData& gain, TradeData& loss, const Row& row) {
        SetTradeDataForReward(gain, row);
        SetTradeDataForCost(loss, row);
    }

    // Adds `more`, multiplied by `times`, to `data`.
    static void Merge(TradeData& data, const TradeData& more, std::int32_t times = 1);

    // Only sets currencies and capacities, not items and unlocked IDs.
    static void SetTradeWalletAndQuota(TradeData& data, const TradePacketParameter& packet);
};

} // namespace game
