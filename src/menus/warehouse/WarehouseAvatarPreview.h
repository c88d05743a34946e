#pragma once

#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/preview/LegacyUIEquipParameterView.h"

#include <cstdint>

namespace game {

struct UIItemListData;

// Lets the player try on what a menu lists. A tap on a row that can be worn opens the preview of its item, and another
// tap closes it. The menu updates this once a frame, and ignores the player while it is busy.
class WarehouseAvatarPreview {
public:
    explicit WarehouseAvatarPreview(const FieldContext& fieldContext);
    void DestroyPreview();

    void UpdatePreview();
    void OnPointerUpPreview(const UIItemListData& itemData, const ItemBag& bag); // bag: the one that the row is from
    void TryClosePreview(); // call it when the player turns to something else
    bool IsOpenPreview() const { return _uiPreview.IsOpen(); }
    bool IsBusyPreview() const { return _uiPreview.IsBusy(); }
    void LocateObjectsPreview() { _uiPreview.Resize(); }
    void TotalizedEnableStatedChanged(bool enabled);

private:
    const MasterDatas& _masterDatas;
    UIAvatarPreview _uiPreview;
    LegacyUIEquipParameterView _equipParam;
    std::int64_t _previewUniqueItemId = 0; // the item that is tried on; 0 for none
};

} // namespace game
