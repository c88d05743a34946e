/*
 * Models weapons, shields and jewellery as solids, meshes them and adds the results to `Files`.
 * Each item starts as a list of painted pieces, which `MakeWeapon` merges into one mesh with
 * colours and bone weights. `AddEquipment` puts the meshes into `Thing`s; held weapons go through
 * `StandUp` before `AddThing`, while shields and jewellery keep their modelled axes. `AddThing`
 * writes the model and its material, and for a positive duration also a template and a clip from
 * `MakeMotion`. The bone numbers here, the node list in `AddThing` and the track targets in
 * `MakeMotion` describe the same skeleton and must change together.
 */
#include "world/character/Character.h"
#include "world/character/Shapes.h"
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"

#include <cmath>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace world {
namespace {

// Counted from the model's first bone, not from its first node. `AddThing` sets `firstBone` to 2,
// so 1 is node 3, "Grip", and 3 is node 5, "EffectLocator".
enum Bone { Grip = 1, Effect = 3 };

// A part with a single paint, tint and bone. The tint is multiplied into the vertex colours, so
// white leaves them unchanged, and a darker one gives a second shade of the same dye.
struct Piece {
    Solid solid;
    Paint paint;
    Color tint = Color::White();
    Bone bone = Grip;
};

// Meshes each piece on its own, so that borders between paints and bones stay sharp: a vertex has
// only one UV position and one bone here. `from` and `to` are opposite corners of the box that is
// meshed, shared by all pieces, so a piece that grows may need a larger box.
Mesh MakeWeapon(const std::vector<Piece>& pieces, Vector3 from, Vector3 to) {
    // Small items get finer cells. A bell's box is 0.14 high and 0.12 deep, so it uses 3.5 mm,
    // while a shield's height of 0.36 selects 6 mm. The extent along x plays no part.
    const bool isSmall = to.y - from.y < 0.25f && to.z - from.z < 0.2f;
    const float cell = isSmall ? 0.0035f : 0.006f;
    std::vector<Solid> solids;
    for (const Piece& piece : pieces)
        solids.push_back(piece.solid);
    // The shade is computed against all the pieces together, because a piece alone knows nothing
    // of the neighbours that it touches.
    const Solid all = Join(solids);
    Mesh weapon;
    for (const Piece& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, from, to, cell);
        mesh.Simplify(cell / 5);
        for (Vertex& v : mesh.vertices) {
            v.uv = GetPaintPlace(piece.paint);
            v.color = GetCreaseShade(all, v) * piece.tint;
            // One bone with full weight: a piece moves rigidly and never bends.
            v.bones[0] = piece.bone;
            v.weights[0] = 1;
        }
        weapon.Append(mesh);
    }
    return weapon;
}

// Weapons are modelled with the hand at the origin, and point forward. The item's first dye colours the parts painted
// with `Cloth`, the second one those with `Red`.

const Color wood{0.95f, 0.8f, 0.62f, 1};

// A flat blade with a point.
Solid Blade(float from, float to, float width) {
    constexpr float edge = 0.003f; // deliberately blunt
    // The ellipsoid is centred at `from`, and the box keeps only its front half. Growing it by
    // `edge` restores what was subtracted from the radii, so the blade ends exactly at `to`. For a
    // sword from 0.07 to 0.53, the radius of 0.457 plus 0.003 gives 0.46. `width` is half the
    // width of the blade, and `to - from` must exceed `edge`.
    return Common(Grow(Ellipsoid({0, 0, from}, {width * 0.18f, width - edge, to - from - edge}), edge),
                  Box({0, 0, (from + to) / 2}, {0.1f, 0.2f, (to - from) / 2}, 0));
}

// A shape extruded along x by `thickness`, and thinner away from `middle`.
Solid Flat(Shape shape, Vector2 middle, float thickness, float taper) {
    // The maximum intersects the outline, given in y and z around `middle`, with a slab around x =
    // 0. `thickness` is therefore half the thickness at the middle, and it shrinks by `taper` per
    // metre. The taper makes the slab's value rise faster than the true distance; the factor 0.9
    // makes up for this as long as `taper` stays below about 0.48.
    return [=, shape = std::move(shape)](Vector3 p) {
        const Vector2 q{p.y - middle.x, p.z - middle.y};
        return std::max(shape(q), std::abs(p.x) - thickness + Length(q) * taper) * 0.9f;
    };
}

