#pragma once

#include "world/tools/Model.h"

#include <vector>

namespace world {

// Builds houses and what stands around them from blocks.
class Carpenter {
public:
    // A block around its middle, turned by these degrees.
    void AddBlock(Vector3 middle, Vector3 half, Color color, Vector3 turn);
    void AddBlock(Vector3 middle, Vector3 half, Color color, float roll = 0) { // about z
        AddBlock(middle, half, color, Vector3{0, 0, roll});
    }
    // A beam from one point to another.
    void AddBeam(Vector3 from, Vector3 to, float thickness, Color color);
    void AddFace(const std::vector<Vector3>& corners, Color color);

    Mesh mesh;
    float glow = 0; // of what is added next, in the dark
};

} // namespace world
