/*
 * Offers the desktop's clipboard through SDL, or a string within the process if SDL's video part
 * isn't running.
 */
#include "engine/device/Clipboard.h"

#include <SDL.h>

namespace engine {
namespace {

class DesktopClipboard final : public Clipboard {
public:
    void SetText(const std::string& text) override { SDL_SetClipboardText(text.c_str()); }
    std::string GetText() override {
        // SDL hands over a buffer that the caller must free. The returned string is built from it
        // before the pointer releases it.
        const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
        return text ? text.get() : "";
    }
};

class OwnClipboard final : public Clipboard {
public:
    void SetText(const std::string& text) override { _text = text; }
    std::string GetText() override { return _text; }

private:
    std::string _text;
};

} // namespace

std::unique_ptr<Clipboard> Clipboard::CreateForDesktop() {
    // Decided once, on creation: starting video later doesn't switch an existing service.
    if (SDL_WasInit(SDL_INIT_VIDEO))
        return std::make_unique<DesktopClipboard>();
    return std::make_unique<OwnClipboard>();
}

} // namespace engine
