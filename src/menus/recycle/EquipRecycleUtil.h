#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <span>
#include <string>

namespace game {

class FieldMessageResource;

// What the recycling menu can do with equipment, in numbers and words.
class EquipRecycleUtil {
public:
    // How many places for abilities the item has, used or not; 0 if it can't have abilities.
    static std::int32_t GetAbilityCount(const UniqueItemData& item, const MasterDatas& masterDatas);
    static bool CanHaveMoreAbilities(const UniqueItemData& item, const MasterDatas& masterDatas);
    // How likely the material makes room for one more ability, in percent.
    static std::int32_t GetOverlimitRate(const UniqueItemData& item, std::int32_t materialId,
                                         const MasterDatas& masterDatas);
    // The materials that the items are turned into. Equal ones are put into one stack.
    static UniqueItemDatas Convert(std::span<const std::shared_ptr<UniqueItemData>> items,
                                   const MasterDatas& masterDatas);
    static std::string GetAbilityName(std::int32_t abilityId, const MasterDatas& masterDatas,
                                      const FieldMessageResource& messages); // empty for an unknown ability
};

} // namespace game
