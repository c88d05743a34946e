#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace engine {
struct PointerEvent;
} // namespace engine

namespace game {

class CustomText;

// The small action button in the lower right corner of a row. The parent object owns it.
class LegacyUIRowButton {
public:
    // The position is relative to the row's lower right corner. The default is for a single button. Place a second
    // button to the left of the first one.
    LegacyUIRowButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x = -76, float y = 56);

    void CenterText(); // centres the text vertically, which is slightly higher by default
    void Show(std::string_view text, bool isCancel = false); // isCancel: whether the button reverts an action
    void ShowRed(std::string_view text);
    void ShowDisabled(std::string_view text); // shows a greyed-out button; the owner must ignore presses
    void Hide();
    void SetColor(engine::Color color);
    bool IsPushed(const engine::PointerEvent& event) const; // always false while hidden
    engine::RectTransform& GetTransform() const { return _image.GetRectTransform(); }

private:
    void Show(std::string_view text, std::int32_t part, engine::Color32 outline,
              engine::Color color = engine::Color::White());

    LegacyUIRawImage _image;
    engine::Ref<CustomText> _text;
    engine::Color _textColor = engine::Color::White(), _color = engine::Color::White();
};

} // namespace game
