/*
 * Runs the form for one word: two text fields that share a keyboard, three buttons and a popup for
 * confirmation. Setup fills the fields once createObjects has made them, and a tap on a field
 * brings up the keyboard through ShowKeyboard. updateNormal polls the popup and the buttons and
 * passes the outcome to the owner through OnBack, OnDelete and OnRegist. The form itself doesn't
 * touch the dictionary.
 */
#include "ui/textinput/dictionary/UIUserDictionaryEdit.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/textinput/dictionary/UILegacyTextFieldAndBG.h"
#include "ui/textinput/dictionary/UITextAndBG.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/textinput/keyboard/WidgetTemplate.h"

#include <utility>

namespace game {
namespace {

// Marks the title and field being edited, until HideKeyboard turns them white again.
constexpr engine::Color kSelectColor = engine::Color32(224, 224, 255, 255);

} // namespace

UIUserDictionaryEdit::UIUserDictionaryEdit(UICanvas& canvas, const FieldMessageResource& messages)
    : UIUserDictionaryScreen(canvas), message(messages) {}

void UIUserDictionaryEdit::createObjects() {
    UIUserDictionaryScreen::createObjects();
    const Message& texts = message.fieldMessage;
    CreateItem(Shortcut, texts.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_NEW_SHORTCUT));
    CreateItem(Phrase, texts.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_NEW_PHRASE));
    uiDeleteButton =
        CreateButton(texts.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_DELETE), SoundConstant::SE_UI_SCREEN_OK);
    uiRegistButton =
        CreateButton(texts.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_REGISTER), SoundConstant::SE_UI_SCREEN_OK);
    uiBackButton =
        CreateButton(texts.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_BACK), SoundConstant::SE_UI_SCREEN_CANCEL);
    uiBackButton->setColliderPriority(UIWrapButton::LOW); // the keyboard can cover the button
    CreateKeyboard();
    CalledChangedScreenSize();
}

void UIUserDictionaryEdit::CreateItem(ItemKind kind, std::string_view title) {
    Item& item = itemAry[kind];
    item = {addUI<UITextAndBG>(), addUI<UILegacyTextFieldAndBG>()};
    item.titleText->setSize(UINameWidth, UITextHeight);
    item.titleText->SetText(title);
    item.editText->setSize(UITextWidth, UITextHeight);
    item.editText->SetPlaceholderText(title);
    item.editText->OnClick = [this, kind](LegacyUITextField& field) { ShowKeyboard(kind, field); };
    // This needs the inner text field, so it has to follow addUI. The return key only closes the
    // keyboard and registers nothing.
    item.editText->SetOnReturn([this] { HideKeyboard(); });
}

void UIUserDictionaryEdit::CreateKeyboard() {
    constexpr std::int32_t longerReading = 8, displayLength = 40;
    inputView = CloneWidgetTemplate<LegacyUIInputView>(UIResource::KEYBOARD, getCanvasManager().getTransform());
    inputView->Hide();
    inputView->SetReturnKeyType(LegacyUIReturnKeyType::Done);
    inputView->SetMaxLength(EditMaxLength);
    // While text is being edited it may be 8 longer than the final limit, since a reading can be
    // longer than the kanji it is converted to.
    inputView->SetEditMaxLength(EditMaxLength + longerReading);
    inputView->SetDisplayLength(displayLength);
    inputView->SetPredictiveTextEnabled(false);
    // Starts inactive, so calls of HideKeyboard before the first ShowKeyboard return early and
    // play no sound.
    inputView->GetObject().SetActive(false);
}

// The keyboard hangs under the canvas transform, not under this form, so it is destroyed
// explicitly. It is null if createObjects has not run.
void UIUserDictionaryEdit::destroyObjects() {
    if (inputView)
        inputView->GetObject().DestroyImmediate();
}

// Uses the items, the buttons and the keyboard, so all of them must exist before the first call.
void UIUserDictionaryEdit::LocateObjects(std::int32_t middleX, std::int32_t middleY) {
    std::int32_t line = middleY - 240;
    for (const Item& item : itemAry) {
        // The offsets centre the pair on middleX and let its parts touch. With a name width of 200
        // and a text width of 400, the title spans -300 to -100 around middleX and the field -100
        // to 300.
        item.titleText->setPosition(middleX - UITextWidth / 2, line);
        item.editText->setPosition(middleX + UINameWidth / 2, line);
        line += UITextHeight + 30;
    }
    uiDeleteButton->setPosition(middleX - 175, middleY - 70);
    uiRegistButton->setPosition(middleX + 175, middleY - 70);
    uiBackButton->setPosition(middleX - 175, middleY + 40);

    // The keyboard is at the lower edge of the screen. Its position is relative to the centre, and y points up.
    const UIScreen& screen = *UIGlobal::uiScreen;
    // If middleX is the centre of the screen, this gives 0 in landscape and -80 in portrait.
    const std::int32_t keyboardX = middleX - (screen.getLandScapeFlag() ? 0 : 80) - screen.getCenterX();
    const float bottom = screen.getCoords().getBottomY() - static_cast<float>(screen.getCenterY());
    // Half the height is added because the position is that of the keyboard's centre: with bottom
    // at -360 and a height of 300 it is -210.
    inputView->SetPosition({static_cast<float>(keyboardX), bottom + inputView->GetSize().y / 2});
}

