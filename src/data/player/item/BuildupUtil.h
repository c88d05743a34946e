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

// A material that was chosen, and how many pieces of it.
struct BlackSmithSelectItem {
    std::shared_ptr<UniqueItemData> itemData;
    std::int32_t stack = 0;
};

// What the smith's work costs, and what equipment becomes by it.
struct BuildupParams {
    bool operator==(const BuildupParams&) const = default;

    std::int32_t costGold = 0;
    std::int32_t successExp = 0;
    std::int32_t buildUpLevel = 0;
    std::int32_t buildPercentage = 0; // of the way to the next level
    bool isLevelMax = false;
};

// The rules by which equipment is built up and its limits are broken. `equipBuildupExpBonusMul` is the percentage that
// is added to all experience. Numbers that would get too large stay at the largest possible.
class BuildupUtil {
public:
    static std::int32_t GetLevel(const UniqueItemData& equip); // one that was never built up is at the first
    static std::int32_t GetLevelMax(const UniqueItemData& equip, const MasterDatas& masterDatas);

    static BuildupParams CalcBuildup(const UniqueItemData& baseEquip, std::span<const BlackSmithSelectItem> costItems,
                                     const MasterDatas& masterDatas, std::int32_t equipBuildupExpBonusMul);
    // The experience within the level that equipment has after a gain, and that level.
    struct Growth {
        std::int32_t level = 0, exp = 0;
        std::int32_t nextExp = 0; // from this level to the next; 0 when there is none
    };
    static Growth AddExp(const UniqueItemData& equip, std::int32_t gain, const MasterDatas& masterDatas);
    static std::int32_t CalcItemExp(const ItemData& itemData, const ItemData& costItemData,
                                    std::int32_t equipBuildupExpBonusMul); // of one piece
    // How many pieces of another material are worth adding.
    static std::int32_t GetBuildupSelectMaxCount(const UniqueItemData& baseEquip,
                                                 std::span<const BlackSmithSelectItem> costItems,
                                                 const UniqueItemData& addCost, const MasterDatas& masterDatas,
                                                 std::int32_t equipBuildupExpBonusMul);
    static BuildupParams CalcBuildupLimitBreak(std::int32_t limitBreak, const RarityBaseData* limitBreakCost);

    // A tool breaks the limit of some kinds of equipment, up to its own rarity.
    static const EquipLimitBreakToolData* GetEquipLimitBreakTool(const ItemData& item, const MasterDatas& masterDatas);
    static bool IsEquipLimitBreakToolEnabled(const ItemData& tool, const ItemData& equip,
                                             const MasterDatas& masterDatas);
};

} // namespace game
