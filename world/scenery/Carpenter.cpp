/*
 * Turns blocks, flat faces, solids and curved sheets into triangles and appends them to one mesh,
 * with `glow` stored in every vertex. Colours are darkened here as well: flat faces by how low
 * their corners are, solids and sheets by how far their normals turn away from the sky. Blocks and
 * beams end up in AddFace, so its winding and shading rules apply to them too.
 */
#include "world/scenery/Carpenter.h"

#include "world/scenery/Land.h"

#include <cmath>

namespace world {

void Carpenter::AddBlock(Vector3 middle, Vector3 half, Color color, Vector3 turn) {
    const Quaternion rotation = Quaternion::Euler(turn);
    const Vector3 axes[] = {rotation * Vector3{half.x, 0, 0}, rotation * Vector3{0, half.y, 0},
                            rotation * Vector3{0, 0, half.z}};
    for (int axis = 0; axis < 3; ++axis)
        for (const float side : {-1.f, 1.f}) {
            // `side` also flips v, because the normal follows u x v: the winding reverses for the
            // opposite face, and both normals point outwards.
            const Vector3 out = axes[axis] * side, u = axes[(axis + 1) % 3], v = axes[(axis + 2) % 3] * side;
            AddFace({middle + out - u - v, middle + out + u - v, middle + out + u + v, middle + out - u + v}, color);
        }
}

void Carpenter::AddBeam(Vector3 from, Vector3 to, float thickness, Color color) {
    const Vector3 way = to - from;
    const float yaw = std::atan2(way.x, way.z) * toDegrees;
    // Positive pitch turns +z downwards, so a climbing beam needs a negative one: from (0, 0, 0)
    // to (0, 1, 1) it is -45 degrees.
    const float pitch = -std::atan2(way.y, std::hypot(way.x, way.z)) * toDegrees;
    AddBlock((from + to) * 0.5f, {thickness, thickness, Length(way) / 2}, color, Vector3{pitch, yaw, 0});
}

// There must be at least three corners, flat and convex, since the first three set the normal and
// the triangles fan out from the first. Faces don't share vertices, which keeps the edges sharp.
void Carpenter::AddFace(const std::vector<Vector3>& corners, Color color) {
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    const Vector3 normal = Normalize(Cross(corners[1] - corners[0], corners[2] - corners[0]));
    for (const Vector3& corner : corners) {
        Vertex v;
        v.position = corner;
        v.normal = normal;
        v.uv.y = glow;
        // Darker below.
        v.color = color * Lerp(Color{0.78f, 0.72f, 0.74f, 1}, Color::White(), SmoothStep(0, 1.3f, corner.y));
        mesh.vertices.push_back(v);
    }
    for (std::uint32_t i = 2; i < corners.size(); ++i)
        mesh.AddTriangle(first, first + i - 1, first + i);
}

void Carpenter::AddBody(const Solid& solid, Vector3 min, Vector3 max, float cell, Color color) {
    Mesh body = MakeMesh(solid, min, max, cell);
    body.Simplify(cell * 0.12f);
    for (Vertex& v : body.vertices) {
        // The blend towards full colour is 1 for normals that point up, 0.6 sideways and 0.2 down.
        v.color = color * Lerp(Color{0.7f, 0.68f, 0.76f, 1}, Color::White(), 0.6f + 0.4f * v.normal.y);
        v.uv.y = glow;
    }
    mesh.Append(body);
}

void Carpenter::AddSheet(const std::function<Vector3(float, float)>& place, int columns, int rows, Color color) {
    Mesh sheet;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const float u = static_cast<float>(column) / static_cast<float>(columns),
                        v = static_cast<float>(row) / static_cast<float>(rows);
            constexpr float step = 0.02f;
            Vertex vertex;
            vertex.position = place(u, v);
            // Central differences, so `place` is also called with u and v from -0.02 to 1.02 and
            // must continue smoothly beyond the sheet.
            vertex.normal =
                Normalize(Cross(place(u, v + step) - place(u, v - step), place(u + step, v) - place(u - step, v)));
            vertex.color = color * Lerp(Color{0.72f, 0.7f, 0.78f, 1}, Color::White(), 0.6f + 0.4f * vertex.normal.y);
            vertex.uv.y = glow;
            sheet.vertices.push_back(vertex);
        }
    AddGridTriangles(sheet, static_cast<std::uint32_t>(columns) + 1, static_cast<std::uint32_t>(rows) + 1);
    mesh.Append(sheet);
}

} // namespace world
