/*
 * Computes the colour of one point of a village at a lake, from shapes given as signed distances
 * and laid over each other from back to front. PaintVillage is the entry point: above the shore it
 * takes the land as it is, below it the land mirrored and blurred, and in both cases the pier goes
 * on top. Painter holds just the softness of edges and the share of night. Windows and the lamp
 * set their colours themselves, while the other parts are darkened by Dim.
 */
#include "world/ui/VillagePicture.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

struct Cottage {
    float x, y, size; // `size` is the height of the walls
    float depth;      // length of the visible side, in sizes; negative if it is at the left
    std::uint32_t roof;
};

// From back to front.
constexpr Cottage houses[] = {{-0.52f, 0.12f, 0.1f, 1.5f, 0x7A5F96},   {0.34f, 0.125f, 0.1f, -1.6f, 0xC2573F},
                            {-0.06f, 0.11f, 0.125f, 1.5f, 0x3F7A9C}, {-0.78f, 0.045f, 0.115f, 1.5f, 0xC2573F},
                            {0.72f, 0.05f, 0.12f, -1.6f, 0x7A5F96},  {-0.3f, 0.035f, 0.14f, 1.4f, 0xD08A3C},
                            {0.44f, 0.03f, 0.135f, -1.3f, 0xC2573F}};

struct Tree {
    Vector2 middle;
    float radius;
};
// PaintLand splits these at height 0.2: the four higher ones are laid before the hill and the
// houses, the other three after them. Moving a tree across that height changes what it covers.
constexpr Tree trees[] = {{{-0.94f, 0.12f}, 0.09f}, {{-0.66f, 0.24f}, 0.07f}, {{-0.24f, 0.25f}, 0.075f},
                          {{0.2f, 0.24f}, 0.08f},   {{0.56f, 0.25f}, 0.075f}, {{0.92f, 0.14f}, 0.095f},
                          {{0.1f, 0.08f}, 0.055f}};

constexpr Color dusk{0.3f, 0.36f, 0.62f, 1};

class Painter {
public:
    Painter(float pixel, float night) : _soft(0.7f * pixel), _night(night) {}

    // Houses, trees and the tower, without the pier.
    Color PaintLand(Vector2 at) const {
        Color c{0, 0, 0, 0};
        // Half an ellipse, 0.16 high and reaching to about 1.15 on either side. The max keeps the
        // root from getting a negative number farther out.
        const float hill = 0.16f * std::sqrt(std::max(1 - at.x * at.x / 1.32f, 0.f));
        LayTower(c, at - Vector2{1.36f, 0.015f});
        for (const Tree& tree : trees)
            if (tree.middle.y > 0.2f)
                LayTree(c, at, tree);
        Lay(c, Dim(Lerp(FromHex(0x5E9350), FromHex(0xA9CC6A), at.y / 0.16f)), Edge(std::max(at.y - hill, -at.y)));
        for (const Cottage& house : houses)
            LayHouse(c, at, house);
        for (const Tree& tree : trees)
            if (tree.middle.y <= 0.2f)
                LayTree(c, at, tree);
        // The beach
        const float sand =
            0.006f + 0.022f * std::sqrt(std::max(1 - at.x * at.x / 1.2f, 0.f)) + 0.004f * std::sin(at.x * 17);
        Lay(c, Dim(FromHex(0xEAD6A8)), Edge(std::max(at.y - sand, std::max(std::abs(at.x) - 1.08f, -at.y))));
        return c;
    }

