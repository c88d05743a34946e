/*
 * Runs one round of text entry with either the system's software keyboard or the in-client input
 * view. createObjects builds the widgets hidden, afterInstantiateOrResume opens one of the two
 * keyboards, and updateNormal polls both until the entry ends. Either way the text passes through
 * inputView, from which CallbackInputFieldReturned takes the result before it closes everything.
 * Methods that use inputView without a check need createObjects to have run.
 */
#include "ui/textinput/keyboard/UIOldKeyboard.h"

#include "app/GlobalData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/textinput/keyboard/WidgetTemplate.h"

namespace game {
namespace {

constexpr std::int32_t keyboardMargin = 32; // distance from the lower edge of the screen
constexpr std::int32_t longerReading = 8;   // maximum difference in length between a reading and its conversion

} // namespace

UIOldKeyboard::UIOldKeyboard(UICanvas& canvas)
    : UIModal(canvas), uiImageBack(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)) {
    uiImageBack->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageBack->setUVPixel(760, 352, 40, 48);
    // The two borders take 32 of the 40 source pixels, which leaves 8 to stretch to the width of
    // 640.
    uiImageBack->setNinePatchBorder(16, 0, 16, 0);
    uiImageBack->setSize(640, 48);
}

void UIOldKeyboard::createObjects() {
    // The text field becomes a child of this image's object, so the image has to be instantiated
    // first.
    addOptionalUIAndInstantiate(uiImageBack);

    textField =
        CloneWidgetTemplate<LegacyUITextField>(UIResource::TEXT_FIELD, uiImageBack->getMainObj()->getRectTransform());
    textField->SetAnchor(RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    textField->SetSize({0, 0});
    textField->SetFontSize(22);
    textField->SetPlaceholderFontSize(22);
    textField->SetAlignment(engine::TextAnchor::MiddleCenter);
    textField->SetTextColor({0.718f, 0.718f, 0.718f, 1});
    textField->shouldReturn = [this] { CallbackInputFieldReturned(); };

    inputView = CloneWidgetTemplate<LegacyUIInputView>(UIResource::KEYBOARD, getCanvasManager().getTransform());
    inputView->SetTextField(textField.Get());
    inputView->Hide();
    inputView->SetReturnKeyType(LegacyUIReturnKeyType::Send);
    inputView->SetPredictiveTextEnabled(false);
    inputView->GetObject().SetActive(false);
    setEditLength(EditMaxLength);

    // Comes after inputView is created, because setPosition skips the keyboard while there is
    // none.
    setPosition(UIGlobal::uiScreen->getCenterX(), UIGlobal::uiScreen->getCenterY());
}

void UIOldKeyboard::destroyObjects() {
    // The view hangs under the canvas manager, not under uiImageBack, so it is destroyed
    // separately. It is null if createObjects hasn't run.
    if (inputView)
        inputView->GetObject().DestroyImmediate();
    UIModal::destroyObjects();
}

void UIOldKeyboard::afterInstantiateOrResume(bool instantiate) {
    UIModal::afterInstantiateOrResume(instantiate);
    if (GlobalData::saveData->configData.IsSoftwareKeyboardEnabled() && SoftwareKeyboard::IsSupported()) {
        keyboard.Open();
    } else {
        inputView->ClearText();
        inputView->GetObject().SetActive(true);
        inputView->RequestFocus();
        inputView->Show();
    }
}

void UIOldKeyboard::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIModal::afterCalledSetSuspendOrSetDestroy(suspend);
    CloseKeyboard();
}

void UIOldKeyboard::setEditLength(std::int32_t length) {
    // With the default of 30, the view accepts 38 characters during editing, since a reading can
    // be longer than its conversion.
    inputView->SetMaxLength(length);
    inputView->SetEditMaxLength(length + longerReading);
    keyboard.SetMaxLength(length);
}
void UIOldKeyboard::SetDisplayLength(std::int32_t length) { inputView->SetDisplayLength(length); }

void UIOldKeyboard::AddInputText(const std::string& text) {
    if (keyboard.GetStatus() == SoftwareKeyboardStatus::Update)
        keyboard.SetText(text);
    else
        inputView->AddInputText(text);
}

void UIOldKeyboard::updateNormal() {
    keyboard.Update();
    if (inputView->IsBackKeyDown()) {
        inputView->Commit();
        return CallbackInputFieldReturned();
    }
    // Done and Cancel both end the entry, so the owner gets a result in either case.
    if (keyboard.GetStatus() != SoftwareKeyboardStatus::Done && keyboard.GetStatus() != SoftwareKeyboardStatus::Cancel)
        return;
    inputView->AddInputText(keyboard.GetText());
    CallbackInputFieldReturned();
}

void UIOldKeyboard::CloseKeyboard() {
    keyboard.Close();
    inputView->GetObject().SetActive(false);
    inputView->Hide();
    inputView->LostFocus();
    // On a suspend this shows what the view holds so far; after CallbackInputFieldReturned the
    // view is already cleared.
    textField->SetText(inputView->GetInputText());
}

void UIOldKeyboard::CallbackInputFieldReturned() {
    // Read before ClearText wipes the view. Even empty input sets the optional, which tells the
    // owner that typing has ended.
    resultText = TextUtil::RemoveEmoji(inputView->GetInputText());
    inputView->ClearText();
    CloseKeyboard();
}

void UIOldKeyboard::setPosition(std::int32_t newX, std::int32_t newY) {
    UIModal::setPosition(newX, newY);
    uiImageBack->setPosition(x, y);
    if (!inputView)
        return;
    const UICoordinateSystem& coords = getCanvasManager().getCoords();
    // For a height of 600 the subtracted part is 600 / 2 - 32 = 268; a view 200 high adds 100,
    // giving the bottom y minus 168.
    inputView->SetPosition({0, coords.getBottomY() - static_cast<float>(coords.getHeight() / 2 - keyboardMargin) +
                                   inputView->GetSize().y / 2});
}

} // namespace game
