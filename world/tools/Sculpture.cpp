#include "world/tools/Sculpture.h"

#include "engine/math/Matrix.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

constexpr float reach = 1.7f; // greatest distance of any surface from the centre
const Vector3 lightWay = Normalize(Vector3{-0.45f, 0.85f, 0.6f});

float GetDistance(const Sculpture& sculpture, Vector3 p) {
    float nearest = 1e9f;
    for (const Lump& lump : sculpture)
        nearest = std::min(nearest, lump.solid(p));
    return nearest;
}

// Ray marches in orthographic projection. Rays are identified by their position on the image plane.
class Viewer {
public:
    explicit Viewer(const Sculpture& sculpture) : _sculpture(sculpture) {}

    // Follows a ray from the distance `way`, and returns the distance from the image plane at which a solid is nearer
    // than `nearness`. If the result is at least 2 * `reach`, the ray hits nothing.
    float Advance(Vector2 at, float way, float nearness) {
        constexpr float care = 1.25f; // safety factor, as some solids only approximate their distance
        _leasts.assign(_sculpture.size(), 0);
        for (int step = 0; step < 60 && way < 2 * reach; ++step) {
            const Vector3 point = GetPoint(at, way);
            float distance = 1e9f;
            for (std::size_t i = 0; i < _leasts.size(); ++i)
                if (_leasts[i] < distance && (_leasts[i] = _sculpture[i].solid(point)) < distance) {
                    distance = _leasts[i];
                    _nearest = i;
                }
            if (distance < nearness)
                return way;
            way += distance * 0.9f;
            for (float& least : _leasts)
                least -= distance * 0.9f * care;
        }
        return way;
    }

    Color GetColor(Vector2 at, float way) {
        way = Advance(at, way, 0.002f);
        if (way >= 2 * reach)
            return {0, 0, 0, 0};
        const Vector3 point = GetPoint(at, way);
        const Lump& lump = _sculpture[_nearest];
        const Vector3 normal = GetNormal(lump.solid, point);
        const float light = Dot(normal, lightWay);
        const Vector3 between = Normalize(lightWay - _forward);
        float spark = std::max(Dot(normal, between), 0.f);
        for (int i = 0; i < 5; ++i)
            spark *= spark;
        spark *= lump.gloss;
        const float open = std::clamp(GetDistance(_sculpture, point + normal * 0.12f) / 0.12f, 0.f, 1.f);
        const float shade = (0.62f + 0.2f * open) + 0.3f * std::max(light, -0.3f);
        const auto mix = [=](float value, float tint) {
            return std::clamp(value * (shade + tint * (1 - shade)) + spark, 0.f, 1.f);
        };
        return {mix(lump.color.r, 0.1f), mix(lump.color.g, 0.05f), mix(lump.color.b, 0.25f), 1};
    }

private:
    Vector3 GetPoint(Vector2 at, float way) const { return _right * at.x + _up * at.y + _forward * (way - reach); }

    const Sculpture& _sculpture;
    std::vector<float> _leasts; // lower bounds of the distance to each solid, so that only near ones are evaluated
    std::size_t _nearest = 0;
    const Quaternion _turn = Quaternion::Euler({0, 24, 0}) * Quaternion::Euler({-24, 0, 0});
    const Vector3 _right = _turn * Vector3{1, 0, 0}, _up = _turn * Vector3{0, 1, 0},
                  _forward = _turn * Vector3{0, 0, -1};
};

} // namespace

Picture DrawSculpture(const Sculpture& sculpture, int size) {
    Viewer viewer(sculpture);
    // Estimates the bounds with a coarse grid of rays.
    constexpr int looks = 40;
    constexpr float lookSize = 2 * reach / looks;
    Vector2 low{reach, reach}, high{-reach, -reach};
    for (int y = 0; y < looks; ++y)
        for (int x = 0; x < looks; ++x) {
            const Vector2 at =
                Vector2{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f} * lookSize - Vector2{reach, reach};
            if (viewer.Advance(at, 0, lookSize / 2) >= 2 * reach)
                continue;
            low = {std::min(low.x, at.x), std::min(low.y, at.y)};
            high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        }
    const Vector2 middle = (low + high) * 0.5f;
    const float half = std::max(high.x - low.x, high.y - low.y) * 0.52f + lookSize; // margin for edges that no ray hit

    // Neighbouring rays are free for about the same distance, so each block of them shares its first steps.
    constexpr int samples = 2, block = 8;
    const int lines = size * samples, blocks = (lines + block - 1) / block;
    const float lineSize = 2 * half / static_cast<float>(lines);
    const auto getPlace = [&](float x, float y) { return middle + Vector2{x * lineSize - half, y * lineSize - half}; };
    std::vector<float> clear;
    for (int y = 0; y < blocks; ++y)
        for (int x = 0; x < blocks; ++x)
            clear.push_back(
                viewer.Advance(getPlace((static_cast<float>(x) + 0.5f) * block, (static_cast<float>(y) + 0.5f) * block),
                               0, lineSize * block * 0.72f));
    Picture picture(size, size);
    picture.Paint(
        {0, 0, 1, 1},
        [&](Vector2 at) {
            const Vector2 line = at * static_cast<float>(lines);
            const float way = clear[static_cast<std::size_t>(static_cast<int>(line.y) / block * blocks +
                                                             static_cast<int>(line.x) / block)];
            return way >= 2 * reach ? Color{0, 0, 0, 0} : viewer.GetColor(getPlace(line.x, line.y), way);
        },
        samples);
    picture.AddEdge(static_cast<float>(size) / 50);
    return picture;
}

} // namespace world
