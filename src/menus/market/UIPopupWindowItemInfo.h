#pragma once

#include "net/message/shop/BazarMessages.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

struct FieldContext;
struct ItemData;

// Shows details of an item before the player offers or buys it. The owner adds the buttons:
//
//     auto popup = std::make_shared<UIPopupWindowItemInfo>(context, item);
//     popup->setMarketData(marketName, countInBag, averagePrice, minPrice, currency);
//     popup->addCommand({.caption = cancelText, .color = UIGlobal::BUTTON_NO_COLOR});
//     popup->addCommand({.caption = offerText, .color = UIGlobal::BUTTON_YES_COLOR});
//     _menuUI.AskPopup(popup, [this] { ... });
class UIPopupWindowItemInfo final : public UIPopupWindow {
public:
    UIPopupWindowItemInfo(const FieldContext& context, const ItemData& item);

    // Call one of these before the popup is instantiated. A negative price stands for an unknown one.
    void setMarketData(std::string_view marketName, std::int32_t countInBag, std::int32_t averagePrice,
                       std::int32_t minPrice, BazarPriceCategoryParameter currency);
    void setMarketDataBuyConfirm(std::int32_t countInMarket, std::int32_t remainingMinutes, std::int32_t averagePrice,
                                 std::int32_t price);

protected:
    void createObjects() override;

private:
    enum class CONFIRM_TYPE { EXHIBIT_CONFIRM, BUY_CONFIRM };

    const std::string& getText(std::int32_t number) const;
    std::string getPriceText(std::int32_t value, BazarPriceCategoryParameter priceCurrency) const;
    void addLine(std::int32_t leftHead, std::string_view left, std::int32_t rightHead = 0, std::string_view right = {});
    void addMarketLines();
    void addExplanation();
    std::int32_t getTotalPower() const;
    void addStatus();

    const FieldContext& context;
    const ItemData& itemData;
    CONFIRM_TYPE confirmType{};
    std::string marketName;
    std::int32_t count = 0, remainingTime = 0;
    std::int32_t averagePrice = 0, price = 0;
    BazarPriceCategoryParameter currency{};
};

} // namespace game
