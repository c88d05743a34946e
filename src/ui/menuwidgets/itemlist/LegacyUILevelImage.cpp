/*
 * Draws a level as a number from a shared digit texture, with a different row of digits once the
 * level reaches its maximum. The constructor sets up the image but neither its value nor its row,
 * which both come from SetLevel.
 */
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"

namespace game {

LegacyUILevelImage::LegacyUILevelImage(engine::RectTransform& parent, bool isClipped, RectTransformAnchor anchor,
                                       engine::Vector2 position, const LegacyUICreator& uiCreator)
    : _image(isClipped ? uiCreator.CreateNumberClipRectRawImage() : uiCreator.CreateNumberRawImage()) {
    const auto digits = UIResource::getResource(UIResource::COMMON_NUMBER);
    engine::RectTransform& transform = _image->GetRectTransform();
    transform.SetParent(&parent, false);
    RectTransformExtension::SetAnchor(transform, anchor);
    transform.SetSizeDelta({48, 32});
    transform.SetAnchoredPosition(position);
    _image->SetTexture(std::dynamic_pointer_cast<const engine::Texture>(digits));
    // Takes the same isClipped that chose the kind of image above, so that material and image
    // agree on clipping.
    UIResource::setGraphicAlphaSplitMaterial(digits.get(), isClipped, *_image);
    _image->SetBaseSize({24, 32});
    _image->SetDigit(3);
    _image->SetAnchor(NumberRawImageAnchor::Center);
}

void LegacyUILevelImage::SetLevel(std::int32_t level, std::int32_t levelMax) {
    _image->SetValue(level);
    // The rows are 32 apart, the digit height given to SetBaseSize. Level 49 of 50 gives 432;
    // level 50, or anything higher, gives 464.
    _image->SetBaseUV({0, level < levelMax ? 432.f : 464.f});
}

void LegacyUILevelImage::SetActive(bool active) { _image->SetActive(active); }
void LegacyUILevelImage::SetColor(engine::Color color) { _image->SetColor(color); }
// Replaces the position passed to the constructor, and is relative to the anchor chosen there.
void LegacyUILevelImage::SetPosition(engine::Vector2 position) {
    _image->GetRectTransform().SetAnchoredPosition(position);
}
void LegacyUILevelImage::SetScale(float scale) { _image->GetTransform().SetLocalScale({scale, scale, 1}); }

} // namespace game
