#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <span>
#include <string>

namespace game {

class FieldMessageResource;

// Calculations and names for the recycling menu.
class EquipRecycleUtil {
public:
    // Returns the number of ability slots, used or free; 0 if the item can't have abilities.
    static std::int32_t GetAbilityCount(const UniqueItemData& item, const MasterDatas& masterDatas);
    static bool CanHaveMoreAbilities(const UniqueItemData& item, const MasterDatas& masterDatas);
    // Returns the chance that the material adds an ability slot, in percent.
    static std::int32_t GetOverlimitRate(const UniqueItemData& item, std::int32_t materialId,
                                         const MasterDatas& masterDatas);
    // Returns the materials that the items are converted into, with equal ones in one stack.
    static UniqueItemDatas Convert(std::span<const std::shared_ptr<UniqueItemData>> items,
                                   const MasterDatas& masterDatas);
    // Returns an empty name for an unknown ability.
    static std::string GetAbilityName(std::int32_t abilityId, const MasterDatas& masterDatas,
                                      const FieldMessageResource& messages);
};

} // namespace game
