#pragma once

#include "world/character/BodyBuilder.h"

#include <string>
#include <string_view>
#include <vector>

namespace world {

// A garment, or a body part such as hair, that all humans can have. `name` is the name of its model.
struct Garment {
    std::string name;
    std::string_view ownBones; // name prefix of the bones that swing with the garment; empty for none
    std::vector<Layer> layers;
};
std::vector<Garment> MakeWardrobe();

} // namespace world
