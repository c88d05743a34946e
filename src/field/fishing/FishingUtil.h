#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace game {

class ItemBag;
class MasterDatas;
class Message;
struct FishingDropData;
struct FishingRewardData;

// The rules of fishing: possible catches, time limits for strike and fight, and formatting and ranking of sizes. Sizes
// are in millimetres.
class FishingUtil {
public:
    static constexpr float GoldSizeRateLarge = 0.97f, SilverSizeRateLarge = 0.92f; // 0: minimum size, 1: maximum size
    static constexpr float GoldSizeRateSmall = 0.03f, SilverSizeRateSmall = 0.08f;
    static constexpr float CheerBuff = 0.1f;
    static constexpr float BaseHittingTime = 5, BaseFightTime = 1.5f, MaxFightTime = 5; // seconds
    static constexpr float SizeToFightTimeRate = 0.00125f; // additional seconds per millimetre

    enum class FishSpeciesSizeRank { Normal = 0, Silver = 1, Gold = 2 }; // rank of a fish's size within its species
    enum class FishSizeRank { Small = 0, Medium = 1, Large = 2, ExtraLarge = 3 };

    // Returns the catch after waiting for the given time, or null if nothing was caught. Excludes items that the player
    // has no space for.
    static const FishingDropData* Lottery(std::int32_t fishingDropId, std::int32_t baitGroupId, std::int32_t waitedMs,
                                          const MasterDatas& masterDatas, const ItemBag& bag);
    // Chooses from the entries of the group whose waiting time is exactly `timeMs`.
    static const FishingDropData* LotteryByGroupId(std::span<const FishingDropData> drops, std::int32_t groupId,
                                                   std::int32_t timeMs, const MasterDatas& masterDatas,
                                                   const ItemBag& bag);
    static bool IsSkipLottery(std::span<const FishingRewardData> rewards, const MasterDatas& masterDatas,
                              const ItemBag& bag);
    static bool IsBaitAllowed(std::int32_t fishingDropId, std::int32_t groupId, const MasterDatas& masterDatas);

    static FishSizeRank CalcSizeRank(std::int32_t mm);
    static FishSpeciesSizeRank CalcSpeciesSizeRankLarge(std::int32_t mm, std::int32_t min, std::int32_t max);
    static FishSpeciesSizeRank CalcSpeciesSizeRankSmall(std::int32_t mm, std::int32_t min, std::int32_t max);
    static std::string Sizemm(std::int32_t mm, const Message& fishingDictionaryMessage); // empty for 0
};

} // namespace game
