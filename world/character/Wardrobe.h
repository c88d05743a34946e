#pragma once

#include "world/character/BodyBuilder.h"

#include <string>
#include <string_view>
#include <vector>

namespace world {

// A body part or garment that any human can wear, as a model of that name.
struct Garment {
    std::string name;
    std::string_view ownBones; // name prefix of the bones that swing with the garment; empty for none
    std::vector<Layer> layers;
};
std::vector<Garment> MakeWardrobe();

} // namespace world
