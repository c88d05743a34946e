/*
 * Works out the default folders once, on first use, and keeps them in a single static object that
 * the setters overwrite. The getters return references into that object, so a reference obtained
 * earlier shows a later change. The streaming folder is derived from the data folder on each call
 * and thus follows SetData.
 */
#include "engine/app/Paths.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string_view>

namespace engine {
namespace {

// On Linux this link points to the running executable, so the result doesn't depend on the working
// directory unless reading the link fails.
std::string ProgramFolder() {
    std::error_code error;
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", error);
    return error ? "." : program.parent_path().string();
}

std::string UserHome() {
    const char* home = std::getenv("HOME");
    return home ? home : ".";
}

// Returns one of the user's XDG folders: the value of the environment variable if it is an absolute path, otherwise the
// default, `usual`, in the home folder.
std::string UserFolder(const char* variable, const char* usual) {
    const char* folder = std::getenv(variable);
    return folder && *folder == '/' ? folder : UserHome() + usual;
}

// The folder's name depends on the user's language. The desktop stores it in a configuration file.
std::string UserPicturesFolder() {
    constexpr std::string_view setting = "XDG_PICTURES_DIR=\"", homeVariable = "$HOME";
    std::ifstream settings(UserFolder("XDG_CONFIG_HOME", "/.config") + "/user-dirs.dirs");
    // If the file can't be opened, the loop doesn't run and the default below applies. Lines that
    // are commented out start with '#' and so don't match.
    for (std::string line; std::getline(settings, line);) {
        if (!line.starts_with(setting))
            continue;
        // Takes the text between the quotes. XDG_PICTURES_DIR="$HOME/Bilder" has its value from
        // index 18 up to the closing quote at 30, and the result is the home folder followed by
        // "/Bilder".
        const std::string folder = line.substr(setting.size(), line.rfind('"') - setting.size());
        return folder.starts_with(homeVariable) ? UserHome() + folder.substr(homeVariable.size()) : folder;
    }
    return UserHome() + "/Pictures";
}

struct PathRoots {
    std::string data = ProgramFolder();
    std::string persistentData = UserFolder("XDG_DATA_HOME", "/.local/share") + "/brightmere";
    std::string pictures = UserPicturesFolder();
};

PathRoots& GetPathRoots() {
    static PathRoots roots;
    return roots;
}

} // namespace

const std::string& Paths::GetData() { return GetPathRoots().data; }
void Paths::SetData(std::string folder) { GetPathRoots().data = std::move(folder); }

std::string Paths::GetStreamingAssets() { return GetData() + "/streaming"; }

const std::string& Paths::GetPersistentData() { return GetPathRoots().persistentData; }
void Paths::SetPersistentData(std::string folder) { GetPathRoots().persistentData = std::move(folder); }
bool Paths::CreatePersistentFolder(const std::string& name) {
    const std::filesystem::path root = GetPersistentData();
    std::error_code error;
    std::filesystem::create_directories(root / name, error);
    // Sets the mode of the root to 0700, even if it existed before. Other users then can't pass
    // through it, which covers its subfolders too.
    std::filesystem::permissions(root, std::filesystem::perms::owner_all, error);
    return !error;
}

const std::string& Paths::GetPictures() { return GetPathRoots().pictures; }
void Paths::SetPictures(std::string folder) { GetPathRoots().pictures = std::move(folder); }

} // namespace engine
