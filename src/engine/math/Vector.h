/*
 * Defines small value types whose operators work on each component and return new values, while
 * the compound assignments change the object in place. Everything can be evaluated at compile time
 * except Length and Normalize, which need a square root. Colour arithmetic is written once, for
 * Color; Color32 converts to and from it implicitly. Results aren't limited to a range until a
 * Color is converted to bytes.
 */
#pragma once

#include <cmath>
#include <cstdint>

// Basic vector, colour and rectangle types. All are plain values, and are stored in files in this form.
namespace engine {

struct Vector2 {
    float x = 0, y = 0;

    // Compares exactly, so results that differ only by rounding are unequal.
    constexpr bool operator==(const Vector2&) const = default;
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 o) {
        x += o.x, y += o.y;
        return *this;
    }
    constexpr Vector2& operator-=(Vector2 o) {
        x -= o.x, y -= o.y;
        return *this;
    }
    // The factor is passed by value, so that v *= v.x uses the old x for both components.
    constexpr Vector2& operator*=(float s) {
        x *= s, y *= s;
        return *this;
    }
};
constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
// Multiplies component by component, for example to apply a separate scale to each axis; Dot gives
// the scalar product.
constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
constexpr Vector2 operator*(Vector2 a, float s) { return {a.x * s, a.y * s}; }
constexpr Vector2 operator*(float s, Vector2 a) { return a * s; }
// The divisor isn't checked, so the caller has to rule out zero, as Normalize does.
constexpr Vector2 operator/(Vector2 a, float s) { return {a.x / s, a.y / s}; }
constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
inline float Length(Vector2 a) { return std::sqrt(Dot(a, a)); }
// Returns zero for a zero vector.
inline Vector2 Normalize(Vector2 a) {
    const float length = Length(a);
    // The limit also catches vectors too short to have a reliable direction. (3, 4) has length 5
    // and becomes (0.6, 0.8).
    return length > 1e-5f ? a / length : Vector2();
}

struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3& operator+=(Vector3 o) {
        x += o.x, y += o.y, z += o.z;
        return *this;
    }
    constexpr Vector3& operator-=(Vector3 o) {
        x -= o.x, y -= o.y, z -= o.z;
        return *this;
    }
    constexpr Vector3& operator*=(float s) {
        x *= s, y *= s, z *= s;
        return *this;
    }

    static constexpr Vector3 One() { return {1, 1, 1}; }
    static constexpr Vector3 Up() { return {0, 1, 0}; }
    static constexpr Vector3 Right() { return {1, 0, 0}; }
    static constexpr Vector3 Forward() { return {0, 0, 1}; }
    static constexpr Vector3 Back() { return {0, 0, -1}; }
};
constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
constexpr Vector3 operator*(Vector3 a, float s) { return {a.x * s, a.y * s, a.z * s}; }
constexpr Vector3 operator*(float s, Vector3 a) { return a * s; }
constexpr Vector3 operator/(Vector3 a, float s) { return {a.x / s, a.y / s, a.z / s}; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// The order of the arguments decides the sign: Cross(Right(), Up()) is Forward(), and swapping
// them gives Back().
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Length(Vector3 a) { return std::sqrt(Dot(a, a)); }
// Returns zero for a zero vector.
inline Vector3 Normalize(Vector3 a) {
    const float length = Length(a);
    return length > 1e-5f ? a / length : Vector3{};
}
// t isn't clamped, so values outside 0 to 1 extrapolate: from 0 to 10, a t of 1.5 gives 15.
constexpr Vector3 Lerp(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }
constexpr Vector2 Lerp(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }

// Has just the operations needed for weighted sums; w is treated like the other components.
struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr bool operator==(const Vector4&) const = default;
};
constexpr Vector4 operator+(Vector4 a, Vector4 b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }
constexpr Vector4 operator*(Vector4 a, float s) { return {a.x * s, a.y * s, a.z * s, a.w * s}; }

// Channels from 0 to 1.
struct Color {
    // The default is opaque white, which leaves another colour unchanged when multiplied with it.
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;

    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    // The colour channels are zero too, so halfway from here to White() is a half-transparent
    // grey, not a half-transparent white.
    static constexpr Color Clear() { return {0, 0, 0, 0}; }
};
constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
// Scales alpha as well, so this fades a colour and darkens it at the same time.
constexpr Color operator*(Color a, float s) { return {a.r * s, a.g * s, a.b * s, a.a * s}; }
constexpr Color Lerp(Color a, Color b, float t) {
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

// Channels from 0 to 255, as in vertices, files and messages.
struct Color32 {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr Color32() = default;
    constexpr Color32(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha)
        : r(red), g(green), b(blue), a(alpha) {}
    // Implicit, like the conversion back, so a Color32 can be passed to the functions for Color
    // and their result stored in a Color32 again.
    constexpr Color32(Color c) : r(ToByte(c.r)), g(ToByte(c.g)), b(ToByte(c.b)), a(ToByte(c.a)) {}
    constexpr operator Color() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
    constexpr bool operator==(const Color32&) const = default;

private:
    static constexpr std::uint8_t ToByte(float v) {
        // Clamps before the cast, because a float outside the byte's range has no defined
        // conversion. Adding 0.5 rounds to the nearest value: 0.5 becomes 127.5 + 0.5 = 128. A
        // byte converted to Color and back therefore stays the same.
        return static_cast<std::uint8_t>(v <= 0 ? 0 : v >= 1 ? 255 : v * 255 + 0.5f);
    }
};

// (x, y) is the lower-left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr bool operator==(const Rect&) const = default;
    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    // The left and bottom edges belong to the rectangle, the right and top edges don't, so a point
    // on the border of two adjacent rectangles is in just one of them. A rectangle without width
    // or height contains nothing.
    constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
};

} // namespace engine