// `length` is the position of the tip measured from the hand, not the length of the blade, which
// starts at 0.07. `width` is half the blade's width, and `grip` is how far the handle reaches
// behind the hand. The box is derived from all three, so swords from dagger to greatsword fit
// without separate limits.
Mesh MakeSword(float length, float width, float grip) {
    return MakeWeapon({{Cone({0, 0, -grip}, 0.011f, {0, 0, 0.055f}, 0.01f), Leather},
                       {Ellipsoid({0, 0, -grip - 0.015f}, {0.019f, 0.019f, 0.017f}), Gold},
                       {Join({Box({0, 0, 0.065f}, {0.013f, 0.02f + width, 0.01f}, 0.008f),
                              Ellipsoid({0, 0, 0.068f}, {0.02f, 0.022f, 0.018f})},
                             0.01f),
                        Gold},
                       {Ellipsoid({0, 0, 0.069f}, {0.0245f, 0.011f, 0.011f}), Red},
                       {Blade(0.07f, length, width), Cloth}},
                      {-0.04f, -0.04f - width, -grip - 0.05f}, {0.04f, 0.04f + width, length + 0.02f});
}

// The ellipsoid at 0.44 has the same half thickness and half width as the box of the blade, so it
// rounds off the end at 0.45 flush, with the tip at 0.49.
Mesh MakeTinSword() { // a wind-up toy with its key
    return MakeWeapon({{Cone({0, 0, -0.045f}, 0.014f, {0, 0, 0.055f}, 0.014f), Red},
                       {Box({0, 0, 0.065f}, {0.018f, 0.07f, 0.013f}, 0.01f), Gold},
                       {Box({0, 0, 0.26f}, {0.01f, 0.034f, 0.19f}, 0.009f), Cloth},
                       {Ellipsoid({0, 0, 0.44f}, {0.01f, 0.034f, 0.05f}), Cloth},
                       {Cone({0, 0, -0.05f}, 0.005f, {0, 0, -0.09f}, 0.005f), Gold},
                       {Join({Ellipsoid({0, 0.028f, -0.1f}, {0.007f, 0.026f, 0.02f}),
                              Ellipsoid({0, -0.028f, -0.1f}, {0.007f, 0.026f, 0.02f})}),
                        Gold}},
                      {-0.03f, -0.09f, -0.14f}, {0.03f, 0.09f, 0.52f});
}

Mesh MakeCurvedSword() { // single-edged
    std::vector<std::pair<Vector3, float>> back;
    // The centre line bends with the square of the way: halfway it is only 0.019 off the axis, at
    // the tip 0.075. The last point is thin to form the tip. The strand is round, so the box below
    // cuts it down to 5 mm on either side of x = 0, which makes a flat blade.
    for (int i = 0; i <= 8; ++i) {
        const float way = static_cast<float>(i) / 8;
        back.push_back({{0, 0.075f * way * way, 0.07f + 0.6f * way}, i == 8 ? 0.004f : 0.02f});
    }
    return MakeWeapon({{Cone({0, 0, -0.13f}, 0.013f, {0, 0, 0.055f}, 0.013f), Red},
                       {Box({0, 0, 0.062f}, {0.028f, 0.034f, 0.007f}, 0.006f), Gold},
                       {Common(Strand(back), Box({0, 0, 0.4f}, {0.005f, 0.2f, 0.4f}, 0)), Cloth}},
                      {-0.04f, -0.05f, -0.16f}, {0.04f, 0.12f, 0.7f});
}

Mesh MakeTwinKnives() { // two blades joined at one grip
    std::vector<Piece> pieces{{Cone({0, 0, -0.05f}, 0.013f, {0, 0, 0.05f}, 0.013f), Leather},
                              {Box({0, 0, 0.06f}, {0.016f, 0.08f, 0.012f}, 0.01f), Gold}};
    // The two blades take different dyes: the one at negative y the second dye, the other the
    // first.
    for (const float side : {-1.f, 1.f}) {
        const Solid blade = Blade(0, 0.27f, 0.026f);
        pieces.push_back({[=](Vector3 p) {
                              constexpr float c = 0.97f, s = 0.24f;
                              // Moves the point into the blade's own frame, then turns it about x
                              // by some 14 degrees, so that the blade leans outwards. Its tip,
                              // 0.27 along the blade, ends up near y = 0.11 and z = 0.327. The
                              // squares of `c` and `s` add up to nearly 1, so distances are
                              // practically preserved.
                              const Vector3 q = p - Vector3{0, side * 0.045f, 0.065f};
                              return blade({q.x, c * q.y - side * s * q.z, c * q.z + side * s * q.y});
                          },
                          side < 0 ? Red : Cloth});
    }
    return MakeWeapon(pieces, {-0.03f, -0.16f, -0.08f}, {0.03f, 0.16f, 0.36f});
}