    // The pier leads from the shore towards the viewer.
    void LayPier(Color& c, Vector2 at) const {
        constexpr float length = 0.26f;
        const float near = -at.y / length; // 0 at the shore, 1 at the end
        // At the end, where `near` is 1, the middle is 0.22 and the half width 0.085. The front
        // below repeats these two numbers, so it has to follow any change here.
        const float middle = 0.12f + 0.1f * near, halfWidth = 0.035f + 0.05f * near;
        const float deck = std::max(std::abs(at.x - middle) - halfWidth, std::max(at.y - 0.01f, -at.y - length));
        const float front = std::max(std::abs(at.x - 0.22f) - 0.085f, std::abs(at.y + length + 0.012f) - 0.012f);
        Lay(c, Dim(FromHex(0x6E4A34)), Edge(front));
        // The root makes the boards longer towards the viewer, with about eight from the shore to
        // the end. Above the shore `near` is negative, hence the max.
        const float board = std::sin(150 * std::sqrt(std::max(near, 0.f)) * 0.35f);
        Lay(c, Dim(Lerp(FromHex(0xC99A66), FromHex(0xA87848), SmoothStep(0.6f, 0.95f, board))), Edge(deck));
        for (const float post : {0.08f, 0.5f, 1.f})
            for (const float side : {-1.f, 1.f}) {
                const Vector2 foot{0.12f + 0.1f * post + side * (0.04f + 0.052f * post), -length * post};
                const float size = 0.4f + 0.6f * post;
                const Vector2 from = at - foot;
                Lay(c, Dim(FromHex(0x7C5638)),
                    Edge(std::max(std::abs(from.x) - 0.011f * size, std::abs(from.y + 0.01f * size) - 0.055f * size)));
            }
        // The lamp
        const Vector2 lamp = at - Vector2{0.315f, -length};
        const Color iron = FromHex(0x4A3A3A);
        Lay(c, iron, Edge(std::max(std::abs(lamp.x) - 0.008f, std::abs(lamp.y - 0.09f) - 0.12f)));
        const Vector2 flame = lamp - Vector2{0, 0.235f};
        // The glow reaches 0.16 from the flame and fades to nothing there. Its opacity at the
        // centre is 0.4 by day and 0.9 at night.
        Lay(c, FromHex(0xFFD98A), (0.4f + 0.5f * _night) * std::pow(std::max(1 - Length(flame) / 0.16f, 0.f), 2.f));
        Lay(c, iron, Edge(GetDistanceToBox(flame, {0.023f, 0.029f}, 0.004f)));
        Lay(c, FromHex(0xFFF0B0), Edge(GetDistanceToBox(flame, {0.016f, 0.022f}, 0.003f)));
        Lay(c, iron, Edge(std::max(std::abs(flame.x) + (flame.y - 0.05f) * 1.6f, 0.026f - flame.y)));
    }

private:
    float Edge(float distance) const { return Cover(distance, _soft); }
    Color Dim(Color color) const { return Lerp(color, color * dusk, _night); }

    void LayTree(Color& c, Vector2 at, const Tree& tree) const {
        const Vector2 from = (at - tree.middle) * (1 / tree.radius);
        // The balls reach 1 radius to the sides at most, so the limit leaves room for the soft
        // edge.
        if (std::abs(from.x) > 1.1f || std::abs(from.y) > 1.1f)
            return;
        constexpr Vector2 balls[] = {{-0.5f, -0.2f}, {0.5f, -0.25f}, {0, -0.1f}, {-0.25f, 0.35f}, {0.3f, 0.3f}};
        for (const Vector2 ball : balls) {
            const Vector2 way = from - ball;
            const float light = std::clamp(0.5f + 0.7f * way.y - 0.5f * way.x + 0.2f * from.y, 0.f, 1.f);
            // Multiplying by the radius returns to picture units, so that edges are equally soft
            // on trees of any size. LayHouse does the same with the size of the house.
            Lay(c, Dim(Lerp(FromHex(0x3F7A42), FromHex(0xA6D062), light)), Edge((Length(way) - 0.5f) * tree.radius));
        }
    }

