#pragma once

#include "world/scenery/Site.h"

#include <string>
#include <string_view>
#include <vector>

namespace world {

// A map by its name, for each time of the day that changes it, and what its materials are.
void AddLand(Files& files, const std::string& name, const Model& land, const std::vector<std::uint8_t>& life,
             bool changes);
void AddLandMaterials(Files& files, const std::string& folder, std::string_view sky, bool changes);

Site MakeVillage();
Site MakeMeadow();
Site MakeForest();
Site MakeCave();
Site MakeOrchard();
Site MakeFairground();

} // namespace world