// A small axe has an edge on one side, a large one on both.
Mesh MakeAxe(bool isLarge) {
    const float at = isLarge ? 0.5f : 0.34f, grip = isLarge ? 0.3f : 0.12f;
    const auto edge = [&](float side) {
        // The outline is relative to the centre of the axe head, with the cutting edge towards
        // positive y.
        const Shape shape = Polygon({{0.01f, -0.032f},
                                     {0.07f, -0.04f},
                                     {0.135f, -0.1f},
                                     {0.16f, -0.05f},
                                     {0.168f, 0},
                                     {0.16f, 0.05f},
                                     {0.135f, 0.1f},
                                     {0.07f, 0.04f},
                                     {0.01f, 0.032f}});
        // Multiplying by `side` mirrors the outline for the second edge. The taper sharpens it:
        // half the thickness is 0.02 at the centre, but less than 0.006 at the cutting edge, 0.168
        // away. The inner function holds copies, as it outlives this call.
        return Flat([=](Vector2 p) { return shape({p.x * side, p.y}); }, {0, at}, 0.02f, 0.085f);
    };
    std::vector<Piece> pieces{{Cone({0, 0, -grip}, 0.014f, {0, 0, at + 0.05f}, 0.012f), Leather, wood},
                              {Box({0, 0, at}, {0.022f, 0.028f, 0.042f}, 0.008f), Red},
                              {edge(1), Cloth}};
    // The small axe has a blunt block at its back instead of the second edge.
    if (isLarge)
        pieces.push_back({edge(-1), Cloth});
    else
        pieces.push_back({Box({0, -0.035f, at}, {0.018f, 0.024f, 0.03f}, 0.008f), Cloth});
    return MakeWeapon(pieces, {-0.05f, -0.19f, -grip - 0.03f}, {0.05f, 0.19f, at + 0.14f});
}

Mesh MakeMallet(bool isLarge) {
    // `half` is half the length of the head, which lies across the handle along y. The two bands
    // sit at 72% of it, at 0.108 for the large mallet, and are 5 mm larger than the head on each
    // side, so that they stand out from it.
    const float at = isLarge ? 0.5f : 0.32f, grip = isLarge ? 0.3f : 0.12f, half = isLarge ? 0.15f : 0.085f,
                radius = isLarge ? 0.07f : 0.05f;
    return MakeWeapon({{Cone({0, 0, -grip}, 0.014f, {0, 0, at}, 0.014f), Leather, wood},
                       {Box({0, 0, at}, {radius, half, radius}, 0.018f), Cloth},
                       {Box({0, half * 0.72f, at}, {radius + 0.005f, 0.012f, radius + 0.005f}, 0.01f), Red},
                       {Box({0, -half * 0.72f, at}, {radius + 0.005f, 0.012f, radius + 0.005f}, 0.01f), Red}},
                      {-radius - 0.03f, -half - 0.03f, -grip - 0.03f}, {radius + 0.03f, half + 0.03f, at + 0.1f});
}

// The two barbs start inside the blade at 0.53 and run back and outwards to 0.46, getting thinner,
// so they point towards the hand.
Mesh MakeHarpoon() {
    return MakeWeapon(
        {{Cone({0, 0, -0.34f}, 0.012f, {0, 0, 0.46f}, 0.012f), Leather, wood},
         {Join({Cone({0, 0, 0.4f}, 0.018f, {0, 0, 0.45f}, 0.018f), Cone({0, 0, 0.34f}, 0.017f, {0, 0, 0.36f}, 0.017f)}),
          Red},
         {Join({Blade(0.46f, 0.66f, 0.03f), Cone({0, 0, 0.53f}, 0.009f, {0, 0.058f, 0.46f}, 0.004f),
                Cone({0, 0, 0.53f}, 0.009f, {0, -0.058f, 0.46f}, 0.004f)},
               0.008f),
          Cloth}},
        {-0.04f, -0.08f, -0.37f}, {0.04f, 0.08f, 0.68f});
}

