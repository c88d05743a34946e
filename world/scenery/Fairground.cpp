// The fairground for player-versus-player games: a round lawn surrounded by flags, stalls and benches.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <cmath>

namespace world {
namespace {

constexpr float lawnRadius = 28, trackRadius = 21; // the track connects the stalls

Vector3 GetRim(float part, float radius) {
    return {std::sin(part * fullTurn) * radius, 0, std::cos(part * fullTurn) * radius};
}

GroundPoint GetFairground(float x, float z) {
    GroundPoint point;
    const float out = Length(Vector2{x, z}), noise = engine::PerlinNoise(x * 0.07f + 31, z * 0.07f + 12);
    point.height = SmoothStep(lawnRadius, 60, out) * (1 + 6 * noise) + SmoothStep(60, 130, out) * 12 * noise;
    const float wave = 0.5f * engine::PerlinNoise(x * 0.9f, z * 0.9f),
                path = std::max(SmoothStep(1.3f, 0.7f, std::abs(out - trackRadius) + wave),
                                SmoothStep(3.2f, 2.6f, out + wave)),
                mown = 0.5f + 0.5f * std::sin(x * 1.6f); // mowing stripes
    point.cover = path * Cover::earth;
    point.color = Lerp(GetGrassColor(x, z) * Lerp(Color{0.97f, 0.99f, 0.95f, 1}, Color{1.05f, 1.04f, 0.96f, 1}, mown),
                       FromHex(0xD9BE8A), path);
    return point;
}

} // namespace

Site MakeFairground() {
    Site site(&GetFairground);
    site.AddFence([](float x, float z) { return Length(Vector2{x, z}) - lawnRadius; });
    constexpr int posts = 32;
    const float length = 2 * lawnRadius * std::sin(fullTurn / posts / 2);
    for (int i = 0; i < posts; ++i) {
        const float part = (static_cast<float>(i) + 0.5f) / posts;
        site.Lay(MakeFence(length), GetRim(part, lawnRadius + 0.4f), part * 360);
    }
    const Color cloths[] = {FromHex(0xD84A48), FromHex(0x4F8FD0), FromHex(0xF2C531), FromHex(0x6FAF4E)};
    for (int i = 0; i < 8; ++i) { // the half steps keep the arrival point free
        const float part = (static_cast<float>(i) + 0.5f) / 8;
        const Color &cloth = cloths[i % 4], &fruit = cloths[(i + 1) % 4];
        if (i % 2 == 0)
            site.PlaceThing(MakeStall(cloth, fruit), GetRim(part, 24.6f), part * 360 + 180, {1.4f, 0.8f});
        else
            site.PlaceThing(MakeBench(), GetRim(part, 24.6f), part * 360 + 180, {0.9f, 0.3f});
        const Vector3 lantern = GetRim(part - 0.035f, 25.4f);
        AddLantern(site, lantern.x, lantern.z, part * 360);
        site.PlaceThing(MakeFlowerBox(static_cast<std::uint32_t>(i)), GetRim(part + 0.035f, 25.2f), part * 360 + 180,
                        {0.5f, 0.25f});
    }
    constexpr int poles = 12;
    for (int i = 0; i < poles; ++i) {
        const Vector3 from = GetRim(static_cast<float>(i) / poles, 26.6f),
                      to = GetRim(static_cast<float>(i + 1) / poles, 26.6f);
        site.Add(MakeFlags(from + Vector3{0, 4.4f, 0}, to + Vector3{0, 4.4f, 0}));
    }
    for (std::uint32_t sheep = 0; sheep < 4; ++sheep) // spectators
        site.PlaceThing(MakeSheep(sheep, false), GetRim(0.28f + 0.02f * static_cast<float>(sheep), 30.5f),
                        static_cast<float>(sheep) * 14 + 270, {0.3f, 0.42f});
    AddButterfly(site, {9, 0.9f, 14}, FromHex(0xF7D45A), 3);
    AddButterfly(site, {-13, 0.8f, -8}, FromHex(0x8FC4F4), 5);
    AddBirds(site, {0, 17, 0}, 20);

    Forester forester(site);
    Dice dice(23);
    for (int i = 0; i < poles; ++i) {
        const Vector3 at = GetRim(static_cast<float>(i) / poles, 29.6f);
        if (std::abs(at.x) > 6) // keeps the view from the arrival point free
            forester.Plant(i % 3 == 0 ? Forester::Cherry : Forester::Round, at.x, at.z, dice.Roll(0.9f, 1.2f));
    }
    for (int tree = 0; tree < 260; ++tree) {
        const float turn = dice.Roll(0, fullTurn), out = dice.Roll(36, 110);
        forester.Plant(dice, std::sin(turn) * out, std::cos(turn) * out, 0.3f);
    }
    std::vector<Vector2> track;
    for (int i = 0; i <= 24; ++i)
        track.push_back(
            {GetRim(static_cast<float>(i) / 24, trackRadius).x, GetRim(static_cast<float>(i) / 24, trackRadius).z});
    site.Sow(29, 22000, track, {FromHex(0xFFFFFF), FromHex(0xFFD25E), FromHex(0xF49AB8)}, 0.7f);
    return site;
}

} // namespace world
