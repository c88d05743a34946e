/*
 * Declares a paged grid of phrase keys, with the page controls in its last row.
 */
#pragma once

#include "ui/textinput/keyboard/LegacyUIKeyboard.h"

namespace game {

// A keyboard for kaomoji (text emoticons), with fifteen per page.
class LegacyUIKaomojiKeyboard : public LegacyUIKeyboard {
public:
    static constexpr std::int32_t KeyVerticalNum = 4, KeyHorizontalNum = 5;
    // Larger than phrasesOfPage, so OnDefault can tell them from phrase keys.
    static constexpr std::int32_t KeyPrevPage = 1101, KeyNextPage = 1102, KeyPage = 1103;

    using LegacyUIKeyboard::LegacyUIKeyboard;

    void UpdateLayout() override;

protected:
    void OnDefault(const PressInfo& press) override;
    void DeleteBackward() override;

private:
    // Three of the four rows.
    static constexpr std::int32_t phrasesOfPage = 15;
    std::int32_t GetPageCount() const;
    void TurnPage(std::int32_t by);

    // Counts from 0; displayed plus one.
    std::int32_t _page = 0;
};

} // namespace game