Mesh MakePitchfork() {
    // Each tine leaves the end of the shaft, reaches its distance `y` within 4 cm and then spreads
    // slightly while it thins: 0.08 becomes 0.088 at the tip. With `y` = 0 it is straight.
    const auto tine = [](float y) {
        return Strand({{{0, 0, 0.4f}, 0.009f}, {{0, y, 0.44f}, 0.009f}, {{0, y * 1.1f, 0.64f}, 0.004f}});
    };
    return MakeWeapon({{Cone({0, 0, -0.34f}, 0.012f, {0, 0, 0.4f}, 0.012f), Leather, wood},
                       {Cone({0, 0, 0.35f}, 0.017f, {0, 0, 0.4f}, 0.017f), Red},
                       {Join({tine(-0.08f), tine(0), tine(0.08f)}), Cloth}},
                      {-0.03f, -0.12f, -0.37f}, {0.03f, 0.12f, 0.67f});
}

enum class Tip { Stone, Moon, Star };

Mesh MakeRod(Tip tip) { // of willow, with a stone held by twigs
    const Color willow{0.95f, 0.85f, 0.7f, 1};
    // The moon is a flat ellipsoid minus a thicker one that is shifted sideways and forward. The
    // second must be thicker along x, 0.05 against 0.018, to cut right through and leave a
    // crescent.
    const Solid stone = tip == Tip::Stone  ? Ellipsoid({0, 0, 0.415f}, {0.03f, 0.03f, 0.036f})
                        : tip == Tip::Moon ? Cut(Ellipsoid({0, 0, 0.43f}, {0.018f, 0.085f, 0.085f}),
                                                 Ellipsoid({0, 0.034f, 0.452f}, {0.05f, 0.066f, 0.066f}))
                                           : Flat(Star(5, 0.1f, 0.046f), {0, 0.44f}, 0.022f, 0.11f);
    // Only the stone, moon or star is bound to `Effect`, so the motion of that bone moves it alone
    // while the rod stays still.
    std::vector<Piece> pieces{
        {Strand({{{0, 0, -0.22f}, 0.011f}, {{0.006f, 0, 0.1f}, 0.013f}, {{-0.004f, 0, 0.34f}, 0.012f}}), Leather,
         willow},
        {stone, Cloth, Color::White(), Effect},
        {Cone({0, 0, 0.045f}, 0.017f, {0, 0, 0.055f}, 0.017f), Gold},
        {Cone({0, 0, 0.3f}, 0.016f, {0, 0, 0.325f}, 0.017f), Red}};
    // The twigs spring from the end of the rod, bulge out past the stone's radius of 0.03 and
    // close in again above it. They stay on the `Grip` bone, so the stone floats between them.
    if (tip == Tip::Stone)
        pieces.push_back({Join({Strand({{{-0.004f, 0, 0.33f}, 0.012f},
                                        {{0.006f, 0.045f, 0.4f}, 0.009f},
                                        {{0.003f, 0.02f, 0.48f}, 0.006f}}),
                                Strand({{{-0.004f, 0, 0.33f}, 0.012f},
                                        {{-0.006f, -0.045f, 0.39f}, 0.009f},
                                        {{-0.004f, -0.03f, 0.46f}, 0.006f}})},
                               0.01f),
                          Leather, willow});
    return MakeWeapon(pieces, {-0.05f, -0.12f, -0.24f}, {0.05f, 0.12f, 0.54f});
}

// The limbs sweep back from the grip to z = -0.13, where a straight string joins their tips. The
// string uses `White`, so neither dye changes it.
Mesh MakeBow() {
    return MakeWeapon(
        {
            {Strand({{{0, -0.42f, -0.13f}, 0.006f},
                     {{0, -0.3f, -0.03f}, 0.011f},
                     {{0, -0.1f, 0.012f}, 0.014f},
                     {{0, 0.1f, 0.012f}, 0.014f},
                     {{0, 0.3f, -0.03f}, 0.011f},
                     {{0, 0.42f, -0.13f}, 0.006f}}),
             Cloth},
            {Cone({0, -0.05f, 0.012f}, 0.018f, {0, 0.05f, 0.012f}, 0.018f), Red},
            {Cone({0, -0.41f, -0.13f}, 0.0035f, {0, 0.41f, -0.13f}, 0.0035f), White},
        },
        {-0.03f, -0.45f, -0.16f}, {0.03f, 0.45f, 0.05f});
}

// The rim is wider but flatter than the face, so it shows only around the edge. The boss reaches z
// = 0.062, beyond the face's 0.046.
Mesh MakeShield() { // round, held behind its centre
    return MakeWeapon({{Ellipsoid({0, 0, 0.02f}, {0.148f, 0.148f, 0.026f}), Cloth},
                       {Ellipsoid({0, 0, 0.014f}, {0.168f, 0.168f, 0.014f}), Gold},
                       {Ellipsoid({0, 0, 0.04f}, {0.036f, 0.036f, 0.022f}), Red}},
                      {-0.18f, -0.18f, -0.02f}, {0.18f, 0.18f, 0.08f});
}

