#include "world/scenery/Trees.h"

#include <algorithm>
#include <cmath>

namespace world {

std::array<Mesh, 3> MakeStones(Dice& dice) {
    std::array<Mesh, 3> stones{MakeRock(dice), MakeRock(dice), MakeRock(dice)};
    for (Mesh& stone : stones)
        stone.Simplify(0.02f);
    return stones;
}

Forester::Forester(Site& site)
    : _site(site),
      _near{MakeRoundTree(3), MakeRoundTree(12), MakeFir(), MakeRoundTree(8, FromHex(0xC05A84), FromHex(0xFFD0DC)),
            MakeAppleTree()} {
    for (int kind = 0; kind < kindCount; ++kind) {
        _near[kind].Simplify(0.035f);
        _far[kind] = _near[kind];
        _far[kind].Simplify(0.16f);
    }
}

void Forester::Plant(Kind kind, float x, float z, float size, Color tint) {
    const bool isNear = std::max(std::abs(x), std::abs(z)) < _site.GetHalfSize() - 2;
    _site.Place((isNear ? _near : _far)[kind], {x, 0, z}, x * 57 + z * 31, size, tint, isNear ? 2.2f * size : 0);
    if (isNear)
        _site.AddTrunk(x, z, 0.3f * size);
}

void Forester::Plant(Dice& dice, float x, float z, float firs, float size) {
    const float warmth = dice.Roll(0.86f, 1.1f), kind = dice.Roll();
    Plant(kind < firs                                ? Fir
          : kind * 10 - std::floor(kind * 10) < 0.5f ? Round
                                                     : Wide,
          x, z, size * dice.Roll(0.85f, 1.4f), {warmth, 1, 0.95f, 1});
}

} // namespace world
