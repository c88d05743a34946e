#pragma once

#include "world/tools/Solid.h"

#include <vector>

namespace world {

// Builds houses and what stands around them, mostly from blocks.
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

    // A round body, lighter above.
    void AddBody(const Solid& solid, Vector3 min, Vector3 max, float cell, Color color);
    // A bent sheet through the places that the function gives for 0 to 1; seen from where u goes right and v up.
    void AddSheet(const std::function<Vector3(float u, float v)>& place, int columns, int rows, Color color);

    Mesh mesh;
    float glow = 0; // of what is added next, in the dark
};

} // namespace world
