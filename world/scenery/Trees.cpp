/*
 * Builds tree and stone meshes and plants trees on a site. The forester makes a detailed and a
 * coarse mesh of each kind once, in its constructor, and reuses them for each tree. The random
 * Plant picks kind, size and tint from the caller's dice and hands them to the other Plant, which
 * chooses between the two meshes by position. The site's half size must therefore be set before
 * planting.
 */
#include "world/scenery/Trees.h"

#include "engine/math/Noise.h"
#include "world/scenery/Land.h"

#include <algorithm>
#include <cmath>

namespace world {

void ColorBark(Mesh& mesh, Color dark, Color light, float mossHeight) {
    for (Vertex& v : mesh.vertices) {
        // Sampled by the angle around the trunk and only slowly by height, so the pattern forms
        // streaks that run upwards.
        const float bark =
            engine::PerlinNoise(std::atan2(v.position.x, v.position.z) * 6 + 20, v.position.y * 0.9f + 5);
        v.color = Lerp(dark, light, bark * 0.7f + SmoothStep(0, 6, v.position.y) * 0.4f);
        // The reversed edges make moss fade out upwards: with a mossHeight of 2.4 it is full below
        // 0.72 and gone above 2.4. The last term adds moss on faces that look up, at any height.
        const float moss = SmoothStep(mossHeight, mossHeight * 0.3f, v.position.y) *
                               SmoothStep(0.35f, 0.6f, engine::PerlinNoise(v.position.x * 3 + 9, v.position.z * 3)) +
                           SmoothStep(0.5f, 0.9f, v.normal.y) * 0.6f;
        v.color = Lerp(v.color, FromHex(0x7FA548), std::min(moss, 0.9f));
    }
    SetSurface(mesh, Surface::bark);
}

Mesh MakeGiant(std::uint32_t seed) {
    Dice dice(seed);
    const Vector3 bend{dice.Roll(-0.4f, 0.4f), 0, dice.Roll(-0.4f, 0.4f)};
    std::vector<Solid> wooden{Strand({{{0, -0.5f, 0}, 0.8f},
                                      {bend * 0.2f + Vector3{0, 0.9f, 0}, 0.52f},
                                      {bend + Vector3{0, 4, 0}, 0.4f},
                                      {bend * 0.5f + Vector3{0, 8, 0}, 0.3f}})};
    for (int i = 0; i < 5; ++i) {
        // 1.2566 is a fifth of a full turn, so the roots spread evenly before the random offset.
        const float turn = static_cast<float>(i) * 1.2566f + dice.Roll(0, 0.6f), reach = dice.Roll(1.2f, 1.9f);
        wooden.push_back(Strand({{{0, 0.5f, 0}, 0.32f},
                                 {{std::sin(turn) * reach * 0.55f, 0.12f, std::cos(turn) * reach * 0.55f}, 0.18f},
                                 {{std::sin(turn) * reach, -0.25f, std::cos(turn) * reach}, 0.08f}}));
    }
    std::vector<Solid> balls{Ellipsoid({0, 9, 0}, {2.2f, 1.5f, 2.2f})};
    for (int i = 0; i < 7; ++i) {
        const float turn = static_cast<float>(i) * 0.8976f + dice.Roll(0, 0.4f), out = dice.Roll(1.7f, 2.8f);
        const Vector3 end{std::sin(turn) * out, dice.Roll(6.4f, 8.8f), std::cos(turn) * out};
        // Only every other ball of leaves gets a branch, four of the seven.
        if (i % 2 == 0)
            wooden.push_back(Cone(bend + Vector3{0, 4.6f, 0}, 0.2f, end, 0.08f));
        balls.push_back(Ellipsoid(end, Vector3{1.4f, 0.95f, 1.4f} * dice.Roll(0.85f, 1.2f)));
    }
    Mesh tree = MakeMesh(Join(wooden, 0.2f), {-3, -0.5f, -3}, {3, 9, 3}, 0.3f);
    tree.Simplify(0.045f);
    ColorBark(tree, FromHex(0x4E3A30), FromHex(0x8E6C4E), 2.4f);
    const Solid crown = Roughen(Join(balls, 0.3f), 0.12f, 4);
    // The box must enclose the crown. The balls reach 2.8 + 1.4 * 1.2 = 4.48 sideways, within its
    // 4.8.
    Mesh leaves = MakeMesh(crown, {-4.8f, 5, -4.8f}, {4.8f, 11, 4.8f}, 0.5f);
    leaves.Simplify(0.1f);
    ColorLeaves(leaves, crown, 5.8f, 10.5f, FromHex(0x24583A), FromHex(0x9CC850));
    tree.Append(leaves);
    return tree;
}

std::array<Mesh, 3> MakeStones(Dice& dice) {
    std::array<Mesh, 3> stones{MakeRock(dice), MakeRock(dice), MakeRock(dice)};
    for (Mesh& stone : stones)
        stone.Simplify(0.02f);
    return stones;
}

Forester::Forester(Site& site)
    : _site(site),
      _near{MakeRoundTree(3), MakeRoundTree(12), MakeFir(), MakeRoundTree(8, FromHex(0xFF9EC2), FromHex(0xFFE8F0)),
            MakeAppleTree()} {
    for (int kind = 0; kind < kindCount; ++kind) {
        _near[kind].Simplify(0.045f);
        // Copied before the sprays are added, so that distant trees go without them.
        _far[kind] = _near[kind];
        _far[kind].Simplify(0.16f);
        AddSprays(_near[kind], 40, 0.2f);
    }
}

void Forester::Plant(Kind kind, float x, float z, float size, Color tint) {
    const bool isNear = std::max(std::abs(x), std::abs(z)) < _site.GetHalfSize() - 2;
    // The turn comes from the position, so it varies without using up dice.
    _site.Place((isNear ? _near : _far)[kind], {x, 0, z}, x * 57 + z * 31, size, tint, isNear ? 2.2f * size : 0);
    if (isNear)
        _site.AddTrunk(x, z, 0.3f * size);
    if (isNear && kind == Cherry) { // fallen petals
        Dice dice(static_cast<std::uint32_t>(std::abs(x) * 10 + std::abs(z)));
        Mesh petals;
        for (int i = 0; i < 90; ++i) {
            // The square root spreads the petals evenly over the disc instead of crowding them at
            // the trunk.
            const float turn = dice.Roll(0, fullTurn), out = std::sqrt(dice.Roll()) * 2.6f * size,
                        px = x + std::sin(turn) * out, pz = z + std::cos(turn) * out;
            AddFlower(petals, {px, _site.GetHeight(px, pz) + 0.03f, pz},
                      Lerp(FromHex(0xF7B4CC), FromHex(0xFFF0F4), dice.Roll()), turn, dice.Roll(0.03f, 0.05f));
        }
        _site.AddGrass(petals);
    }
}

void Forester::Plant(Dice& dice, float x, float z, float firs, float size) {
    const float warmth = dice.Roll(0.86f, 1.1f), kind = dice.Roll();
    // One roll decides twice: 0.73 gives a remainder of 0.3 and so Round, 0.78 gives 0.8 and so
    // Wide. With `firs` at 0 no fir is planted.
    Plant(kind < firs                                ? Fir
          : kind * 10 - std::floor(kind * 10) < 0.5f ? Round
                                                     : Wide,
          x, z, size * dice.Roll(0.85f, 1.4f), {warmth, 1, 0.95f, 1});
}

} // namespace world
