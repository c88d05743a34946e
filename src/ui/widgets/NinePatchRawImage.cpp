/*
 * Draws a region of a texture as a grid of three by three quads, so that the corners keep their
 * size while the edges and the centre stretch. The setters request a new mesh only when a value
 * really changes, and BuildMesh then reads the stored values.
 */
#include "ui/widgets/NinePatchRawImage.h"

#include "engine/graphics/Texture.h"

namespace game {

void NinePatchRawImage::SetBorder(float left, float top, float right, float bottom) {
    const engine::Vector4 border{left, top, right, bottom};
    if (border == _border)
        return;
    _border = border;
    MarkMeshChanged();
}

void NinePatchRawImage::SetFillCenter(bool fill) {
    if (fill == _fillCenter)
        return;
    _fillCenter = fill;
    MarkMeshChanged();
}

void NinePatchRawImage::BuildMesh(engine::CanvasMesh& mesh) {
    if (!GetTexture())
        return;
    const engine::Rect rect = GetAdjustedRect(), uv = GetUVRect();
    const auto width = static_cast<float>(GetTexture()->GetWidth()),
               height = static_cast<float>(GetTexture()->GetHeight());
    const float x[] = {rect.x, rect.x + _border.x, rect.Right() - _border.z, rect.Right()};
    const float y[] = {rect.Top(), rect.Top() - _border.y, rect.y + _border.w, rect.y}; // from the top
    // The same cuts in texture coordinates: borders are in pixels and are divided by the texture's
    // size, so 8 pixels of 512 become 1/64.
    const float u[] = {uv.x, uv.x + _border.x / width, uv.Right() - _border.z / width, uv.Right()};
    const float v[] = {uv.Top(), uv.Top() - _border.y / height, uv.y + _border.w / height, uv.y};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (_fillCenter || row != 1 || column != 1)
                mesh.AddQuad({x[column], y[row + 1]}, {x[column + 1], y[row]}, GetColor(), {u[column], v[row + 1]},
                             {u[column + 1], v[row]});
}

} // namespace game
