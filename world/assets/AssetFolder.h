#pragma once

#include <string>

namespace world {

class Files;

// Writes the files of the local asset server: an asset bundle for each folder of the world, the manifests that list
// them, and the client's configuration in each language.
void WriteAssetFolder(const Files& files, const std::string& target);

} // namespace world
