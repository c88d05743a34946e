#pragma once

#include "world/tools/Model.h"

#include <vector>

namespace world {

float GetDistanceToLine(const std::vector<Vector2>& line, float x, float z);
Color GetGrassColor(float x, float z);
// Adds the triangles of a grid of vertices, which are stored row by row.
void AddGridTriangles(Mesh& mesh, std::uint32_t columns, std::uint32_t rows);

// Adds a blade of grass: a single triangle, with a two-sided material.
void AddBlade(Mesh& mesh, Vector3 root, float height, float turn, float lean, Color ground, Color tip);
void AddFlower(Mesh& mesh, Vector3 place, Color color, float turn, float size = 0.035f);

} // namespace world
