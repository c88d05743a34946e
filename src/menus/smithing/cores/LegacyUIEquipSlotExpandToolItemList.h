#pragma once

#include "menus/smithing/LegacyUISmithingListWindow.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterEquipSlotExpandTool.h"

#include <vector>

namespace game {

class ItemBag;
struct FieldContext;

// A list row with a tool that opens slots.
struct UIEquipSlotExpandToolItemData {
    bool IsEnabled() const { return slotIndex >= 0; }

    std::shared_ptr<UniqueItemData> item;
    const ItemData* itemData = nullptr;
    const EquipSlotExpandToolData* equipSlotExpandToolData = nullptr;
    std::int32_t slotIndex = -1; // the equipment's slot that the tool would open; -1 for none
};

class LegacyUIEquipSlotExpandToolItem final : public LegacyUIItemButton {
public:
    LegacyUIEquipSlotExpandToolItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                    const FieldMessageResource& message, const MasterDatas& masterDatas);

    void SetData(const UIEquipSlotExpandToolItemData& row);
    void SetSelectCursor(bool show);
    // Only the button responds to taps.
    bool Contains(const engine::PointerEvent& event) const { return GetPushedButtonFlag(event); }

    std::int32_t allIndex = 0;

private:
    const Message& _fieldMessage;
    const MasterDatas& _masterDatas;
};

// The window with the player's tools that open slots. Tools that can't open a slot of the equipment are greyed out.
class LegacyUIEquipSlotExpandToolItemList final
    : public LegacyUISmithingListWindow<UIEquipSlotExpandToolItemData, LegacyUIEquipSlotExpandToolItem> {
public:
    LegacyUIEquipSlotExpandToolItemList(UICanvas& canvas, const FieldContext& fieldContext);

    void UpdateItemList(const UniqueItemData& equipment, const ItemBag& bag);
    // The filter and the sort type take effect with the next UpdateItemList.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(EquipSlotExpandToolSortType type) { _sortType = type; }
    EquipSlotExpandToolSortType GetSortType() const { return _sortType; }

private:
    bool IsSkipFilter(const EquipSlotExpandToolData& tool) const;

    const Message& _texts;
    const MasterDatas& _masterDatas;
    const LegacyUICreator& _uiCreator;
    std::vector<SortFilterTypeData> _filterList;
    EquipSlotExpandToolSortType _sortType = EquipSlotExpandToolSortType::IdAsc;
};

} // namespace game
