/*
 * Stacks a background image, a button and a text field cloned from a template into one element.
 * The button receives the taps; updateNormal polls it and hands the text field to OnClick. The
 * text field exists only once createObjects has run, so the text functions and SetOnReturn need
 * instantiation first, while position, size and background colour go to parts made in the
 * constructor.
 */
#include "ui/textinput/dictionary/UILegacyTextFieldAndBG.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/textinput/dictionary/UITextAndBG.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/textinput/keyboard/WidgetTemplate.h"

namespace game {

UILegacyTextFieldAndBG::UILegacyTextFieldAndBG(UICanvas& canvas)
    : UIBase(canvas), uiBG(UITextAndBG::CreateBG(canvas)), uiButton(std::make_shared<UIWrapButton>(canvas)) {}

void UILegacyTextFieldAndBG::createObjects() {
    addOptionalUIAndInstantiate(uiBG);
    addOptionalUIAndInstantiate(uiButton);
    uiTextField =
        CloneWidgetTemplate<LegacyUITextField>(UIResource::TEXT_FIELD, uiBG->getMainObj()->getRectTransform());
    // The field is a child of the background and stretches with it, which is why setPosition and
    // setSize only pass their values to the background and the button.
    uiTextField->SetAnchor(RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    uiTextField->SetSize({0, 0});
    uiTextField->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    uiTextField->SetAlignment(engine::TextAnchor::MiddleCenter);
    uiTextField->SetTextColor(engine::Color::Black());
    // The field takes no input itself, because taps are read from uiButton.
    uiTextField->SetUserInteractionEnabled(false);
    uiTextField->GetPredictiveTextView().SetDepth(-100);
}

void UILegacyTextFieldAndBG::SetOnReturn(std::function<void()> onReturn) {
    uiTextField->shouldReturn = std::move(onReturn);
}
void UILegacyTextFieldAndBG::SetPlaceholderText(std::string_view text) { uiTextField->SetPlaceholderText(text); }
void UILegacyTextFieldAndBG::SetText(std::string_view text) { uiTextField->SetText(text); }
const std::string& UILegacyTextFieldAndBG::GetText() const { return uiTextField->GetText(); }
void UILegacyTextFieldAndBG::SetBGColor(engine::Color newColor) { uiBG->setColor(newColor); }

void UILegacyTextFieldAndBG::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    uiBG->setPosition(x, y);
    uiButton->setPosition(x, y);
}

void UILegacyTextFieldAndBG::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    uiBG->setSize(width, height);
    uiButton->setSize(width, height);
}

// OnClick must be set before the first tap, since calling an empty std::function throws.
void UILegacyTextFieldAndBG::updateNormal() {
    if (uiButton->getPushedFlag())
        OnClick(*uiTextField);
}

} // namespace game
