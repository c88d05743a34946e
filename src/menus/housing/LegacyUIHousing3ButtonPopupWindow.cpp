/*
 * Builds a popup with three buttons over a darkened screen and reports which one was chosen. The
 * constructor creates the whole layout and leaves it hidden. SetText then fills in the title and
 * message, SetActive shows the popup, and GetResult is polled for the index of the button.
 */
#include "menus/housing/LegacyUIHousing3ButtonPopupWindow.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr engine::Vector2 shopPopupSize{688, 352};

} // namespace

LegacyUIHousing3ButtonPopupWindow::LegacyUIHousing3ButtonPopupWindow(UICanvas& canvas,
                                                                     const FieldMessageResource& message,
                                                                     const LegacyUICreator& uiCreator)
    : _uiBackdrop(canvas.getTransform(),
                  {.anchor = RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight,
                   .color = engine::Color{0, 0, 0, 0.5f}},
                  uiCreator),
      _animationObject(canvas.getTransform(), "3ButtonPopup"),
      _uiPopupWindow(_animationObject.GetTransform(), uiCreator) {
    // Used as the height of the buttons as well as their vertical position.
    constexpr float buttonY = 56;
    // With a width of 200 and centres 216 apart, the buttons have gaps of 16 and span 632 of the
    // popup's 688.
    const auto setButton = [&](std::int32_t index, const std::string& caption, float x) {
        _uiPopupWindow.SetButton(index, caption);
        _uiPopupWindow.SetButtonSize(index, 200, buttonY);
        _uiPopupWindow.SetButtonPosition(index, x, buttonY);
    };
    _uiPopupWindow.SetCloseButtonActive(false);
    // The buttons must exist before setButton addresses them by index.
    _uiPopupWindow.CreateButtons(3);
    setButton(CANCEL, message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL), -216);
    setButton(ENTER, message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER), 0);
    setButton(GET_HOUSING_MEDALS,
              message.housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_POPUP_GOTO_CHANGE_SHOP), 216);
    // The back key acts as a press of the cancel button, which stands in for the close button
    // disabled above.
    _uiPopupWindow.GetButton(CANCEL).SetBackKey(true);
    _uiPopupWindow.GetButton(CANCEL).SetBaseColor(UIPreset::GetNoColor());
    _uiPopupWindow.GetButton(ENTER).SetBaseColor(UIPreset::GetYesColor());
    // The text area follows from the popup's size: 688 - 64 = 624 wide and 352 - 136 = 216 high,
    // which leaves room for the title and the buttons.
    _uiMessageText = CustomTextExtension::Place(uiCreator.CreateText(), _animationObject.GetTransform(),
                                                {.position = {0, 20},
                                                 .size = {shopPopupSize.x - 64, shopPopupSize.y - 136},
                                                 .alignment = engine::TextAnchor::UpperLeft,
                                                 .color = UIPreset::GetNormalTextColor()});
    _animationObject.SetSize(shopPopupSize.x, shopPopupSize.y);
    _uiPopupWindow.SetSize(shopPopupSize.x, shopPopupSize.y);
    SetDefaultPosition();
    SetActive(false);
}

void LegacyUIHousing3ButtonPopupWindow::Destroy() {
    // The window and the text are placed under this object, while the backdrop hangs directly on
    // the canvas and needs its own call.
    _animationObject.Destroy();
    _uiBackdrop.Destroy();
}

void LegacyUIHousing3ButtonPopupWindow::SetText(std::string_view title, std::string_view message) {
    _uiPopupWindow.SetTitle(title);
    _uiMessageText->SetText(message);
}

void LegacyUIHousing3ButtonPopupWindow::SetActive(bool active) {
    _uiBackdrop.SetActive(active);
    _animationObject.SetActive(active);
    // Input is switched together with visibility, so a hidden popup doesn't keep its controls
    // enabled.
    _uiPopupWindow.SetEnableControl(active);
}

void LegacyUIHousing3ButtonPopupWindow::SetDefaultPosition() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const auto height = static_cast<float>(screen.getCoords().getHeight());
    // Half the difference of the heights moves the popup from the middle of the screen to its
    // lower edge, and the last term lifts it by an amount that depends on the orientation. In
    // landscape with a height of 720, (352 - 720) / 2 + 188 adds 4 to the bottom coordinate.
    _animationObject.SetPosition(0, screen.getCoords().getBottomY() + (shopPopupSize.y - height) / 2 +
                                        (screen.getLandScapeFlag() ? 188.f : 357.f));
}

std::int32_t LegacyUIHousing3ButtonPopupWindow::GetResult() const {
    // The decide key counts as ENTER only while that button is enabled, and takes precedence over
    // a button pushed at the same time. Otherwise the result is whatever the window reports as
    // pushed.
    return _uiPopupWindow.GetButton(ENTER).GetEnableControl() &&
                   KeyConfig::ActionDown(KeyActionType::MenuDecide, _uiPopupWindow.GetListener())
               ? ENTER
               : _uiPopupWindow.GetPushedExtensionButtonType();
}

} // namespace game