void UIUserDictionaryEdit::Setup(bool isNew, std::string_view shortcut, std::string_view phrase) {
    HideKeyboard();
    itemAry[Shortcut].editText->SetText(shortcut);
    itemAry[Phrase].editText->SetText(phrase);
    // A new word is not in the dictionary yet, so there is nothing to delete.
    uiDeleteButton->setEnableControl(!isNew);
    uiRegistButton->setEnableControl(IsRegistButtonEnable());
}

// Opens the keyboard for a field. Conversion to kanji is only enabled for the phrase, not for its reading.
void UIUserDictionaryEdit::ShowKeyboard(ItemKind kind, LegacyUITextField& field) {
    // When the player goes from one field to the other, this removes the highlight from the first
    // before the second gets it.
    HideKeyboard();
    itemAry[kind].titleText->SetBGColor(kSelectColor);
    itemAry[kind].editText->SetBGColor(kSelectColor);
    inputView->SetConversionButtonEnabled(kind == Phrase);
    inputView->SetTextField(&field);
    inputView->GetObject().SetActive(true);
    inputView->RequestFocus();
    inputView->Show();
}

void UIUserDictionaryEdit::HideKeyboard() {
    // Many paths call this without knowing whether the keyboard is open. The early return keeps
    // the closing sound to real closings, and the null test covers calls before the keyboard
    // exists.
    if (!inputView || !inputView->IsActive())
        return;
    for (const Item& item : itemAry) {
        item.titleText->SetBGColor(engine::Color::White());
        item.editText->SetBGColor(engine::Color::White());
    }
    inputView->GetObject().SetActive(false);
    inputView->Hide();
    inputView->LostFocus();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
}

// The keyboard is not a child of the form, so it has to be closed here when the form is suspended
// or destroyed.
void UIUserDictionaryEdit::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIUserDictionaryScreen::afterCalledSetSuspendOrSetDestroy(suspend);
    HideKeyboard();
}

// An open keyboard in the Input state does not count as typing, so a word can be registered
// without closing it first.
bool UIUserDictionaryEdit::IsTyping() const {
    return inputView->IsShow() && inputView->GetState() != LegacyUIInputView::StateId::Input;
}

bool UIUserDictionaryEdit::IsRegistButtonEnable() const {
    return !itemAry[Shortcut].editText->GetText().empty() && !itemAry[Phrase].editText->GetText().empty() &&
           !IsTyping();
}

// Keeps onYes until UpdatePopup reads the answer. There is room for one popup and one action, so
// this must not be called while a popup is open; updateNormal ensures that by testing
// uiPopupWindow before the buttons.
void UIUserDictionaryEdit::ShowConfirm(std::int32_t messageId, std::function<void()> onYes) {
    HideKeyboard();
    popupPushAct = std::move(onYes);
    uiPopupWindow = addOptionalUIAndInstantiate(UIPopupWindow::createNewPopupWindowWithNoYes(
        message.fieldMessage.GetMessage(FieldMsgNo::USER_DICTIONARY_MSG_REGIST_TITLE),
        message.fieldMessage.GetMessage(messageId), message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
        message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
}

// Either answer clears uiPopupWindow, so the next update polls the buttons again. The action runs
// last, as it can suspend this form.
void UIUserDictionaryEdit::UpdatePopup() {
    const std::int32_t result = uiPopupWindow->getResult();
    if (result == UIPopupWindow::NONE)
        return;
    std::exchange(uiPopupWindow, nullptr)->setDestroyImmediately(); // a hidden popup would reappear later
    if (result == UIPopupWindow::YES)
        popupPushAct();
}

void UIUserDictionaryEdit::updateNormal() {
    if (inputView->IsBackKeyDown())
        HideKeyboard();
    // Handles one thing per update, and an open popup blocks all three buttons. Registering asks
    // for no confirmation. The fields don't report changes of their text, so the register button
    // is refreshed here by polling whenever nothing else happened.
    if (uiPopupWindow)
        UpdatePopup();
    else if (uiBackButton->getPushedFlag())
        ShowConfirm(FieldMsgNo::USER_DICTIONARY_MSG_BACK_FROM_REGIST_MSG, OnBack);
    else if (uiDeleteButton->getPushedFlag())
        ShowConfirm(FieldMsgNo::USER_DICTIONARY_MSG_DELETE_MSG, OnDelete);
    else if (uiRegistButton->getPushedFlag())
        OnRegist(itemAry[Shortcut].editText->GetText(), itemAry[Phrase].editText->GetText());
    else
        uiRegistButton->setEnableControl(IsRegistButtonEnable());
}

} // namespace game