// The rim shares the first dye with the lid, and its tint makes it a darker shade of the same
// colour.
Mesh MakePotLid() {
    return MakeWeapon({{Ellipsoid({0, 0, 0.008f}, {0.15f, 0.15f, 0.032f}), Cloth},
                       {Ellipsoid({0, 0, 0.006f}, {0.164f, 0.164f, 0.011f}), Cloth, {0.8f, 0.8f, 0.84f, 1}},
                       {Cone({0, 0, 0.03f}, 0.012f, {0, 0, 0.065f}, 0.012f), Cloth},
                       {Ellipsoid({0, 0, 0.076f}, {0.034f, 0.034f, 0.016f}), Red}},
                      {-0.18f, -0.18f, -0.03f}, {0.18f, 0.18f, 0.1f});
}

Mesh MakeTurtleShield() {
    std::vector<Solid> plates{Ellipsoid({0, 0, 0.058f}, {0.052f, 0.052f, 0.024f})};
    for (int i = 0; i < 6; ++i) {
        // A sixth of a turn in radians. The plates lie on an ellipse that is longer along y, like
        // the shell below them; the first is at (0, 0.104). The shell's darker tint sets off the
        // gaps between the plates.
        const float angle = 1.0472f * static_cast<float>(i);
        plates.push_back(
            Ellipsoid({0.094f * std::sin(angle), 0.104f * std::cos(angle), 0.032f}, {0.04f, 0.04f, 0.026f}));
    }
    return MakeWeapon({{Ellipsoid({0, 0, 0.01f}, {0.15f, 0.165f, 0.05f}), Cloth, {0.62f, 0.66f, 0.6f, 1}},
                       {Join(plates), Cloth},
                       {Ellipsoid({0, 0, 0.004f}, {0.166f, 0.182f, 0.016f}), Red}},
                      {-0.18f, -0.2f, -0.05f}, {0.18f, 0.2f, 0.1f});
}

Mesh MakeMoonShield() {
    // The ellipsoid that is cut away from the emblem is deeper than it, 0.06 against 0.022, so
    // that the crescent is open all the way through. Its shift towards negative x leaves the thick
    // side at positive x.
    return MakeWeapon({{Ellipsoid({0, 0, 0.012f}, {0.15f, 0.15f, 0.028f}), Cloth},
                       {Ellipsoid({0, 0, 0.008f}, {0.166f, 0.166f, 0.014f}), White},
                       {Cut(Ellipsoid({0, 0, 0.03f}, {0.1f, 0.1f, 0.022f}),
                            Ellipsoid({-0.042f, 0.02f, 0.03f}, {0.082f, 0.082f, 0.06f})),
                        Red}},
                      {-0.18f, -0.18f, -0.03f}, {0.18f, 0.18f, 0.08f});
}

// Jewellery hangs from the origin.

Mesh MakeBell() { // a bell on a ribbon
    // The box cuts the flared cone off flat at y = -0.083, which forms the rim. The clapper
    // reaches down to -0.1, so it shows below the rim.
    return MakeWeapon({{Common(Join({Ellipsoid({0, -0.036f, 0}, {0.027f, 0.026f, 0.027f}),
                                     Cone({0, -0.036f, 0}, 0.022f, {0, -0.088f, 0}, 0.042f)},
                                    0.01f),
                               Box({0, -0.033f, 0}, {0.1f, 0.05f, 0.1f}, 0)),
                        Gold},
                       {Ellipsoid({0, -0.088f, 0}, {0.012f, 0.012f, 0.012f}), DarkLeather},
                       {Join({Ellipsoid({0.022f, -0.002f, 0}, {0.02f, 0.013f, 0.009f}),
                              Ellipsoid({-0.022f, -0.002f, 0}, {0.02f, 0.013f, 0.009f}),
                              Ellipsoid({0, -0.002f, 0}, {0.008f, 0.009f, 0.011f})}),
                        Cloth}},
                      {-0.07f, -0.11f, -0.06f}, {0.07f, 0.03f, 0.06f});
}

// Shared by both pendants. Its lowest point is at the origin, and the ends rise and run backwards,
// so only the front of the chain is modelled.
Piece MakeChain() {
    return {Strand({{{-0.055f, 0.07f, -0.02f}, 0.0045f},
                    {{-0.03f, 0.025f, 0}, 0.0045f},
                    {{0, 0, 0.006f}, 0.006f},
                    {{0.03f, 0.025f, 0}, 0.0045f},
                    {{0.055f, 0.07f, -0.02f}, 0.0045f}}),
            Gold};
}

