/*
 * A small software rasterizer with a depth buffer. Draw sends triangles through Place into pixel
 * space, where DrawTriangle shades the pixels that are nearer than what is stored. Several meshes
 * can be drawn in turn, as colours and depths persist between calls, and PaintInto then scales the
 * result into a picture. Rows go from the bottom up, as in Picture.
 */
#include "world/tools/Portrait.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace world {

Portrait::Portrait(Vector3 middle, float halfSize, float turn)
    : _middle(middle),
      _scale(size / 2 / halfSize),
      _cos(std::cos(turn * halfTurn / 180)),
      _sin(std::sin(turn * halfTurn / 180)),
      _colors(size * size, Color{0, 0, 0, 0}),
      _depths(size * size, std::numeric_limits<float>::lowest()) {}

// The subject faces the viewer, so its left is the viewer's right.
Vector3 Portrait::Place(Vector3 v) const {
    v = v - _middle;
    constexpr float half = size / 2;
    return {half - (v.x * _cos + v.z * _sin) * _scale, half + v.y * _scale, (v.z * _cos - v.x * _sin) * _scale};
}

void Portrait::Draw(const Mesh& mesh, const std::function<Color(Vector2 uv)>& paint) {
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
        DrawTriangle(
            {&mesh.vertices[mesh.indices[i]], &mesh.vertices[mesh.indices[i + 1]], &mesh.vertices[mesh.indices[i + 2]]},
            paint);
}

void Portrait::DrawTriangle(const Vertex* const (&corners)[3], const std::function<Color(Vector2 uv)>& paint) {
    const Vector3 a = Place(corners[0]->position), b = Place(corners[1]->position), c = Place(corners[2]->position);
    const float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
    // With y upwards, a triangle that appears clockwise has a negative area. Triangles seen
    // edge-on have 0 and must go too, as the area is a divisor below.
    if (area >= 0) // back face
        return;
    const auto begin = [](float value) { return std::max(static_cast<int>(std::floor(value)), 0); };
    const auto end = [](float value) { return std::min(static_cast<int>(std::ceil(value)), size); };
    for (int y = begin(std::min({a.y, b.y, c.y})); y < end(std::max({a.y, b.y, c.y})); ++y)
        for (int x = begin(std::min({a.x, b.x, c.x})); x < end(std::max({a.x, b.x, c.x})); ++x) {
            const Vector2 p{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
            // The corners' weights at the pixel's centre, which add up to 1. Dividing by the
            // negative area makes them positive inside the triangle.
            const float second = ((p.x - a.x) * (c.y - a.y) - (p.y - a.y) * (c.x - a.x)) / area;
            const float third = ((b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x)) / area;
            const float first = 1 - second - third, depth = a.z * first + b.z * second + c.z * third;
            const std::size_t place = static_cast<std::size_t>(y) * size + static_cast<std::size_t>(x);
            // A negative weight means outside. At equal depth, what was drawn first stays.
            if (std::min({first, second, third}) < 0 || depth <= _depths[place])
                continue;
            const Vector3 normal =
                corners[0]->normal * first + corners[1]->normal * second + corners[2]->normal * third;
            // The last term is the turned normal's z, as in Place. A normal straight up gives
            // 0.96, one towards the viewer 0.92 and one straight down 0.68.
            const float light = 0.82f + 0.14f * normal.y + 0.1f * (normal.z * _cos - normal.x * _sin);
            const auto mix = [&](float Color::*part) {
                return corners[0]->color.*part * first + corners[1]->color.*part * second +
                       corners[2]->color.*part * third;
            };
            Color color{mix(&Color::r), mix(&Color::g), mix(&Color::b), corners[0]->color.a};
            if (paint) {
                // Vertex colours tint the painted colour, but their alpha is left out.
                color.a = 1;
                color = paint(corners[0]->uv * first + corners[1]->uv * second + corners[2]->uv * third) * color;
            }
            // Pixels are replaced, not blended, so a translucent surface also hides what is behind
            // it.
            _depths[place] = depth;
            _colors[place] = {std::min(color.r * light, 1.f), std::min(color.g * light, 1.f),
                              std::min(color.b * light, 1.f), color.a};
        }
}

void Portrait::PaintInto(Picture& picture, Rect area) const {
    // With 4 samples per side, an area 104 pixels wide reads each of the 416 columns once.
    constexpr int samples = 4;
    picture.Paint(
        area,
        [this](Vector2 at) {
            const auto get = [](float share) {
                return static_cast<std::size_t>(std::clamp(static_cast<int>(share * size), 0, size - 1));
            };
            return _colors[get(at.y) * size + get(at.x)];
        },
        samples);
}

} // namespace world
