#pragma once

#include "menus/smithing/UIEquipAwakenItemData.h"

#include <cstdint>
#include <vector>

namespace game {

class LegacyUIBlackSmithItemList;
enum class EquipAwakenVariationType;
struct FieldContext;

// The possible awakening or derivation results of a piece of equipment, with the order and filter of the smithing list.
class UIEquipAwakenItemDataList {
public:
    UIEquipAwakenItemDataList(const FieldContext& fieldContext, const LegacyUIBlackSmithItemList& list)
        : _fieldContext(fieldContext), _list(list) {}

    void LoadForEquipAwaken(const std::shared_ptr<UniqueItemData>& selectItem, EquipAwakenVariationType variationType);
    // For the derivation chart. Each result is the player's own item, or a sample at its maximum level.
    void LoadForEquipDerivationChartAfter(std::int32_t itemId);

    std::vector<UIEquipAwakenItemData> records;

private:
    template <class CreateItem>
    void Load(std::int32_t itemId, EquipAwakenVariationType variationType, const UniqueItemData* except,
              CreateItem createItem);
    UIEquipAwakenItemData CreateData(std::shared_ptr<UniqueItemData> item, const EquipAwakenNeedData& need,
                                     const UniqueItemData* except) const;

    const FieldContext& _fieldContext;
    const LegacyUIBlackSmithItemList& _list;
};

} // namespace game
