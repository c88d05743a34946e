#pragma once

#include "ui/menuwidgets/preview/LegacyUIEquipParameter.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class UICanvas;

// The parameters of the equipment that the player tries on, in the upper right, with a button that hides them. Menus
// open and close it with each item, and update it once a frame.
class LegacyUIEquipParameterView {
public:
    LegacyUIEquipParameterView(UICanvas& canvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    LegacyUIEquipParameterView(const LegacyUIEquipParameterView&) = delete;
    void Release();

    void Open(const ItemData& master, const UniqueItemData& item, const ItemBag& bag, const MasterDatas& masterDatas);
    void Close() { _animOpenStatus = false; }
    void UpdateAnimation();
    void TotalizedEnableStatedChanged(bool enabled) { _openCloseButton.SetEnableControl(enabled); }

private:
    void LocateObjects();

    LegacyUIEquipParameter _uiEquipStatus;
    LegacyUIRawImageButton _openCloseButton;
    bool _isOpen = true; // as the player wants it, for the next items too
    bool _animOpenStatus = false;
    float _animStatusScale = 0; // 0 to 1
};

} // namespace game
