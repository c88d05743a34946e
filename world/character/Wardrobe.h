#pragma once

#include "world/character/BodyBuilder.h"

#include <string>
#include <string_view>
#include <vector>

namespace world {

// A part that any human can wear, as a model of that name.
struct Garment {
    std::string name;
    std::string_view ownBones; // the beginning of the names of those that swing with it; empty for none
    std::vector<Layer> layers;
};
std::vector<Garment> MakeWardrobe();

} // namespace world
