/*
 * Tints the base mesh by multiplying vertex i by corner colour i, which requires a single quad.
 */
#include "ui/widgets/image/LegacyUIGradientImage.h"

namespace game {

void LegacyUIGradientImage::BuildMesh(engine::CanvasMesh& mesh) {
    LegacyUIImage::BuildMesh(mesh);
    for (std::size_t i = 0; i < mesh.vertices.size(); ++i)
        mesh.vertices[i].color = engine::Color(mesh.vertices[i].color) * _colors[i];
}

} // namespace game
