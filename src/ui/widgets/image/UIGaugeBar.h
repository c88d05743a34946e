#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

// A bar whose length shows a value. It grows to the right. A shorter bar shows less of its image, instead of
// compressing it. Set the appearance and size first, then the maximum and the value.
class UIGaugeBar {
public:
    UIGaugeBar(engine::RectTransform& parent, std::int32_t textureSlot, const LegacyUICreator& uiCreator,
               LegacyUIRawImage::ImageType type = LegacyUIRawImage::ImageType::NinePatch);
    void Destroy() { _barImage.Destroy(); }

    void SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height); // region of a full bar
    void SetNinePatchBorder(float left, float top, float right, float bottom);
    void SetBarSize(float length, float width);
    void SetColor(engine::Color color) { _barImage.SetColor(color); }
    void SetActive(bool active) { _barImage.SetActive(active); }

    void SetMaxValue(std::int32_t maxValue) { _maxValue = maxValue; }
    void SetValue(std::int32_t value); // values above the maximum make the bar longer
    engine::Vector2 GetSize() const { return _barImage.GetSize(); }

private:
    LegacyUIRawImage _barImage;
    std::int32_t _maxValue = 0;
    float _barLength = 0, _barWidth = 0;
    std::int32_t _uvX = 0, _uvY = 0, _uvWidth = 0, _uvHeight = 0;
    float _nineLeft = 0, _nineRight = 0, _nineTop = 0, _nineBottom = 0;
};

} // namespace game
