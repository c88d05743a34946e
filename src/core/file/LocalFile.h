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
    // the new one: the data goes to a temporary file, which then replaces the old one.
    [[nodiscard]] static Result Save(const std::string& path, std::span<const std::uint8_t> data);

    // Renames a damaged file by appending ".damaged", so that the next save doesn't overwrite it. Reports this on the
    // error stream.
    static void SetAside(const std::string& path);
};

} // namespace game
