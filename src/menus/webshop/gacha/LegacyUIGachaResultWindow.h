#pragma once

#include "menus/webshop/gacha/GachaMain.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class LegacyUIStatusWindow;
class WebShopMenu;

// Shows the result of a gacha draw. The player can skip the animation, view each prize, draw again or go back. The
// window covers the shop.
class LegacyUIGachaResultWindow final {
public:
    LegacyUIGachaResultWindow(WebShopMenu& menu, std::vector<GachaRewardParam> rewards);
    ~LegacyUIGachaResultWindow();
    LegacyUIGachaResultWindow(const LegacyUIGachaResultWindow&) = delete;

    // The option to draw again. getContinue is called when the result is shown and the price of the next draw is known.
    // It returns nothing if the draw can't be repeated.
    struct Continue {
        std::string text;
        bool isForTickets = false;
    };
    std::function<std::optional<Continue>()> getContinue;
    std::string totalCountText;      // the player's number of draws so far; may be empty
    std::function<bool()> isLoading; // true while the data for getContinue are loading

    enum class Pushed { None, Back, Continue };
    Pushed Update(); // call once per frame
    void SetEnableControl(bool enabled);
    void LocateObjects();
    void Pause(bool paused) { _gachaMain->Pause(paused); }
    engine::RectTransform& GetBackButton() const { return _gachaBackResultButton.GetTransform(); }
    engine::RectTransform& GetTouchArea() const; // covers the whole screen, behind the buttons
    bool IsResult() const { return _isResult; }

private:
    LegacyUIRawImageButton CreateButton(float width, float height) const;
    std::array<LegacyUIRawImageButton*, 4> GetButtons() {
        return {&_gachaSkipButton, &_gachaBackResultButton, &_gachaContinueButton, &_gachaBackToResultListButton};
    }
    void StartResult();
    void OfferContinue();
    void ShowButtons();
    void UpdateDetail();
    void OpenStatus();
    void CloseStatus();

    WebShopMenu& _menu;
    PressListener _listener{PressListener::Kind::Back}; // one for the whole window, as its buttons are recreated
    UICanvas &_canvas, &_buttonCanvas;                  // _buttonCanvas is drawn over _canvas
    std::shared_ptr<UIWrapButton> _fullScreenButton;
    std::shared_ptr<GachaMain> _gachaMain;
    LegacyUIRawImageButton _gachaSkipButton, _gachaBackResultButton, _gachaContinueButton, _gachaBackToResultListButton;
    LegacyUIRawImage _touchStartImage, _gachaCostIconImage;
    engine::Ref<CustomText> _gachaTotalCountText;
    std::optional<LegacyUIMoneyWindow> _moneyWindow; // created with the result, which covers the shop's money window
    // Details of the enlarged prize; null if it can't be worn.
    std::unique_ptr<LegacyUIStatusWindow> _popupItemStatus;
    bool _isResult = false, _isContinueKnown = false, _canContinue = false;
};

} // namespace game
