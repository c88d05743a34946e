/*
 * Models animals from joined solids and small blocks, and moves some of them with functions that
 * turn the elapsed part of a loop into a pose. Carpenter collects the meshes, and Site receives
 * each moving mesh with its function. The poses depend on nothing but that part and captured
 * constants, and their swings fit a whole number of times into the loop, so that its end meets its
 * start. Yaw 0 is a heading along +z, which is why the moving animals are modelled looking that
 * way.
 */
#include "world/scenery/Animals.h"

#include "world/scenery/Carpenter.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

Mesh MakeDuck(Color feathers, Color head) {
    Carpenter duck;
    duck.AddBody(Join({Ellipsoid({0, 0.1f, 0}, {0.14f, 0.11f, 0.23f}),
                       Cone({0, 0.13f, -0.18f}, 0.07f, {0, 0.22f, -0.3f}, 0.02f)},
                      0.04f),
                 {-0.25f, -0.1f, -0.4f}, {0.25f, 0.35f, 0.35f}, 0.055f, feathers);
    duck.AddBody(Join({Cone({0, 0.16f, 0.15f}, 0.06f, {0, 0.3f, 0.2f}, 0.05f),
                       Ellipsoid({0, 0.34f, 0.22f}, {0.08f, 0.08f, 0.09f})},
                      0.03f),
                 {-0.15f, 0.05f, 0}, {0.15f, 0.5f, 0.4f}, 0.045f, head);
    duck.AddBlock({0, 0.325f, 0.33f}, {0.035f, 0.015f, 0.05f}, FromHex(0xF2A03E));
    for (const float x : {-0.06f, 0.06f})
        duck.AddBlock({x, 0.365f, 0.275f}, {0.012f, 0.014f, 0.012f}, FromHex(0x2A2430));
    // A member isn't moved implicitly on return, so without std::move the whole mesh would be
    // copied.
    return std::move(duck.mesh);
}

} // namespace

Mesh MakeSheep(std::uint32_t seed, bool grazes) {
    Dice dice(seed);
    Carpenter sheep;
    std::vector<Solid> wool{Ellipsoid({0, 0.52f, 0}, {0.27f, 0.24f, 0.38f})};
    for (int i = 0; i < 12; ++i) {
        // Rolling y from -0.5 to 1 puts more tufts on the back than under the belly. Braces
        // evaluate the three rolls from left to right, so their order doesn't depend on the
        // compiler.
        const Vector3 out = Normalize(Vector3{dice.Roll(-1, 1), dice.Roll(-0.5f, 1), dice.Roll(-1.2f, 1.2f)});
        wool.push_back(Ellipsoid(Vector3{0, 0.53f, 0} + out * Vector3{0.2f, 0.18f, 0.3f},
                                 Vector3::One() * dice.Roll(0.11f, 0.15f)));
    }
    sheep.AddBody(Join(wool, 0.03f), {-0.5f, 0.1f, -0.65f}, {0.5f, 1, 0.65f}, 0.11f, FromHex(0xFFF8EA));
    // A grazing sheep holds its muzzle at 0.2 - 0.12 = 0.08 above the ground. The neck runs from
    // either head position to the same point in the wool.
    const Vector3 head = grazes ? Vector3{0, 0.2f, 0.58f} : Vector3{0.05f, 0.74f, 0.5f},
                  muzzle = head + (grazes ? Vector3{0, -0.12f, 0.05f} : Vector3{0, -0.05f, 0.14f});
    const Color face = FromHex(0x4E4450);
    sheep.AddBody(Join({Cone(head, 0.095f, muzzle, 0.07f), Cone(head, 0.07f, {0, 0.5f, 0.25f}, 0.09f),
                        Ellipsoid(head + Vector3{0.13f, 0.03f, -0.03f}, {0.08f, 0.03f, 0.04f}),
                        Ellipsoid(head + Vector3{-0.13f, 0.03f, -0.03f}, {0.08f, 0.03f, 0.04f})},
                       0.02f),
                  {-0.4f, 0, 0}, {0.4f, 1, 0.9f}, 0.05f, face);
    sheep.AddBody(Ellipsoid(head + Vector3{0, 0.08f, -0.04f}, {0.1f, 0.06f, 0.09f}), head - Vector3::One() * 0.25f,
                  head + Vector3::One() * 0.25f, 0.05f, FromHex(0xFFF8EA));
    for (const float x : {-0.14f, 0.14f})
        for (const float z : {-0.22f, 0.22f})
            sheep.AddBlock({x, 0.16f, z}, {0.035f, 0.18f, 0.035f}, face);
    return std::move(sheep.mesh);
}

