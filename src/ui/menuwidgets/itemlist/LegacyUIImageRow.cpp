/*
 * Manages a fixed number of equally spaced images that share one texture. The images are direct
 * children of the given parent, without a container, so each setter has to loop over them.
 */
#include "ui/menuwidgets/itemlist/LegacyUIImageRow.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

namespace game {

// The margin is the distance between the positions of neighbours, not a gap: images of size 24
// with a margin of 12 overlap by half.
LegacyUIImageRow::LegacyUIImageRow(std::int32_t count, float margin, engine::RectTransform& parent,
                                   const LegacyUICreator& uiCreator)
    : _margin(margin) {
    for (std::int32_t i = 0; i < count; ++i) {
        LegacyUIRawImage& image = _images.emplace_back(LegacyUIRawImage::ImageType::ClipRect, uiCreator);
        image.SetParent(parent);
        image.SetImage(UIResource::getResource(UIResource::COMMON_2));
        image.SetSize(24, 24);
    }
}

void LegacyUIImageRow::SetColor(engine::Color color) {
    for (LegacyUIRawImage& image : _images)
        image.SetColor(color);
}
void LegacyUIImageRow::SetAlphaColor(float alpha) {
    for (LegacyUIRawImage& image : _images)
        image.SetAlphaColor(alpha);
}
void LegacyUIImageRow::SetAnchor(RectTransformAnchor anchor) {
    for (LegacyUIRawImage& image : _images)
        image.SetAnchor(anchor);
}
void LegacyUIImageRow::SetSize(float size) {
    for (LegacyUIRawImage& image : _images)
        image.SetSize(size, size);
}

void LegacyUIImageRow::SetPosition(float x, float y) {
    _position = {x, y};
    PlaceImages();
}

// Rotates the places without changing the order of the images. With five images, a margin of 12
// and _firstSlot 2, images 0 to 4 get the offsets 24, 36, 48, 0 and 12.
void LegacyUIImageRow::PlaceImages() {
    for (std::size_t i = 0; i < _images.size(); ++i)
        _images[i].SetPosition(_position.x + _margin * static_cast<float>((i + _firstSlot) % _images.size()),
                               _position.y);
}

} // namespace game
