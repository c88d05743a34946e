#pragma once

#include "world/scenery/Site.h"

#include <string>
#include <string_view>
#include <vector>

namespace world {

enum class LandLight { Sky, BehindWindows, Crystals }; // Crystals: for caves, where only the view out changes

// Adds a map with its materials, in a variant for each time of day that changes it.
void AddLand(Files& files, const std::string& name, const Model& land, const std::vector<std::uint8_t>& life,
             LandLight light = LandLight::Sky);
void AddLandMaterials(Files& files, const std::string& folder, std::string_view sky, LandLight light,
                      float glitter = 0); // of the sun or the moon on the water

Site MakeVillage();
Site MakeMeadow();
Site MakeForest();
Site MakeCave();
Site MakeOrchard();
Site MakeFairground();

} // namespace world