Mesh MakePendant() {
    return MakeWeapon({MakeChain(), {Ellipsoid({0, -0.024f, 0.008f}, {0.02f, 0.027f, 0.012f}), Cloth}},
                      {-0.08f, -0.07f, -0.04f}, {0.08f, 0.1f, 0.04f});
}

Mesh MakeFlowerPin() {
    std::vector<Solid> petals;
    for (int i = 0; i < 5; ++i) {
        // A fifth of a turn. Neighbouring petals have their centres about 0.035 apart and a radius
        // of 0.021, so they overlap and leave no gap.
        const float angle = 1.2566f * static_cast<float>(i);
        petals.push_back(Ellipsoid({0.03f * std::sin(angle), 0.03f * std::cos(angle), 0}, {0.021f, 0.021f, 0.009f}));
    }
    return MakeWeapon({{Join(petals, 0.004f), Cloth}, {Ellipsoid({0, 0, 0.006f}, {0.013f, 0.013f, 0.01f}), Gold}},
                      {-0.07f, -0.07f, -0.03f}, {0.07f, 0.07f, 0.03f});
}

Mesh MakeClover() { // a clover on a string
    std::vector<Solid> leaves;
    for (int i = 0; i < 8; ++i) { // two halves of each leaf
        // The integer division gives both halves the same leaf number, and adding 0.5 puts the
        // leaves on the diagonals. The halves are 0.36 radians to either side, which gives a leaf
        // its two lobes: the first leaf, at 0.785, has them at 1.145 and 0.425.
        const float angle = 1.5708f * (static_cast<float>(i / 2) + 0.5f) + (i % 2 ? -0.36f : 0.36f);
        leaves.push_back(
            Ellipsoid({0.036f * std::sin(angle), 0.036f * std::cos(angle) - 0.045f, 0}, {0.0145f, 0.0145f, 0.006f}));
    }
    leaves.push_back(Ellipsoid({0, -0.045f, 0}, {0.021f, 0.021f, 0.005f}));
    return MakeWeapon({{Join(leaves, 0.006f), Cloth},
                       {Strand({{{0, -0.045f, 0.002f}, 0.004f}, {{0.012f, -0.1f, 0}, 0.005f}}), Cloth},
                       {Cone({0, -0.01f, 0}, 0.004f, {0, 0.03f, 0}, 0.004f), Red},
                       {Ellipsoid({0, -0.045f, 0.006f}, {0.007f, 0.007f, 0.005f}), Gold}},
                      {-0.06f, -0.12f, -0.03f}, {0.06f, 0.04f, 0.03f});
}

Mesh MakeFingerRing() {
    const Solid ring = Ring({}, {0.034f, 0.034f}, 0.0065f);
    // Swapping y and z stands the ring upright, in the plane of x and y, with the jewel on top.
    // Exchanging two axes leaves distances unchanged.
    return MakeWeapon({{[=](Vector3 p) {
                            return ring({p.x, p.z, p.y});
                        },
                        Gold},
                       {Ellipsoid({0, 0.046f, 0}, {0.019f, 0.015f, 0.015f}), Cloth}},
                      {-0.05f, -0.05f, -0.03f}, {0.05f, 0.07f, 0.03f});
}

Mesh MakeRose() {
    std::vector<Solid> petals;
    for (int i = 0; i < 8; ++i) {
        // Each petal is turned by 2.4 radians, close to the golden angle, so that none lies
        // straight above another. Further out they are larger and lower: the first is at 0.008
        // from the centre and z = 0.016, the last at 0.0325 and z = 0.00375.
        const float angle = 2.4f * static_cast<float>(i), out = 0.008f + 0.0035f * static_cast<float>(i);
        petals.push_back(Ellipsoid({out * std::sin(angle), out * std::cos(angle), 0.02f - out * 0.5f},
                                   {0.014f + out * 0.3f, 0.014f + out * 0.3f, 0.008f}));
    }
    return MakeWeapon({{Join(petals), Cloth},
                       {Join({Ellipsoid({0.045f, -0.024f, -0.004f}, {0.026f, 0.012f, 0.005f}),
                              Ellipsoid({-0.045f, -0.024f, -0.004f}, {0.026f, 0.012f, 0.005f})}),
                        Red}},
                      {-0.08f, -0.06f, -0.02f}, {0.08f, 0.06f, 0.04f});
}

