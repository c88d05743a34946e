#pragma once

#include <string>

namespace engine {

// The folders that the client reads and writes, without a trailing slash. The defaults follow desktop conventions.
// Callers with other needs (tests, a second client on the same machine) must change them before the client starts.
class Paths {
public:
    // The installation folder, which contains the program.
    static const std::string& GetData();
    static void SetData(std::string folder);

    // Read-only files that are streamed during playback: "streaming" in the installation folder.
    static std::string GetStreamingAssets();

    // Settings, saves and downloads: "brightmere" in the user's data folder.
    static const std::string& GetPersistentData();
    static void SetPersistentData(std::string folder);
    // Creates the folder or a subfolder of it, accessible only to the user. Returns false on failure.
    static bool CreatePersistentFolder(const std::string& name = {});

    // The user's pictures folder, for screenshots.
    static const std::string& GetPictures();
    static void SetPictures(std::string folder);
};

} // namespace engine
