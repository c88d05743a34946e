#pragma once

#include "world/tools/Model.h"

#include <cstdint>
#include <vector>

namespace world {

// Reads all meshes of a GLB file written by Model::ToGlb into one, at their positions, without bones and morphs.
Mesh ReadGlb(const std::vector<std::uint8_t>& bytes);

} // namespace world