Mesh MakeEarring() { // a moon on a hook
    // The cut is shifted towards positive x, so the crescent opens to that side, and the red jewel
    // sits in the hollow.
    return MakeWeapon({{Cut(Ellipsoid({0, -0.05f, 0}, {0.036f, 0.036f, 0.01f}),
                            Ellipsoid({0.015f, -0.042f, 0}, {0.028f, 0.028f, 0.03f})),
                        Cloth},
                       {Cone({0, -0.014f, 0}, 0.0035f, {0, 0.012f, 0}, 0.0035f), Gold},
                       {Ellipsoid({0.012f, -0.05f, 0}, {0.009f, 0.009f, 0.008f}), Red}},
                      {-0.05f, -0.1f, -0.02f}, {0.05f, 0.03f, 0.02f});
}

Mesh MakeStarPendant() {
    return MakeWeapon({MakeChain(),
                       {[star = Flat(Star(5, 0.044f, 0.02f), {}, 0.014f, 0.16f)](Vector3 p) {
                            // `Flat` extrudes along x, but this star must face along z. The
                            // reordered coordinates turn it and put its centre at (0, -0.04,
                            // 0.008), below the chain.
                            return star({p.z - 0.008f, p.x, p.y + 0.04f});
                        },
                        Cloth}},
                      {-0.08f, -0.09f, -0.04f}, {0.08f, 0.1f, 0.04f});
}

// Animations of the equipment itself, which begin and end at rest.
std::vector<Clip> MakeMotion(std::string_view name, float seconds) {
    constexpr int steps = 12;
    // Tracks address nodes by their index in the list of `AddThing`, unlike `Bone`: 3 is "Grip"
    // and 5 is "EffectLocator". A rotation key has four values, a position key three.
    Clip clip{"idle1", true, {}, {{Track::Rotation, 3, {}}}};
    if (name.starts_with("rod_"))
        clip.tracks = {{Track::Position, 5, {}}};
    // Both ends are included, which gives 13 keys. The sine is 0 at the first and, but for
    // rounding, at the last, so a floating or swinging motion closes without a jump.
    for (int i = 0; i <= steps; ++i) {
        const float way = static_cast<float>(i) / steps, swing = std::sin(6.2832f * way);
        clip.times.push_back(way * seconds);
        std::vector<float>& values = clip.tracks[0].values;
        if (name.starts_with("rod_")) // the stone at the rod's tip floats
            values.insert(values.end(), {0, 0.43f + 0.02f * swing, 0});
        else { // a bell swings, and a flower turns
            // Half the angle, as the quaternion needs it. The bell swings up to 0.3 radians each
            // way. The flower goes from (0, 0, 0, 1) to (0, 0, 0, -1), which is the same
            // orientation after a full turn, in steps of 30 degrees.
            const float half = name == "bell_1" ? 0.15f * swing : 3.1416f * way;
            values.insert(values.end(), {0, 0, std::sin(half), std::cos(half)});
        }
    }
    return {clip};
}

// What `AddThing` needs for one item. `name` becomes the folder and file name and also selects the
// motion in `MakeMotion`. With `seconds` at 0, no template or animation is written.
struct Thing {
    std::string name;
    Mesh mesh;
    Vector3 middle;    // centre of the part that hits
    float seconds = 0; // duration of the equipment's animation
};

// Weapons are modelled as held, pointing forward. Their files need them upright, with one side to the front.
void StandUp(Thing& weapon) {
    // Forward becomes up: a tip at (0, 0, 0.53) moves to (0, 0.53, 0). Shifting all three axes in
    // a cycle is a rotation, not a mirroring, so the triangles keep their winding. Normals and
    // `middle` must turn along with the positions, or the shading and the effect's place would no
    // longer fit the mesh.
    const auto turn = [](Vector3& v) { v = {v.y, v.z, v.x}; };
    turn(weapon.middle);
    for (Vertex& v : weapon.mesh.vertices) {
        turn(v.position);
        turn(v.normal);
    }
}

