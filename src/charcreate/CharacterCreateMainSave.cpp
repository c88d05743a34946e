/*
 * Handles the end of character creation: name entry, the yes/no question and the request that
 * creates the character. Text typed on the device's keyboard is passed to the game's input view,
 * so later steps are the same for both. SelectNameOK and SelectFinalConfirmOK lead to Confirm; a
 * Yes then starts the updater, which reports back through two callbacks. The settings are
 * collected twice: into a temporary copy for the request, and into the current character once it
 * has succeeded. The question, progress and errors share one alert.
 */
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/CreateCharacterUpdater.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "data/player/CharacterData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "engine/scene/SceneObject.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {

namespace {

using CharacterCreateNo = CharacterCreateMsgNo;

constexpr float AlertDelay = 0.1f;           // seconds for which the pressed button stays visible
constexpr std::int32_t ConfirmAnimation = 0; // animation ID; the panels use higher ones

} // namespace

// ---- name input

void CharacterCreateMain::OpenKeyboard() {
    const LegacyUICharacterCreateName& window = *menuUI.nameWindow;
    // While the device's own keyboard is used, the game's input view is hidden, but still stores the text.
    window.inputView->GetTransform().SetLocalScale(engine::Vector3::One() * (IsSoftwareKeyboardUsed() ? 0.f : 1.f));
    if (!IsSoftwareKeyboardUsed()) {
        window.inputView->Show();
        return;
    }
    window.inputView->Hide();
    // The device's keyboard starts with the view's text, so the view must first get what the field
    // shows.
    SetInputText(window.textField->GetText());
}

void CharacterCreateMain::SetInputText(std::string_view text) {
    const std::string kept(text); // `text` may refer to the view's own string
    LegacyUIInputView& inputView = *menuUI.nameWindow->inputView;
    inputView.ClearText();
    inputView.AddInputText(kept);
}

bool CharacterCreateMain::IsSoftwareKeyboardUsed() const {
    return _services->saveData.configData.IsSoftwareKeyboardEnabled() && SoftwareKeyboard::IsSupported();
}

void CharacterCreateMain::OnEditingDidBeginTextField() {
    SoftwareKeyboard& keyboard = *menuUI.nameWindow->softwareKeyboard;
    // A repeated event while the keyboard is open must not open it again, or the starting text
    // would replace what was typed.
    if (!IsSoftwareKeyboardUsed() || keyboard.GetStatus() == SoftwareKeyboardStatus::Update)
        return;
    keyboard.Open();
    if (keyboard.GetStatus() == SoftwareKeyboardStatus::Update)
        keyboard.SetText(menuUI.nameWindow->inputView->GetInputText());
    BlockName(true);
}

void CharacterCreateMain::UpdateKeyboard() {
    SoftwareKeyboard& keyboard = *menuUI.nameWindow->softwareKeyboard;
    keyboard.Update();
    // Done and Cancel are treated alike: the text is taken over even after a cancel.
    if (keyboard.GetStatus() != SoftwareKeyboardStatus::Done && keyboard.GetStatus() != SoftwareKeyboardStatus::Cancel)
        return;
    const std::string text = TextUtil::RemoveEmoji(keyboard.GetText());
    keyboard.Close();
    SetInputText(text);
    OnEditingChangedText(menuUI.nameWindow->inputView->GetInputText());
    BlockName(false);
}

// Held from the opening of the device's keyboard until UpdateKeyboard has taken over its text. In
// between, the player can't confirm the name or use LButton.
void CharacterCreateMain::BlockName(bool blocked) {
    menuUI.pageControl->LButton().SetUserInteractionEnabled(!blocked);
    menuUI.nameWindow->button->SetUserInteractionEnabled(!blocked);
    menuUI.nameWindow->textField->SetUserInteractionEnabled(!blocked);
}

void CharacterCreateMain::OnEditingChangedText(std::string_view text) {
    if (!text.empty())
        panels.InCursor(*menuUI.nameWindow->button);
    // An empty name can't be confirmed. SelectNameOK checks this state too, since the input view
    // can call it without a press of the button.
    menuUI.nameWindow->button->SetEnabled(!text.empty());
}

void CharacterCreateMain::EnterAndSelectNameOK() {
    LegacyUIInputView& inputView = *menuUI.nameWindow->inputView;
    inputView.SetState(LegacyUIInputView::StateId::Input); // discards unfinished text conversion
    inputView.Enter();                                     // calls SelectNameOK
}

void CharacterCreateMain::SelectNameOK() {
    const LegacyUICharacterCreateName& window = *menuUI.nameWindow;
    if (!window.button->IsEnabled())
        return;
    // Cuts the end of the name, but not its start. The result goes back into the input view,
    // because `name` isn't passed on: SaveCharacterData reads the text field again.
    const std::string name = CharCode::TrimEnd(window.textField->GetText());
    SetInputText(name);
    // True means that the name is allowed. After a refusal the player stays on the page and can
    // correct it.
    if (!NgWord::CheckNgWord(name))
        return ShowMessage(_services->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD));
    const bool isRename =
        _bootType == CharacterCreateType::PlayerRename || _bootType == CharacterCreateType::PartnerRename;
    Confirm(*window.button, isRename ? CharacterCreateNo::CREATE_MSG_ALERT_RENAME_TITLE
                                     : CharacterCreateNo::CREATE_MSG_ALERT_CREATE_TITLE);
}

// ---- final confirmation

void CharacterCreateMain::SelectFinalConfirmOK() {
    Confirm(*menuUI.finalConfirmWindow, CharacterCreateNo::CREATE_MSG_ALERT_CREATE_TITLE);
}

