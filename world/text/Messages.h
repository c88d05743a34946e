#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace world {

class Files;

// Makes the message table `messages/LANGUAGE/NAME.msg` from each text LANGUAGE/NAME.txt in the folder.
void AddMessages(Files& files, const std::string& folder);
// Returns a message table with the given texts, with IDs starting at 1.
std::vector<std::uint8_t> PackMessages(const std::vector<std::string>& texts);

} // namespace world
