#pragma once

#include <cstdint>
#include <memory>
#include <span>

namespace game {

class MasterDatas;
struct EquipLimitBreakToolData;
struct ItemData;
struct RarityBaseData;
struct UniqueItemData;

// A selected material and its quantity.
struct BlackSmithSelectItem {
    std::shared_ptr<UniqueItemData> itemData;
    std::int32_t stack = 0;
};

// Cost and result of enhancing equipment at the smith.
struct BuildupParams {
    bool operator==(const BuildupParams&) const = default;

    std::int32_t costGold = 0;
    std::int32_t successExp = 0;
    std::int32_t buildUpLevel = 0;
    std::int32_t buildPercentage = 0; // progress to the next level, in percent
    bool isLevelMax = false;
};

// Calculates equipment enhancement and limit breaks. `equipBuildupExpBonusMul` is a bonus to all experience, in
// percent. Results saturate instead of overflowing.
class BuildupUtil {
public:
    static std::int32_t GetLevel(const UniqueItemData& equip); // 1 for items that were never enhanced
    static std::int32_t GetLevelMax(const UniqueItemData& equip, const MasterDatas& masterDatas);

    static BuildupParams CalcBuildup(const UniqueItemData& baseEquip, std::span<const BlackSmithSelectItem> costItems,
                                     const MasterDatas& masterDatas, std::int32_t equipBuildupExpBonusMul);
    // The level of an equipment item after gaining experience.
    struct Growth {
        std::int32_t level = 0, exp = 0;
        std::int32_t nextExp = 0; // experience required for the next level; 0: maximum level
    };
    static Growth AddExp(const UniqueItemData& equip, std::int32_t gain, const MasterDatas& masterDatas);
    // Returns the experience that one piece of a material gives.
    static std::int32_t CalcItemExp(const ItemData& itemData, const ItemData& costItemData,
                                    std::int32_t equipBuildupExpBonusMul);
    // Returns how many pieces of another material can be added before the item reaches its maximum level.
    static std::int32_t GetBuildupSelectMaxCount(const UniqueItemData& baseEquip,
                                                 std::span<const BlackSmithSelectItem> costItems,
                                                 const UniqueItemData& addCost, const MasterDatas& masterDatas,
                                                 std::int32_t equipBuildupExpBonusMul);
    static BuildupParams CalcBuildupLimitBreak(std::int32_t limitBreak, const RarityBaseData* limitBreakCost);

    // Returns the tool's data if `item` is a limit break tool, else null. Tools work on certain equipment categories,
    // up to their own rarity.
    static const EquipLimitBreakToolData* GetEquipLimitBreakTool(const ItemData& item, const MasterDatas& masterDatas);
    static bool IsEquipLimitBreakToolEnabled(const ItemData& tool, const ItemData& equip,
                                             const MasterDatas& masterDatas);
};

} // namespace game
