/*
 * Runs the channel window as a state machine: Enter shows the widgets that belong to a state, and
 * updateNormal polls them while that state lasts. The player creates a private channel, selects a
 * channel by number or picks another play mode. Channel requests go out through the send buffer,
 * after which the window waits in WaitEvent until an OnRecv method finishes it, shows an alert or
 * asks for a password. A closed alert leads to the state stored in _nextState. Null means
 * finished, and a chosen mode is merely stored for the owner to read.
 */
#include "menus/channel/UIFieldChannelChange.h"

#include "core/const/GameConstant.h"
#include "core/const/ProgressFlags.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/ChannelMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "field/housing/HousingManager.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/social/ChatMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/popup/UIPopupWindowBackground.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

using ChannelNo = ChannelMenuMsgNo;

constexpr std::int32_t kButtonWidth = 304, kButtonHeight = 56;
constexpr std::int32_t kDigits = 4;
constexpr std::int32_t kFullNumber = 999; // larger numbers have all four digits, so the keypad closes

void Show(UIBase& element, bool show) { show ? element.resume() : element.setSuspendImmediately(); }

} // namespace

// The context and its message resource are kept by reference, so both must outlive the window.
UIFieldChannelChange::UIFieldChannelChange(UICanvas& canvas, const FieldContext& fieldContext)
    : UIControllable(canvas), _fieldContext(fieldContext), _message(fieldContext.messageResource->channelMenuMessage) {}

void UIFieldChannelChange::createObjects() {
    _listener.Open(&uiCanvas->getTransform().GetObject());
    const UserData& userData = *_fieldContext.userData;
    const Message& common = _fieldContext.messageResource->commonMessage;
    _background = std::make_shared<UIPopupWindowBackground>(*uiCanvas);
    _background->setShowBottomLine(true);
    _background->setTitle(_message.GetMessage(ChannelNo::CHANNEL_MENU_MSG_TITLE));
    addOptionalUIAndInstantiate(_background);
    setSize(_background->getWidth(), _background->getHeight());
    _text = addUI<UIWrapText>();
    _text->setColor(UIGlobal::TEXT_COLOR_POPUPWINDOW);
    _text->setAnchor(POSX::CENTER, POSY::TOP);
    _text->setAreaSize(_background->getFreeAreaWidth(), _background->getFreeAreaHeight());
    _text->setAutoReturn(true);
    _channel = AddNumber(ChannelNo::CHANNEL_MENU_MSG_INPUT_CHANNEL, GameConstant::ChannelMinLimit);
    // With a minimum of 1, an entered 0 counts as empty, and 0 is also what gets sent when the
    // player gives no password.
    _password = AddNumber(ChannelNo::CHANNEL_MENU_MSG_INPUT_PASSWORD, 1);

    const engine::Color white = engine::Color::White();
    const SoloMode mode = userData.channelType;
    // This button has two jobs. In a private channel it leads back to the public ones, otherwise
    // it creates a private channel. UpdateSelectMode tests the same channelType, so label and
    // action must change together.
    _createButton =
        AddButton(_message.GetMessage(mode == SoloMode::UserChannel ? ChannelNo::CHANNEL_MENU_MSG_CREATE_BUTTON_USER
                                                                    : ChannelNo::CHANNEL_MENU_MSG_CREATE_BUTTON),
                  white, SoundConstant::SE_UI_SCREEN_OK);
    _selectButton = AddButton(_message.GetMessage(ChannelNo::CHANNEL_MENU_MSG_SELECT_BUTTON), white,
                              SoundConstant::SE_UI_SCREEN_OK);
    // A private channel gets no Multi button, because the create button already leads back to the
    // public channels there.
    if (mode != SoloMode::Multi && mode != SoloMode::UserChannel)
        AddModeButton(ChangeModeResult::Multi, ChannelNo::CHANNEL_MENU_MSG_CHANGE_MULTIMODE);
    if (mode != SoloMode::Solo)
        AddModeButton(ChangeModeResult::Solo, ChannelNo::CHANNEL_MENU_MSG_CHANGE_SOLOMODE);
    if (mode != SoloMode::Bond && userData.activeBondData.IsActiveBond())
        AddModeButton(ChangeModeResult::Bond, ChannelNo::CHANNEL_MENU_MSG_CHANGE_BONDMODE);
    // These three pass 0 as their own sound, since IsChosen plays one for button and key alike.
    _closeButton = AddButton(common.GetMessage(CommonMsgNo::COMMON_MSG_CLOSE), UIGlobal::BUTTON_NO_COLOR, 0);
    _cancelButton = AddButton(common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL), UIGlobal::BUTTON_NO_COLOR, 0);
    _enterButton = AddButton(common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER), UIGlobal::BUTTON_YES_COLOR, 0);
    // Needs the widgets created above, because it positions them without null checks. It runs
    // again when the screen size changes.
    LocateObjects();

    // Enter shows or hides the widgets built above, so it has to come last. Until then _state
    // holds its initial Null, which IsFinished reports as finished. In Multi mode with an invalid
    // channel ID, the alert has Null as its next state, so confirming it ends the window.
    if (mode != SoloMode::Multi || userData.channelId != GameConstant::ChannelInvalidId)
        Enter(StateId::SelectMode);
    else // the map has no channels
        ShowAlert(ChannelNo::CHANNEL_MENU_MSG_CHANGE_CHANGE_DISABLED_ALERT_TITLE,
                  ChannelNo::CHANNEL_MENU_MSG_CHANGE_CHANGE_DISABLED_ALERT_CONTENT, StateId::Null);
}

