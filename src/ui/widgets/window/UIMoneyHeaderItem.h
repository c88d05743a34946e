#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>

namespace game {

enum class CostIconType : std::int32_t;

// Shows the amount of one currency, with a small plus button if the player can buy more.
class UIMoneyHeaderItem {
public:
    UIMoneyHeaderItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, CostIconType type,
                      bool expandEnabled = false);

    void SetValue(std::int32_t value);
    void SetIcon(const std::shared_ptr<const engine::Asset>& texture, std::int32_t x, std::int32_t y,
                 std::int32_t size);
    void SetPlaces(float iconX, float iconSize, float valueX); // positions are relative to the item's centre
    void SetPosition(float x, float y) { _baseImage.SetPosition(x, y); }
    bool GetPushedFlag() const { return _button.GetPushedFlag(); } // whether the plus button was pressed

    void SetEnableControl(bool enabled) { _button.SetEnableControlReserve(enabled); }
    // Enables or disables the plus button. `enabled` is false while a modal panel locks the menu.
    void TotalizedEnableStatedChanged(bool enabled) { _button.SetEnableControl(enabled); }
    void SetEnableControlColor(bool enabled);

private:
    LegacyUIRawImage _baseImage, _iconImage;
    engine::Ref<CustomText> _valueText;
    LegacyUIRawImageButton _button;
};

} // namespace game
