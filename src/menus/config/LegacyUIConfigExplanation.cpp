/*
 * Builds the panel that explains a setting and replaces its text on request. The window and its
 * title are set up once, and the text is laid over the window's centre. ConfigMenuMain sets the
 * text when a setting is opened and again after each change, since it can depend on the current
 * value.
 */
#include "menus/config/LegacyUIConfigExplanation.h"

#include "core/const/msgno/ConfigMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "menus/config/UIConfigData.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

LegacyUIConfigExplanation::LegacyUIConfigExplanation(UICanvas& canvas, const FieldMessageResource& message,
                                                     const LegacyUICreator& uiCreator)
    : _animObject(canvas.getTransform(), ""),
      _window(_animObject.GetTransform(), uiCreator),
      _explanation(uiCreator.CreateText()) {
    _animObject.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetSize(Width, Height);
    // The panel stays hidden until a setting is opened.
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
    _window.SetTitle(message.configMessage.GetMessage(ConfigMsgNo::CONFIG_MENU_MSG_EXPLANATION_TITLE));

    engine::RectTransform& text = _explanation->GetRectTransform();
    text.SetParent(&_window.GetTransform(), false);
    RectTransformExtension::SetAnchor(text, RectTransformAnchor::Center);
    // The text box is smaller than the 552 by 554 window, which leaves room for the frame and the
    // title.
    text.SetSizeDelta({500, 416});
    _explanation->SetPosition(0, 0);
    _explanation->SetAlignment(engine::TextAnchor::UpperLeft);
    _explanation->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _explanation->SetFontSize(22);
    engine::TextSettings settings = _explanation->GetSettings();
    // Without wrapping, a long explanation would run past the sides of the box.
    settings.horizontal = engine::HorizontalWrap::Wrap;
    _explanation->SetSettings(settings);
}

void LegacyUIConfigExplanation::SetExplanation(const UIConfigData& data) {
    _explanation->SetText(data.GetDetailExplanation());
}

} // namespace game