std::shared_ptr<UIMenuButton> UIFieldChannelChange::AddButton(std::string_view text, engine::Color color,
                                                              std::int32_t sound) {
    const auto button = addUI<UIMenuButton>();
    button->setDefaultImage();
    button->setBackColor(color);
    button->setText(text);
    button->setPushedSEId(sound);
    button->setSize(kButtonWidth, kButtonHeight);
    return button;
}

void UIFieldChannelChange::AddModeButton(ChangeModeResult mode, std::int32_t text) {
    _modeButtons.push_back(
        AddButton(_message.GetMessage(text), engine::Color::White(), SoundConstant::SE_UI_SCREEN_OK));
    // UpdateSelectMode casts the tag back to the mode, so one loop can serve these buttons.
    _modeButtons.back()->buttonTag = static_cast<std::int32_t>(mode);
}

UIFieldChannelChange::NumberField UIFieldChannelChange::AddNumber(std::int32_t placeholder, std::int32_t minimum) {
    const auto input = addUI<UIInputNumber>(_fieldContext.messageResource->commonMessage);
    input->setFillDegit(kDigits);
    // OpenKeypad opens the keypad instead, because it also has to close the other one and change
    // the text.
    input->setAutoOpenInputNumberButtons(false);
    return {input, placeholder, minimum};
}

void UIFieldChannelChange::LocateObjects() {
    const std::int32_t centerX = UIGlobal::uiScreen->getCenterX(), centerY = UIGlobal::uiScreen->getCenterY();
    setPosition(centerX, centerY);
    _background->setPosition(centerX, centerY);
    _text->setPosition(_background->getFreeAreaCenterX(), _background->getFreeAreaTopY() + 6);
    const std::int32_t bottom = _background->getBottomY() - kButtonHeight;
    _closeButton->setPosition(centerX, bottom);
    // The two centers are 304 apart, exactly one button width, so the buttons touch. The close
    // button lies between them in the same row, which works because Enter shows it in other states
    // than these two.
    _cancelButton->setPosition(centerX - kButtonWidth / 2, bottom);
    _enterButton->setPosition(centerX + kButtonWidth / 2, bottom);
    const std::int32_t passwordY = bottom - 2 * _password.input->getHeight();
    // Both keypads use the same place, so no more than one may be open at a time. OpenKeypad
    // ensures this.
    _password.input->setNumberButtonsPosition(centerX, passwordY + 52);
    _password.input->setPosition(centerX, passwordY);
    _channel.input->setNumberButtonsPosition(centerX, passwordY + 52);
    _channel.input->setPosition(centerX, passwordY - _password.input->getHeight());
    _createButton->setPosition(centerX - 160, bottom - 210);
    _selectButton->setPosition(centerX + 160, bottom - 210);
    for (std::int32_t i = 0; const auto& button : _modeButtons) {
        // Fills two columns row by row, below the create and select buttons: index 0 is at centerX
        // - 160 and bottom - 140, index 1 at centerX + 160 in the same row, and index 2 starts the
        // next row at bottom - 70.
        button->setPosition(centerX - 160 + i % 2 * 320, bottom - 140 + i / 2 * 70);
        ++i;
    }
}

