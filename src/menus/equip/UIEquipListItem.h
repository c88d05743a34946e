#pragma once

#include "menus/equip/UIEquipItemTile.h"
#include "ui/menuwidgets/itemlist/UIItemListData.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <memory>

namespace game {

// An item that can be equipped in the selected slot.
struct UIEquipListItemData {
    using EquipType = UIItemListData::EquipType; // My: equipped in the selected slot
    using EquipPlayerType = UIItemListData::EquipPlayerType;

    std::shared_ptr<UniqueItemData> uniqueData;
    const ItemData* masterData = nullptr;
    EquipType equipType = EquipType::None;
    EquipPlayerType equipPlayer = EquipPlayerType::None;
};

// A tile of the list: an item with its wearer and lock status.
class UIEquipListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 125, Height = 125;

    UIEquipListItem(engine::RectTransform& parent, UIResourceManager& icons, const StatusMenuContext& context);

    void SetData(const UIEquipListItemData& row);
    void SetSelected(bool selected) { _tile.SetSelected(selected); }
    void SetItemLocked(bool locked);
    void Update() { _tile.Update(); }

private:
    UIEquipItemTile _tile;
    LegacyUIRawImage _equipImage, _itemLockedImage;
};

} // namespace game
