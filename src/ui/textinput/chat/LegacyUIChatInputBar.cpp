/*
 * Runs the line in which the player types, sends text and picks stamps or emotes. Update polls the
 * buttons and the phone's keyboard, and turns what it finds into callbacks. A change of status
 * makes a round trip: ChangeStatus calls OnChangeStatus, the owner answers with SetStatus, which
 * shows and hides the widgets, and LocateObjects then places them. So the callbacks must be set
 * before the first Update. Entered text is kept in both the text field and the input view, and
 * sending reads the latter.
 */
#include "ui/textinput/chat/LegacyUIChatInputBar.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/textinput/chat/UIChatLogDefine.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/textinput/keyboard/WidgetTemplate.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using ChatStatus = ChangingChatStatus;

constexpr std::int32_t kLongerReading = 8;     // maximum difference in length between a reading and its conversion
constexpr std::int32_t kClosedTextLength = 26; // visible characters while the keyboard is closed
// The count falls at the end of Update. If typing ends within an Update, that call already uses up
// one of the 2, and HasFocusForKeyboard stays true until the end of the next.
constexpr std::int32_t kFramesOfGrace = 2;

void PlayPushed() { SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK); }

void CutImage(LegacyUIRawImage& image, std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    image.SetPart(UIResource::IMPROVE_COMMON, x, y, width, height);
}

} // namespace

LegacyUIChatInputBar::LegacyUIChatInputBar(engine::RectTransform& parent, ChatMode mode, const UIChatContext& context)
    : LegacyUIObjectBase(parent, "InputBar"), _context(context) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    SetSize(0, 0);
    // The widgets must exist before SetChangingStatus and LocateObjects, which access them without
    // checks. ChangeStatus can't be used here, because the owner hasn't been able to set its
    // callbacks yet.
    CreateButtons(mode);
    CreatePicker();
    CreateTextField();
    SetChangingStatus();
    LocateObjects();
}

void LegacyUIChatInputBar::CreateButtons(ChatMode mode) {
    const LegacyUICreator& uiCreator = _context.uiCreator;
    inputMessageButton = std::make_unique<LegacyUIRawImageButton>(uiCreator);
    inputMessageButton->SetParent(*_rectTransform);
    LegacyUIRawImage& face = inputMessageButton->baseImage;
    if (mode == ChatMode::MessageBoard) {
        CutImage(face, 0, 0, 56, 56);
        face.SetNinePatchBorder(27, 27, 27, 27);
        inputMessageButton->SetSize(500, 54);
    } else { // the bar is attached to the lower edge of the log window
        CutImage(face, 78, 270, 60, 32);
        face.SetNinePatchBorder(30, 28, 30, 4);
        face.SetRotation(180);
        inputMessageButton->SetSize(500, 50);
    }
    inputMessageButton->SetBaseColor(UIGlobal::IMAGE_COLOR_BLACK);
    face.SetAlphaColor(UIGlobal::ALPHA_75);
    // Keeps the tap area clear of the send button. It is 430 wide and shifted by -45, so it spans
    // -260 to 170 from the centre. The send button's area is centred at 250 - 40 = 210 and begins
    // at 185.
    inputMessageButton->SetColliderSize(430, 70);
    inputMessageButton->SetColliderOffSet({-45, 0});
    inputMessageButton->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    inputMessageButton->SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    inputMessageButton->SetTextAlignment(engine::TextAnchor::MiddleLeft);
    inputMessageButton->GetTextTransform().SetSizeDelta({344, 48});
    inputMessageButton->SetTextPosition({205, 2});

    sendingMessageButton = std::make_unique<LegacyUIRawImageButton>(uiCreator);
    sendingMessageButton->SetParent(inputMessageButton->GetTransform());
    sendingMessageButton->SetAnchor(RectTransformAnchor::Right);
    CutImage(sendingMessageButton->baseImage, 140, 236, 44, 44);
    sendingMessageButton->SetSize(44, 44);
    sendingMessageButton->SetColliderSize(50, 50);
    sendingMessageButton->SetPosition(-40, 0);

    // This is a child of the bar and not of the input line, because it must stay available while
    // stamps or emotes have replaced the line.
    changingChatStatusButton = std::make_unique<LegacyUIIconButton>(*_rectTransform, uiCreator);
    CutImage(changingChatStatusButton->baseImage, 0, 0, 56, 56);
    changingChatStatusButton->baseImage.SetNinePatchBorder(28, 28, 28, 28);
    changingChatStatusButton->SetBaseColor(UIGlobal::IMAGE_COLOR_BLACK);
    changingChatStatusButton->baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    changingChatStatusButton->iconImage.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
}

