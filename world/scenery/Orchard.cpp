// The old orchard: rows of apple trees behind a fence, where the tutorials of the NPC Rowan take place. The tutorials
// use fixed coordinates on the map, so the orchard isn't at the map's centre, and is higher.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <cmath>

namespace world {
namespace {

// Only SetPlace uses this position. The other coordinates in this file count from the orchard's
// centre, with the fence at 39 on each side.
constexpr Vector3 orchardMiddle{20, 2, 65};
constexpr float orchardHalf = 41;
constexpr Vector2 pickingPlace{22.6f, -36.2f};
// The partner's route in the movement tutorial, and the path to the apple-picking spot in the south.
const std::vector<Vector2> runningTrack{{17.5f, 7}, {14.5f, 9}, {-20, 27}, {-20, 37}},
    pickingPath{{17.5f, 7}, {19, -10}, {21, -24}, {22, -37}};

GroundPoint GetOrchardGround(float x, float z) {
    GroundPoint point;
    const float toTrack = std::min(GetDistanceToLine(runningTrack, x, z), GetDistanceToLine(pickingPath, x, z));
    const float noise = engine::PerlinNoise(x * 0.07f + 20, z * 0.07f + 80);
    const float out = std::max(std::abs(x), std::abs(z));
    // Adds up a mound of 0.74 at the picking place, bumps that fade out within 2 of the tracks so
    // that these stay level, and hills that begin at the orchard's border and grow again beyond
    // 75.
    point.height = 0.74f * SmoothStep(9, 1.2f, Length(Vector2{x - pickingPlace.x, z - pickingPlace.y})) +
                   1.4f * std::max(noise - 0.4f, 0.f) * SmoothStep(2, 9, toTrack) +
                   SmoothStep(orchardHalf, 75, out) * (1 + 7 * noise) + SmoothStep(75, 140, out) * 12 * noise;
    // The noise frays the border of the path. Where it is 0.5, the earth is full up to 0.5 from
    // the track and gone at 1.
    const float path = SmoothStep(0.35f, -0.15f, toTrack - 0.9f + 0.5f * engine::PerlinNoise(x * 0.9f, z * 0.9f));
    point.cover = path * Cover::earth;
    point.color = Lerp(GetGrassColor(x, z), FromHex(0xD9BE8A), path);
    return point;
}

} // namespace

Site MakeOrchard() {
    Site site(&GetOrchardGround);
    site.SetPlace(orchardMiddle, orchardHalf);
    // The pieces are centred at -36, -30 and so on up to 36. These 13 pieces of length 6 fill the
    // 78 between the corners exactly, so a new length must divide that as well.
    constexpr float edge = orchardHalf - 2, post = 6;
    site.AddFence({{-edge, -edge}, {edge, -edge}, {edge, edge}, {-edge, edge}, {-edge, -edge}});
    for (float at = -edge + post / 2; at < edge; at += post)
        for (const float side : {-edge, edge}) {
            site.Lay(MakeFence(post), {at, 0, side}, 0);
            site.Lay(MakeFence(post), {side, 0, at}, 90);
        }

    site.PlaceThing(MakeBench(), {12, 0, 1}, 200, {0.9f, 0.3f});
    site.PlaceThing(MakeBarrel(), {24, 0, 10}, 0, {0.3f, 0.3f});
    for (const Vector2& at : {Vector2{25, 8.6f}, {21, -35.4f}, {26.2f, -34.6f}, {-25, 30}})
        site.PlaceThing(MakeCrate(FromHex(0xD84A48)), {at.x, 0, at.y}, at.x * 33, {0.4f, 0.3f});
    for (std::uint32_t sheep = 0; sheep < 3; ++sheep)
        site.PlaceThing(MakeSheep(sheep, sheep != 1), {-6.f - 3 * static_cast<float>(sheep), 0, -9.f + 2 * sheep},
                        static_cast<float>(sheep) * 80, {0.3f, 0.42f});
    AddLantern(site, 14, 3.4f, 0);
    AddLantern(site, 25.4f, -38.2f, 180);
    AddButterfly(site, {13, 0.8f, 12}, FromHex(0xF7D45A), 3);
    AddButterfly(site, {-18, 0.9f, 30}, FromHex(0x8FC4F4), 5);
    AddBirds(site, {0, 17, 0}, 20);

    Forester forester(site);
    Dice dice(9);
    // Asks the site what is free, so the furniture is placed before the trees.
    const auto isOpen = [&](float x, float z) {
        return std::min(GetDistanceToLine(runningTrack, x, z), GetDistanceToLine(pickingPath, x, z)) > 3.4f &&
               site.IsFree(x, z) && Length(Vector2{x - pickingPlace.x, z - pickingPlace.y}) > 5;
    };
    // Gives 9 by 9 spots. Rejected spots still use up two rolls but not those for kind and size,
    // so a change to isOpen also alters the trees after it.
    for (float x = -33; x <= 33; x += 8.25f) // planted in rows
        for (float z = -33; z <= 33; z += 8.25f)
            if (const float px = x + dice.Roll(-0.6f, 0.6f), pz = z + dice.Roll(-0.6f, 0.6f); isOpen(px, pz))
                forester.Plant(dice.Roll() < 0.3f ? Forester::Cherry : Forester::Apple, px, pz, dice.Roll(0.8f, 1.05f));
    // Planted directly, because isOpen would refuse it: it stands about 2.2 from the picking
    // place, within the free radius of 5.
    forester.Plant(Forester::Apple, pickingPlace.x + 1.2f, pickingPlace.y + 1.8f, 0.9f);
    for (int tree = 0; tree < 260; ++tree) {
        // The ring starts at 58, just beyond the corners of the orchard at 41 * sqrt(2), or about
        // 57.98, so no fence or row tree is hit.
        const float turn = dice.Roll(0, fullTurn), out = dice.Roll(58, 110);
        forester.Plant(dice, std::sin(turn) * out, std::cos(turn) * out, 0.3f);
    }
    site.Sow(17, 30000, runningTrack, {FromHex(0xFFFFFF), FromHex(0xFFD25E), FromHex(0xF49AB8)}, 1.1f);
    return site;
}

} // namespace world
