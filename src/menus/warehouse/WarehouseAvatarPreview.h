#pragma once

#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/preview/LegacyUIEquipParameterView.h"

#include <cstdint>

namespace game {

struct UIItemListData;

// Lets the player try on what a menu lists: a row that can be worn opens the preview of its item, once more closes it.
// The menu updates it once a frame, and doesn't react to the player while it is busy.
class WarehouseAvatarPreview {
public:
    explicit WarehouseAvatarPreview(const FieldContext& fieldContext);
    void DestroyPreview();

    void UpdatePreview();
    void OnPointerUpPreview(const UIItemListData& itemData, const ItemBag& bag); // which the row is of
    void TryClosePreview(); // whenever the player turns to something else
    bool IsOpenPreview() const { return _uiPreview.IsOpen(); }
    bool IsBusyPreview() const { return _uiPreview.IsBusy(); }
    void LocateObjectsPreview() { _uiPreview.Resize(); }
    void TotalizedEnableStatedChanged(bool enabled);

private:
    const MasterDatas& _masterDatas;
    UIAvatarPreview _uiPreview;
    LegacyUIEquipParameterView _equipParam;
    std::int64_t _previewUniqueItemId = 0; // 0 for none
};

} // namespace game
