#include "engine/device/MessageBox.h"

#include <SDL.h>

namespace engine {
namespace {

class DesktopMessageBox final : public MessageBox {
public:
    std::int32_t Show(const std::string& title, const std::string& text,
                      const std::vector<std::string>& buttons) override {
        if (!SDL_WasInit(SDL_INIT_VIDEO))
            return -1;
        std::vector<SDL_MessageBoxButtonData> choices;
        for (const std::string& button : buttons)
            choices.push_back({0, static_cast<int>(choices.size()), button.c_str()});
        const SDL_MessageBoxData box{.flags = SDL_MESSAGEBOX_INFORMATION | SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT,
                                     .window = SDL_GetMouseFocus(),
                                     .title = title.c_str(),
                                     .message = text.c_str(),
                                     .numbuttons = static_cast<int>(choices.size()),
                                     .buttons = choices.data(),
                                     .colorScheme = nullptr};
        int pressed = -1;
        return SDL_ShowMessageBox(&box, &pressed) == 0 ? pressed : -1;
    }
};

} // namespace

std::unique_ptr<MessageBox> MessageBox::CreateForDesktop() { return std::make_unique<DesktopMessageBox>(); }

} // namespace engine
