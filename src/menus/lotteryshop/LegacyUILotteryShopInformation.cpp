/*
 * Fills the panel inherited from LotteryInformation with the name, dates, price and banner of one
 * lottery, and switches its buy button between the normal and the grey look. Both methods write
 * straight to the base class's widgets and keep no state of their own.
 */
#include "menus/lotteryshop/LegacyUILotteryShopInformation.h"

#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using LotteryInfoNo = LotteryShopMenuMsgNo;

} // namespace

void LegacyUILotteryShopInformation::SetLotteryShopData(const LotteryShopData& lottery) {
    const Message& texts = _context.messageResource->lotteryShopMenuMessage;
    _window.frame.SetName(lottery.name);
    _exchangePeriod->SetText(TextUtil::Replace(texts.GetMessage(LotteryInfoNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_PERIOD),
                                               lottery.endTimeIntervalString, lottery.resultAnnounceTimeString,
                                               std::to_string(lottery.residualNumber)));
    // The label is for a count of 1, whatever the lottery.
    _exchangeButton.SetText(
        TextUtil::Replace(texts.GetMessage(LotteryInfoNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT), "1"));
    // A lottery that costs nothing gets an empty price text instead of a price of 0.
    _exchangeCostText->SetText(
        lottery.costZell < 1
            ? ""
            : TextUtil::Replace(texts.GetMessage(LotteryInfoNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COST_ZELL),
                                TextUtil::GetNumberTextWithComma(lottery.costZell)));
    ShowBanner("014_bana_", lottery.bannerId);
}

void LegacyUILotteryShopInformation::SetExchangeButtonEnabled(bool enabled) {
    // The shade is multiplied into the text colors, so white leaves them unchanged. The price is a
    // separate text from the button, and therefore needs the shade as well.
    const engine::Color shade = enabled ? engine::Color::White() : engine::Color(UIGlobal::DISABLED_COLOR);
    _exchangeButton.SetEnableControlReserve(enabled);
    _exchangeButton.SetEnableControlColor(enabled);
    _exchangeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK * shade);
    _exchangeCostText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * shade);
}

} // namespace game
