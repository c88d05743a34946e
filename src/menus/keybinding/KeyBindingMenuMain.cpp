/*
 * Lets the player assign keyboard keys to actions and restore the default keys. The screen is a
 * small state machine: in Update the list is active, WaitInput waits for a new key, and two
 * confirm states ask before a reset or before a key is used that clashes with another action. Each
 * popup disables the list, and ReturnToList is the common way back from all of them. Changes
 * collect in _keyBindingDataList and are written to the config when the widgets are destroyed.
 */
#include "menus/keybinding/KeyBindingMenuMain.h"

#include "app/GlobalData.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ConfigMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/keybinding/LegacyUIKeyBindingMenuItemList.h"
#include "platform/input/InputManager.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/SharedPopups.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {
namespace {

using KeyNo = ConfigMsgNo;

// Ranges of assignable keys. Escape is excluded, since it always goes back.
constexpr std::int32_t kAllowedKeyCodes[][2] = {
    {8, 9},   {13, 13},  {19, 19},   {32, 32},   {39, 39},   {44, 57},   {59, 59},   {61, 61},
    {91, 93}, {96, 122}, {127, 127}, {256, 271}, {273, 276}, {277, 293}, {300, 308}, {319, 319},
};

// Both ends of a range are included, so {8, 9} tests 8 and 9. If several keys go down in the same
// frame, the one that comes first in the table wins.
std::optional<engine::KeyCode> GetPressedKey() {
    for (const auto& [first, last] : kAllowedKeyCodes)
        for (std::int32_t code = first; code <= last; ++code)
            if (const auto key = static_cast<engine::KeyCode>(code); InputManager::GetKeyDown(key))
                return key;
    return {};
}

} // namespace

KeyBindingMenuMain::KeyBindingMenuMain() = default;
KeyBindingMenuMain::~KeyBindingMenuMain() { Destroy(); }

void KeyBindingMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, ConfigData::GetInputControlType());
}

void KeyBindingMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Set before Open, because CreateWidgets and the overlay depend on it.
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
}

const std::string& KeyBindingMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->configMessage.GetMessage(number);
}

void KeyBindingMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // Loaded before the list is created, since the list is built from this data.
    _keyBindingDataList.Load(context.messageResource->configMessage);
    _uiKeyBindingMenuItemList = std::make_unique<LegacyUIKeyBindingMenuItemList>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), _keyBindingDataList,
        GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT), *context.uiCreator);
    _uiKeyBindingMenuItemList->pointerUpCallBack = [this](UIKeyBindingMenuItemData& data) { OnPointerUpKey(data); };
    _uiKeyBindingMenuItemList->StartOpenAnimation();
    _popups = std::make_unique<SharedPopups>(context.messageResource->commonMessage, true);
    _overlay.emplace(context, _isTouch);
    if (!_isTouch)
        InitInputControlTarget();
}

void KeyBindingMenuMain::InitInputControlTarget() {
    // The reset key calls the same method as the list's reset button, which UpdateMenu polls.
    SetKeys(*_uiKeyBindingMenuItemList, {.context2 = [this] { AskToReset(); }});
    _uiKeyBindingMenuItemList->SetListViewDefaultSelectCursorAndScroll();
    SetHintsForList();
}

void KeyBindingMenuMain::SetHintsForList() {
    using enum LegacyUIMenuInputButtonHintType;
    _overlay->SetHints(
        {MenuButtonHints::Confirm,
         MenuButtonHints::Back,
         {MenuContext2, &FieldMessageResource::configMessage, KeyNo::CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT}});
}

void KeyBindingMenuMain::DestroyWidgets() {
    _popups.reset();
    _uiKeyBindingMenuItemList->Destroy();
    _overlay.reset();
    // Closing the menu is what stores the keys. There is no way to discard them, other than
    // assigning the old ones again.
    GetFieldContext().saveData->configData.SetKeyboardKeyBindingList(_keyBindingDataList.Apply());
    // Must follow the line above, so that the saved config contains the new keys.
    GlobalData::SaveConfig();
}

void KeyBindingMenuMain::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // The overlay is placed first, and its result is added to the margin below the list.
    const float bottom = coords.getBottomY() + 10 + _overlay->LocateObjects();
    // The position is the center of the list, so half its size is added to the left and bottom
    // edges.
    _uiKeyBindingMenuItemList->SetPosition(coords.getLeftX() + 160 + LegacyUIKeyBindingMenuItemList::Width / 2,
                                           bottom + LegacyUIKeyBindingMenuItemList::Height / 2);
}

