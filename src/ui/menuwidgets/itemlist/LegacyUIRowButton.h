#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace engine {
struct PointerEvent;
} // namespace engine

namespace game {

class CustomText;

// The small button in the lower right corner of a row, which says what can be done with it. It belongs to its parent.
class LegacyUIRowButton {
public:
    // From the row's lower right corner. A row may have a second one at its left.
    LegacyUIRowButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x = -76, float y = 56);

    void CenterText();                                       // on its very middle, else it stands a little higher
    void Show(std::string_view text, bool isCancel = false); // isCancel: it takes something back
    void ShowRed(std::string_view text);
    void ShowDisabled(std::string_view text); // the owner ignores it
    void Hide();
    void SetColor(engine::Color color);
    bool IsPushed(const engine::PointerEvent& event) const; // not while it is hidden
    engine::RectTransform& GetTransform() const { return _image.GetRectTransform(); }

private:
    void Show(std::string_view text, std::int32_t part, engine::Color32 outline,
              engine::Color color = engine::Color::White());

    LegacyUIRawImage _image;
    engine::Ref<CustomText> _text;
    engine::Color _textColor = engine::Color::White(), _color = engine::Color::White();
};

} // namespace game
