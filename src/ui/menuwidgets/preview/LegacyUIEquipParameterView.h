#pragma once

#include "ui/menuwidgets/preview/LegacyUIEquipParameter.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class UICanvas;

// Shows the parameters of equipment that the player tries on, in the upper right corner, with a button to hide them.
// Menus open and close it for each item, and update it once a frame.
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
    bool _isOpen = true; // whether the player wants to see the parameters; kept when another item is opened
    bool _animOpenStatus = false;
    float _animStatusScale = 0; // scale of the widget, from 0 to 1
};

} // namespace game
