#pragma once

#include "core/file/Result.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

// Loads and saves the client's local files: settings, dictionaries, the asset cache.
class LocalFile {
public:
    // Changes `data` only on success.
    [[nodiscard]] static Result Load(const std::string& path, std::vector<std::uint8_t>& data);

    // Replaces a file atomically: writes a temporary file, then renames it. After a crash, the path holds either the
    // old or the new content. Creates the folder if it is missing.
    [[nodiscard]] static Result Save(const std::string& path, std::span<const std::uint8_t> data);

    // Deletes the temporary files that killed clients have left in this folder and those below.
    static void RemoveTemporaries(const std::string& folder);

    // Returns the path under which to keep a damaged file: with ".damaged" appended, and a number if that exists.
    static std::string GetDamagedPath(const std::string& path);
    // Renames a damaged file to this path, so that the next save doesn't overwrite it. Reports this on the error
    // stream.
    static void SetAside(const std::string& path);
};

} // namespace game
