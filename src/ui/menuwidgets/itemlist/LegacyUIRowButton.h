#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace engine {
struct PointerEvent;
} // namespace engine

namespace game {

class CustomText;

// The small action button in the lower right corner of a row. Its parent owns it.
class LegacyUIRowButton {
public:
    // Positions are relative to the row's lower right corner. A row may have a second button to the left of the default
    // one.
    LegacyUIRowButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x = -76, float y = 56);

    void CenterText(); // centres the text exactly; by default, it is slightly higher
    void Show(std::string_view text, bool isCancel = false); // isCancel: the action reverts something
    void ShowRed(std::string_view text);
    void ShowDisabled(std::string_view text); // greyed out; the owner must ignore presses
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