void AddThing(const Thing& thing, Files& files) {
    const std::string path = "models/equip/" + thing.name + "/" + thing.name;
    Model model;
    // The second value is the index of the parent, -1 for a root. The order matters, as `Bone`,
    // `MakeMotion` and the change to node 1 below rely on these positions.
    model.nodes = {{"Base", -1, {}}, {"Weapon", 0, {}, 0},   {"Root", -1, {}},
                   {"Grip", 2, {}},  {"GripLocator", 3, {}}, {"EffectLocator", 3, thing.middle}};
    model.firstBone = 2;
    model.meshes = {thing.mesh};
    model.materials = {path};
    constexpr std::string_view material = R"({"shader": "Character", "keywords": ["SH_LIGHTING_ENABLED"]})";
    files.Add(path + ".glb", model.ToGlb());
    files.Add(path + ".material", {material.begin(), material.end()});
    if (thing.seconds > 0) {
        // The client loads the first file of a bundle, so the template is called a.template.
        const std::string moving = R"({"template": ")" + path + R"(.glb", "components": [{"type": "ClipPlayer"}]})";
        files.Add("models/equip/" + thing.name + "/a.template", {moving.begin(), moving.end()});
        // The animation file reuses the model after it has been written, with the same nodes, so
        // that the track indices still fit. Node 1 must let go of its mesh, as the list of meshes
        // is now empty.
        model.meshes.clear();
        model.materials.clear();
        model.nodes[1].mesh = -1;
        model.clips = MakeMotion(thing.name, thing.seconds);
        files.Add("animations/equip/" + thing.name + "/common/idle1.glb", model.ToGlb());
    }
}

} // namespace

void AddEquipment(Files& files) {
    // The texture of all worn equipment, and its dye mask.
    files.Add("models/equip/human_c/human_c.png", MakeHumanTexture(true).ToPng());
    files.Add("models/equip/human_u/human_u.png", MakePlayerDyes().ToPng());
    // A vector, as `StandUp` changes the elements, and those of an initializer list are constant.
    // The third value is still in the modelled axes here: the axe's (0, 0.1, 0.34) becomes (0.1,
    // 0.34, 0).
    for (Thing& weapon : std::vector<Thing>{{"sword_1", MakeSword(0.53f, 0.034f, 0.045f), {0, 0, 0.32f}},
                                            {"sword_2", MakeTinSword(), {0, 0, 0.3f}},
                                            {"sword_3", MakeSword(0.56f, 0.018f, 0.045f), {0, 0, 0.32f}}, // slender
                                            {"greatsword_1", MakeSword(0.8f, 0.075f, 0.14f), {0, 0, 0.5f}},
                                            {"dagger_1", MakeSword(0.28f, 0.026f, 0.045f), {0, 0, 0.2f}},
                                            {"knives_1", MakeTwinKnives(), {0, 0, 0.2f}},
                                            {"blade_1", MakeCurvedSword(), {0, 0, 0.4f}},
                                            {"axe_1", MakeAxe(false), {0, 0.1f, 0.34f}},
                                            {"axe_2", MakeAxe(true), {0, 0.1f, 0.5f}},
                                            {"mallet_1", MakeMallet(false), {0, 0, 0.32f}},
                                            {"mallet_2", MakeMallet(true), {0, 0, 0.5f}},
                                            {"harpoon_1", MakeHarpoon(), {0, 0, 0.55f}},
                                            {"fork_1", MakePitchfork(), {0, 0, 0.55f}},
                                            {"rod_1", MakeRod(Tip::Stone), {0, 0, 0.41f}, 3},
                                            {"rod_2", MakeRod(Tip::Moon), {0, 0, 0.43f}, 3},
                                            {"rod_3", MakeRod(Tip::Star), {0, 0, 0.43f}, 3},
                                            {"bow_1", MakeBow(), {0, 0, 0.04f}}}) {
        StandUp(weapon);
        AddThing(weapon, files);
    }
    // These are not stood up, and their effect locator stays at the origin of the grip. Of the two
    // animated items, `MakeMotion` recognises the bell by its name; the pin gets the full turn
    // that is left for other names.
    for (const Thing& thing : std::initializer_list<Thing>{{"shield_1", MakeShield(), {}},
                                                           {"shield_2", MakePotLid(), {}},
                                                           {"shield_3", MakeTurtleShield(), {}},
                                                           {"shield_4", MakeMoonShield(), {}},
                                                           {"bell_1", MakeBell(), {}, 1.4f},
                                                           {"clover_1", MakeClover(), {}},
                                                           {"ring_1", MakeFingerRing(), {}},
                                                           {"rose_1", MakeRose(), {}},
                                                           {"earring_1", MakeEarring(), {}},
                                                           {"pendant_1", MakePendant(), {}},
                                                           {"pendant_2", MakeStarPendant(), {}},
                                                           {"pin_1", MakeFlowerPin(), {}, 6}})
        AddThing(thing, files);
}

} // namespace world
