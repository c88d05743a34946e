#include "engine/canvas/Shadow.h"

namespace engine {

void Shadow::SetColor(Color32 color) {
    if (color == _color)
        return;
    _color = color;
    MarkMeshChanged();
}

void Shadow::SetOffset(Vector2 offset) {
    if (offset == _offset)
        return;
    _offset = offset;
    MarkMeshChanged();
}

void Shadow::ModifyMesh(CanvasMesh& mesh) {
    const std::size_t count = mesh.vertices.size();
    const std::size_t indexCount = mesh.indices.size();
    mesh.vertices.resize(2 * count);
    for (std::size_t i = 0; i < count; ++i) {
        DrawVertex& shadow = mesh.vertices[i];
        mesh.vertices[count + i] = shadow;
        shadow.position += {_offset.x, _offset.y, 0};
        const int alpha = _color.a * shadow.color.a / 255;
        shadow.color = {_color.r, _color.g, _color.b, static_cast<std::uint8_t>(alpha)};
    }
    for (std::size_t i = 0; i < indexCount; ++i)
        mesh.indices.push_back(mesh.indices[i] + static_cast<std::uint32_t>(count));
}

} // namespace engine
