#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Small files for secrets in the persistent data folder. Only the user can read them.
class ProtectedFile {
public:
    // Returns nothing if the file doesn't exist, and an empty string if it can't be read.
    static std::optional<std::string> Read(const std::string& name);
    // Atomic: on failure, the previous content is kept.
    static bool Write(const std::string& name, std::string_view text);
    static std::string GetPath(const std::string& name);
};

} // namespace engine
