#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace world {

// Returns the scripts of a folder by name, each preceded by the folder's common.lua and with its name in SCRIPT. Both
// keep their line numbers, which the client reports in errors.
std::map<std::string, std::vector<std::uint8_t>> ReadScripts(const std::string& folder);

} // namespace world
