/*
 * Turns a sprite into one quad, or into up to nine when it has borders. Positions and texture
 * coordinates are cut by the same function and then paired cell by cell. Replacing a sprite marks
 * both material and mesh, as texture, borders and coordinates may all differ.
 */
#include "engine/canvas/Image.h"

#include <algorithm>

namespace engine {
namespace {

// Calculates the four lines along one axis at which a sprite is sliced. Borders that are too large are scaled down
// together.
void CutSprite(float from, float length, float low, float high, float (&lines)[4]) {
    // Borders of 30 and 10 in a length of 20 shrink by half, giving lines at 0, 15, 15 and 20.
    const float shrink = std::min(1.f, low + high > 0 ? std::max(length, 0.f) / (low + high) : 1.f);
    lines[0] = from;
    lines[1] = from + low * shrink;
    lines[2] = from + length - high * shrink;
    lines[3] = from + length;
}

} // namespace

void Image::Replace(Sprite& sprite, const Sprite& by) {
    if (sprite == by)
        return;
    sprite = by;
    MarkMaterialChanged();
    MarkMeshChanged();
}

void Image::BuildMesh(CanvasMesh& mesh) {
    const Sprite& sprite = GetShown();
    const Rect rect = GetAdjustedRect();
    const Color32 color = GetColor();
    if (!sprite) {
        Graphic::BuildMesh(mesh);
        return;
    }
    const Rect uv = sprite.GetUV();
    const Vector4& border = sprite.border;
    if (border == Vector4()) {
        mesh.AddQuad({rect.x, rect.y}, {rect.Right(), rect.Top()}, color, {uv.x, uv.y}, {uv.Right(), uv.Top()});
        return;
    }
    // Converts borders from sprite pixels to texture coordinates: 0.25 across 64 pixels makes a
    // border of 16 span 0.0625.
    const float texel = uv.width / sprite.rect.width, texelUp = uv.height / sprite.rect.height;
    float x[4], y[4], u[4], v[4];
    CutSprite(rect.x, rect.width, border.x, border.z, x);
    CutSprite(rect.y, rect.height, border.y, border.w, y);
    CutSprite(uv.x, uv.width, border.x * texel, border.z * texel, u);
    CutSprite(uv.y, uv.height, border.y * texelUp, border.w * texelUp, v);
    // Cells without area are skipped, such as the middle column when the borders take up the whole
    // width.
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (x[column] < x[column + 1] && y[row] < y[row + 1])
                mesh.AddQuad({x[column], y[row]}, {x[column + 1], y[row + 1]}, color, {u[column], v[row]},
                             {u[column + 1], v[row + 1]});
}

} // namespace engine
