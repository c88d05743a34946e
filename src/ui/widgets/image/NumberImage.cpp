/*
 * Builds the meshes of numbers and tiled images from regions of a texture. For a number, the
 * setters store the value and layout and mark the mesh as changed; the derived class then passes
 * its rectangle and texture to BuildDigits, which asks CalcDigit how many digits to draw. The
 * tiled image is independent of this and repeats its UV region.
 */
#include "ui/widgets/image/NumberImage.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

namespace game {

template <class Graphic>
std::int32_t NumberImage<Graphic>::CalcDigit() const {
    if (_digit < 1)
        return 0;
    std::int32_t count = 1;
    // Value 0 still has one digit. With a limit of 2, 123 stops at 2 digits; with a limit of 3, 5
    // has one digit, or three with zero padding.
    for (std::int32_t rest = _value; count < _digit && (rest >= 10 || _zeroPadding); rest /= 10)
        ++count;
    return count;
}

template <class Graphic>
void NumberImage<Graphic>::BuildDigits(engine::CanvasMesh& mesh, engine::Rect rect, float step,
                                       const engine::Texture& texture) const {
    const std::int32_t count = CalcDigit();
    const auto width = static_cast<float>(texture.GetWidth()), height = static_cast<float>(texture.GetHeight());
    const float cell = _baseSize.x;
    // Draw the digits from right to left.
    float right = rect.Right();
    if (_anchor == NumberRawImageAnchor::Center)
        right -= (rect.width - cell * static_cast<float>(count)) / 2;
    else if (_anchor == NumberRawImageAnchor::Left)
        right = rect.x + cell * static_cast<float>(count);
    // The base position counts from the top, but v from the bottom. With a texture height of 256,
    // a position of 16 and a digit height of 32, v runs from 208 / 256 to 240 / 256.
    const float bottom = (height - _baseUV.y - _baseSize.y) / height, top = (height - _baseUV.y) / height;
    // The remainder is the lowest digit left and selects the cell: 7 is seven cells to the right
    // of digit 0. Once the value is used up, the rest is 0, which draws the padding zeros.
    for (std::int32_t i = 0, rest = _value; i < count; ++i, rest /= 10, right -= step) {
        const float left = _baseUV.x + cell * static_cast<float>(rest % 10);
        mesh.AddQuad({right - cell, rect.y}, {right, rect.Top()}, this->GetColor(), {left / width, bottom},
                     {(left + cell) / width, top});
    }
}

// The member functions are defined in this file, so a Graphic used elsewhere must be instantiated
// here.
template class NumberImage<engine::RawImage>;
template class NumberImage<LegacyUIImage>;

void NumberRawImage::SetActive(bool active) { GetObject().SetActive(active); }

void NumberRawImage::BuildMesh(engine::CanvasMesh& mesh) {
    const engine::Rect rect = GetAdjustedRect();
    // The check also avoids a division by zero. The step depends on the maximum number of digits,
    // so the spacing stays the same when the value gets shorter.
    if (GetTexture() && GetDigit() > 0)
        BuildDigits(mesh, rect, rect.width / static_cast<float>(GetDigit()), *GetTexture());
}

void LegacyUINumber::BuildMesh(engine::CanvasMesh& mesh) {
    const engine::Rect rect = GetAdjustedRect();
    if (GetOverrideSprite() && GetDigit() > 0)
        BuildDigits(mesh, rect, rect.width / static_cast<float>(GetDigit()), *GetOverrideSprite().texture);
}

void TileRawImage::BuildMesh(engine::CanvasMesh& mesh) {
    if (!GetTexture())
        return;
    const engine::Rect rect = GetAdjustedRect(), uv = GetUVRect();
    const float width = uv.width * static_cast<float>(GetTexture()->GetWidth());
    const float height = uv.height * static_cast<float>(GetTexture()->GetHeight());
    // With a height of 0, the loop over the rows would never end.
    if (width <= 0 || height <= 0)
        return;
    const auto columns = static_cast<std::int32_t>(std::nearbyint(rect.width / width)); // only whole columns are drawn
    for (float top = rect.Top(); top > rect.y; top -= height) {
        const float shown = std::min(height, top - rect.y); // the last row can be cropped
        // Cuts off the lower part of the tile: if 8 of 32 units are left, v covers only the upper
        // quarter of the region.
        const float bottom = uv.Top() - uv.height * shown / height;
        for (std::int32_t column = 0; column < columns; ++column) {
            const float left = rect.x + width * static_cast<float>(column);
            mesh.AddQuad({left, top - shown}, {left + width, top}, GetColor(), {uv.x, bottom}, {uv.Right(), uv.Top()});
        }
    }
}

} // namespace game
