#include "engine/device/MessageBox.h"

#include <array>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <future>

#include <SDL.h>

namespace engine {
namespace {

// Makes termination signals take effect immediately during its lifetime. They are normally handled after the frame, but
// no frame ends before the message box is closed. On X11, SDL shows it in a separate process, which inherits this.
class EndsAtOnce {
public:
    EndsAtOnce() {
        for (std::size_t i = 0; i < signals.size(); ++i)
            // A signal that was ignored, as with nohup, stays ignored.
            if ((_before[i] = std::signal(signals[i], SIG_DFL)) == SIG_IGN)
                std::signal(signals[i], SIG_IGN);
    }
    ~EndsAtOnce() {
        for (std::size_t i = 0; i < signals.size(); ++i)
            std::signal(signals[i], _before[i]);
    }
    EndsAtOnce(const EndsAtOnce&) = delete;

private:
    static constexpr std::array<int, 3> signals = {SIGHUP, SIGINT, SIGTERM};
    std::array<void (*)(int), signals.size()> _before;
};

class DesktopMessageBox final : public MessageBox {
public:
    std::int32_t Show(const std::string& title, const std::string& text,
                      const std::vector<std::string>& buttons) override {
        int pressed = -1;
        if (SDL_WasInit(SDL_INIT_VIDEO) && ShowWindow(title, text, buttons, pressed))
            return pressed;
        std::fprintf(stderr, "%s: %s\n", title.c_str(), text.c_str());
        return -1;
    }

private:
    static bool ShowWindow(const std::string& title, const std::string& text, const std::vector<std::string>& buttons,
                           int& pressed) {
        std::vector<SDL_MessageBoxButtonData> choices;
        for (const std::string& button : buttons)
            choices.push_back({0, static_cast<int>(choices.size()), button.c_str()});
        choices.back().flags = SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT | SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT;
        const SDL_MessageBoxData box{.flags = SDL_MESSAGEBOX_INFORMATION | SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT,
                                     .window = SDL_GetMouseFocus(),
                                     .title = title.c_str(),
                                     .message = text.c_str(),
                                     .numbuttons = static_cast<int>(choices.size()),
                                     .buttons = choices.data(),
                                     .colorScheme = nullptr};
        const EndsAtOnce ends;
        // Runs on another thread, so that the main window keeps responding to the desktop.
        std::future<int> shown =
            std::async(std::launch::async, [&box, &pressed] { return SDL_ShowMessageBox(&box, &pressed); });
        while (shown.wait_for(std::chrono::milliseconds(20)) != std::future_status::ready)
            SDL_PumpEvents();
        return shown.get() == 0;
    }
};

} // namespace

std::unique_ptr<MessageBox> MessageBox::CreateForDesktop() { return std::make_unique<DesktopMessageBox>(); }

} // namespace engine
