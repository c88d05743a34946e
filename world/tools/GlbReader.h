#pragma once

#include "world/tools/Model.h"

#include <cstdint>
#include <vector>

namespace world {

// All that a model of Model::ToGlb shows, in its own places, without bones and morphs.
Mesh ReadGlb(const std::vector<std::uint8_t>& bytes);

} // namespace world
