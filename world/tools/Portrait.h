#pragma once

#include "world/tools/Model.h"

#include <functional>
#include <vector>

namespace world {

// Renders meshes in orthographic projection, lit from above.
//
//   Portrait portrait({0, 1.25f, 0}, 0.2f, 20);
//   portrait.Draw(hair, [&](Vector2 uv) { return texture.GetColor(uv) * brown; });
//   portrait.PaintInto(icon, {0, 0, 1, 1});
class Portrait {
public:
    // The image extends `halfSize` from its centre. `turn` is in degrees; positive values show more of the left side.
    Portrait(Vector3 middle, float halfSize, float turn);

    void Draw(const Mesh& mesh, const std::function<Color(Vector2 uv)>& paint);
    void Draw(const Mesh& mesh) { Draw(mesh, nullptr); } // each triangle in the colour of its first vertex
    void PaintInto(Picture& picture, Rect area) const;

private:
    static constexpr int size = 416; // width and height in pixels

    Vector3 Place(Vector3 v) const; // projects to pixels; z is greater when nearer
    void DrawTriangle(const Vertex* const (&corners)[3], const std::function<Color(Vector2 uv)>& paint);

    Vector3 _middle;
    float _scale, _cos, _sin;
    std::vector<Color> _colors;
    std::vector<float> _depths;
};

} // namespace world
