#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <vector>

namespace game {

// Small images of the common sheet side by side, each over the one before where they overlap. They belong to the object
// that they are parented to.
class LegacyUIImageRow {
public:
    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    void SetAnchor(RectTransformAnchor anchor);
    void SetSize(float size);
    void SetMargin(float margin) { _margin = margin; } // from one image to the next; the next SetPosition applies it
    float GetMargin() const { return _margin; }
    void SetPosition(float x, float y); // of the first one

protected:
    LegacyUIImageRow(std::int32_t count, float margin, engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void PlaceImages();

    std::vector<LegacyUIRawImage> _images;
    std::size_t _firstSlot = 0; // where the first image stands; the others follow, and go on at the first place

private:
    engine::Vector2 _position;
    float _margin;
};

} // namespace game
