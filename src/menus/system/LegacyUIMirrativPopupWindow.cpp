/*
 * Shows a popup with a title, a text and two logo buttons in front of an image that dims the
 * canvas, and runs its opening and closing animations. The constructor builds everything hidden;
 * StartOpenAnimation makes it visible and accepts input. The popup registers itself as the
 * animation object's open and close object, so that object drives the two update functions with
 * the progress t. The dimming image lies outside the animated object and therefore fades without
 * being scaled.
 */
#include "menus/system/LegacyUIMirrativPopupWindow.h"

#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/math/EaseHelper.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

using Anchor = RectTransformAnchor;

LegacyUIMirrativPopupWindow::LegacyUIMirrativPopupWindow(UICanvas& canvas, const FieldMessageResource& message,
                                                         const LegacyUICreator& uiCreator)
    : _back(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _animationObject(canvas.getTransform(), ""),
      _window(_animationObject.GetTransform(), uiCreator) {
    _back.SetParent(canvas.getTransform());
    _back.SetAnchor(Anchor::StretchWidth | Anchor::StretchHeight);
    // With stretched anchors, the size is relative to the parent: {0, 0} covers exactly the
    // canvas.
    _back.GetRectTransform().SetSizeDelta({0, 0});
    // Taking over the animation object's index moves the image directly before it among the
    // siblings, so it's drawn behind the window but over the older widgets.
    _back.GetRectTransform().SetSiblingIndex(_animationObject.GetTransform().GetSiblingIndex());
    _animationObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Custom);
    _animationObject.SetOpenObject(this);
    _animationObject.SetCloseObject(this);

    const auto getText = [&](std::int32_t number) { return message.systemMenuMessage.GetMessage(number); };
    using No = SystemMenuMsgNo;
    _window.CreateButtons(2);
    // The enum values double as button indices, so they must stay 0 and 1 to match
    // CreateButtons(2) and the index that GetResult returns.
    for (const Result result : {Watch, Stream}) {
        _window.SetButton(result, getText(result == Watch ? No::SYSTEM_MENU_MSG_ALERT_MIRRATIV_WATCH
                                                          : No::SYSTEM_MENU_MSG_ALERT_MIRRATIV_STREAM));
        _window.SetButtonSize(result, 304, 96);
        // The buttons are 320 apart and 304 wide, which leaves a gap of 16.
        _window.SetButtonPosition(result, result == Watch ? -160.f : 160.f, 76);
        LegacyUIRawImageButton& button = _window.GetButton(result);
        button.SetTextPosition({0, -22});
        LegacyUIRawImage logo(LegacyUIRawImage::ImageType::Normal, uiCreator);
        logo.SetParent(button.GetTransform());
        logo.SetAnchor(Anchor::Top);
        logo.SetPart(UIResource::IMG_000_MIRRATIV, 0, 0, 216, 48);
        logo.SetPosition(0, -32);
        // Without the loaded image, the button shows just its text. This is checked only once,
        // here.
        logo.SetActive(UIResource::getResource(UIResource::IMG_000_MIRRATIV) != nullptr);
    }
    _window.SetTitle(getText(No::SYSTEM_MENU_MSG_ALERT_MIRRATIV_TITLE));
    _window.SetLineActive(false);

    CustomText& text = uiCreator.CreateText();
    text.GetTransform().SetParent(&_window.GetTransform(), false);
    RectTransformExtension::SetAnchor(text.GetRectTransform(), Anchor::Center);
    text.SetPosition(0, 0);
    text.SetAlignment(engine::TextAnchor::UpperLeft);
    text.SetColor(UIPreset::GetNormalTextColor());
    text.SetFontSize(22);
    text.SetText(getText(No::SYSTEM_MENU_MSG_ALERT_MIRRATIV_MSG));
    _uiTextContent = text;
    // SetSize also resizes the text, so _uiTextContent must be set before this call.
    SetSize(Width, Height);
    SetActive(false);
}

void LegacyUIMirrativPopupWindow::Destroy() {
    _animationObject.Destroy();
    _back.Destroy();
}

bool LegacyUIMirrativPopupWindow::GetCloseButtonPushedFlag() const {
    return _window.GetCloseButtonEnableControl() && _window.GetPushedFlagCloseButton();
}

void LegacyUIMirrativPopupWindow::SetActive(bool active) {
    _back.SetActive(active);
    _animationObject.SetActive(active);
}

void LegacyUIMirrativPopupWindow::SetSize(float width, float height) {
    _animationObject.SetSize(width, height);
    _window.SetSize(width, height);
    // The default 688 x 352 window gives a text area of 624 x 248.
    _uiTextContent->GetRectTransform().SetSizeDelta({width - 64, height - 104});
}

void LegacyUIMirrativPopupWindow::StartOpenAnimation() {
    // Applies the first frame's scale and dimming before the popup becomes visible, so it doesn't
    // flash at its previous size.
    UpdateOpenAnimation(0);
    SetActive(true);
    _animationObject.StartOpenAnimation();
    SetEnabled(true);
}

void LegacyUIMirrativPopupWindow::UpdateOpenAnimation(float t) {
    // The easing overshoots the full size shortly before it settles, while the dimming grows
    // linearly to half opacity.
    const float scale = EaseHelper::BackEaseOut(t);
    _animationObject.SetScale(scale, scale);
    _back.SetColor({0, 0, 0, 0.5f * t});
}

void LegacyUIMirrativPopupWindow::StartCloseAnimation() {
    _animationObject.StartCloseAnimation();
    // Blocks the buttons at once, so no second answer arrives while the window shrinks.
    SetEnabled(false);
}

void LegacyUIMirrativPopupWindow::UpdateCloseAnimation(float t) {
    // Shrinks slowly at first, then faster: at t = 0.5, the scale is still 0.75, and the dimming
    // has dropped to 0.25.
    const float scale = 1 - t * t;
    _animationObject.SetScale(scale, scale);
    _back.SetColor({0, 0, 0, 0.5f * (1 - t)});
}

} // namespace game
