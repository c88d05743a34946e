/*
 * Answers the recycling menu's questions from the master tables and the item itself, without
 * keeping any state. The slot count is the basis for two other results: it is compared with the
 * maximum to see whether a slot can be added, and it determines which attempt's chance applies. A
 * missing table row isn't an error here: it adds nothing to the result.
 */
#include "menus/recycle/EquipRecycleUtil.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

#include <algorithm>

namespace game {

std::int32_t EquipRecycleUtil::GetAbilityCount(const UniqueItemData& item, const MasterDatas& masterDatas) {
    // The item's own list takes precedence, and the table's base number counts only while that
    // list is empty. With a base of 2 and a list of 3, the result is 3.
    if (!item.recycleAbilities.empty())
        return static_cast<std::int32_t>(item.recycleAbilities.size());
    const EquipRecycleAbilityBaseData* const base = masterDatas.masterEquipRecycleAbilityBaseData->GetById(item.itemId);
    return base ? base->abilityBaseNum : 0;
}

// With a maximum of 5, a piece with 4 slots can get another and one with 5 can't. An item without
// a table row can't get any.
bool EquipRecycleUtil::CanHaveMoreAbilities(const UniqueItemData& item, const MasterDatas& masterDatas) {
    const EquipRecycleAbilityBaseData* const base = masterDatas.masterEquipRecycleAbilityBaseData->GetById(item.itemId);
    return base && GetAbilityCount(item, masterDatas) < base->abilityMaxNum;
}

std::int32_t EquipRecycleUtil::GetOverlimitRate(const UniqueItemData& item, std::int32_t materialId,
                                                const MasterDatas& masterDatas) {
    const EquipRecycleAbilityBaseData* const base = masterDatas.masterEquipRecycleAbilityBaseData->GetById(item.itemId);
    // The number of added slots the piece would have after a success. With a base of 2 and 3 slots
    // now, this is 3 + 1 - 2 = 2, so the chance for the second added slot is used.
    const std::int32_t count = GetAbilityCount(item, masterDatas) + 1 - (base ? base->abilityBaseNum : 0);
    const auto* const chance = masterDatas.masterEquipRecycleOverlimitBaseData->GetByOverlimitCount(count);
    const auto* const material = masterDatas.masterEquipRecycleOverlimitItemData->GetById(materialId);
    // A missing row counts as 0. A chance of 30 and a material with 80 add up to 110, which is cut
    // to 100.
    return std::min((chance ? chance->rate : 0) + (material ? material->rate : 0), 100);
}

UniqueItemDatas EquipRecycleUtil::Convert(std::span<const std::shared_ptr<UniqueItemData>> items,
                                          const MasterDatas& masterDatas) {
    UniqueItemDatas gained;
    for (const auto& item : items) {
        // Items that have no conversion row give nothing. The others count once per entry,
        // whatever their stack is.
        const auto* const row = masterDatas.masterEquipRecycleConvertItemData->GetById(item->itemId);
        if (!row)
            continue;
        for (const EquipRecycleConvertedItemData& result : row->convertedItemData) {
            // Stacks are merged only if both the id and the level match; the level is held in
            // `buildup`. Two items that give 3 and 2 of the same material end up as one stack of
            // 5.
            auto stack = std::ranges::find_if(gained, [&](const auto& other) {
                return other->itemId == result.itemId && other->buildup == result.itemLevel;
            });
            if (stack == gained.end()) {
                // Inserting can move the elements, so `stack` takes the returned position.
                stack = gained.insert(stack, std::make_shared<UniqueItemData>());
                (*stack)->itemId = result.itemId;
                (*stack)->buildup = result.itemLevel;
            }
            (*stack)->stack += result.itemNum;
        }
    }
    return gained;
}

std::string EquipRecycleUtil::GetAbilityName(std::int32_t abilityId, const MasterDatas& masterDatas,
                                             const FieldMessageResource& messages) {
    const AbilityEffectData* const effect = masterDatas.masterAbilityEffectData->GetById(abilityId);
    const auto* const custom = masterDatas.masterEquipRecycleCustomAbilityData->GetById(abilityId);
    // An ability without a custom row goes by its effect's full name. Otherwise the name is the
    // passive's name directly followed by the effect's value, so "Power" and "+5" would give
    // "Power+5"; a missing half is left out.
    if (!custom)
        return effect ? TextUtil::GetAbilityEffectName(*effect, messages.statusMenuMessage) : "";
    const auto* const passive = masterDatas.masterEquipRecyclePassiveData->GetById(custom->abilityCategoryId);
    return (passive ? passive->name : "") +
           (effect ? TextUtil::GetAbillityEffectValue(*effect, messages.statusMenuMessage) : "");
}

} // namespace game
