#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace world {

using engine::Color;
using engine::Rect;
using engine::Vector2;
using engine::Vector3;

// A picture that is painted by formulas. Places are fractions from 0 to 1, from the lower left.
class Picture {
public:
    Picture(int width, int height) : _width(width), _height(height), _pixels(width * height) {}

    // Gives each point of the area its colour. The point's place is that within the area.
    void Paint(Rect area, const std::function<Color(Vector2)>& paint);
    std::vector<std::uint8_t> ToPng() const;

private:
    int _width, _height;
    std::vector<engine::Color32> _pixels; // from the lowest row up
};

// 0 below the one edge, 1 above the other, with a soft way between them.
float SmoothStep(float from, float to, float value);
// What of a line or shape covers a point: `distance` is from its edge, less than 0 inside.
inline float Cover(float distance, float softness) { return 1 - SmoothStep(-softness, softness, distance); }
// From the edge of a rectangle around zero with round corners; less than 0 inside.
float GetDistanceToBox(Vector2 point, Vector2 halfSize, float radius);
Color FromHex(std::uint32_t rgb);

} // namespace world