void LegacyUIChatInputBar::CreatePicker() {
    legacyUiStampSelectMenu = std::make_unique<LegacyUIStampEmotionItemList>(*_rectTransform, _context);
    legacyUiStampSelectMenu->pointerUpCallBack = [this](const UIStampEmotionItemData& item) {
        // A stamp travels as text: the item with ID 5 sends "/stamp5". The result is ignored and
        // ClearText isn't called, so text already entered stays in the field.
        if (item.status == ChatStatus::Stamp)
            onAddTextAct("/stamp" + std::to_string(item.id));
        else
            onAddEmotionAct(item.id);
    };
}

void LegacyUIChatInputBar::CreateTextField() {
    textField = CloneWidgetTemplate<LegacyUITextField>(UIResource::TEXT_FIELD, *_rectTransform);
    textField->SetAnchor(RectTransformAnchor::Center);
    textField->SetSize({420, 48});
    textField->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    textField->SetAlignment(engine::TextAnchor::MiddleLeft);
    textField->SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    textField->GetPredictiveTextView().SetDepth(-100);
    textField->SetUserInteractionEnabled(false); // inputMessageButton receives the taps instead
    textField->shouldReturn = [this] { CallbackInputFieldReturned(); };
    inputView = CloneWidgetTemplate<LegacyUIInputView>(UIResource::KEYBOARD, *_rectTransform);
    textField->SetInputView(inputView.Get());
    inputView->Hide();
    inputView->SetReturnKeyType(LegacyUIReturnKeyType::Send);
    inputView->GetObject().SetActive(false);
}

void LegacyUIChatInputBar::Destroy() {
    keyboard.Close();
    legacyUiStampSelectMenu->Destroy();
    LegacyUIObjectBase::Destroy();
}

// Entering and sending text

void LegacyUIChatInputBar::SetEditLength(std::int32_t length) {
    inputView->SetMaxLength(length);
    // For a length of 40, text under conversion may reach 48, while the phone's keyboard gets the
    // plain 40.
    inputView->SetEditMaxLength(length + kLongerReading);
    keyboard.SetMaxLength(length);
}
void LegacyUIChatInputBar::SetDisplayLength(std::int32_t length) { inputView->SetDisplayLength(length); }
LegacyUIInputView& LegacyUIChatInputBar::GetInputView() const { return *inputView; }
float LegacyUIChatInputBar::GetKeyboardHeight() const { return inputView->GetSize().y; }

void LegacyUIChatInputBar::ClearText() {
    // Both copies must go. CallbackInputFieldReturned reads the input view, so clearing just the
    // field would leave the old text to be sent again.
    textField->SetText({});
    inputView->ClearText();
}

void LegacyUIChatInputBar::CallbackInputFieldReturned() {
    // Empty text isn't sent. If the owner rejects the text, nothing is cleared, and the player can
    // edit it and try again.
    const std::string text = inputView->GetInputText();
    if (!text.empty() && onAddTextAct(TextUtil::RemoveEmoji(text)))
        ClearText();
}

