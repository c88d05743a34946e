/*
 * Builds the meshes of sprites: one quad for a plain image, and a grid of quads for an image with
 * stretchable bands. Setting a different sprite marks the mesh and the material as changed, and
 * BuildMesh then reads the override sprite or the normal one. Rectangles and UVs have their origin
 * at the bottom, while regions and bands are given from the top, so both kinds of image convert
 * the vertical direction.
 */
#include "ui/widgets/image/LegacyUIImage.h"

#include "engine/canvas/RectTransform.h"

#include <cmath>
#include <span>
#include <vector>

namespace game {
namespace {

using engine::Rect;
using engine::Vector2;

// A position where an image is cut: in pixels of the image, and in units of its rectangle.
struct PatchCut {
    float pixel, unit;
};
// Returns the borders of the patches, including both ends. The bands share the units that the
// fixed pixels leave over. For 100 pixels, 200 units and a band of 20 pixels at 40, the stretch is
// (200 - 80) / 20 = 6, and the cuts are 0/0, 40/40, 60/160 and 100/200. Without bands, the whole
// length is one stretched patch.
std::vector<PatchCut> CutIntoPatches(std::span<const Vector2> bands, float pixels, float units) {
    float bandPixels = 0;
    for (const Vector2 band : bands)
        bandPixels += band.y;
    const float stretch = bandPixels > 0 ? (units - (pixels - bandPixels)) / bandPixels : 0;
    std::vector<PatchCut> cuts{{0, 0}};
    for (const Vector2 band : bands) {
        // A band at the edge, or directly after another band, has no fixed patch before it.
        if (band.x > cuts.back().pixel)
            cuts.push_back({band.x, cuts.back().unit + band.x - cuts.back().pixel});
        cuts.push_back({band.x + band.y, cuts.back().unit + band.y * stretch});
    }
    cuts.push_back({pixels, units});
    return cuts;
}

} // namespace

void LegacyUIImage::Replace(engine::Sprite& sprite, const engine::Sprite& by) {
    if (sprite == by)
        return;
    sprite = by;
    MarkMeshChanged();
    MarkMaterialChanged();
}

engine::Sprite LegacyUIImage::CreateSprite(std::shared_ptr<const engine::Texture> texture, float left, float top,
                                           float width, float height, engine::Vector4 border) {
    if (!texture)
        return {};
    // The height must be read before the texture is moved into the sprite. In a texture with a
    // height of 256, a region with top 10 and height 50 starts at 256 - 60 = 196 from the bottom.
    const auto textureHeight = static_cast<float>(texture->GetHeight());
    return {std::move(texture), {left, textureHeight - (top + height), width, height}, border};
}

void LegacyUIImage::BuildMesh(engine::CanvasMesh& mesh) {
    const engine::Sprite& sprite = GetOverrideSprite();
    if (!sprite)
        return Graphic::BuildMesh(mesh);
    Rect rect = GetAdjustedRect();
    rect.x += _padding.x;
    // The origin is the lower edge, so the bottom padding moves it, and the top padding only
    // reduces the height.
    rect.y += _padding.w;
    rect.width -= _padding.x + _padding.z;
    rect.height -= _padding.y + _padding.w;
    if (_preserveAspect && sprite.rect.width > 0 && sprite.rect.height > 0) {
        const float aspect = sprite.rect.width / sprite.rect.height;
        const Vector2 pivot = GetRectTransform().GetPivot();
        // Shrinks one side and distributes the free space by the pivot. A sprite of 200 x 100 in a
        // rectangle of 100 x 100 gets a height of 50, and with a pivot of 0.5 it moves up by 25.
        if (aspect > rect.width / rect.height) {
            const float height = rect.width / aspect;
            rect.y += (rect.height - height) * pivot.y;
            rect.height = height;
        } else {
            const float width = rect.height * aspect;
            rect.x += (rect.width - width) * pivot.x;
            rect.width = width;
        }
    }
    const Rect uv = sprite.GetUV();
    mesh.AddQuad({rect.x, rect.y}, {rect.Right(), rect.Top()}, GetColor(), {uv.x, uv.y}, {uv.Right(), uv.Top()});
}

void LegacyUINinePatch::BuildMesh(engine::CanvasMesh& mesh) {
    const engine::Sprite& sprite = GetOverrideSprite();
    if (!sprite)
        return;
    // Padding and aspect ratio aren't applied here.
    const Rect rect = GetAdjustedRect(), uv = sprite.GetUV();
    const Vector2 size{std::round(sprite.rect.width), std::round(sprite.rect.height)};
    const Vector2 texel{uv.width / size.x, uv.height / size.y};
    const auto columns = CutIntoPatches({_xPatches.data(), _xPatchCount}, size.x, rect.width);
    const auto rows = CutIntoPatches({_yPatches.data(), _yPatchCount}, size.y, rect.height); // from top to bottom
    for (std::size_t row = 1; row < rows.size(); ++row)
        for (std::size_t column = 1; column < columns.size(); ++column) {
            const PatchCut left = columns[column - 1], right = columns[column], top = rows[row - 1], bottom = rows[row];
            // One band inside each direction gives 3 x 3 quads. Rows count downwards, so their
            // offsets are subtracted from the top.
            mesh.AddQuad({rect.x + left.unit, rect.Top() - bottom.unit}, {rect.x + right.unit, rect.Top() - top.unit},
                         GetColor(), {uv.x + left.pixel * texel.x, uv.Top() - bottom.pixel * texel.y},
                         {uv.x + right.pixel * texel.x, uv.Top() - top.pixel * texel.y});
        }
}

} // namespace game
