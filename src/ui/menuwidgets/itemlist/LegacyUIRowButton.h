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
    LegacyUIRowButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void Show(std::string_view text, bool isCancel = false); // isCancel: it takes something back
    void Hide();
    void SetColor(engine::Color color);
    bool IsPushed(const engine::PointerEvent& event) const; // not while it is hidden
    engine::RectTransform& GetTransform() const { return _image.GetRectTransform(); }

private:
    LegacyUIRawImage _image;
    engine::Ref<CustomText> _text;
};

} // namespace game
