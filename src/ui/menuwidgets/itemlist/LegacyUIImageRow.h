#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <vector>

namespace game {

// Base class of horizontal rows of small icons. If icons overlap, later ones are drawn above earlier ones. The parent
// object owns the icons.
class LegacyUIImageRow {
public:
    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    void SetAnchor(RectTransformAnchor anchor);
    void SetSize(float size);
    void SetMargin(float margin) { _margin = margin; } // distance between icons; takes effect with the next SetPosition
    float GetMargin() const { return _margin; }
    void SetPosition(float x, float y); // sets the position of the first icon

protected:
    LegacyUIImageRow(std::int32_t count, float margin, engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void PlaceImages();

    std::vector<LegacyUIRawImage> _images;
    std::size_t _firstSlot = 0; // texture slot of the first icon; the others use the next slots

private:
    engine::Vector2 _position;
    float _margin;
};

} // namespace game
