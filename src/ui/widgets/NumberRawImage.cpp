/*
 * Draws a number as one textured quad per digit. BuildMesh asks CalcDigit how many digits to draw,
 * then splits them off the value with rest % 10, beginning with the ones at the right.
 */
#include "ui/widgets/NumberRawImage.h"

#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

namespace game {

std::int32_t NumberRawImage::CalcDigit() const {
    if (_digit < 1)
        return 0;
    std::int32_t count = 1;
    // Without padding, counting stops once less than 10 is left, so 0 still gets one digit. 305
    // gives 3 with _digit 5, 2 with _digit 2, and 5 with _digit 5 and padding.
    for (std::int32_t rest = _value; count < _digit && (rest >= 10 || _zeroPadding); rest /= 10)
        ++count;
    return count;
}

void NumberRawImage::SetActive(bool active) { GetObject().SetActive(active); }

void NumberRawImage::BuildMesh(engine::CanvasMesh& mesh) {
    const std::int32_t count = CalcDigit();
    if (!GetTexture() || count < 1)
        return;
    const engine::Rect rect = GetAdjustedRect();
    const auto textureWidth = static_cast<float>(GetTexture()->GetWidth());
    const auto textureHeight = static_cast<float>(GetTexture()->GetHeight());
    // _baseUV counts pixels from the top but v grows upwards, hence the flip.
    const float bottom = (textureHeight - _baseUV.y - _baseSize.y) / textureHeight;
    const float top = (textureHeight - _baseUV.y) / textureHeight;
    // From the last digit on, to the left.
    const float free = rect.width - _baseSize.x * static_cast<float>(count);
    // With 40 pixels free, Left moves the right edge by 40, Center by 20 and Right by 0.
    const float right = rect.Right() - free * (1 - static_cast<float>(_anchor) / 2);
    const float step = rect.width / static_cast<float>(_digit);
    std::int32_t rest = _value;
    for (std::int32_t i = 0; i < count; ++i, rest /= 10) {
        const float x = right - step * static_cast<float>(i);
        const float u = _baseUV.x + _baseSize.x * static_cast<float>(rest % 10);
        mesh.AddQuad({x - _baseSize.x, rect.y}, {x, rect.Top()}, GetColor(), {u / textureWidth, bottom},
                     {(u + _baseSize.x) / textureWidth, top});
    }
}

} // namespace game