// Derives the visibility of the widgets from the state alone, so a state can be entered from any
// other. Alert and Null match neither group and hide everything. Entering also discards the
// numbers typed so far; code that must keep them sets _state directly, as WaitForServer does.
void UIFieldChannelChange::Enter(StateId state) {
    _state = state;
    const bool selectsMode = state == StateId::SelectMode;
    const bool hasInput = state == StateId::CreateChannel || state == StateId::SelectChannel;
    Show(*_background, selectsMode || hasInput);
    Show(*_text, hasInput);
    Show(*_createButton, selectsMode);
    Show(*_selectButton, selectsMode);
    Show(*_closeButton, selectsMode);
    Show(*_cancelButton, hasInput);
    Show(*_enterButton, hasInput);
    Show(*_password.input, hasInput);
    Show(*_channel.input, state == StateId::SelectChannel);
    // The play mode buttons stay hidden while housing is active and until the save data has the
    // global flag, even though createObjects has built them.
    const bool hasModes = selectsMode && !_fieldContext.housingManager->IsActive() &&
                          _fieldContext.saveData->IsGlobalFlag(GlobalFlag::SoloOrMultiMenuEnabled);
    for (const auto& button : _modeButtons)
        Show(*button, hasModes);

    const bool creates = state == StateId::CreateChannel;
    _background->setTitle(_message.GetMessage(selectsMode ? ChannelNo::CHANNEL_MENU_MSG_TITLE
                                              : creates   ? ChannelNo::CHANNEL_MENU_MSG_ALERT_CREATE_TITLE
                                                          : ChannelNo::CHANNEL_MENU_MSG_ALERT_ENTER_TITLE));
    _text->setText(_message.GetMessage(creates ? ChannelNo::CHANNEL_MENU_MSG_ALERT_CREATE_MSG
                                               : ChannelNo::CHANNEL_MENU_MSG_ALERT_ENTER_MSG));
    // Going back or closing an alert therefore starts with empty fields. After a wrong password,
    // for example, the channel number has to be entered again too.
    for (NumberField* field : {&_channel, &_password}) {
        field->input->hideInputNumberButtons();
        field->input->setDefaultText(_message.GetMessage(field->placeholder));
        field->number = 0;
        field->wasOpen = false;
    }
    // An open keypad may have left these disabled.
    _enterButton->setEnableControl(true);
    _cancelButton->setEnableControl(true);
}

void UIFieldChannelChange::updateNormal() {
    switch (_state) {
        case StateId::SelectMode:
            return UpdateSelectMode();
        case StateId::CreateChannel:
        case StateId::SelectChannel:
            return UpdateInput();
        case StateId::Alert:
            if (_alert->getResult() == UIPopupWindow::NONE)
                return;
            // The popup is released before the next state begins. If that state is Null, Enter
            // hides the window's widgets and IsFinished becomes true.
            std::exchange(_alert, nullptr)->setDestroy();
            return Enter(_nextState);
        // No widget is polled while a request is pending, so the player cannot send a second one.
        // The OnRecv methods lead out of WaitEvent.
        case StateId::WaitEvent:
        case StateId::Null:
            return;
    }
}

// Accepts a push of the button or its key. The key counts only while the button is enabled, which
// blocks it while a keypad is open. A true result has already played the sound, so callers should
// act on it at once.
bool UIFieldChannelChange::IsChosen(const UIMenuButton& button, KeyActionType key, std::int32_t sound) const {
    if (!button.getPushedFlag() &&
        !(button.getEnableControl() && (key == KeyActionType::MenuCancel ? KeyConfig::CancelDown(_listener)
                                                                         : KeyConfig::ActionDown(key, _listener))))
        return false;
    SoundManager::PlaySE(sound);
    return true;
}

