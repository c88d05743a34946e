#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Small files with secrets, in the folder of persistent data. Only the user can read them.
class ProtectedFile {
public:
    // Nothing when there is no such file; an empty text when it can't be read.
    static std::optional<std::string> Read(const std::string& name);
    // Whole or not at all: what was there stays when it fails.
    static bool Write(const std::string& name, std::string_view text);
    static std::string GetPath(const std::string& name);
};

} // namespace engine