    void LayHouse(Color& c, Vector2 at, const Cottage& house) const {
        const float side = house.depth < 0 ? -1.f : 1.f, length = std::abs(house.depth);
        // In wall heights from the middle of the front's foot, mirrored so that the visible side
        // is at positive x. For the house at 0.34 with size 0.1 and depth -1.6, a point at 0.24
        // gets x 1, which is on that side.
        const Vector2 p{(at.x - house.x) * side / house.size, (at.y - house.y) / house.size};
        // `half` is half the width of the front. A slope of 1.25 over 0.62 puts the ridge at
        // 1.775.
        constexpr float half = 0.62f, slope = 1.25f, ridge = 1 + half * slope;
        if (p.x < -1 || p.x > half + length + 0.4f || p.y < -0.2f || p.y > ridge + 0.6f)
            return;
        const auto lay = [&](Color color, float distance) { Lay(c, color, Edge(distance * house.size)); };
        const auto box = [&](float x, float y, float halfWidth, float halfHeight) {
            return std::max(std::abs(p.x - x) - halfWidth, std::abs(p.y - y) - halfHeight);
        };
        const Color beam = Dim(FromHex(0x7A5038)), roof = FromHex(house.roof);
        const Color pane = Lerp(FromHex(0x54789A), FromHex(0xFFD27A), _night);
        // Chimney, side, and the roof above it
        lay(Dim(FromHex(0xA89A90)), box(length * 0.6f, ridge, 0.09f, 0.3f));
        lay(Dim(FromHex(0xDCC4A4)), box((half + length) / 2 + 0.3f, 0.5f, (length - half) / 2 + 0.3f, 0.5f));
        lay(beam, box(half + length * 0.5f, 0.08f, length * 0.5f, 0.05f));
        for (const float window : {0.3f, 0.7f}) {
            lay(beam, box(half + length * window, 0.52f, 0.17f, 0.22f));
            lay(pane, box(half + length * window, 0.52f, 0.12f, 0.17f));
        }
        // `up` goes from 0 at the eaves to 1 at the ridge, while `start` goes from 0.7 to 0. The
        // roof is therefore a slanted area whose front edge follows the gable.
        const float up = (p.y - 0.92f) / (ridge - 0.92f), start = (half + 0.08f) * (1 - up);
        const Color tiles = Lerp(roof, FromHex(0xFFF0D0), 0.1f + 0.16f * up - 0.1f * (std::sin(p.y * 26) > 0.4f));
        lay(Dim(tiles), std::max(std::max(start - p.x, p.x - start - length - 0.06f), std::max(-up, up - 1)));
        // The front, with its beams
        const float gable = std::max(std::abs(p.x) - half, std::max(-p.y, p.y - 1 - (half - std::abs(p.x)) * slope));
        lay(Dim(Lerp(FromHex(0xF0DCB8), FromHex(0xFFF8E6), p.y / ridge)), gable);
        for (const float beamDistance :
             {box(0, 1, half, 0.045f), box(-half + 0.05f, 0.5f, 0.05f, 0.5f), box(half - 0.05f, 0.5f, 0.05f, 0.5f),
              box(0, 0.05f, half, 0.05f), std::max(box(0, 1.35f, 0.045f, 0.35f), gable)})
            lay(beam, beamDistance);
        lay(beam, box(-0.24f, 0.36f, 0.17f, 0.36f));
        lay(Dim(FromHex(0x3F8C86)), box(-0.24f, 0.34f, 0.12f, 0.32f));
        lay(beam, box(0.28f, 0.58f, 0.18f, 0.2f));
        lay(pane, box(0.28f, 0.58f, 0.13f, 0.15f));
        const float edge = p.y - 1 - (half - std::abs(p.x)) * slope;
        // `edge` is measured vertically. The factor 0.62 turns it into the distance across the
        // slope, as 1 / sqrt(1 + 1.25 * 1.25) is about 0.62.
        lay(Dim(Lerp(roof, FromHex(0x3A2A30), 0.25f)),
            std::max(std::abs(edge - 0.03f) * 0.62f - 0.07f, std::max(std::abs(p.x) - half - 0.09f, 0.82f - p.y)));
    }

