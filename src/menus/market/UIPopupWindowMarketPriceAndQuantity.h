#pragma once

#include "ui/panel/popup/UIPopupWindow.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class FieldMessageResource;
class UIInputNumber;
class UIMessageWindow;

// Asks for what price and how many of a thing are to be put on sale. Neither can be so high that nobody could count the
// total, and there is no yes without a price.
class UIPopupWindowMarketPriceAndQuantity final : public UIPopupWindow {
public:
    UIPopupWindowMarketPriceAndQuantity(UICanvas& canvas, const FieldMessageResource& message,
                                        std::string_view explanation, std::int32_t quantityMax);

    // Once it is instantiated.
    void SetDefaultPrice(std::int32_t price); // of one
    void SetInputNavigationEnabled();         // keys and pads work it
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
    void setEnabled(UIInputNumber* only); // null for all of it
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
