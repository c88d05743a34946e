#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <vector>

namespace game {

// Base class of rows of small icons from the common texture. Where they overlap, later ones are drawn above. Their
// parent object owns them.
class LegacyUIImageRow {
public:
    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    void SetAnchor(RectTransformAnchor anchor);
    void SetSize(float size);
    void SetMargin(float margin) { _margin = margin; } // distance between images; applied by the next SetPosition
    float GetMargin() const { return _margin; }
    void SetPosition(float x, float y); // of the first image

protected:
    LegacyUIImageRow(std::int32_t count, float margin, engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void PlaceImages();

    std::vector<LegacyUIRawImage> _images;
    std::size_t _firstSlot = 0; // slot of the first image; the others follow and wrap around

private:
    engine::Vector2 _position;
    float _margin;
};

} // namespace game
