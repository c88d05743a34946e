#pragma once

#include "ui/panel/popup/UIPopupWindow.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class FieldMessageResource;
class UIInputNumber;
class UIMessageWindow;

// Requests the quantity and the price of an item to offer. The total is limited to the range of an int32, and a price
// is required.
class UIPopupWindowMarketPriceAndQuantity final : public UIPopupWindow {
public:
    UIPopupWindowMarketPriceAndQuantity(UICanvas& canvas, const FieldMessageResource& message,
                                        std::string_view explanation, std::int32_t quantityMax);

    // Call these after the popup is instantiated.
    void SetDefaultPrice(std::int32_t price); // per item
    void SetInputNavigationEnabled();         // for keyboard and gamepad
    std::int32_t getPriceForOne() const;
    std::int32_t getQuantity() const;

    void CalledChangedScreenSize() override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    std::int32_t getTotalPrice() const { return getPriceForOne() * getQuantity(); }
    std::int32_t getPriceMax() const;
    bool isShowingKeypad() const;
    void openPriceKeypad();
    void openQuantityKeypad();
    void setEnabled(UIInputNumber* only); // enables only this field; null enables all
    void updateInputNavigation();
    void locateFields();

    std::shared_ptr<UIInputNumber> uiInputPriceForOne, uiInputQuantity;
    std::shared_ptr<UIMessageWindow> uiMessageWindow;
    std::shared_ptr<UIWrapText> uiTextTotalPrice;
    const FieldMessageResource& message;
    const std::int32_t quantityMax;
    bool inputEnabled = false;
};

} // namespace game
