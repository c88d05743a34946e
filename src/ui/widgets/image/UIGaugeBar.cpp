/*
 * Shows a gauge by resizing an image at the left edge of its parent and cutting its texture region
 * to match. The setters for the region, border, size and maximum only store values. SetValue turns
 * them into a layout, so call it again after changing them.
 */
#include "ui/widgets/image/UIGaugeBar.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

#include <algorithm>

namespace game {

UIGaugeBar::UIGaugeBar(engine::RectTransform& parent, std::int32_t textureSlot, const LegacyUICreator& uiCreator,
                       LegacyUIRawImage::ImageType type)
    : _barImage(type, uiCreator) {
    _barImage.SetParent(parent);
    _barImage.SetAnchor(RectTransformAnchor::Left);
    _barImage.SetImage(UIResource::getResource(textureSlot));
}

void UIGaugeBar::SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    _uvX = x;
    _uvY = y;
    _uvWidth = width;
    _uvHeight = height;
}

void UIGaugeBar::SetNinePatchBorder(float left, float top, float right, float bottom) {
    _nineLeft = left;
    _nineTop = top;
    _nineRight = right;
    _nineBottom = bottom;
}

void UIGaugeBar::SetBarSize(float length, float width) {
    _barLength = length;
    _barWidth = width;
}

void UIGaugeBar::SetValue(std::int32_t value) {
    const float ratio = _maxValue == 0 ? 0 : static_cast<float>(value) / static_cast<float>(_maxValue);
    // With a maximum of 200 and a full length of 100, a value of 50 gives a length of 25, and 75
    // are missing.
    const float length = std::max(ratio, 0.f) * _barLength, missing = _barLength - length;
    float left = _nineLeft, right = _nineRight, cellWidth = static_cast<float>(_uvWidth);
    // The right border is lost first. If it is 10 wide and 4 are missing, 6 remain and the region
    // gets 4 pixels narrower; if 10 or more are missing, the region ends where the border began.
    if (missing > 0) {
        right = std::max(0.f, _nineRight - missing);
        cellWidth += right - _nineRight;
    }
    if (_nineLeft > length) { // only a part of the left border fits into the bar
        cellWidth = length;
        left = right = 0;
    }
    _barImage.SetSize(length, _barWidth);
    _barImage.SetUVPixel(_uvX, _uvY, static_cast<std::int32_t>(cellWidth), _uvHeight);
    _barImage.SetNinePatchBorder(left, _nineTop, right, _nineBottom);
    _barImage.SetPosition(length / 2, 0);
}

} // namespace game
