#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <cstdint>
#include <string>

namespace game {

struct FieldContext;

// The panel at the right that is about a lottery: its picture, until when it sells, and the button to buy, with the
// price below it. Derived panels fill in the texts of their lottery. The menu updates it once a frame.
class LotteryInformation {
public:
    LotteryInformation(const LotteryInformation&) = delete;

    bool GetExchangePushedFlag() const { return _exchangeButton.GetPushedFlag(); }

    void LocateObject(float below = 0); // below: how much lower than other panels it stands
    void Update() { _iconImage.Update(_uiResourceManager); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _exchangeButton.SetEnableControl(enabled && _window.IsOpen()); }

protected:
    explicit LotteryInformation(const FieldContext& fieldContext);
    ~LotteryInformation() { _window.Destroy(); }

    void ShowBanner(const std::string& name, std::int32_t bannerId); // a bannerId of 0 shows no picture

    const FieldContext& _context;
    UIResourceManager _uiResourceManager{1};

    // From the lowest up.
    LegacyUIInformationWindow _window;
    LegacyUILoadedImage _iconImage;
    LegacyUIRawImageButton _exchangeButton;
    engine::Ref<CustomText> _exchangePeriod, _exchangeCostText;
};

} // namespace game