    // The ruin, on an island of its own.
    void LayTower(Color& c, Vector2 at) const {
        if (std::abs(at.x) > 0.3f || at.y > 0.7f)
            return;
        const float land = 0.055f * std::sqrt(std::max(1 - at.x * at.x / 0.045f, 0.f));
        // The tower narrows upwards. Because of the limit of 0.7 above, the half width is at least
        // 0.064 here and can be used as a divisor.
        const float halfWidth = 0.085f - 0.03f * at.y, side = at.x / halfWidth;
        const float top = 0.46f + 0.035f * std::sin(side * 2.4f + 0.9f) + 0.02f * (std::sin(side * 9) > 0);
        // Rows are 0.036 high, and the row's number shifts the joints against those of the next
        // row. `gap` is 1 on a stone and falls to 0 in the joints.
        const float row = std::floor(at.y / 0.036f), joint = std::abs(std::sin(side * 5 + row * 1.7f));
        const float gap =
            std::min(std::abs(at.y / 0.036f - row - 0.5f) < 0.42f ? 1.f : 0.f, SmoothStep(0, 0.2f, joint));
        const Color stone = Lerp(FromHex(0x8A8794), FromHex(0xE2DACE), SmoothStep(0.9f, -0.8f, side));
        Lay(c, Dim(stone * Color{0.86f + 0.14f * gap, 0.86f + 0.14f * gap, 0.88f + 0.12f * gap, 1}),
            Edge(std::max(std::abs(at.x) - halfWidth, std::max(at.y - top, -at.y))));
        for (const float y : {0.2f, 0.36f})
            Lay(c, Lerp(FromHex(0x4A4A60), FromHex(0xFFD27A), _night),
                Edge(GetDistanceToBox(at - Vector2{-0.01f, y}, {0.016f, 0.032f}, 0.015f)));
        // Laid after the tower, so that the grass covers its foot.
        Lay(c, Dim(Lerp(FromHex(0x5E9350), FromHex(0xA9CC6A), at.y / 0.05f)), Edge(std::max(at.y - land, -at.y)));
    }

    float _soft, _night;
};

} // namespace

Color PaintVillage(Vector2 at, float pixel, float night) {
    const Painter painter(pixel, night);
    Color c{0, 0, 0, 0};
    if (at.y >= 0) {
        c = painter.PaintLand(at);
    } else {
        // The reflection is blurred vertically, and broken by ripples that widen towards the viewer.
        constexpr int samples = 5;
        const float ripple = 0.004f * std::sin(160 * std::sqrt(-at.y)) * (1 - at.y * 6);
        for (int i = 0; i < samples; ++i) {
            const float blur = 1 + 0.09f * static_cast<float>(i - samples / 2);
            // The factor 1.2 shortens the reflection: a point 0.1 below the shore shows the land
            // at 0.12, give or take 18 percent for the blur.
            const Color mirrored = painter.PaintLand({at.x + ripple, -at.y * 1.2f * blur});
            // Colours are summed in proportion to their opacity, so that empty samples, which are
            // black, don't darken the outlines.
            c = {c.r + mirrored.r * mirrored.a, c.g + mirrored.g * mirrored.a, c.b + mirrored.b * mirrored.a,
                 c.a + mirrored.a};
        }
        // Divides by the summed opacity, which is why points without any are left out. The
        // reflection is half opaque at most, and gone from y -0.45 downwards.
        if (c.a > 0)
            c = {c.r / c.a, c.g / c.a, c.b / c.a, c.a / samples * 0.5f * SmoothStep(-0.45f, -0.02f, at.y)};
    }
    // Laid last and for both halves: the pier isn't blurred, and the lamp's glow, centred at y
    // -0.025 with a radius of 0.16, reaches above the shore.
    painter.LayPier(c, at);
    return c;
}

} // namespace world
