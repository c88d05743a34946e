#pragma once

#include <string>

namespace game {

enum class ScreenshotAuthorizationStatus { NotDetermined = 0, Restricted = 1, Denied = 2, Authorized = 3 };

// Saves screenshots to the player's photo library. Request authorization, wait for the result, save, and wait again.
// Handles one screenshot at a time.
class Screenshot {
public:
    static ScreenshotAuthorizationStatus GetAuthorizationStatus();
    static void RequestAuthorization();
    static bool IsRequestAuthorizationFinished();

    static void Save(const std::string& path); // `path`: only a file name. Captures the current frame after rendering
    static bool IsFinished() { return _finished; }
    static bool IsError() { return _error; } // whether the last screenshot failed
    static std::string GetPath();            // temporary file, until the image is in the photo library
    static void Update() {}

    static void CaptureScreenshot();
    static void SavedPhotosAlbum();

private:
    static inline bool _finished = true;
    static inline bool _error = false;
    static inline std::string _path;
};

} // namespace game
