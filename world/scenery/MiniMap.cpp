/*
 * Draws a land model from straight above into pixel arrays and turns these into two pictures.
 * SeeFromAbove rasterizes the triangles through Draw, which keeps the highest surface of each
 * pixel. MakeMiniMap does this twice, with and without the height limit, mixes the results and
 * adds outlines, a tint and a rim. MakeTreasureMap only recolours that finished picture, so it
 * comes second. GetPlaceOnMap is the one conversion from world positions to pixels, which keeps
 * land, rim and cross aligned.
 */
#include "world/scenery/MiniMap.h"

#include "world/scenery/Site.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

constexpr int size = 512, margin = 8; // in pixels; the client keeps this margin free of icons

// Returns pixel coordinates from the upper left.
Vector2 GetPlaceOnMap(float x, float z, const MiniMapArea& area) {
    // The 496 pixels between the margins span the area. Since x is subtracted, minX lands at pixel
    // 504 and the opposite edge at 8, while minZ lands at the top.
    const float scale = (size - margin * 2) / area.size;
    return {size - margin - (x - area.minX) * scale, margin + (z - area.minZ) * scale};
}

// One colour and one height per pixel, row by row from the top. The start height of -100 lets any
// surface above it replace the background.
struct View {
    std::vector<Color> colors = std::vector<Color>(size * size, FromHex(0x8FB070));
    std::vector<float> heights = std::vector<float>(size * size, -100);
};

void Draw(View& view, const Mesh& mesh, float highest, const MiniMapArea& area, bool isWater = false) {
    const Vector3 sun = Normalize(Vector3{0.5f, 1, -0.35f});
    const auto getPixel = [=](Vector3 p) { return GetPlaceOnMap(p.x, p.z, area); };
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
        const Vertex *a = &mesh.vertices[mesh.indices[i]], *b = &mesh.vertices[mesh.indices[i + 1]],
                     *c = &mesh.vertices[mesh.indices[i + 2]];
        if (std::max({a->position.y, b->position.y, c->position.y}) > highest)
            continue;
        const Vector2 pa = getPixel(a->position), pb = getPixel(b->position), pc = getPixel(c->position);
        // Twice the signed area in pixels. Dividing by it makes the weights positive inside the
        // triangle for either winding. Triangles seen edge-on have almost no area and are skipped
        // before that division.
        const float area = (pb.x - pa.x) * (pc.y - pa.y) - (pb.y - pa.y) * (pc.x - pa.x);
        if (std::abs(area) < 1e-4f)
            continue;
        const auto clip = [](float value) { return std::clamp(static_cast<int>(value), 0, size - 1); };
        // Clamping keeps the loops inside the arrays. A triangle wholly beyond the picture still
        // visits pixels at its border, where the weight test rejects them.
        for (int y = clip(std::min({pa.y, pb.y, pc.y})); y <= clip(std::max({pa.y, pb.y, pc.y}) + 1); ++y)
            for (int x = clip(std::min({pa.x, pb.x, pc.x})); x <= clip(std::max({pa.x, pb.x, pc.x}) + 1); ++x) {
                const Vector2 p{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
                const float u = ((p.x - pa.x) * (pc.y - pa.y) - (p.y - pa.y) * (pc.x - pa.x)) / area,
                            v = ((pb.x - pa.x) * (p.y - pa.y) - (pb.y - pa.y) * (p.x - pa.x)) / area, w = 1 - u - v;
                const int place = y * size + x;
                const float height = a->position.y * w + b->position.y * u + c->position.y * v;
                if (std::min({u, v, w}) < 0 || height < view.heights[place])
                    continue;
                const Vector3 normal = Normalize(a->normal * w + b->normal * u + c->normal * v);
                const float light = 0.72f + 0.42f * std::max(Dot(normal, sun), 0.f);
                // The nested mix gives a the share (1 - v) * (1 - u / (1 - v)) = w. The lower
                // bound avoids a division by zero at corner c.
                Color color = Lerp(Lerp(a->color, b->color, u / std::max(1 - v, 1e-5f)), c->color, v);
                const float cover = isWater ? color.a : 1;
                color = color * Color{light, light, light, 1};
                // Shallow water is transparent.
                view.colors[place] = Lerp(view.colors[place], color, SmoothStep(0, 0.5f, cover));
                view.heights[place] = height;
            }
    }
}

