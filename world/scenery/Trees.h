#pragma once

#include "world/scenery/Site.h"

#include <array>

namespace world {

std::array<Mesh, 3> MakeStones(Dice& dice);
// Colours a trunk, with moss up to about `mossHeight`.
void ColorBark(Mesh& mesh, Color dark, Color light, float mossHeight);
Mesh MakeGiant(std::uint32_t seed); // a giant tree, whose leaves begin above head height

// Places trees on a map. Those out of the player's reach have fewer triangles.
class Forester {
public:
    explicit Forester(Site& site);

    enum Kind { Round, Wide, Fir, Cherry, Apple, kindCount };
    void Plant(Kind kind, float x, float z, float size = 1, Color tint = Color::White());
    // Plants a tree of a random kind, with random variations.
    void Plant(Dice& dice, float x, float z, float firs = 0.5f, float size = 1);

private:
    Site& _site;
    std::array<Mesh, kindCount> _near, _far;
};

} // namespace world
