#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>
#include <numbers>
#include <string_view>
#include <vector>

namespace world {

using engine::Color;
using engine::Rect;
using engine::Vector2;
using engine::Vector3;

constexpr float halfTurn = std::numbers::pi_v<float>, fullTurn = 2 * halfTurn; // in radians
constexpr float toDegrees = static_cast<float>(180 / std::numbers::pi);        // from radians

struct Lettering {
    Color top, bottom;      // of the letters
    Color edge{0, 0, 0, 0}; // around them
    float edgeWidth = 0;    // in pixels
    float spacing = 0;      // between the letters, in pixels
    bool serif = false;
};

// A picture that is painted by formulas. Places are fractions from 0 to 1, from the lower left.
class Picture {
public:
    Picture(int width, int height)
        : _width(width), _height(height), _pixels(width * height, engine::Color32(0, 0, 0, 0)) {}

    // Gives each point of the area its colour. The point's place is that within the area. `samples` is how often it is
    // asked along each side of a pixel: 1 is enough where all edges are soft.
    void Paint(Rect area, const std::function<Color(Vector2)>& paint, int samples = 3);
    // The same with the place given in pixels from the upper left corner of the picture, and points from the middle of
    // the area in pixels, up being more.
    void PaintPixels(Rect area, const std::function<Color(Vector2 point, Vector2 halfSize)>& paint);
    // Writes a line in a bold typeface; it gets smaller where it would be wider than the area (in pixels, as above).
    void Write(Rect area, std::string_view text, float size, const Lettering& lettering);

    Color GetColor(Vector2 at) const; // of the nearest pixel
    // Draws a dark line of that width, in pixels, around what is there.
    void AddEdge(float width);
    // Gives the clear pixels beside a shape its colour, so that no dark seam shows where it is drawn larger.
    void SpreadColors();
    std::vector<std::uint8_t> ToPng() const;
    std::vector<std::uint8_t> ToAlphaPng() const; // how much each pixel covers, as grey

private:
    int _width, _height;
    std::vector<engine::Color32> _pixels; // from the lowest row up
};

// Lays a shape over what is there.
void Lay(Color& below, Color color, float cover);
// 0 below the one edge, 1 above the other, with a soft way between them.
float SmoothStep(float from, float to, float value);
// What of a line or shape covers a point: `distance` is from its edge, less than 0 inside.
inline float Cover(float distance, float softness) { return 1 - SmoothStep(-softness, softness, distance); }
// From the edge of a rectangle around zero with round corners; less than 0 inside.
float GetDistanceToBox(Vector2 point, Vector2 halfSize, float radius);
Color FromHex(std::uint32_t rgb);

} // namespace world
