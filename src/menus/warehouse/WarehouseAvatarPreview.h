#pragma once

#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/preview/LegacyUIEquipParameterView.h"

#include <cstdint>

namespace game {

struct UIItemListData;

// Lets the player try on the items of a menu's list. A tap on a wearable row opens a preview of its item, and another
// tap closes it. The menu must update this once per frame, and ignore input while it is busy.
class WarehouseAvatarPreview {
public:
    explicit WarehouseAvatarPreview(const FieldContext& fieldContext);
    void DestroyPreview();

    void UpdatePreview();
    void OnPointerUpPreview(const UIItemListData& itemData, const ItemBag& bag); // `bag` contains the item
    void TryClosePreview(); // closes an open preview; call before other actions
    bool IsOpenPreview() const { return _uiPreview.IsOpen(); }
    bool IsBusyPreview() const { return _uiPreview.IsBusy(); }
    void LocateObjectsPreview() { _uiPreview.Resize(); }
    void TotalizedEnableStatedChanged(bool enabled);

private:
    const MasterDatas& _masterDatas;
    UIAvatarPreview _uiPreview;
    LegacyUIEquipParameterView _equipParam;
    std::int64_t _previewUniqueItemId = 0; // the previewed item; 0 for none
};

} // namespace game
