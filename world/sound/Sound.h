#pragma once

#include <string>

namespace world {

class Files;

// Music, nature and the sounds of the interface, played by instruments that are formulas. What the title needs is built
// in; the rest comes with the maps. The songs and effects stand in the texts of the folder.
void AddSounds(Files& files, Files& builtIn, const std::string& folder);

} // namespace world
