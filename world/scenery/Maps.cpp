#include "world/scenery/Maps.h"

#include "engine/math/Noise.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <string_view>

namespace world {
namespace {

// Noise that repeats after so many waves.
float GetRepeatingNoise(Vector2 at, float waves, float seed) {
    const auto noise = [&](float x, float y) { return engine::PerlinNoise(x * waves + seed, y * waves + seed * 2); };
    return std::lerp(std::lerp(noise(at.x, at.y), noise(at.x - 1, at.y), at.x),
                     std::lerp(noise(at.x, at.y - 1), noise(at.x - 1, at.y - 1), at.x), at.y);
}

// Distance to the nearest and to the second of points that lie in a grid of so many cells and repeat.
Vector2 GetCells(Vector2 at, int cells) {
    Vector2 nearest{9, 9};
    const Vector2 p = at * static_cast<float>(cells);
    for (int dz = -1; dz <= 1; ++dz)
        for (int dx = -1; dx <= 1; ++dx) {
            const int x = static_cast<int>(std::floor(p.x)) + dx, z = static_cast<int>(std::floor(p.y)) + dz;
            Dice dice(static_cast<std::uint32_t>((x + cells) % cells * 57 + (z + cells) % cells * 131 + 7) *
                      2654435761u);
            dice.Roll();
            const Vector2 point{static_cast<float>(x) + dice.Roll(0.2f, 0.8f),
                                static_cast<float>(z) + dice.Roll(0.2f, 0.8f)};
            const float distance = Length(p - point);
            if (distance < nearest.x)
                nearest = {distance, nearest.x};
            else
                nearest.y = std::min(nearest.y, distance);
        }
    return nearest;
}

std::vector<std::uint8_t> MakeGroundPicture() {
    Picture picture(256, 256);
    picture.Paint(
        {0, 0, 1, 1},
        [](Vector2 at) {
            const float fine = GetRepeatingNoise(at, 40, 3), soft = GetRepeatingNoise(at, 9, 8);
            const float grass = 0.5f + (GetRepeatingNoise({at.x, at.y}, 26, 5) - 0.5f) * 0.35f + (soft - 0.5f) * 0.25f;
            const Vector2 pebble = GetCells(at, 22), paving = GetCells(at, 7);
            const float earth = 0.47f + (soft - 0.5f) * 0.2f + (fine - 0.5f) * 0.12f +
                                0.09f * SmoothStep(0.34f, 0.2f, pebble.x) * SmoothStep(0.45f, 0.6f, soft);
            const float stone =
                std::lerp(0.3f, 0.52f + (fine - 0.5f) * 0.12f, SmoothStep(0.02f, 0.13f, paving.y - paving.x)) +
                0.05f * SmoothStep(0.5f, 0.1f, paving.x);
            return Color{grass, earth, stone, 1};
        },
        1);
    return picture.ToPng();
}

std::vector<std::uint8_t> MakeWaterPicture() {
    Picture picture(128, 128);
    picture.Paint(
        {0, 0, 1, 1},
        [](Vector2 at) {
            const auto height = [](Vector2 p) {
                return GetRepeatingNoise({p.x - std::floor(p.x), p.y - std::floor(p.y)}, 6, 2) +
                       0.5f * GetRepeatingNoise({p.x - std::floor(p.x), p.y - std::floor(p.y)}, 13, 4);
            };
            constexpr float step = 1 / 128.f;
            const float here = height(at);
            return Color{std::clamp(0.5f + (height(at + Vector2{step, 0}) - here) * 4, 0.f, 1.f),
                         std::clamp(0.5f + (height(at + Vector2{0, step}) - here) * 4, 0.f, 1.f),
                         std::clamp((here - 0.4f) / 0.7f, 0.f, 1.f), 1};
        },
        1);
    return picture.ToPng();
}

} // namespace

void AddMaps(Files& files) {
    const std::vector<std::uint8_t> ground = MakeGroundPicture(), water = MakeWaterPicture();
    const auto add = [&](std::string_view name, const Site& site, bool changes) {
        for (const std::string_view time : {"", "_eve", "_night"}) {
            const std::string folder = "models/map/" + std::string(name) + std::string(time) + "/";
            const auto addText = [&](const char* file, std::string_view text) {
                files.Add(folder + file, {text.begin(), text.end()});
            };
            files.Add(folder + "land.glb", site.MakeModel(folder).ToGlb());
            files.Add(folder + "patterns.png", ground);
            files.Add(folder + "waves.png", water);
            addText("sky.material", R"({"shader": "field/Sky"})");
            addText("solid.material", R"({"shader": "field/Solid"})");
            addText("grass.material", R"({"shader": "field/Grass"})");
            addText("ground.material", R"({"shader": "field/Ground", "properties": {"_MainTex": "patterns"}})");
            addText("water.material", R"({"shader": "field/Water", "properties": {"_MainTex": "waves"}})");
            if (!changes)
                break;
        }
    };
    add("village", MakeVillage(), true);
}

} // namespace world
