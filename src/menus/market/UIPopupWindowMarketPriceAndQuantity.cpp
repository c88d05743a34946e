#include "menus/market/UIPopupWindowMarketPriceAndQuantity.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

constexpr std::int32_t messageHeight = 216;
constexpr std::int32_t highestPrice = 999'999'999, highestTotal = std::numeric_limits<std::int32_t>::max();

} // namespace

UIPopupWindowMarketPriceAndQuantity::UIPopupWindowMarketPriceAndQuantity(UICanvas& canvas,
                                                                         const FieldMessageResource& texts,
                                                                         std::string_view explanation,
                                                                         std::int32_t most)
    : UIPopupWindow(canvas),
      uiInputPriceForOne(std::make_shared<UIInputNumber>(canvas, texts.commonMessage)),
      uiInputQuantity(std::make_shared<UIInputNumber>(canvas, texts.commonMessage)),
      uiMessageWindow(std::make_shared<UIMessageWindow>(canvas)),
      uiTextTotalPrice(std::make_shared<UIWrapText>(canvas)),
      message(texts),
      quantityMax(std::max(most, 1)) {
    const Message& field = texts.fieldMessage;
    setPopupWindowType(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
    getPopupWindowBackground().setShowBottomLine(true);
    setTitle(field.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_PRICE_AND_QUANTITY_TITLE));
    uiMessageWindow->setSize(UIPopupWindowBackground::FREE_AREA_WIDTH, messageHeight);
    uiMessageWindow->setTextColor(UIGlobal::TEXT_COLOR_POPUPWINDOW);
    uiMessageWindow->setAutoReturn(true);
    uiMessageWindow->setTextAndShowAll(explanation);
    addCommand({.caption = texts.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
                .color = UIGlobal::BUTTON_NO_COLOR,
                .seId = SoundConstant::SE_UI_SCREEN_CANCEL});
    setBackKeyLastButton();
    addCommand({.caption = field.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_BUTTON_EXHIBIT),
                .color = UIGlobal::BUTTON_YES_COLOR});
    setEnterKeyLastButton();
    uiInputPriceForOne->setTexts(field.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_LEFT),
                                 field.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT));
    uiInputQuantity->setTexts(field.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_INPUT_QUANTITY_LEFT),
                              field.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_INPUT_QUANTITY_RIGHT));
    for (const auto& input : {uiInputPriceForOne, uiInputQuantity})
        input->setAutoOpenInputNumberButtons(false);
    uiInputQuantity->setLimitNumber(1, quantityMax);
    uiInputQuantity->setDefaultNumber(1);
    uiTextTotalPrice->setColor(UIGlobal::TEXT_COLOR_POPUPWINDOW);
}

void UIPopupWindowMarketPriceAndQuantity::createObjects() {
    UIPopupWindow::createObjects();
    addOptionalUIAndInstantiate(uiMessageWindow);
    addOptionalUIAndInstantiate(uiTextTotalPrice);
    addOptionalUIAndInstantiate(uiInputQuantity);
    addOptionalUIAndInstantiate(uiInputPriceForOne);
    locateFields();
}

void UIPopupWindowMarketPriceAndQuantity::CalledChangedScreenSize() {
    UIPopupWindow::CalledChangedScreenSize();
    locateFields();
}

void UIPopupWindowMarketPriceAndQuantity::locateFields() {
    constexpr std::int32_t keypadY = 52;
    std::int32_t fieldY = y - 48;
    for (const auto& input : {uiInputPriceForOne, uiInputQuantity}) {
        input->setNumberButtonsPosition(x, fieldY + keypadY);
        input->setPosition(x, fieldY);
        fieldY += UIInputNumber::HEIGHT;
    }
    uiMessageWindow->setPosition(x, getTopY() + UIPopupWindowBackground::FREE_AREA_Y + messageHeight / 2);
    uiTextTotalPrice->setPosition(x, getTopY() + messageHeight + 32 - uiTextTotalPrice->getHeight() / 2);
}

// Quantity and price

std::int32_t UIPopupWindowMarketPriceAndQuantity::getPriceForOne() const {
    return uiInputPriceForOne->getResultNumber();
}
std::int32_t UIPopupWindowMarketPriceAndQuantity::getQuantity() const { return uiInputQuantity->getResultNumber(); }

std::int32_t UIPopupWindowMarketPriceAndQuantity::getPriceMax() const {
    return std::min(highestPrice, highestTotal / std::max(getQuantity(), 1));
}

void UIPopupWindowMarketPriceAndQuantity::SetDefaultPrice(std::int32_t price) {
    uiInputPriceForOne->setLimitNumber(0, getPriceMax());
    uiInputPriceForOne->setDefaultNumber(std::clamp(price, 0, getPriceMax()));
}

bool UIPopupWindowMarketPriceAndQuantity::isShowingKeypad() const {
    return uiInputPriceForOne->isShowingInputNumberButtons() || uiInputQuantity->isShowingInputNumberButtons();
}

void UIPopupWindowMarketPriceAndQuantity::openPriceKeypad() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    uiInputPriceForOne->setLimitNumber(0, getPriceMax());
    setEnabled(uiInputPriceForOne.get());
    uiInputPriceForOne->showInputNumberButtons();
}

void UIPopupWindowMarketPriceAndQuantity::openQuantityKeypad() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    uiInputQuantity->setLimitNumber(1, std::min(quantityMax, highestTotal / std::max(getPriceForOne(), 1)));
    setEnabled(uiInputQuantity.get());
    uiInputQuantity->showInputNumberButtons();
}

void UIPopupWindowMarketPriceAndQuantity::setEnabled(UIInputNumber* only) {
    for (const auto& input : {uiInputPriceForOne, uiInputQuantity})
        input->setEnableControlWithChildren(!only || input.get() == only);
    getButton(NO).setEnableControl(!only);
    getButton(YES).setEnableControl(!only && getPriceForOne() > 0);
}

void UIPopupWindowMarketPriceAndQuantity::updateNormal() {
    UIPopupWindow::updateNormal();
    if (isShowingKeypad()) {
        if (inputEnabled)
            updateInputNavigation();
        return;
    }
    setEnabled(nullptr);
    uiTextTotalPrice->setText(
        TextUtil::Replace(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_TOTAL_PRICE),
                          TextUtil::GetNumberTextWithComma(getTotalPrice())));
    if (uiInputPriceForOne->getPushedFlag())
        openPriceKeypad();
    else if (uiInputQuantity->getPushedFlag())
        openQuantityKeypad();
    else if (inputEnabled)
        updateInputNavigation();
}

// Keyboard and gamepad

void UIPopupWindowMarketPriceAndQuantity::SetInputNavigationEnabled() {
    inputEnabled = true;
    uiInputPriceForOne->SetInputControlTargetForInputNumberButton(true);
    uiInputQuantity->SetInputControlTargetForInputNumberButton(true);
}

void UIPopupWindowMarketPriceAndQuantity::updateInputNavigation() {
    using Set = LegacyUIMenuInputActionSet;
    if (uiInputPriceForOne->isShowingInputNumberButtons())
        uiInputPriceForOne->UpdateInputNavigation(listener);
    else if (uiInputQuantity->isShowingInputNumberButtons())
        uiInputQuantity->UpdateInputNavigation(listener);
    else if (Set::ActionDown(MenuInputActionType::MenuContext1, &listener))
        openPriceKeypad();
    else if (Set::ActionDown(MenuInputActionType::MenuContext2, &listener))
        openQuantityKeypad();
}

} // namespace game
