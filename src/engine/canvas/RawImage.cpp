/*
 * Draws one quad whose texture coordinates come from a settable rectangle, and marks the mesh or
 * material only when a value really changes.
 */
#include "engine/canvas/RawImage.h"

namespace engine {

void RawImage::SetTexture(std::shared_ptr<const Texture> texture) {
    if (texture == _texture)
        return;
    _texture = std::move(texture);
    MarkMaterialChanged();
    MarkMeshChanged();
}

void RawImage::SetUVRect(Rect rect) {
    if (rect == _uvRect)
        return;
    _uvRect = rect;
    MarkMeshChanged();
}

void RawImage::BuildMesh(CanvasMesh& mesh) {
    const Rect rect = GetAdjustedRect();
    // A UV rectangle of {0.5, 0, 0.5, 1} shows the right half.
    mesh.AddQuad({rect.x, rect.y}, {rect.Right(), rect.Top()}, GetColor(), {_uvRect.x, _uvRect.y},
                 {_uvRect.Right(), _uvRect.Top()});
}

} // namespace engine
