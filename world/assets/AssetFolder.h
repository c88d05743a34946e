#pragma once

#include <string>

namespace world {

class Files;

// Writes what the local server serves: each folder of the world as an asset bundle, the manifests that name them, and
// the game's configuration in each language.
void WriteAssetFolder(const Files& files, const std::string& target);

} // namespace world
