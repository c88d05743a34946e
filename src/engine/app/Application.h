#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

struct EngineOptions;

enum class SystemLanguage { English, Japanese, Korean, ChineseSimplified, ChineseTraditional, Other };

// The program among others on its machine. Its folders are in Paths.
class Application {
public:
    static void Quit(); // after this frame
    static bool IsQuitting();

    // Hands an address to the system, which opens it in the browser or in the program for its scheme. False for what
    // isn't one, and when nothing opens it. Without a window nothing opens either; the driver tells what was asked for.
    static bool OpenUrl(const std::string& url);
    static const std::string& GetOpenedUrl(); // the last one

    static const std::string& GetVersion();
    static const std::string& GetPackageName();
    static SystemLanguage GetSystemLanguage();
    static void SetSystemLanguage(SystemLanguage language); // in place of the machine's

    // Whether frames go on while nobody sees the window.
    static bool RunsInBackground();
    static void SetRunsInBackground(bool runs);

    // For the engine.
    static void Initialize(const EngineOptions& options);
    static void Terminate();

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