void LegacyUIChatInputBar::OpenKeyboard() {
    // The phone's keyboard needs both the player's setting and support by the device, and is given
    // the text entered so far. The client's keyboard needs no copy, as KeepText has left the text
    // in the input view.
    if (_context.saveData.configData.IsSoftwareKeyboardEnabled() && SoftwareKeyboard::IsSupported()) {
        keyboard.Open();
        return keyboard.SetText(textField->GetText());
    }
    changingChatStatusButton->SetActive(false);
    inputView->GetObject().SetActive(true);
    inputView->RequestFocus();
    inputView->Show();
}

// Closes the keyboard, but keeps the entered text, including unconverted text.
void LegacyUIChatInputBar::CloseKeyboard() {
    // This must be read before the keyboard is closed. While the phone's keyboard is in use, the
    // newest text is in that keyboard and not in the field.
    const std::string text =
        keyboard.GetStatus() == SoftwareKeyboardStatus::Update ? keyboard.GetTypedText() : textField->GetText();
    keyboard.Close();
    changingChatStatusButton->SetActive(true);
    inputView->GetObject().SetActive(false);
    inputView->Hide();
    inputView->LostFocus();
    KeepText(text);
}

void LegacyUIChatInputBar::KeepText(const std::string& text) {
    inputView->ClearText();
    inputView->AddInputText(text);
    textField->SetText(inputView->GetInputText());
    // Shortens the displayed text alone. Of 40 half-width characters the player sees the first 26,
    // but sending takes all 40 from the input view.
    textField->GetTextComponent().SetText(CharCode::GetLeftByteString(textField->GetText(), kClosedTextLength));
}

void LegacyUIChatInputBar::UpdateKeyboard() {
    keyboard.Update();
    const SoftwareKeyboardStatus status = keyboard.GetStatus();
    if (status != SoftwareKeyboardStatus::Done && status != SoftwareKeyboardStatus::Cancel)
        return;
    const std::string text = keyboard.GetText();
    keyboard.Close();
    // KeepText must come first, because CallbackInputFieldReturned sends what the input view
    // holds. After a cancel, the field keeps the text from before the keyboard was opened.
    if (status == SoftwareKeyboardStatus::Done) {
        KeepText(text);
        CallbackInputFieldReturned();
    }
    ChangeStatus(ChatStatus::Chat);
}

// Changing the status

void LegacyUIChatInputBar::ChangeStatus(ChangingChatStatus status) {
    // The owner's callback has to call SetStatus before it returns, since LocateObjects depends on
    // the new status.
    OnChangeStatus(status);
    LocateObjects();
}

ChangingChatStatus LegacyUIChatInputBar::GetNextStatus() const {
    // The button cycles from Chat to Stamp to Emotion and back, or between Chat and Stamp if
    // emotes are disabled. From ShowingKeyboard and Minimum it leads to Chat.
    switch (changingChatStatus) {
        case ChatStatus::Chat:
            return ChatStatus::Stamp;
        case ChatStatus::Stamp:
            return chatEmotionButtonEnable ? ChatStatus::Emotion : ChatStatus::Chat;
        default:
            return ChatStatus::Chat;
    }
}

void LegacyUIChatInputBar::SetStatus(ChangingChatStatus status) {
    // Tests the previous status, so this must precede the assignment.
    if (IsShowingKeyboard() && status != ChatStatus::ShowingKeyboard)
        waitCountKeyControlEnabled = kFramesOfGrace;
    changingChatStatus = status;
    SetChangingStatus();
}

