#pragma once

#include "world/tools/Model.h"

#include <vector>

namespace world {

// What the maps have in common.
float GetDistanceToLine(const std::vector<Vector2>& line, float x, float z);
Color GetGrassColor(float x, float z);
// Joins vertices that stand in rows.
void AddGridTriangles(Mesh& mesh, std::uint32_t columns, std::uint32_t rows);

// A blade is one triangle; its material shows both of its sides.
void AddBlade(Mesh& mesh, Vector3 root, float height, float turn, float lean, Color ground, Color tip);
void AddFlower(Mesh& mesh, Vector3 place, Color color, float turn, float size = 0.035f);

} // namespace world
