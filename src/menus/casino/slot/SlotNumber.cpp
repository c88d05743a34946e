/*
 * Shows an integer as an image built from a shared digit texture. The constructor creates the
 * image, attaches it to the parent and selects the digits' area in the texture. SetValue then
 * resizes the image to fit the number, so GetWidth changes with the value and should be read after
 * it.
 */
#include "menus/casino/slot/SlotNumber.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"

#include <string>

namespace game {

SlotNumber::SlotNumber(engine::RectTransform& parent, RectTransformAnchor anchor, NumberRawImageAnchor alignment,
                       const LegacyUICreator& uiCreator, float digitWidth, float stretch)
    : _image(uiCreator.CreateNumberRawImage()), _digitWidth(digitWidth) {
    const auto digits = UIResource::getResource(UIResource::COMMON_NUMBER);
    engine::RectTransform& transform = _image->GetRectTransform();
    transform.SetParent(&parent, false);
    transform.SetLocalScale({stretch, 1, 1});
    RectTransformExtension::SetAnchor(transform, anchor);
    _image->SetTexture(std::dynamic_pointer_cast<const engine::Texture>(digits));
    UIResource::setGraphicAlphaSplitMaterial(digits.get(), false, *_image);
    _image->SetBaseUV({0, 384});
    _image->SetBaseSize({16, 16});
    _image->SetAnchor(alignment);
    // Gives the image a valid digit count and size before the first real value arrives.
    SetValue(0);
}

void SlotNumber::SetValue(std::int32_t value) {
    constexpr float height = 32;
    // The text length is the digit count, so 0 still takes one digit. A minus sign would be
    // counted too.
    const auto digits = static_cast<std::int32_t>(std::to_string(value).size());
    _image->SetValue(value);
    _image->SetDigit(digits);
    _image->GetRectTransform().SetSizeDelta({_digitWidth * static_cast<float>(digits), height});
}

void SlotNumber::SetPosition(float x, float y) { _image->GetRectTransform().SetAnchoredPosition({x, y}); }

// This is the width before the horizontal scale: 250 with a digit width of 10 gives 30, though a
// stretch of 1.5 draws it 45 wide.
float SlotNumber::GetWidth() const { return _image->GetRectTransform().GetSizeDelta().x; }

} // namespace game
