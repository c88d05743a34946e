/*
 * Builds a vertical scroll bar from two pieces of one texture, the thumb and the track behind it.
 * The base class places the thumb and handles dragging, and this class only adds the track and
 * keeps it as large as the whole bar.
 */
#include "ui/widgets/list/LegacyUIScrollViewScrollbar.h"

#include "engine/canvas/RectTransform.h"

namespace game {
namespace {

// The thumb and the track lie side by side in the texture, so they differ only in uvX.
LegacyUIRawImage CreateScrollbarPart(std::int32_t uvX, const std::shared_ptr<const engine::Asset>& texture,
                                     const LegacyUICreator& uiCreator) {
    LegacyUIRawImage part(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
    part.SetImage(texture);
    part.SetUVPixel(uvX, 168, 8, 24);
    // Of the 24 pixels of height, 8 at each end keep their shape and the middle is stretched to
    // the required length.
    part.SetNinePatchBorder(0, 8, 0, 8);
    return part;
}

} // namespace

LegacyUIScrollViewScrollbar::LegacyUIScrollViewScrollbar(engine::RectTransform& parent,
                                                         const std::shared_ptr<const engine::Asset>& texture,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUIScrollbar(parent, CreateScrollbarPart(336, texture, uiCreator)),
      _scrollbarBack(CreateScrollbarPart(328, texture, uiCreator)) {
    _scrollbarBack.SetParent(GetTransform());
    _scrollbarBack.GetRectTransform().SetSiblingIndex(0); // draw the track behind the thumb
}

// The base class sizes the touch area and the thumb, whose length depends on the content. The
// track takes the full length.
void LegacyUIScrollViewScrollbar::SetSize(float thickness, float length) {
    LegacyUIScrollbar::SetSize(thickness, length);
    _scrollbarBack.SetSize(thickness, length);
}

} // namespace game
