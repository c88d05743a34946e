#pragma once

#include "world/tools/Model.h"

#include <vector>

namespace world {

// What the maps have in common.
float GetDistanceToLine(const std::vector<Vector2>& line, float x, float z);
Color GetGrassColor(float x, float z);
// Joins vertices that stand in rows.
void AddGridTriangles(Mesh& mesh, std::uint32_t columns, std::uint32_t rows);

} // namespace world