void UIFieldChannelChange::UpdateSelectMode() {
    if (_createButton->getPushedFlag()) {
        if (_fieldContext.userData->channelType != SoloMode::UserChannel)
            return Enter(StateId::CreateChannel);
        _fieldContext.sendBuffer->SendSelectChannel(GameConstant::ChannelInvalidId, 0); // back to the public channels
        return WaitForServer();
    }
    if (_selectButton->getPushedFlag())
        return Enter(StateId::SelectChannel);
    for (const auto& button : _modeButtons)
        if (button->getPushedFlag()) {
            // Nothing is sent to the server for a mode. The owner reads the result once the window
            // has finished, and closing the window instead leaves it at None.
            _changeModeResult = static_cast<ChangeModeResult>(button->buttonTag);
            return Finish();
        }
    if (IsChosen(*_closeButton, KeyActionType::MenuCancel, SoundConstant::SE_UI_SCREEN_CANCEL))
        Finish();
}

// Handles input pushes first, then cancel and enter, and tracks the keypads last. In the frame
// that a keypad closes, its final number is checked before the buttons are enabled, so the decide
// key takes effect from the next frame on.
void UIFieldChannelChange::UpdateInput() {
    const bool selects = _state == StateId::SelectChannel;
    if (selects && _channel.input->getPushedFlag())
        return OpenKeypad(_channel, ChannelNo::CHANNEL_MENU_MSG_INPUT_CHANNEL_CONTENT);
    if (_password.input->getPushedFlag())
        return OpenKeypad(_password, selects ? ChannelNo::CHANNEL_MENU_MSG_INPUT_PASSWORD_CONTENT
                                             : ChannelNo::CHANNEL_MENU_MSG_ALERT_CREATE_MSG);
    if (IsChosen(*_cancelButton, KeyActionType::MenuCancel, SoundConstant::SE_UI_SCREEN_CANCEL))
        return Enter(StateId::SelectMode);
    if (IsChosen(*_enterButton, KeyActionType::MenuDecide, SoundConstant::SE_UI_SCREEN_OK))
        return SendInput();
    // Both calls must run in every pass, so they are not joined by a short-circuiting operator.
    // When the player switches from the channel to the password, the channel's keypad is closed
    // and still needs its final check while the other is open.
    const bool channelOpen = TrackKeypad(_channel), passwordOpen = TrackKeypad(_password);
    _enterButton->setEnableControl(!channelOpen && !passwordOpen);
    _cancelButton->setEnableControl(!channelOpen && !passwordOpen);
}

void UIFieldChannelChange::OpenKeypad(NumberField& field, std::int32_t text) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    (&field == &_channel ? _password : _channel).input->hideInputNumberButtons();
    field.input->showInputNumberButtons();
    _text->setText(_message.GetMessage(text));
    // UpdateInput returns right after this call and tests the keys before it tracks the keypads in
    // the next frame. Without disabling the buttons here, a key press in that frame would still
    // count.
    _enterButton->setEnableControl(false);
    _cancelButton->setEnableControl(false);
}

// Copies the number while the keypad is open and checks it once after closing, whether the player
// closed it, the other field was opened or the number was full.
bool UIFieldChannelChange::TrackKeypad(NumberField& field) {
    if (field.input->isShowingInputNumberButtons()) {
        field.number = field.input->getResultNumber();
        field.wasOpen = true;
        // 123 keeps the keypad open for another digit, while 1234 exceeds 999, closes it and goes
        // on to the final check in the same call.
        if (field.number <= kFullNumber)
            return true;
        field.input->hideInputNumberButtons();
    }
    // The exchange clears the flag, so the check runs once per closing. A number below the minimum
    // becomes 0 and the placeholder returns.
    if (std::exchange(field.wasOpen, false)) {
        field.number = field.input->getResultNumber();
        if (field.number < field.minimum) {
            field.number = 0;
            field.input->setDefaultText(_message.GetMessage(field.placeholder));
        }
    }
    return false;
}

