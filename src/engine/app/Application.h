#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

struct EngineOptions;

enum class SystemLanguage { English, Japanese, Korean, ChineseSimplified, ChineseTraditional, Other };

// Quits the program, opens URLs, and provides the language, version and package name. For folders, see Paths.
class Application {
public:
    static void Quit(); // quits after the current frame
    static bool IsQuitting();

    // Passes a URL to the operating system, which opens it in the browser or in the program for its scheme. Returns
    // false if the URL isn't allowed or nothing opens it. Headless runs only record it for the driver.
    static bool OpenUrl(const std::string& url);
    static const std::string& GetOpenedUrl(); // the last URL passed to OpenUrl

    static const std::string& GetVersion();
    static const std::string& GetPackageName();
    static SystemLanguage GetSystemLanguage();
    static void SetSystemLanguage(SystemLanguage language); // overrides the operating system's language

    // Whether frames continue while the window is minimised or hidden.
    static bool RunsInBackground();
    static void SetRunsInBackground(bool runs);

    // Called by the engine.
    static void Initialize(const EngineOptions& options);
    static void Terminate();

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
