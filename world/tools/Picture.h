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

enum class Typeface { Bold, Regular, Serif };

struct Lettering {
    Color top, bottom;      // vertical gradient of the letters
    Color edge{0, 0, 0, 0}; // outline
    float edgeWidth = 0;    // in pixels
    float spacing = 0;      // letter spacing in pixels
    Typeface typeface = Typeface::Bold;
};

// A procedural image. Coordinates are fractions from 0 to 1, from the lower left.
class Picture {
public:
    Picture(int width, int height)
        : _width(width), _height(height), _pixels(width * height, engine::Color32(0, 0, 0, 0)) {}

    // Calls `paint` for the colour of each point of the area, with coordinates from 0 to 1 within the area, starting at
    // its lower left. `samples` is the number of samples along each side of a pixel: 1 is enough where all edges are
    // soft.
    void Paint(Rect area, const std::function<Color(Vector2)>& paint, int samples = 3);
    // Like Paint, but the area is in pixels from the upper left corner of the image, and points are in pixels from the
    // centre of the area, with y upwards.
    void PaintPixels(Rect area, const std::function<Color(Vector2 point, Vector2 halfSize)>& paint);
    // Draws a line of text in a bold typeface. Reduces the size if the text would be wider than the area (in pixels, as
    // above).
    void Write(Rect area, std::string_view text, float size, const Lettering& lettering);

    Color GetColor(Vector2 at) const; // of the nearest pixel
    // Draws a dark outline of the given width, in pixels, around the opaque part.
    void AddEdge(float width);
    // Copies a shape's colour to the transparent pixels beside it, to avoid dark seams when the image is scaled up.
    void SpreadColors();
    std::vector<std::uint8_t> ToPng() const;
    std::vector<std::uint8_t> ToAlphaPng() const; // the alpha channel as greyscale

private:
    int _width, _height;
    std::vector<engine::Color32> _pixels; // from the bottom row up
};

// Blends a colour over `below`, with `cover` as its coverage.
void Lay(Color& below, Color color, float cover);
// Returns 0 below `from`, 1 above `to`, and a smooth transition between them.
float SmoothStep(float from, float to, float value);
// Returns the antialiased coverage of a point. `distance` is the signed distance from the shape's edge, negative
// inside.
inline float Cover(float distance, float softness) { return 1 - SmoothStep(-softness, softness, distance); }
// Returns the signed distance from a rounded rectangle centred at the origin, negative inside.
float GetDistanceToBox(Vector2 point, Vector2 halfSize, float radius);
Color FromHex(std::uint32_t rgb);

} // namespace world
