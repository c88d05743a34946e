#pragma once

#include "world/tools/Solid.h"

#include <vector>

namespace world {

// Builds the meshes of houses and props, mostly from blocks.
class Carpenter {
public:
    // Adds a block centred at `middle`, rotated by `turn` degrees.
    void AddBlock(Vector3 middle, Vector3 half, Color color, Vector3 turn);
    void AddBlock(Vector3 middle, Vector3 half, Color color, float roll = 0) { // about z
        AddBlock(middle, half, color, Vector3{0, 0, roll});
    }
    void AddBeam(Vector3 from, Vector3 to, float thickness, Color color);
    void AddFace(const std::vector<Vector3>& corners, Color color);

    // Triangulates a solid, with lighter colours at the top.
    void AddBody(const Solid& solid, Vector3 min, Vector3 max, float cell, Color color);
    // Adds a curved sheet. `place` returns the position for u and v from 0 to 1. It is visible from the side on which u
    // increases to the right and v upwards.
    void AddSheet(const std::function<Vector3(float u, float v)>& place, int columns, int rows, Color color);

    Mesh mesh;
    float glow = 0; // emission at night of parts added from now on, or their Surface
};

} // namespace world
