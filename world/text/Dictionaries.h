#pragma once

#include <string>

namespace world {

class Files;

// The dictionaries of the game's own keyboard, from japanese.txt and kaomoji.txt in the folder.
void AddDictionaries(Files& files, const std::string& folder);
void AddNameWords(Files& files, const std::string& folder); // by which the server judges names

} // namespace world