Mesh MakeCat(Color fur) {
    Carpenter cat;
    std::vector<std::pair<Vector3, float>> tail;
    for (int i = 0; i < 7; ++i) {
        // The tail curls round the body from 2.2 to 2.2 + 6 * 0.42 = 4.72 radians, or 126 to 270
        // degrees, and thins from 0.04 to 0.028.
        const float turn = 2.2f + static_cast<float>(i) * 0.42f;
        tail.emplace_back(Vector3{std::sin(turn) * 0.25f, 0.05f, std::cos(turn) * 0.25f},
                          0.04f - 0.002f * static_cast<float>(i));
    }
    cat.AddBody(Join({Ellipsoid({0, 0.09f, -0.02f}, {0.21f, 0.12f, 0.19f}), Strand(tail)}, 0.02f),
                {-0.4f, -0.05f, -0.4f}, {0.4f, 0.3f, 0.4f}, 0.055f, fur);
    const Vector3 head{0.12f, 0.13f, 0.14f};
    cat.AddBody(Join({Ellipsoid(head, {0.1f, 0.085f, 0.09f}),
                      Cone(head + Vector3{-0.05f, 0.05f, 0}, 0.035f, head + Vector3{-0.07f, 0.12f, 0}, 0.008f),
                      Cone(head + Vector3{0.05f, 0.05f, 0}, 0.035f, head + Vector3{0.07f, 0.12f, 0}, 0.008f)},
                     0.01f),
                head - Vector3::One() * 0.2f, head + Vector3::One() * 0.2f, 0.04f, fur * Color{1.08f, 1.06f, 1.04f, 1});
    return std::move(cat.mesh);
}

void AddDucks(Site& site, Vector3 middle, Vector2 reach) {
    const Mesh mother = MakeDuck(FromHex(0xF8F2E6), FromHex(0xF8F2E6)),
               child = MakeDuck(FromHex(0xF7D45A), FromHex(0xF7D45A));
    for (int i = 0; i < 4; ++i) { // a mother, followed by three ducklings
        Mesh duck = i ? child : mother;
        for (Vertex& v : duck.vertices)
            v.position = v.position * (i ? 0.55f : 1.15f);
        site.AddMoving(std::move(duck), [=](float part) {
            const auto getPlace = [&](float at) {
                const float turn = fullTurn * at;
                return middle +
                       Vector3{std::sin(turn) * reach.x, 0, std::cos(turn) * reach.y + std::sin(turn * 3) * 0.3f};
            };
            // All ducks follow the same path with a delay. The ducklings are 0.026, 0.044 and
            // 0.062 of the loop behind the mother; the extra 0.008 leaves more room for her larger
            // body.
            const float at = part - 0.018f * static_cast<float>(i) - (i ? 0.008f : 0);
            const Vector3 place = getPlace(at), way = getPlace(at + 0.01f) - place;
            return Site::Pose{
                place + Vector3{0, 0.015f * std::sin(fullTurn * (part * 12 + static_cast<float>(i) * 0.3f)), 0},
                {2 * std::sin(fullTurn * part * 12), std::atan2(way.x, way.z) * toDegrees,
                 4 * std::sin(fullTurn * part * 24)}};
        });
    }
}

