/*
 * Keeps the program-wide facts in one State object that exists between Initialize and Terminate.
 * The accessors use it without a check, so they may only be called between those two. Quit just
 * sets a flag, which the engine's loops read between frames. OpenUrl filters by scheme, records
 * the URL and, if there is a window, hands it to SDL.
 */
#include "engine/app/Application.h"

#include "engine/app/Engine.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <string_view>

#include <SDL.h>

namespace engine {
namespace {

// The first variable that is set and not empty decides, so LC_ALL="" falls through to the next.
// With only LANG="ko_KR.UTF-8" set, the result is Korean.
SystemLanguage ReadSystemLanguage() {
    std::string_view locale;
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(name); value && *value) {
            locale = value;
            break;
        }
    if (locale.starts_with("ja"))
        return SystemLanguage::Japanese;
    if (locale.starts_with("ko"))
        return SystemLanguage::Korean;
    // These must be tested before the plain "zh" below, which would match them too. "zh_CN.UTF-8"
    // matches none of them and becomes Simplified.
    if (locale.starts_with("zh_TW") || locale.starts_with("zh_HK") || locale.starts_with("zh_Hant"))
        return SystemLanguage::ChineseTraditional;
    if (locale.starts_with("zh"))
        return SystemLanguage::ChineseSimplified;
    // Systems without a configured locale have "C" or none.
    const bool english = locale.empty() || locale.starts_with("en") || locale.starts_with("C") || locale == "POSIX";
    return english ? SystemLanguage::English : SystemLanguage::Other;
}

// Only these URL schemes may be opened: the URL may come from an untrusted source, and other schemes can refer to files
// or programs.
bool IsPageUrl(std::string_view url) {
    return url.starts_with("https://") || url.starts_with("http://") || url.starts_with("market://");
}

} // namespace

// The flag `window` has no default and is valid only once Initialize has set it. The language is
// read from the environment as the object is created.
struct Application::State {
    bool window, quitting = false, runsInBackground = false;
    std::string version, packageName, openedUrl;
    SystemLanguage language = ReadSystemLanguage();
};
std::unique_ptr<Application::State> Application::_state;

void Application::Initialize(const EngineOptions& options) {
    _state = std::make_unique<State>();
    _state->window = options.window;
    _state->version = options.version;
    _state->packageName = options.packageName;
}
void Application::Terminate() { _state.reset(); }

void Application::Quit() { _state->quitting = true; }
bool Application::IsQuitting() { return _state->quitting; }

bool Application::OpenUrl(const std::string& url) {
    if (!IsPageUrl(url))
        return false;
    // Recorded before the attempt to open it, so a URL that SDL can't open is still reported by
    // GetOpenedUrl. A refused URL leaves the previous one in place.
    _state->openedUrl = url;
    return !_state->window || SDL_OpenURL(url.c_str()) == 0;
}
const std::string& Application::GetOpenedUrl() { return _state->openedUrl; }

const std::string& Application::GetVersion() { return _state->version; }
const std::string& Application::GetPackageName() { return _state->packageName; }
SystemLanguage Application::GetSystemLanguage() { return _state->language; }
void Application::SetSystemLanguage(SystemLanguage language) { _state->language = language; }
bool Application::RunsInBackground() { return _state->runsInBackground; }
void Application::SetRunsInBackground(bool runs) { _state->runsInBackground = runs; }

} // namespace engine
