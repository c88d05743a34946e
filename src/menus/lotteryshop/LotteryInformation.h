#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <cstdint>
#include <string>

namespace game {

struct FieldContext;

// Base class for the panel on the right with details of a lottery: its image, the end of the sale, and the buy button
// with the price below it. Derived classes add the messages of their lottery. The menu updates it once per frame.
class LotteryInformation {
public:
    LotteryInformation(const LotteryInformation&) = delete;

    bool GetExchangePushedFlag() const { return _exchangeButton.GetPushedFlag(); }

    void LocateObject(float below = 0); // below: additional distance from the usual position, downwards
    void Update() { _iconImage.Update(_uiResourceManager); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _exchangeButton.SetEnableControl(enabled && _window.IsOpen()); }

protected:
    explicit LotteryInformation(const FieldContext& fieldContext);
    ~LotteryInformation() { _window.Destroy(); }

    void ShowBanner(const std::string& name, std::int32_t bannerId); // no image if bannerId is 0

    const FieldContext& _context;
    UIResourceManager _uiResourceManager{1};

    // In drawing order, from back to front.
    LegacyUIInformationWindow _window;
    LegacyUILoadedImage _iconImage;
    LegacyUIRawImageButton _exchangeButton;
    engine::Ref<CustomText> _exchangePeriod, _exchangeCostText;
};

} // namespace game
