#pragma once

#include "world/tools/Model.h"

#include <cstdint>

namespace world {

class Files;

void AddScenery(Files& files); // a glade with trees, rocks, grass and a house: models/map/glade
void AddMaps(Files& files);    // what one walks on: models/map and their variants

// The lie of the land. Around the middle it is flat.
float GetGroundHeight(float x, float z);
float GetDistanceToPath(float x, float z);
constexpr Vector3 housePlace{7.4f, 0, -22};

Mesh MakeGround();
Mesh MakeSky();
Mesh MakeGrass();
Mesh MakeTrees();
Mesh MakeRocks();
Mesh MakeRoundTree(std::uint32_t seed);
Mesh MakeFir();

// Half its width and depth, and how high its walls are, before it is scaled to the people.
struct HouseStyle {
    float width = 1.9f, depth = 1.55f, wall = 1.85f;
    Color darkTile = FromHex(0xB84A38), lightTile = FromHex(0xE07A4C);
    Color plaster = FromHex(0xF7EBD0), beam = FromHex(0x80543A), door = FromHex(0x479A92);
    bool hasSideWindows = false;
};
constexpr float houseScale = 1.25f;
Mesh MakeHouse(const HouseStyle& style); // its front looks along z

// The same numbers in each build of the world, evenly from 0 to 1.
class Dice {
public:
    explicit Dice(std::uint32_t seed) : _state(seed) {}
    float Roll() {
        _state = _state * 1664525u + 1013904223u;
        return static_cast<float>(_state >> 8) / 16777216.f;
    }
    float Roll(float from, float to) { return from + (to - from) * Roll(); }

private:
    std::uint32_t _state;
};

Mesh MakeRock(Dice& dice);

} // namespace world
