/*
 * Composes small functions into pictures. Shapes give a distance for a point and are combined by
 * minima and maxima, or by changing the point before it is passed on; Icon turns a shape into a
 * brush, and brushes wrap other brushes in the same way. The returned functions own copies of what
 * they were made from, so they may outlive the arguments. No pixel is computed here until
 * PaintAreas hands the finished brushes to a Picture.
 */
#include "world/ui/Brushes.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace world {

Shape Disc(Vector2 center, float radius) {
    return [=](Vector2 p) { return Length(p - center) - radius; };
}

// The thickness is centred on the radius: Ring(0.7, 0.18) covers distances from 0.61 to 0.79.
Shape Ring(float radius, float thickness) {
    return [=](Vector2 p) { return std::abs(Length(p) - radius) - thickness / 2; };
}

Shape Line(Vector2 from, Vector2 to, float thickness) {
    return [=](Vector2 p) {
        const Vector2 way = to - from;
        // The place of the nearest point on the line, 0 at `from` and 1 at `to`. The clamp makes
        // the ends round. The two ends must differ, because their squared distance is the divisor.
        const float share = std::clamp(Dot(p - from, way) / Dot(way, way), 0.f, 1.f);
        return Length(p - from - way * share) - thickness / 2;
    };
}

Shape Block(Vector2 center, Vector2 halfSize, float radius) {
    return [=](Vector2 p) { return GetDistanceToBox(p - center, halfSize, radius); };
}

Shape Polygon(std::vector<Vector2> corners) {
    return [corners = std::move(corners)](Vector2 p) {
        float nearest = 1e9f;
        bool inside = false;
        // `j` trails `i` and starts at the last corner, so that the closing edge is included.
        for (std::size_t i = 0, j = corners.size() - 1; i < corners.size(); j = i++) {
            const Vector2 a = corners[i], b = corners[j], way = b - a;
            const float share = std::clamp(Dot(p - a, way) / Dot(way, way), 0.f, 1.f);
            nearest = std::min(nearest, Length(p - a - way * share));
            // Counts the edges to the right of the point; an odd number means inside. A corner
            // level with the point counts as not above it, so a crossing at a corner isn't counted
            // twice, and level edges never reach the division by `way.y`.
            if ((a.y > p.y) != (b.y > p.y) && p.x < way.x * (p.y - a.y) / way.y + a.x)
                inside = !inside;
        }
        return inside ? -nearest : nearest;
    };
}

Shape Star(int points, float outer, float inner) {
    std::vector<Vector2> corners;
    for (int i = 0; i < 2 * points; ++i) {
        // Corners alternate between the two radii, clockwise from the top. With 5 points, there
        // are ten corners, 36 degrees apart.
        const float angle = halfTurn * static_cast<float>(i) / static_cast<float>(points);
        corners.push_back(Vector2{std::sin(angle), std::cos(angle)} * (i % 2 ? inner : outer));
    }
    return Polygon(std::move(corners));
}

Shape Join(std::initializer_list<Shape> shapes) {
    // The list's elements live only until the end of the caller's expression, so they are copied
    // into a vector.
    return [shapes = std::vector<Shape>(shapes)](Vector2 p) {
        float nearest = 1e9f;
        for (const Shape& shape : shapes)
            nearest = std::min(nearest, shape(p));
        return nearest;
    };
}

Shape Cut(Shape shape, Shape hole) {
    return [shape = std::move(shape), hole = std::move(hole)](Vector2 p) { return std::max(shape(p), -hole(p)); };
}

Shape Turn(Shape shape, float degrees) {
    const float angle = degrees * halfTurn / 180, c = std::cos(angle), s = std::sin(angle);
    // Turns the point clockwise, which turns the shape anticlockwise: at 90 degrees, the point (0,
    // 1) reads the shape at (1, 0).
    return [=, shape = std::move(shape)](Vector2 p) { return shape({p.x * c + p.y * s, p.y * c - p.x * s}); };
}

Shape Move(Shape shape, Vector2 by) {
    return [=, shape = std::move(shape)](Vector2 p) { return shape(p - by); };
}

