#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace world {

// The scripts of a folder by name, each after the folder's common.lua and with its name in SCRIPT. In both, the lines
// keep their numbers, by which the game tells mistakes.
std::map<std::string, std::vector<std::uint8_t>> ReadScripts(const std::string& folder);

} // namespace world
