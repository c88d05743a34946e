#pragma once

#include "engine/math/Vector.h"

#include <cmath>

namespace game {

enum class CameraFormatType { Leica = 0, iPhone4s = 1, iPhone5 = 2, iPhone5s = 3 };

// Calculates lens values: angles in radians, lengths in the unit of the film size.
class CameraHelper {
public:
    // Field of view across a side of the film, or across its diagonal if two sides are given.
    static float Fov(float side, float focalLength) { return 2 * std::atan(side / (2 * focalLength)); }
    static float Fov(float width, float height, float focalLength) {
        return Fov(std::sqrt(width * width + height * height), focalLength);
    }
    static float Fov(CameraFormatType type, float focalLength) {
        const engine::Vector2 format = Formats[static_cast<int>(type)];
        return Fov(format.x, format.y, focalLength);
    }
    static float FocalLength(float fov, float filmHeight) { return filmHeight * 0.5f / std::tan(fov * 0.5f); }
    static float FilmHeight(float fov, float focalLength) { return 2 * focalLength * std::tan(fov * 0.5f); }

    // Film and sensor sizes in millimetres, by CameraFormatType.
    static constexpr engine::Vector2 Formats[] = {{24, 36}, {4.54f, 3.42f}, {4.54f, 3.42f}, {4.8f, 3.6f}};
};

} // namespace game
