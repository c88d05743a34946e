#include "engine/app/Paths.h"

#include <cstdlib>
#include <filesystem>

namespace engine {
namespace {

std::string ProgramFolder() {
    std::error_code error;
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", error);
    return error ? "." : program.parent_path().string();
}

std::string UserDataFolder() {
    // A relative XDG_DATA_HOME counts as none.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/')
        return data;
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share";
}

struct PathRoots {
    std::string data = ProgramFolder();
    std::string streamingAssets; // empty until set
    std::string persistentData = UserDataFolder() + "/brightmere";
};

PathRoots& GetPathRoots() {
    static PathRoots roots;
    return roots;
}

} // namespace

const std::string& Paths::GetData() { return GetPathRoots().data; }
void Paths::SetData(std::string folder) { GetPathRoots().data = std::move(folder); }

std::string Paths::GetStreamingAssets() {
    const PathRoots& roots = GetPathRoots();
    return roots.streamingAssets.empty() ? roots.data + "/streaming" : roots.streamingAssets;
}
void Paths::SetStreamingAssets(std::string folder) { GetPathRoots().streamingAssets = std::move(folder); }

const std::string& Paths::GetPersistentData() { return GetPathRoots().persistentData; }
void Paths::SetPersistentData(std::string folder) { GetPathRoots().persistentData = std::move(folder); }

} // namespace engine
