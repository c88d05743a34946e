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
    // Places are from the row's lower right corner. A row may have a second button to the left of the usual one.
    LegacyUIRowButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x = -76, float y = 56);

    void CenterText(); // puts the text in the very middle; it is a little higher otherwise
    void Show(std::string_view text, bool isCancel = false); // isCancel: it takes something back
    void ShowRed(std::string_view text);
    void ShowDisabled(std::string_view text); // greyed; the owner has to ignore it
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
