#pragma once

#include <string>

namespace world {

class Files;

// The scripts of the folder, each with common.lua before it, and the faces that people make in them.
void AddScenes(Files& files, const std::string& folder);

} // namespace world
