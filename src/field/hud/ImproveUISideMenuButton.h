#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <string_view>

namespace game {

// A row of the side panel: an icon and a text on an invisible touch area.
class ImproveUISideMenuButton {
public:
    ImproveUISideMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetEanbleControl(bool enabled);             // set by its menu; grey when disabled
    void TotalizedEnableStatedChanged(bool enabled); // called when the panel is enabled or disabled; keeps the colour
    bool GetEnableControl() const { return _button.GetEnableControl(); }
    bool GetPushedFlag() const { return _button.GetPushedFlag(); }
    engine::RectTransform& GetTransform() const { return _button.GetTransform(); }

    void SetSelected(bool selected);
    void SetIconUVPixel(std::int32_t x, std::int32_t y);
    void SetText(std::string_view text);
    void SetActive(bool active) { _button.SetActive(active); }
    void SetPosition(float x, float y) { _button.SetPosition(x, y); } // from the lower left corner

private:
    void SetColor(bool enabled);

    LegacyUIRawImageButton _button;
    LegacyUIRawImage _iconImage;
    engine::Ref<CustomText> _text;
    bool _selected = false;
};

} // namespace game
