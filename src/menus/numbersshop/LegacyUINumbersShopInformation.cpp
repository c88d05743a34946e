/*
 * Shows one lottery sale and works out whether the player can buy another ticket, and at what
 * price. SetHaveNumbersNum is the centre: it derives the price from the number of tickets held,
 * stores it for GetCost, and sets the price text and the button's colour to match. The constructor
 * calls it with 0, so the panel is consistent before the player's tickets are known. The sale is
 * kept by reference, and has to outlive the panel.
 */
#include "menus/numbersshop/LegacyUINumbersShopInformation.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/rules/casino/NumbersUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using NumbersInfoNo = CasinoMsgNo;

} // namespace

LegacyUINumbersShopInformation::LegacyUINumbersShopInformation(const FieldContext& context,
                                                               const CasinoNumbersShopData& shopData)
    : LotteryInformation(context), _message(context.messageResource->casinoMessage), _shopData(shopData) {
    ShowBanner("016_bana_", shopData.bannerId);
    _exchangeButton.SetText(_message.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON));
    SetHaveNumbersNum(0);
}

std::string LegacyUINumbersShopInformation::WriteDate(const Message& casinoMessage, const DateTime& time) {
    return TextUtil::ReplaceTime(casinoMessage.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_DATE), time);
}

void LegacyUINumbersShopInformation::SetHeldTime(std::int32_t heldTime) {
    _window.frame.SetName(
        TextUtil::Replace(_message.GetMessage(NumbersInfoNo::NUMBERS_HELD_TIME_NAME), std::to_string(heldTime)));
}

void LegacyUINumbersShopInformation::SetPeriod(const DateTime& buyLimit, const DateTime& winningAnnounce) {
    _exchangePeriod->SetText(TextUtil::Replace(_message.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_PERIOD),
                                               WriteDate(_message, buyLimit), WriteDate(_message, winningAnnounce)));
}

void LegacyUINumbersShopInformation::SetHaveNumbersNum(std::int32_t count) {
    // Empty once no further ticket can be bought, which also selects the text and the colour
    // below.
    _cost = NumbersUtil::GetCost(_shopData, count);
    // With a residualNumber of 10 and 3 tickets held, the message receives 7 as its second value.
    _exchangeCostText->SetText(
        _cost
            ? TextUtil::Replace(_message.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_COST),
                                std::to_string(*_cost), std::to_string(std::int64_t{_shopData.residualNumber} - count))
            : _message.GetMessage(NumbersInfoNo::NUMBERS_ALERT_BUY_LIMIT_TITLE));
    // This overrides an earlier colour, so a caller that greys the button out for another reason
    // has to do so afterwards.
    SetEnableColorExchangeButton(_cost.has_value());
}

void LegacyUINumbersShopInformation::SetEnableColorExchangeButton(bool enabled) {
    _exchangeButton.SetBaseColor(enabled ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::GRAYOUT_COLOR);
}

} // namespace game
