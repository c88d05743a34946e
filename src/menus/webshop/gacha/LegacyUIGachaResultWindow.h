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

// Shows what was drawn, and lets the player skip the show, look at each thing, draw once more or go back. It covers the
// shop while it is there.
class LegacyUIGachaResultWindow final {
public:
    LegacyUIGachaResultWindow(WebShopMenu& menu, std::vector<GachaRewardParam> rewards);
    ~LegacyUIGachaResultWindow();
    LegacyUIGachaResultWindow(const LegacyUIGachaResultWindow&) = delete;

    // Asked for with the result, once the shop knows what the next draw costs. None: it can't be repeated.
    struct Continue {
        std::string text;
        bool isForTickets = false;
    };
    std::function<std::optional<Continue>()> getContinue;
    std::string totalCountText;      // how often it was drawn so far; may be empty
    std::function<bool()> isLoading; // what getContinue needs

    enum class Pushed { None, Back, Continue };
    Pushed Update(); // once a frame
    void SetEnableControl(bool enabled);
    void LocateObjects();
    void Pause(bool paused) { _gachaMain->Pause(paused); }
    engine::RectTransform& GetBackButton() const { return _gachaBackResultButton.GetTransform(); }
    engine::RectTransform& GetTouchArea() const; // all of it, which lies below the buttons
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
    PressListener _listener{PressListener::Kind::Back}; // of all of it, as its buttons come and go
    UICanvas &_canvas, &_buttonCanvas;                  // the second one lies over the first
    std::shared_ptr<UIWrapButton> _fullScreenButton;
    std::shared_ptr<GachaMain> _gachaMain;
    LegacyUIRawImageButton _gachaSkipButton, _gachaBackResultButton, _gachaContinueButton, _gachaBackToResultListButton;
    LegacyUIRawImage _touchStartImage, _gachaCostIconImage;
    engine::Ref<CustomText> _gachaTotalCountText;
    std::optional<LegacyUIMoneyWindow> _moneyWindow;        // with the result; the shop's lies below
    std::unique_ptr<LegacyUIStatusWindow> _popupItemStatus; // of what is seen in detail, if it can be worn
    bool _isResult = false, _isContinueKnown = false, _canContinue = false;
};

} // namespace game
