#pragma once

#include <string>

namespace world {

class Files;

// Adds the scripts of the folder, each preceded by common.lua, and the facial expressions that they use.
void AddScenes(Files& files, const std::string& folder);

} // namespace world
