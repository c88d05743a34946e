#pragma once

#include "menus/casino/LegacyUICasinoExitButton.h"
#include "menus/casino/LegacyUICasinoMedalHeader.h"
#include "menus/casino/slot/LegacyUISlotDataCounter.h"

#include <cstdint>
#include <memory>

namespace game {

class UIFade;
class UIWebView;

// Widgets around a slot machine: the medals, the data counter, an exit button, and a web page with instructions.
class UISlotMenu {
public:
    UISlotMenu(const FieldContext& context, const SlotDataCounter& counter); // initially hidden
    ~UISlotMenu();

    void SetActive(bool active);
    void SetEnableControl(bool enabled);
    void LocateObjects();
    bool GetExitButtonPushedFlag() const;
    void CreateWebView(std::int32_t slotId);
    bool UpdateWebView(); // false once the player has closed the web page
    void CloseWebView();

    LegacyUICasinoMedalHeader medalHeader;
    LegacyUISlotDataCounter dataCounter;
    const std::shared_ptr<UIFade> fade; // drawn below the popups

private:
    const FieldContext& _context;
    LegacyUICasinoExitButton _exitButton;
    std::shared_ptr<UIWebView> _webView; // null unless a web page is open
};

} // namespace game
