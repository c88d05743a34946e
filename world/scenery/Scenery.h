#pragma once

#include "world/tools/Model.h"

#include <cstdint>

namespace world {

class Files;

void AddScenery(Files& files); // a meadow with trees, rocks, grass and a house: models/map/meadow

// The lie of the land. Around the middle it is flat.
float GetGroundHeight(float x, float z);
float GetDistanceToPath(float x, float z);
constexpr Vector3 housePlace{7.4f, 0, -22};

Mesh MakeGround();
Mesh MakeSky();
Mesh MakeGrass();
Mesh MakeTrees();
Mesh MakeRocks();
Mesh MakeHouse();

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

} // namespace world
