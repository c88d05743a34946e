#pragma once

#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/player/bond/BondData.h"
#include "menus/MenuOverlay.h"
#include "net/message/bond/BondMessages.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

enum class BondHideoutResult;

// The player's guild data, shared by the pages of the guild menu.
struct BondMenuContext {
    BondData bondData; // the active guild; ID 0 for none
    std::vector<BondParameter> myBondList;
    std::int32_t maxBondList = 0; // the maximum number of guilds per player
    bool updateBondList = true;   // myBondList must be requested from the server
};

// The overlay for the guild menu's pages. Looks up the menu's messages, and shows them in dialogs.
class UIBondMenu : public MenuOverlay {
public:
    using MenuOverlay::MenuOverlay;

    BondMenuContext context;

    const std::string& GetText(std::int32_t number) const;
    std::string GetText(std::int32_t number, std::string_view word0, std::string_view word1 = {}) const;

    // `title` and `text` are message IDs. A `title` of 0 shows the message without a title.
    void ShowMessage(std::int32_t title, std::int32_t text, MenuDialog::Answer read = {}) {
        ShowMessage(title, text, {}, read);
    }
    void ShowMessage(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer read = {});
    void ShowConfirm(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer yes,
                     MenuDialog::Answer no = {});
    // Shows an error. Its title depends on the text.
    void ShowErrorMessage(std::int32_t text, MenuDialog::Answer read);
    static std::int32_t GetRoleErrorText(BondModifyRoleEvent::BondModifyRoleResult result);
    static std::int32_t GetHideoutErrorText(BondHideoutResult result);
    // Returns the text for a result. Results without one are shown as a failed connection.
    template <class Texts, class Result>
    static std::int32_t FindText(const Texts& texts, Result result) {
        for (const auto& [each, text] : texts)
            if (each == result)
                return text;
        return BondMenuMsgNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT;
    }

    void Choose(std::string_view title, std::string_view text, MenuDialog::Choices choices);
    // Requests a number from `least` to `most`, with `number` as the initial value.
    void PromptNumber(std::string_view title, std::string_view text, std::int32_t number, std::int32_t least,
                      std::int32_t most, std::function<void(std::int32_t)> enter);
};

} // namespace game
