#pragma once

#include <string>

namespace world {

class Files;

// Adds the dictionaries of the client's on-screen keyboard, from japanese.txt and kaomoji.txt in the folder.
void AddDictionaries(Files& files, const std::string& folder);
void AddNameWords(Files& files, const std::string& folder); // word lists that the server uses to check names

} // namespace world
