#pragma once

#include <cstdint>
#include <functional>
#include <span>

namespace engine {
class Asset;
}

namespace game {

// Calls `load` with the bytes of a data file, or with none if the file is missing, and returns its result. If it can't
// read the file, this is reported on the error stream.
bool LoadDataFile(const engine::Asset* file, const std::function<bool(std::span<const std::uint8_t> bytes)>& load);

} // namespace game
