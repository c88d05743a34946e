/*
 * Builds a nine-patch button under the given parent and hangs its icon on the button's own
 * transform, not the parent's.
 */
#include "ui/widgets/button/LegacyUIIconButton.h"

#include "engine/canvas/RectTransform.h"

namespace game {

LegacyUIIconButton::LegacyUIIconButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIRawImageButton(uiCreator), iconImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator) {
    SetParent(parent);
    iconImage.SetParent(*_rectTransform);
}

} // namespace game