void KeyBindingMenuMain::SetWidgetsEnabled(bool enabled) { _uiKeyBindingMenuItemList->SetEnableControl(enabled); }
bool KeyBindingMenuMain::IsAnimation() const { return _uiKeyBindingMenuItemList->IsAnimation(); }

void KeyBindingMenuMain::StartCloseAnimation() {
    _uiKeyBindingMenuItemList->StartCloseAnimation();
    _overlay->Close();
}

// Only one state is handled per frame. Both confirm states share UpdateConfirm, which tells them
// apart by _state.
void KeyBindingMenuMain::UpdateMenu() {
    if (_state == StateId::WaitInput)
        UpdateWaitInput();
    else if (_state != StateId::Update)
        UpdateConfirm();
    else if (!IsAnimation() && _uiKeyBindingMenuItemList->GetResetButtonPushedFlag())
        AskToReset();
    else
        UpdateKeys();
    // The list is updated in every state, even while a popup is open.
    _uiKeyBindingMenuItemList->Update();
}

void KeyBindingMenuMain::AskToReset() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _popups->ShowConfirm(GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT_ALERT_TITLE),
                         GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT_ALERT_CONTENT));
    _overlay->SetHints(MenuButtonHints::GetForAnswers());
    // Keeps the list from reacting while the popup is open. ReturnToList enables it again.
    SetEnableControl(false);
    _state = StateId::ResetConfirm;
}

void KeyBindingMenuMain::OnPointerUpKey(UIKeyBindingMenuItemData& data) {
    // Ignores rows that are chosen while a popup is waiting.
    if (_state != StateId::Update)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Only the address is kept, so the item must stay in place until the popups are answered.
    _selectedKeyBindingData = &data;
    _isNewSelection = true;
    SetEnableControl(false);
    _popups->ShowAlert(
        TextUtil::Replace(GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_KEY_ASSIGNED_ALERT_TITLE), data.title),
        GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_KEY_ASSIGNED_ALERT_CONTENT),
        GetFieldContext().messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
        UIGlobal::BUTTON_NO_COLOR);
    _overlay->SetHints({MenuButtonHints::Back});
    _state = StateId::WaitInput;
}

void KeyBindingMenuMain::UpdateWaitInput() {
    // Skips the first update after a row was chosen. Otherwise, the key press that chose the row
    // could be taken as its new key.
    if (std::exchange(_isNewSelection, false))
        return;
    // A pressed key takes precedence over the popup's cancel button in the same frame.
    if (const auto key = GetPressedKey())
        OnPressedKey(*key);
    else if (_popups->alert->getResult() != UIPopupWindow::NONE)
        ReturnToList();
}

void KeyBindingMenuMain::OnPressedKey(engine::KeyCode key) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Without a clash, the key is assigned right away and no question is asked.
    if (!_keyBindingDataList.FindClash(*_selectedKeyBindingData, key)) {
        _keyBindingDataList.SetKey(*_selectedKeyBindingData, key);
        return ReturnToList();
    }
    // Remembered for UpdateConfirm, since the key is no longer going down when the player answers.
    _inputKeyCode = key;
    // The question replaces the first popup.
    _popups->alert->setSuspend();
    _popups->ShowConfirm(GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_ALREADY_KEY_ASSIGNED_ALERT_TITLE),
                         GetText(KeyNo::CONFIG_MSG_KEY_BINDINGS_ALREADY_KEY_ASSIGNED_ALERT_CONTENT));
    _overlay->SetHints(MenuButtonHints::GetForAnswers());
    _state = StateId::AlreadyKeyAssignedConfirm;
}

// Waits until there is an answer. Any answer except YES changes nothing and returns to the list,
// so after a clash the action keeps its old key.
void KeyBindingMenuMain::UpdateConfirm() {
    const std::int32_t answer = _popups->confirm->getResult();
    if (answer == UIPopupWindow::NONE)
        return;
    if (answer == UIPopupWindow::YES) {
        if (_state == StateId::ResetConfirm)
            _keyBindingDataList.SetDefault();
        else
            _keyBindingDataList.SetKey(*_selectedKeyBindingData, _inputKeyCode);
    }
    ReturnToList();
}

// Can be called from each popup state, so it suspends both popups, whichever was open. Either can
// be null.
void KeyBindingMenuMain::ReturnToList() {
    for (const auto& popup : {_popups->alert, _popups->confirm})
        if (popup)
            popup->setSuspend();
    // Shows the keys that SetKey or SetDefault may just have changed.
    _uiKeyBindingMenuItemList->UpdateItems();
    SetHintsForList();
    SetEnableControl(true);
    _state = StateId::Update;
}

} // namespace game
