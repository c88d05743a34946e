// The fairground for player-versus-player games: a round lawn surrounded by flags, stalls and benches.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <cmath>
#include <utility>
#include <vector>

namespace world {
namespace {

// Builds the fairground as rings around the origin. GetRim turns a fraction of a full turn and a
// radius into a position, and nearly everything that belongs to the fair is placed with it. From
// the inside out come the track, the banners, the stalls and benches, the fence, and then stands,
// tents and trees. GetFairground supplies ground that is flat up to the fence and hilly beyond it,
// so the radii used in MakeFairground have to fit its constants.
constexpr float lawnRadius = 28, trackRadius = 21; // the track connects the stalls

// A part of 0 lies on the positive z axis and 0.25 on the positive x axis. Values below 0 or above
// 1 simply wrap around, so callers can add offsets freely.
Vector3 GetRim(float part, float radius) {
    return {std::sin(part * fullTurn) * radius, 0, std::cos(part * fullTurn) * radius};
}

GroundPoint GetFairground(float x, float z) {
    GroundPoint point;
    const float out = Length(Vector2{x, z}), noise = engine::PerlinNoise(x * 0.07f + 31, z * 0.07f + 12);
    // Exactly 0 on the lawn, then rising with the noise up to a distance of 60, and more strongly
    // up to 130.
    point.height = SmoothStep(lawnRadius, 60, out) * (1 + 6 * noise) + SmoothStep(60, 130, out) * 12 * noise;
    // The path is the larger of two masks, a ring along the track and a round spot in the middle,
    // with frayed edges. The mowing pattern multiplies a wave over the distance by one over the
    // angle. The product changes its sign from ring to ring and across 24 sectors, which gives
    // alternating fields.
    const float wave = 0.5f * engine::PerlinNoise(x * 0.9f, z * 0.9f),
                path = std::max(SmoothStep(1.3f, 0.7f, std::abs(out - trackRadius) + wave),
                                SmoothStep(3.2f, 2.6f, out + wave)),
                // Mown in rings and sectors, like a chessboard.
        mown = SmoothStep(-0.25f, 0.25f, std::sin(out * 0.9f) * std::sin(std::atan2(x, z) * 12));
    point.cover = path * Cover::earth;
    point.color = Lerp(GetGrassColor(x, z) * Lerp(Color{0.78f, 0.87f, 0.8f, 1}, Color{1.08f, 1.06f, 0.94f, 1}, mown),
                       FromHex(0xD9BE8A), path);
    return point;
}

// Adds a round body with stripes. `outline` lists its radius and height from the bottom up.
void AddStripes(Carpenter& body, const std::vector<Vector2>& outline, int stripes, Color first, Color second) {
    const auto getPoint = [&](const Vector2& at, int i) {
        const float turn = fullTurn * static_cast<float>(i) / static_cast<float>(stripes);
        return Vector3{std::sin(turn) * at.x, at.y, std::cos(turn) * at.x};
    };
    // Each pair of neighbouring outline points makes one band of faces. An outline with fewer than
    // two points adds nothing.
    for (std::size_t part = 1; part < outline.size(); ++part)
        for (int i = 0; i < stripes; ++i) {
            const Vector2 &low = outline[part - 1], &high = outline[part];
            std::vector<Vector3> corners{getPoint(low, i), getPoint(low, i + 1), getPoint(high, i + 1),
                                         getPoint(high, i)};
            // At a radius of 0 two corners fall together in the centre. One of them is dropped, so
            // that the face becomes a triangle. This closes the tops of tents and balloons.
            if (low.x == 0)
                corners.erase(corners.begin());
            else if (high.x == 0)
                corners.pop_back();
            // The number of stripes should be even, or two of the same colour meet where the
            // circle closes. The callers pass 16.
            body.AddFace(corners, i % 2 ? second : first);
        }
}

const Color canvas = FromHex(0xFFF6E6);

Mesh MakeTent(Color cloth) {
    Carpenter tent;
    tent.glow = 0.4f; // there are lamps inside
    AddStripes(tent, {{2.3f, -0.4f}, {2.3f, 2.1f}}, 16, cloth, canvas);
    // The roof starts at 1.95, below the wall's top at 2.1, and is wider, so it hangs over the
    // edge. Its colours are swapped against those of the wall.
    AddStripes(tent, {{2.6f, 1.95f}, {2.55f, 2.25f}, {1.3f, 3.1f}, {0.5f, 4}, {0, 5}}, 16, canvas, cloth);
    // The glow applies to what is added after it is set, so it is cleared before the curtains and
    // the wood.
    tent.glow = 0;
    for (const float side : {-1.f, 1.f}) // the entrance, with its curtains tied back
        tent.AddBlock({side * 0.5f, 0.95f, 2.28f}, {0.13f, 0.95f, 0.06f}, canvas, side * 8);
    tent.AddBlock({0, 0.9f, 2.2f}, {0.5f, 0.95f, 0.06f}, FromHex(0x4E3A3A));
    tent.AddBlock({0, 5.3f, 0}, {0.03f, 0.5f, 0.03f}, FromHex(0x7C5A3E));
    // Two triangles, 0.02 apart, with opposite corner orders, so that the pennant can be seen from
    // both sides.
    for (const float side : {-1.f, 1.f}) {
        std::vector<Vector3> pennant{{0, 5.8f, 0.01f * side}, {0, 5.4f, 0.01f * side}, {0.75f, 5.6f, 0.01f * side}};
        if (side < 0)
            std::swap(pennant[0], pennant[1]);
        tent.AddFace(pennant, cloth);
    }
    return std::move(tent.mesh);
}

// A long flag on a pole.
Mesh MakeBanner(Color cloth) {
    Carpenter banner;
    banner.AddBlock({0, 2.3f, 0}, {0.05f, 2.5f, 0.05f}, FromHex(0x8A6444));
    banner.AddBlock({0, 4.85f, 0}, {0.09f, 0.09f, 0.09f}, FromHex(0xEBC05A), 45);
    banner.AddBlock({0.34f, 4.5f, 0}, {0.4f, 0.025f, 0.025f}, FromHex(0x8A6444));
    // The pieces are 0.8 high and 0.8 apart, so they join into one cloth from 4.45 down to 2.05.
    for (int i = 0; i < 3; ++i)
        banner.AddBlock({0.4f, 4.05f - 0.8f * static_cast<float>(i), 0}, {0.3f, 0.4f, 0.012f}, i == 1 ? canvas : cloth);
    // Turned by 45 degrees, this square is 0.3 from centre to corner, just like half the cloth's
    // width, and forms its pointed end. It is slightly thinner than the cloth, so their surfaces
    // don't coincide and flicker.
    banner.AddBlock({0.4f, 2.05f, 0}, {0.212f, 0.212f, 0.011f}, cloth, 45);
    banner.AddBlock({0.4f, 3.25f, 0}, {0.14f, 0.14f, 0.02f}, FromHex(0xF2C531), 45);
    return std::move(banner.mesh);
}

Mesh MakeBalloon(Color cloth, Color other) {
    Carpenter balloon;
    balloon.glow = 0.35f;
    // The origin is at the opening of the envelope, and the basket hangs below it. A position
    // given for a balloon thus refers to the opening.
    AddStripes(
        balloon,
        {{0.45f, 0}, {1.3f, 1.2f}, {2.1f, 2.6f}, {2.45f, 3.9f}, {2.3f, 5.1f}, {1.6f, 6.1f}, {0.8f, 6.6f}, {0, 6.75f}},
        16, cloth, other);
    balloon.glow = 0;
    balloon.AddBlock({0, -1.6f, 0}, {0.42f, 0.32f, 0.42f}, FromHex(0xB88452));
    balloon.AddBlock({0, -1.26f, 0}, {0.47f, 0.05f, 0.47f}, FromHex(0x8A5A3A));
    for (const float x : {-0.4f, 0.4f})
        for (const float z : {-0.4f, 0.4f})
            balloon.AddBeam({x, -1.3f, z}, {x * 0.85f, 0.1f, z * 0.85f}, 0.02f, FromHex(0x7C5A3E));
    return std::move(balloon.mesh);
}

// Places a stand with sheep, who wouldn't miss a game.
void AddStand(Site& site, float part, std::uint32_t seed) {
    constexpr int tiers = 3, seats = 5;
    Carpenter stand;
    for (int tier = 0; tier < tiers; ++tier) {
        // The tops of the tiers are at 0.45, 1.0 and 1.55. Each block reaches down to -0.4, which
        // hides gaps where the ground is uneven.
        const float height = 0.45f + 0.55f * static_cast<float>(tier);
        stand.AddBlock({0, height / 2 - 0.2f, -1.2f * static_cast<float>(tier)}, {3.9f, height / 2 + 0.2f, 0.6f},
                       tier % 2 ? FromHex(0xA87C50) : FromHex(0xB88C5E));
    }
    const Vector3 place = GetRim(part, 31);
    // The added half turn makes the stand face the lawn.
    const float turn = part * 360 + 180;
    site.Place(stand.mesh, place, turn);
    Dice dice(seed);
    Mesh guests[] = {MakeSheep(seed, false), MakeSheep(seed + 1, false)};
    for (Mesh& guest : guests) // nobody comes close to them
        guest.Simplify(0.04f);
    for (int tier = 0; tier < tiers; ++tier)
        for (int seat = 0; seat < seats; ++seat) {
            // The seats are given relative to the stand and converted to world positions with its
            // turn.
            const Vector3 at = site.GetPlace(
                place, turn,
                {-3 + 1.5f * static_cast<float>(seat) + dice.Roll(-0.2f, 0.2f), 0, -1.2f * static_cast<float>(tier)});
            // About one seat in five stays empty. The height is given relative to the ground under
            // the guest, so the difference to the stand's own base is included. Otherwise guests
            // would float or sink on a slope.
            if (dice.Roll() < 0.8f)
                site.Place(guests[(tier + seat) % 2],
                           {at.x, at.y - site.GetHeight(at.x, at.z) + 0.45f + 0.55f * static_cast<float>(tier), at.z},
                           turn + dice.Roll(-25, 25), 0.9f);
        }
}

} // namespace

Site MakeFairground() {
    Site site(&GetFairground);
    site.AddFence([](float x, float z) { return Length(Vector2{x, z}) - lawnRadius; });
    constexpr int posts = 32;
    // The chord of one of 32 equal sections, about 5.49 for this radius. Every piece is centred on
    // the middle of its section.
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
        // An offset of 0.035 is about 5.6 units along the rim. The lantern stands on one side of
        // the stall or bench and the flower box on the other.
        const Vector3 lantern = GetRim(part - 0.035f, 25.4f);
        AddLantern(site, lantern.x, lantern.z, part * 360);
        site.PlaceThing(MakeFlowerBox(static_cast<std::uint32_t>(i)), GetRim(part + 0.035f, 25.2f), part * 360 + 180,
                        {0.5f, 0.25f});
    }
    // Banners stand between the track and the stalls, tents and stands behind the fence.
    for (int i = 0; i < 16; ++i) {
        const float part = (static_cast<float>(i) + 0.5f) / 16;
        const Vector3 at = GetRim(part, 23.4f);
        site.Place(MakeBanner(cloths[i % 4]), at, part * 360, 1, Color::White(), 0.5f);
        site.AddTrunk(at.x, at.z, 0.12f);
    }
    for (int i = 0; i < 10; ++i) {
        const float part = (static_cast<float>(i) + 0.5f) / 10;
        if (i % 2 == 0)
            AddStand(site, part, static_cast<std::uint32_t>(i) + 40);
        // Even places hold a stand, with a smaller tent moved about 7.9 units aside to make room.
        // Odd places hold a larger tent alone.
        const Vector3 tent = GetRim(part + (i % 2 == 0 ? 0.038f : 0), 33);
        site.Place(MakeTent(cloths[i * 3 % 4]), tent, part * 360 + 180, i % 2 ? 1.25f : 0.9f, Color::White(), 3);
    }
    int balloon = 0;
    for (const Vector3& at : {Vector3{-12, 8, -34}, {13, 10.5f, -46}, {-36, 11, -14}, {34, 9, 6}, {-18, 10, 44}}) {
        // The lambda copies its position and number, as both belong to the loop. All waves go
        // through whole periods while the part runs from 0 to 1, so the motion repeats without a
        // jump. The number shifts the phase, which keeps the balloons from swaying in step.
        site.AddMoving(MakeBalloon(cloths[balloon % 4], balloon % 2 ? canvas : cloths[(balloon + 2) % 4]),
                       [at, balloon](float part) {
                           const float wave = fullTurn * part + static_cast<float>(balloon);
                           return Site::Pose{
                               at + Vector3{1.6f * std::sin(wave), 0.8f * std::sin(wave * 2), std::cos(wave)},
                               {1.5f * std::sin(wave * 2), 20 * std::sin(wave), 0}};
                       });
        ++balloon;
    }
    constexpr int poles = 12;
    for (int i = 0; i < poles; ++i) {
        // Each string ends where the next one begins, and the last ends at the first pole, as a
        // part of 1 is a full turn.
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
        // Leaves out the first and the seventh place, which both lie on the z axis, so ten trees
        // are planted.
        if (std::abs(at.x) > 6) // keeps the view from the arrival point free
            forester.Plant(i % 3 == 0 ? Forester::Cherry : Forester::Round, at.x, at.z, dice.Roll(0.9f, 1.2f));
    }
    for (int tree = 0; tree < 260; ++tree) {
        // The distance is spread evenly, not the area, so the wood is densest near the fairground
        // and thins out farther away.
        const float turn = dice.Roll(0, fullTurn), out = dice.Roll(36, 110);
        forester.Plant(dice, std::sin(turn) * out, std::cos(turn) * out, 0.3f);
    }
    std::vector<Vector2> track;
    // Uses 25 points, the last equal to the first, to close the ring. With 24 pieces the line
    // stays within 0.2 of the round track that GetFairground paints.
    for (int i = 0; i <= 24; ++i)
        track.push_back(
            {GetRim(static_cast<float>(i) / 24, trackRadius).x, GetRim(static_cast<float>(i) / 24, trackRadius).z});
    site.Sow(29, 22000, track, {FromHex(0xFFFFFF), FromHex(0xFFD25E), FromHex(0xF49AB8)}, 0.7f);
    return site;
}

} // namespace world