Brush Panel(const PanelLook& look) {
    return [=](Vector2 p, Vector2 half) {
        const float out = GetDistanceToBox(p, half - Vector2{look.margin, look.margin}, look.radius);
        const float height = (p.y / half.y + 1) / 2;
        Color c{0, 0, 0, 0};
        Lay(c, Lerp(look.bottom, look.top, height), Cover(out, 0.6f));
        if (look.rimWidth > 0) {
            const Color rim = Lerp(look.rim * Color{0.78f, 0.74f, 0.68f, 1}, look.rim, height);
            // The rim lies just within the panel's edge: with a width of 2, the value is negative
            // for `out` between -2 and 0.
            Lay(c, rim, Cover(std::abs(out + look.rimWidth / 2) - look.rimWidth / 2, 0.6f));
        }
        return c;
    };
}

Brush Icon(Shape shape, Color color, float edge) {
    return [=, shape = std::move(shape)](Vector2 p, Vector2 half) {
        // The shape is asked in its own units, and the distance is scaled back to pixels. This
        // keeps the outline equally wide at any sprite size.
        const float out = shape(p / half.y) * half.y;
        const Color dark{color.r * 0.28f, color.g * 0.26f, color.b * 0.34f, color.a};
        const Color light = Lerp(color, {1, 1, 1, color.a}, 0.55f);
        Color c{0, 0, 0, 0};
        if (edge > 0)
            Lay(c, dark, Cover(out - edge, 0.6f));
        const Color body = Lerp(Lerp(color, dark, 0.25f), light, std::clamp(p.y / half.y * 0.6f + 0.45f, 0.f, 1.f));
        Lay(c, body, Cover(out, 0.6f));
        return c;
    };
}

Brush Flat(Color color) {
    return [=](Vector2, Vector2) { return color; };
}

Brush Overlay(std::initializer_list<Brush> brushes) {
    return [brushes = std::vector<Brush>(brushes)](Vector2 p, Vector2 half) {
        Color c{0, 0, 0, 0};
        for (const Brush& brush : brushes)
            Lay(c, brush(p, half), 1);
        return c;
    };
}

const PanelLook& GetCreamPanel() {
    static const PanelLook look{FromHex(0xFFFDF5), FromHex(0xF1E4C6), FromHex(0xC99A4E)};
    return look;
}

const PanelLook& GetNavyPanel() {
    static const PanelLook look{FromHex(0x35578A) * Color{1, 1, 1, 0.92f}, FromHex(0x1C2F52) * Color{1, 1, 1, 0.92f},
                                FromHex(0xF2CB6C)};
    return look;
}

PanelLook WithColors(PanelLook look, Color top, Color bottom) {
    look.top = top;
    look.bottom = bottom;
    return look;
}

Brush Put(Brush brush, Vector2 center, float halfSize) {
    return [=](Vector2 p, Vector2) {
        const Vector2 place = p - center;
        // The inner brush sees a square area of its own, and whatever it would draw beyond that is
        // cut off.
        return std::max(std::abs(place.x), std::abs(place.y)) < halfSize ? brush(place, {halfSize, halfSize})
                                                                         : Color{0, 0, 0, 0};
    };
}

Brush Inset(const Sides& space, Brush brush) {
    return [=, brush = std::move(brush)](Vector2 p, Vector2 half) {
        // With y upwards, a space of 10 at the bottom moves the centre up by 5 and reduces half
        // the height by 5, so the upper edge stays in place.
        const Vector2 center = Vector2{space.left - space.right, space.bottom - space.top} * 0.5f;
        const Vector2 inner = half - Vector2{space.left + space.right, space.top + space.bottom} * 0.5f;
        const Vector2 place = p - center;
        return std::abs(place.x) < inner.x && std::abs(place.y) < inner.y ? brush(place, inner) : Color{0, 0, 0, 0};
    };
}

Brush Fade(const Sides& widths, Brush brush) {
    return [=, brush = std::move(brush)](Vector2 p, Vector2 half) {
        Color c = brush(p, half);
        // Pairs each width with the point's distance from that side. The factors multiply, so
        // corners fade twice.
        for (const auto& [width, way] : {Vector2{widths.left, half.x + p.x},
                                         {widths.right, half.x - p.x},
                                         {widths.top, half.y - p.y},
                                         {widths.bottom, half.y + p.y}})
            if (width > 0)
                c.a *= SmoothStep(0, width, way);
        return c;
    };
}

void PaintAreas(Picture& picture, const std::vector<Area>& areas) {
    for (const Area& area : areas)
        picture.PaintPixels({area.x, area.y, area.width, area.height}, area.brush);
}

} // namespace world