void AddBirds(Site& site, Vector3 middle, float reach, Color above, Color tips) {
    constexpr float flatness = 2.4f; // ratio of a wing's width to its thickness
    // Flattens a round strand. Heights are stretched by 2.4 both in the points and when the solid
    // is evaluated, so a wing point at 0.17 is looked up at 0.408 and stays in place, while the
    // thickness shrinks to 1 / 2.4 of the width. Dividing the result by the same factor keeps it
    // from exceeding the true distance, which the stretching would otherwise allow.
    const auto makeWings = [](std::vector<std::pair<Vector3, float>> points) {
        for (auto& [place, width] : points)
            place.y *= flatness;
        return Mirror([wing = Strand(points)](Vector3 p) { return wing({p.x, p.y * flatness, p.z}) / flatness; });
    };
    Carpenter bird;
    bird.AddBody(Join({Cone({0, 0.02f, 0.12f}, 0.075f, {0, 0, -0.22f}, 0.03f),
                       Ellipsoid({0, 0.06f, 0.24f}, {0.05f, 0.05f, 0.08f}),
                       makeWings({{{0, 0.05f, 0.03f}, 0.13f}, {{0.42f, 0.17f, 0.05f}, 0.1f}})},
                      0.04f),
                 {-0.6f, -0.1f, -0.3f}, {0.6f, 0.3f, 0.4f}, 0.06f, above);
    bird.AddBody(makeWings({{{0.42f, 0.17f, 0.05f}, 0.095f}, {{0.98f, 0.03f, -0.1f}, 0.035f}}), {-1.1f, -0.1f, -0.3f},
                 {1.1f, 0.3f, 0.2f}, 0.06f, tips);
    for (int i = 0; i < 3; ++i)
        site.AddMoving(bird.mesh, [=, phase = static_cast<float>(i) * 0.37f](float part) {
            // The phases 0, 0.37 and 0.74 spread the birds along the circle, and also make it
            // smaller: 1, 0.926 and 0.852 of `reach`.
            const float turn = fullTurn * (part + phase), out = reach * (1 - 0.2f * phase);
            // On a circle of (sin, cos), the direction of flight is 90 degrees ahead of the angle
            // to the bird.
            return Site::Pose{middle + Vector3{std::sin(turn) * out, std::sin(turn * 2 + phase * 9) * 1.4f + phase * 4,
                                               std::cos(turn) * out},
                              {0, turn * toDegrees + 90, -24}};
        });
}

// Each wing is a mesh of its own, so that it can flap. Phase and reach are rolled once before the
// loop, which keeps both wings on the same path.
void AddButterfly(Site& site, Vector3 middle, Color wings, std::uint32_t seed) {
    Dice dice(Mix(seed));
    const float phase = dice.Roll(), reach = dice.Roll(0.7f, 1.6f);
    for (const float side : {-1.f, 1.f}) {
        Carpenter wing;
        for (const float over : {-1.f, 1.f}) {
            std::vector<Vector3> front{
                {0, 0, 0.02f}, {side * 0.075f, 0, 0.085f}, {side * 0.1f, 0, 0.03f}, {side * 0.06f, 0, 0}},
                back{{0, 0, 0}, {side * 0.06f, 0, 0}, {side * 0.06f, 0, -0.06f}, {side * 0.025f, 0, -0.06f}};
            // Faces are visible from one side, so each wing is made twice. Mirroring a wing also
            // flips its winding, hence the product: `over` 1 faces up and -1 faces down for both
            // wings.
            if (side * over < 0) {
                std::reverse(front.begin(), front.end());
                std::reverse(back.begin(), back.end());
            }
            wing.AddFace(front, wings);
            wing.AddFace(back, wings * Color{0.85f, 0.8f, 0.9f, 1});
        }
        site.AddMoving(std::move(wing.mesh), [=](float part) {
            const float turn = fullTurn * (part + phase);
            const auto getPlace = [&](float at) {
                return middle + Vector3{std::sin(at * 2) * reach, 0.25f * std::sin(at * 5) + 0.12f * std::sin(at * 17),
                                        std::cos(at * 3) * reach};
            };
            const Vector3 place = getPlace(turn), way = getPlace(turn + 0.02f) - place;
            // From -4 to 80 degrees, 84 times per loop; `side` mirrors the angle.
            const float flap = 38 + 42 * std::sin(fullTurn * part * 84);
            return Site::Pose{place, {0, std::atan2(way.x, way.z) * toDegrees, side * flap}};
        });
    }
}

} // namespace world
