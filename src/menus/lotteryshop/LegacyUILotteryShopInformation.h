#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

namespace game {

struct FieldContext;
struct LotteryShopData;

// The panel at the right that is about a lottery, with the button that buys tickets. The menu updates it once a frame.
class LegacyUILotteryShopInformation final {
public:
    explicit LegacyUILotteryShopInformation(const FieldContext& fieldContext);
    ~LegacyUILotteryShopInformation() { _window.Destroy(); }
    LegacyUILotteryShopInformation(const LegacyUILotteryShopInformation&) = delete;

    void SetLotteryShopData(const LotteryShopData& lottery);
    void SetExchangeButtonEnabled(bool enabled); // grey otherwise
    bool GetExchangePushedFlag() const { return _exchangeButton.GetPushedFlag(); }

    void Update() { _iconImage.Update(_uiResourceManager); }
    void LocateObject();
    bool IsAnimation() const { return _window.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _exchangeButton.SetEnableControl(enabled && _window.IsOpen()); }

private:
    const FieldContext& _context;
    UIResourceManager _uiResourceManager{1};

    // From the lowest up.
    LegacyUIInformationWindow _window;
    LegacyUILoadedImage _iconImage;
    LegacyUIRawImageButton _exchangeButton;
    engine::Ref<CustomText> _exchangePeriod, _exchangeCostText;
};

} // namespace game
