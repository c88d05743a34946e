#pragma once

#include "core/util/DateTime.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

class Message;
struct CasinoNumbersShopData;
struct FieldContext;

// What is on sale: the draw, until when, for how much, and the button to buy a number. It stands at the right and
// slides in from there.
class LegacyUINumbersShopInformation final : public LegacyUIAnimationObjectNew {
public:
    static constexpr float Width = 560, Height = 560;

    LegacyUINumbersShopInformation(const FieldContext& context, const CasinoNumbersShopData& shopData);

    static std::string WriteDate(const Message& casinoMessage, const DateTime& time);

    void SetHeldTime(std::int32_t heldTime);                                   // which draw
    void SetPeriod(const DateTime& buyLimit, const DateTime& winningAnnounce); // both in local time
    void SetHaveNumbersNum(std::int32_t count);
    void SetEnableColorExchangeButton(bool enabled);
    const std::optional<std::int32_t>& GetCost() const { return _cost; } // none when there may be no more
    bool GetExchangeButtonPushed() const { return IsOpen() && _exchangeButton.GetPushedFlag(); }
    void SetEnableControl(bool enabled) override { _exchangeButton.SetEnableControl(enabled); }

    void Update() { _iconImage.Update(_uiResourceManager); } // once a frame
    void LocateObjects();

private:
    LegacyUIRawImage CreateImage(LegacyUIRawImage::ImageType type, std::array<std::int32_t, 4> part,
                                 std::array<float, 4> border, engine::Vector2 position, engine::Vector2 size) const;
    CustomText& CreateText(float x, float y, float width) const;

    const FieldContext& _context;
    const Message& _message;
    const CasinoNumbersShopData& _shopData;
    std::optional<std::int32_t> _cost;
    UIResourceManager _uiResourceManager{1};
    // From the lowest up.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage, _lineImage;
    LegacyUILoadedImage _iconImage;
    LegacyUIRawImageButton _exchangeButton;
    engine::Ref<CustomText> _nameText, _exchangeCostText, _exchangePeriod;
};

} // namespace game