void LegacyUIChatInputBar::SetChangingStatus() {
    // The owner can minimize the chat while the player types, so the keyboard is closed here. The
    // other ways out of typing in this class close it before they change the status.
    if (changingChatStatus == ChatStatus::Minimum)
        CloseKeyboard();
    const bool hasLine = changingChatStatus == ChatStatus::Chat || IsShowingKeyboard();
    inputMessageButton->SetActive(hasLine);
    inputMessageButton->SetText(_context.message.fieldMessage.GetMessage(IsShowingKeyboard() ? 102 : 101));
    textField->GetObject().SetActive(hasLine);
    sendingMessageButton->SetActive(changingChatStatus == ChatStatus::Chat);

    const bool picks = changingChatStatus == ChatStatus::Stamp || changingChatStatus == ChatStatus::Emotion;
    legacyUiStampSelectMenu->SetActive(picks);
    if (picks)
        legacyUiStampSelectMenu->UpdateItemList(changingChatStatus);

    const auto showIcon = [this](std::int32_t x) { CutImage(changingChatStatusButton->iconImage, x, 104, 44, 44); };
    // ShowingKeyboard and Minimum have no icon of their own and keep the last one.
    if (changingChatStatus == ChatStatus::Chat)
        showIcon(144);
    else if (changingChatStatus == ChatStatus::Stamp)
        showIcon(chatEmotionButtonEnable ? 276 : 144);
    else if (changingChatStatus == ChatStatus::Emotion)
        showIcon(232);
    UpdateLabel();
}

void LegacyUIChatInputBar::UpdateLabel() {
    inputMessageButton->GetTextTransform().GetObject().SetActive(textField->GetText().empty());
}

void LegacyUIChatInputBar::UpdateButtons() {
    if (inputMessageButton->GetPushedFlag() || inputView->IsBackKeyDown()) {
        PlayPushed();
        const bool typed = IsShowingKeyboard();
        typed ? CloseKeyboard() : OpenKeyboard();
        ChangeStatus(typed ? ChatStatus::Chat : ChatStatus::ShowingKeyboard);
    }
    if (sendingMessageButton->GetPushedFlag()) {
        PlayPushed();
        CallbackInputFieldReturned();
    }
    if (changingChatStatusButton->GetPushedFlag()) {
        PlayPushed();
        // This case arises with the phone's keyboard, since OpenKeyboard hides the button for the
        // client's own.
        if (IsShowingKeyboard())
            CloseKeyboard();
        ChangeStatus(GetNextStatus());
    }
}

void LegacyUIChatInputBar::Update() {
    UpdateButtons();
    UpdateKeyboard();
    UpdateLabel();
    if (legacyUiStampSelectMenu->IsActive())
        legacyUiStampSelectMenu->Update();
    if (waitCountKeyControlEnabled > 0)
        --waitCountKeyControlEnabled;
}

// Positions the widgets relative to the lower right corner of the screen. While the player types, the owner moves the
// whole bar above the keyboard.
void LegacyUIChatInputBar::LocateObjects() {
    const float right = UIGlobal::uiScreen->getCoords().getRightX();
    const bool landscape = UIGlobal::uiScreen->getLandScapeFlag(), typing = IsShowingKeyboard();
    inputView->SetPosition({-350 - right, -164});

    // With right at 0, the line's centre is at (-295, 114) in landscape and (-315, 34) in
    // portrait. While the player types, the height is 20, because the bar itself is lifted.
    const float x = (landscape ? -295.f : -315.f) - right, lineY = typing ? 20.f : landscape ? 114.f : 34.f;
    inputMessageButton->SetPosition(x, lineY);
    textField->SetPosition({x - 10, lineY});
    legacyUiStampSelectMenu->SetPosition(x, landscape || typing ? 180.f : 100.f);

    changingChatStatusButton->SetSize(landscape ? 162 : 90, landscape ? 56 : 64);
    changingChatStatusButton->SetColliderSize(landscape ? 180 : 90, landscape ? 70 : 96);
    // The owner moves the bar while the player types. Compensate for this, so that the status button keeps its position
    // on the screen.
    const float lifted = typing ? GetKeyboardHeight() + UIChatLogDefine::CHAT_BAR_PARENT_MARGIN_BOTTOM : 0;
    // In portrait with lifted at 300, y becomes 330 - 300 = 30 inside the bar, which is 330 on the
    // screen again.
    changingChatStatusButton->SetPosition((landscape ? -124.f : -24.f) - right, (landscape ? 46.f : 330.f) - lifted);
}

} // namespace game
