#include "world/scenery/Carpenter.h"

#include <cmath>

namespace world {

void Carpenter::AddBlock(Vector3 middle, Vector3 half, Color color, Vector3 turn) {
    const Quaternion rotation = Quaternion::Euler(turn);
    const Vector3 axes[] = {rotation * Vector3{half.x, 0, 0}, rotation * Vector3{0, half.y, 0},
                            rotation * Vector3{0, 0, half.z}};
    for (int axis = 0; axis < 3; ++axis)
        for (const float side : {-1.f, 1.f}) {
            const Vector3 out = axes[axis] * side, u = axes[(axis + 1) % 3], v = axes[(axis + 2) % 3] * side;
            AddFace({middle + out - u - v, middle + out + u - v, middle + out + u + v, middle + out - u + v}, color);
        }
}

void Carpenter::AddBeam(Vector3 from, Vector3 to, float thickness, Color color) {
    const Vector3 way = to - from;
    const float yaw = std::atan2(way.x, way.z) * 57.29578f;
    const float pitch = -std::atan2(way.y, std::hypot(way.x, way.z)) * 57.29578f;
    AddBlock((from + to) * 0.5f, {thickness, thickness, Length(way) / 2}, color, Vector3{pitch, yaw, 0});
}

void Carpenter::AddFace(const std::vector<Vector3>& corners, Color color) {
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    const Vector3 normal = Normalize(Cross(corners[1] - corners[0], corners[2] - corners[0]));
    for (const Vector3& corner : corners) {
        Vertex v;
        v.position = corner;
        v.normal = normal;
        v.uv.y = glow;
        v.color =
            color * Lerp(Color{0.78f, 0.72f, 0.74f, 1}, Color::White(), SmoothStep(0, 1.3f, corner.y)); // damp below
        mesh.vertices.push_back(v);
    }
    for (std::uint32_t i = 2; i < corners.size(); ++i)
        mesh.AddTriangle(first, first + i - 1, first + i);
}

} // namespace world
