#pragma once

#include "ui/panel/popup/UIPopupWindow.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class FieldMessageResource;
class UIInputNumber;
class UIMessageWindow;

// Asks how many pieces of an item are to be put on sale, and at what price. The total can't become larger than an int32
// can hold, and the player can't agree without a price.
class UIPopupWindowMarketPriceAndQuantity final : public UIPopupWindow {
public:
    UIPopupWindowMarketPriceAndQuantity(UICanvas& canvas, const FieldMessageResource& message,
                                        std::string_view explanation, std::int32_t quantityMax);

    // Call these after the popup is instantiated.
    void SetDefaultPrice(std::int32_t price); // for one piece
    void SetInputNavigationEnabled();         // for keys and pads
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
    void setEnabled(UIInputNumber* only); // enables this field and nothing else; null enables all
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
