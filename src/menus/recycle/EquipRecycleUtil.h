#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <span>
#include <string>

namespace game {

class FieldMessageResource;

// What can be made of equipment, in numbers and words.
class EquipRecycleUtil {
public:
    // The places that it has for abilities, used or not; 0 for what can't have any.
    static std::int32_t GetAbilityCount(const UniqueItemData& item, const MasterDatas& masterDatas);
    static bool CanHaveMoreAbilities(const UniqueItemData& item, const MasterDatas& masterDatas);
    // How likely that material makes room for one more, in percent.
    static std::int32_t GetOverlimitRate(const UniqueItemData& item, std::int32_t materialId,
                                         const MasterDatas& masterDatas);
    // What it becomes. The same things of one level are one stack.
    static UniqueItemDatas Convert(std::span<const std::shared_ptr<UniqueItemData>> items,
                                   const MasterDatas& masterDatas);
    static std::string GetAbilityName(std::int32_t abilityId, const MasterDatas& masterDatas,
                                      const FieldMessageResource& messages); // empty for one that isn't known
};

} // namespace game
