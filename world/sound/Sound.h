#pragma once

#include <string>

namespace world {

class Files;

// Adds music, ambient sounds and the sounds of the interface, all synthesised. Those of the title screen are built in;
// the others are downloaded with the maps. The folder's text files contain the songs and effects.
void AddSounds(Files& files, Files& builtIn, const std::string& folder);

} // namespace world
