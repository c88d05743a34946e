/*
 * Joins the avatar model and the view of the item's parameters into one preview that opens and
 * closes together. The menu passes taps to OnPointerUpPreview, which opens, switches or closes the
 * preview, and UpdatePreview handles its close button. _previewUniqueItemId remembers the item
 * shown, to recognize a second tap.
 */
#include "menus/warehouse/WarehouseAvatarPreview.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/item/UniqueItemData.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/itemlist/UIItemListData.h"
#include "ui/panel/UICanvasList.h"
#include "ui/panel/UICanvasManager.h"

namespace game {

WarehouseAvatarPreview::WarehouseAvatarPreview(const FieldContext& fieldContext)
    : _masterDatas(*fieldContext.masterDatas),
      _uiPreview(fieldContext),
      _equipParam(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU), *fieldContext.messageResource,
                  *fieldContext.uiCreator) {}

void WarehouseAvatarPreview::DestroyPreview() {
    _equipParam.Release();
    _uiPreview.Release();
}

void WarehouseAvatarPreview::TotalizedEnableStatedChanged(bool enabled) {
    _equipParam.TotalizedEnableStatedChanged(enabled);
    _uiPreview.TotalizedEnableStatedChanged(enabled);
}

void WarehouseAvatarPreview::UpdatePreview() {
    _uiPreview.Update();
    _equipParam.UpdateAnimation();
    if (!_uiPreview.GetPushedClosePreviewButton())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    TryClosePreview();
}

void WarehouseAvatarPreview::OnPointerUpPreview(const UIItemListData& itemData, const ItemBag& bag) {
    const auto look = UIAvatarPreview::CreateGachaAvatarForItem(*itemData.masterData);
    const std::int64_t uniqueId = itemData.uniqueData->uniqueId;
    // Tapping item 7 opens it, tapping 9 then switches to 9, and tapping 9 again closes the
    // preview. An item without a look also closes it.
    if (look && uniqueId != _previewUniqueItemId) {
        _previewUniqueItemId = uniqueId;
        _uiPreview.UpdatePreviewModel(*look, itemData.uniqueData);
        return _equipParam.Open(*itemData.masterData, *itemData.uniqueData, bag, _masterDatas);
    }
    if (_uiPreview.IsOpen())
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    TryClosePreview();
}

void WarehouseAvatarPreview::TryClosePreview() {
    // Without this reset, the next tap on the same item would count as a second tap and not open
    // it.
    _previewUniqueItemId = 0;
    _equipParam.Close();
    if (_uiPreview.IsOpen())
        _uiPreview.CloseStart();
}

} // namespace game
