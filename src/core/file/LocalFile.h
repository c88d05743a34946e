#pragma once

#include "core/file/Result.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

// Loads and saves the files that the game keeps: settings, dictionaries, the asset cache.
class LocalFile {
public:
    // `data` changes only on success.
    [[nodiscard]] static Result Load(const std::string& path, std::vector<std::uint8_t>& data);

    // Makes the folder when it is missing. However the program ends meanwhile, the path holds either the old file or
    // the new one: the data goes to `path` + ".tmp", which then takes the file's place.
    [[nodiscard]] static Result Save(const std::string& path, std::span<const std::uint8_t> data);
};

} // namespace game
