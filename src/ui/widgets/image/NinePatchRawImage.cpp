/*
 * Draws a texture as a grid of three by three quads: the corners keep their size, while the edges
 * and the center stretch. The setters only store a value and mark the mesh as changed; BuildMesh
 * combines the stored values with the current rectangle and UV region.
 */
#include "ui/widgets/image/NinePatchRawImage.h"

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
    const auto textureWidth = static_cast<float>(GetTexture()->GetWidth());
    const auto textureHeight = static_cast<float>(GetTexture()->GetHeight());
    // The grid lines of each axis. Y grows upward, so the bottom border, _border.w, comes first.
    // With a width of 100 and side borders of 10 and 20, the x offsets are 0, 10, 80 and 100.
    const float x[] = {rect.x, rect.x + _border.x, rect.Right() - _border.z, rect.Right()};
    const float y[] = {rect.y, rect.y + _border.w, rect.Top() - _border.y, rect.Top()};
    const float u[] = {uv.x, uv.x + _border.x / textureWidth, uv.Right() - _border.z / textureWidth, uv.Right()};
    const float v[] = {uv.y, uv.y + _border.w / textureHeight, uv.Top() - _border.y / textureHeight, uv.Top()};
    for (int row = 2; row >= 0; --row)
        for (int column = 0; column < 3; ++column)
            if (_fillCenter || row != 1 || column != 1)
                mesh.AddQuad({x[column], y[row]}, {x[column + 1], y[row + 1]}, GetColor(), {u[column], v[row]},
                             {u[column + 1], v[row + 1]});
}

} // namespace game
