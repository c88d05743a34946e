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

// What the guild menu knows of the player's guilds. Its screens share it.
struct BondMenuContext {
    BondData bondData; // of the active guild; without one, its id is 0
    std::vector<BondParameter> myBondList;
    std::int32_t maxBondList = 0; // how many guilds the player may belong to
    bool updateBondList = true;   // the list has to be asked for again
};

// What the guild menu's screens show over themselves, with its texts.
class UIBondMenu : public MenuOverlay {
public:
    using MenuOverlay::MenuOverlay;

    BondMenuContext context;

    const std::string& GetText(std::int32_t number) const;
    std::string GetText(std::int32_t number, std::string_view word0, std::string_view word1 = {}) const;

    // By the numbers of the texts; 0 for no title.
    void Tell(std::int32_t title, std::int32_t text, MenuDialog::Answer read = {}) { Tell(title, text, {}, read); }
    void Tell(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer read = {});
    void Ask(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer yes,
             MenuDialog::Answer no = {});
    // One of the errors, under the title that goes with it.
    void TellError(std::int32_t text, MenuDialog::Answer read);
    static std::int32_t GetRoleErrorText(BondModifyRoleEvent::BondModifyRoleResult result);
    static std::int32_t GetHideoutErrorText(BondHideoutResult result);
    // That a connection has failed, for a result without a text.
    template <class Texts, class Result>
    static std::int32_t FindText(const Texts& texts, Result result) {
        for (const auto& [each, text] : texts)
            if (each == result)
                return text;
        return BondMenuMsgNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT;
    }

    void Choose(std::string_view title, std::string_view text, MenuDialog::Choices choices);
    // From the least to the most, beginning with the number.
    void AskNumber(std::string_view title, std::string_view text, std::int32_t number, std::int32_t least,
                   std::int32_t most, std::function<void(std::int32_t)> enter);
};

} // namespace game
