#pragma once

#include <cstdint>
#include <functional>
#include <span>

namespace engine {
class Asset;
}

namespace game {

// Calls `load` with the content of a data file, or with no bytes if the file is missing, and returns its result.
// Reports unreadable data on the error stream.
bool LoadDataFile(const engine::Asset* file, const std::function<bool(std::span<const std::uint8_t> bytes)>& load);

} // namespace game