// A channel number below the limit is refused before anything is sent, and that path returns
// without waiting. The password is not checked, as 0 stands for none.
void UIFieldChannelChange::SendInput() {
    if (_state == StateId::CreateChannel)
        _fieldContext.sendBuffer->SendCreateChannel(_password.number);
    else if (_channel.number < GameConstant::ChannelMinLimit)
        return ShowAlert(ChannelNo::CHANNEL_MENU_MSG_INPUT_ENTER_TITLE, ChannelNo::CHANNEL_MENU_MSG_INPUT_ENTER_CONTENT,
                         StateId::SelectChannel);
    else
        _fieldContext.sendBuffer->SendSelectChannel(_channel.number, _password.number);
    WaitForServer();
}

// Sets the state without Enter, so the widgets stay visible and the entered numbers survive until
// the reply, which may still need them.
void UIFieldChannelChange::WaitForServer() {
    _fieldContext.connectingIcon->Show();
    _state = StateId::WaitEvent;
}

// Enter must come before the popup is created: it hides the window's widgets and resets the
// numbers. Callers that depend on a number have to read it before this call.
void UIFieldChannelChange::ShowAlert(std::int32_t title, std::int32_t text, StateId next) {
    Enter(StateId::Alert);
    _nextState = next;
    _alert = UIPopupWindow::createNewPopupWindowWithOK(
        _message.GetMessage(title), _message.GetMessage(text),
        _fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    _alert->setBackKeyLastButton();
    addOptionalUIAndInstantiate(_alert);
}

void UIFieldChannelChange::OnRecvCreateChannelEvent(const ChannelCreateEvent& event) {
    using Result = ChannelCreateEvent::ChannelCreateResut;
    // A reply that arrives in another state is ignored, as it would otherwise close the window or
    // cover what the player is doing.
    if (_state != StateId::WaitEvent)
        return;
    _fieldContext.connectingIcon->Hide();
    if (event.result == Result::Success)
        return Finish();
    // Failure returns to the mode selection for another try. Other errors end the window once the
    // alert is confirmed.
    const bool canTryAgain = event.result == Result::Failure;
    ShowAlert(ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_CREATE_TITLE,
              canTryAgain ? ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_CREATE_FAILED
                          : ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_CREATE_NO_CHANGE,
              canTryAgain ? StateId::SelectMode : StateId::Null);
}

void UIFieldChannelChange::OnRecvChannelSelectEvent(const ChannelSelectEvent& event) {
    using Result = ChannelSelectEvent::ChannelSelectResult;
    if (_state != StateId::WaitEvent)
        return;
    _fieldContext.connectingIcon->Hide();
    // Results that the player can answer with a different number or password return to
    // SelectChannel. Unlisted ones end the window after the alert.
    switch (event.result) {
        case Result::Success:
            return Finish();
        case Result::FieldPlayersMax:
            return ShowAlert(ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_TITLE,
                             ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_PLAYER_MAX, StateId::SelectChannel);
        case Result::MissPassWord:
            // A nonzero password was really tried and rejected. With 0 none was given, so the
            // player is asked for one instead of seeing an error.
            if (_password.number != 0)
                return ShowAlert(ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_TITLE,
                                 ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_MISS_PASSWORD, StateId::SelectChannel);
            // This channel turned out to be private, so request the password now.
            _state = StateId::SelectChannel;
            // Enter is bypassed because it would reset the channel number. After a request for
            // channel 12 without a password, the player adds just the password, and the next
            // request sends both.
            return OpenKeypad(_password, ChannelNo::CHANNEL_MENU_MSG_INPUT_PASSWORD_CONTENT);
        case Result::FoundChannel:
            return ShowAlert(ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SEARCH_TITLE,
                             ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_NOT_FOUND, StateId::SelectChannel);
        default:
            return ShowAlert(ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_TITLE,
                             ChannelNo::CHANNEL_MENU_MSG_RECV_ALERT_SELECT_NO_CHANGE, StateId::Null);
    }
}

} // namespace game