View SeeFromAbove(const Model& land, float highest, const MiniMapArea& area) {
    View view;
    for (const Node& node : land.nodes)
        if (node.solidLayer < 0 && (node.name == "Ground" || node.name == "Things"))
            Draw(view, land.meshes[node.mesh], node.name == "Ground" ? 100 : highest, area);
    // Water needs its own pass after the land, as it is blended over the colours already there and
    // dropped where the ground is higher.
    for (const Node& node : land.nodes)
        if (node.name == "Water")
            Draw(view, land.meshes[node.mesh], highest, area, true);
    return view;
}

} // namespace

Picture MakeMiniMap(const Model& land, float highest, float halfSize, const MiniMapArea& area) {
    const View ground = SeeFromAbove(land, highest, area), all = SeeFromAbove(land, 100, area);
    // The greatest x and the least z give the upper left corner. If the area is exactly the shown
    // square, the rim runs from 8 - 7 = 1 to 504 + 7 = 511.
    const Vector2 border{margin - 1, margin - 1}, from = GetPlaceOnMap(halfSize, -halfSize, area) - border,
                                                  to = GetPlaceOnMap(-halfSize, halfSize, area) + border;
    Picture picture(size, size);
    picture.PaintPixels({0, 0, size, size}, [&](Vector2 point, Vector2 half) {
        // Stays one pixel away from the edge, because getStep reads the neighbours at place + 1
        // and place + size.
        const int x = std::clamp(static_cast<int>(point.x + half.x), 1, size - 2),
                  y = std::clamp(static_cast<int>(half.y - point.y), 1, size - 2), place = y * size + x;
        Color color = Lerp(ground.colors[place], all.colors[place], 0.3f);
        // Outlines objects that rise from the ground.
        const auto getStep = [&](int offset) {
            return std::abs(ground.heights[place] - ground.heights[place + offset]);
        };
        const float edge = SmoothStep(0.35f, 1.2f, std::max(getStep(1), getStep(size)));
        color = Lerp(color, FromHex(0x4A3E38), edge * 0.55f);
        color = Lerp(color, FromHex(0xFFF0CC), 0.12f); // paper tint
        const Vector2 pixel{point.x + half.x, half.y - point.y};
        const float toRim = GetDistanceToBox(pixel - (from + to) / 2.f, (to - from) / 2.f, 30);
        color = Lerp(color, FromHex(0xF7E8C4), Cover(std::abs(toRim + 3.5f) - 3, 0.8f));
        color.a = Cover(toRim, 0.8f);
        return color;
    });
    return picture;
}

Picture MakeTreasureMap(const Picture& miniMap, float x, float z) {
    // The cross is measured in pixels.
    constexpr float crossSize = 15, strokeWidth = 4;
    // The cross fits only a mini map that was made with the same area, wholeMap.
    const Vector2 place = GetPlaceOnMap(x, z, wholeMap);
    Picture picture(size, size);
    picture.PaintPixels({0, 0, size, size}, [&](Vector2 point, Vector2 half) {
        const Color seen = miniMap.GetColor({point.x / size + 0.5f, point.y / size + 0.5f});
        const float light = seen.r * 0.35f + seen.g * 0.5f + seen.b * 0.15f;
        Color color = Lerp(FromHex(0x7A5A38), FromHex(0xF6E6BE), SmoothStep(0.2f, 0.85f, light));
        const float toRim = GetDistanceToBox(point, half - Vector2{6, 6}, 24);
        color = Lerp(color, FromHex(0x9C6B3A), SmoothStep(-46, 0, toRim) * 0.6f); // browned edges
        const Vector2 fromCross{point.x + half.x - place.x, half.y - point.y - place.y};
        // The factor 0.7 is about 1 / sqrt(2), so `beside` is the distance to the nearer diagonal,
        // less half a stroke. At (10, 10) the two values are -5 and -4, which is inside; at (10,
        // 0) `beside` is 3, which is outside.
        const float along = std::max(std::abs(fromCross.x), std::abs(fromCross.y)) - crossSize,
                    beside = std::abs(std::abs(fromCross.x) - std::abs(fromCross.y)) * 0.7f - strokeWidth;
        Lay(color, FromHex(0xB3261E), Cover(std::max(along, beside), 1));
        color.a = Cover(toRim, 1);
        return color;
    });
    return picture;
}

} // namespace world
