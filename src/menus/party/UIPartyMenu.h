#pragma once

#include "menus/MenuOverlay.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// Dialogs and other overlays of the party menu's pages, and their messages.
class UIPartyMenu : public MenuOverlay {
public:
    using MenuOverlay::MenuOverlay;

    const std::string& GetText(std::int32_t number) const;

    // `title`: a message ID; the text has the next ID. The name is inserted into the text.
    void ShowMessage(std::int32_t title, std::string_view name = {}, MenuDialog::Answer read = {}) {
        ShowMessage(title, title + 1, name, std::move(read));
    }
    void ShowMessage(std::int32_t title, std::int32_t text, std::string_view name, MenuDialog::Answer read);
    void ShowConfirm(std::int32_t title, std::string_view name, MenuDialog::Answer yes);
    void PromptText(std::int32_t title, const std::string& before, std::int32_t length,
                    std::function<void(const std::string& entered)> enter);
    void PromptNumber(std::int32_t title, std::int32_t before, std::int32_t most,
                      std::function<void(std::int32_t number)> enter);
};

} // namespace game