// Shows the press for AlertDelay, then the question. The animation's callback keeps a reference to
// `button`, which must therefore live until it ends. LButton is off for the same time, so that it
// can't be used before the alert appears.
void CharacterCreateMain::Confirm(LegacyUIButton& button, std::int32_t question) {
    button.SetSelected(true);
    menuUI.pageControl->LButton().SetUserInteractionEnabled(false);
    uiAnimationGroup.Play(
        AlertDelay, ConfirmAnimation, [](float) {},
        [this, &button](bool) {
            button.SetSelected(false);
            menuUI.pageControl->LButton().SetUserInteractionEnabled(true);
        });
    menuUI.alert->SetNoYes(
        message.GetMessage(question), message.GetMessage(CharacterCreateNo::CREATE_MSG_ALERT_NO),
        [this] {
            PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            menuUI.alert->Hide();
        },
        message.GetMessage(CharacterCreateNo::CREATE_MSG_ALERT_YES), [this] { OnClickAlertCreateYes(); });
    menuUI.alert->Show(AlertDelay);
    PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

void CharacterCreateMain::ShowMessage(std::string_view text, std::function<void()> closed) {
    menuUI.alert->SetOK(text, message.GetMessage(CharacterCreateNo::CREATE_MSG_DECIDE),
                        [this, closed = std::move(closed)] {
                            PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                            menuUI.alert->Hide();
                            if (closed)
                                closed();
                        });
    menuUI.alert->Show(AlertDelay);
}

void CharacterCreateMain::OnClickAlertCreateYes() {
    menuUI.alert->Hide();
    PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const CharacterData& current = GetCurrentCreatingCharacterData();
    // A separate copy, so a failed request leaves the current character unchanged. It starts with
    // the current name and look, since SaveCharacterData skips what this flow doesn't edit.
    CharacterData made;
    made.name = current.name;
    made.humanAvatar = current.humanAvatar;
    SaveCharacterData(made);
    _createCharacterUpdater->completeCallback = [this] { OnCompleteCreateCharacter(); };
    _createCharacterUpdater->errorCallback = [this] {
        menuUI.alert->Hide();
        ShowMessage(message.GetMessage(CharacterCreateNo::CREATE_MSG_ALERT_CREATE_FAILED_TITLE));
    };
    // Without its buttons the alert can't be answered, and stays until one of the callbacks hides
    // it.
    menuUI.alert->RemoveActoinAll();
    menuUI.alert->SetTitle(message.GetMessage(CharacterCreateNo::CREATE_MSG_ALERT_CREATE_CONNECT_TITLE));
    menuUI.alert->Show(AlertDelay);
    _createCharacterUpdater->Start(made.name, made.humanAvatar); // last, since it may call errorCallback immediately
}

void CharacterCreateMain::OnCompleteCreateCharacter() {
    menuUI.alert->Hide();
    PlaySE(SoundConstant::SE_OP_TITLE_START);
    // The request has succeeded, so the same settings now go into the current character. This
    // comes before ReleaseState, as it still reads the stage and the name window.
    SaveCharacterData(GetCurrentCreatingCharacterData());
    _stateMachine.Transition(ReleaseState);
}

void CharacterCreateMain::SaveCharacterData(CharacterData& character) const {
    // The name is read from the field if the flow ends with name entry; otherwise `character`
    // keeps the one it has.
    if (GetPages(_bootType, false).back() == CharacterCreateMode::NameInput)
        character.name = menuUI.nameWindow->textField->GetText();
    if (IsNaming())
        return;

    const CharacterCreateModel& model = *stage.editModel.presetModel;
    const CharacterCreateWardrobe& wardrobe = model.GetWardrobe();
    const auto gender = static_cast<std::size_t>(stage.GetGender());
    HumanAvatarData& look = character.humanAvatar;
    CharacterCreateUtil::StoreAvatarData(model, look);
    look.gender = stage.GetGender();
    // Turns a wardrobe index into a master ID, with 0 for no part. In a list of 5 parts, index 4
    // gives the last part's ID, while -1 and 5 give 0.
    const auto toId = [](const CharacterCreateWardrobe::Parts& parts, std::int32_t index) {
        return index >= 0 && static_cast<std::size_t>(index) < parts.size()
                   ? parts[static_cast<std::size_t>(index)].mstId
                   : 0;
    };
    look.faceId = toId(wardrobe.faces, model.GetFace());
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(CharacterCreateHairMode::Max); ++i) {
        const auto hair = static_cast<CharacterCreateHairMode>(i);
        GetLookHair(look, hair) = toId(wardrobe.hairs[hair], model.GetHair(hair));
    }
    // Equipment isn't taken from the model: the IDs for head and hands become 0, and the clothes
    // are the fixed ones for the gender.
    look.headId = look.rightHandId = look.leftHandId = 0;
    look.topId = CharacterCreateConstant::Tops[gender];
    look.bottomId = CharacterCreateConstant::Bottoms[gender];
    look.mainWeapon.Clear();
    look.subWeapon.Clear();
    look.headAccessory.Clear();
    for (AvatarAccessoryInfo& accessory : look.accessories)
        accessory.Clear();
    look.Voice = static_cast<std::uint8_t>(voiceType);

    // Copied after the last change to `look`, so both avatars are equal.
    character.saveHumanAvatar = look;
    character.innerTopId = look.topId;
    character.innerBottomId = look.bottomId;
    character.voiceType = voiceType;
}

} // namespace game
