#pragma once

#include <string>

namespace engine {

// The folders that the game reads from and writes to, without a slash at the end. They start as a desktop has them;
// whoever runs the game elsewhere (a test, a second player on one machine) sets others before the game starts.
class Paths {
public:
    // What the game was installed with: the folder of the program.
    static const std::string& GetData();
    static void SetData(std::string folder);

    // Read-only files that are streamed while they play: "streaming" below the installed data.
    static std::string GetStreamingAssets();

    // Settings, saves and downloads: "brightmere" in the user's data folder.
    static const std::string& GetPersistentData();
    static void SetPersistentData(std::string folder);
    // Makes the folder, or one below it; nobody but the user can enter it. False when it can't be.
    static bool CreatePersistentFolder(const std::string& name = {});

    // The user's own pictures, where screenshots go.
    static const std::string& GetPictures();
    static void SetPictures(std::string folder);
};

} // namespace engine
