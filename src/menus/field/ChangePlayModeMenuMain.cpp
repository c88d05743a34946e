/*
 * Lets the player pick another play mode in a popup, or shows a plain notice where there is no
 * choice. Start builds one of the two popups, and Update polls it until a button is pressed. The
 * pressed button's tag becomes the menu result, then the popup is released, which is also what
 * marks the scene as finished. Start must run before Update, which uses the popup unchecked.
 */
#include "menus/field/ChangePlayModeMenuMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ChannelMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/message/battle/BattleStartMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {

ChangePlayModeMenuMain::ChangePlayModeMenuMain() = default;
ChangePlayModeMenuMain::~ChangePlayModeMenuMain() { Destroy(); }

void ChangePlayModeMenuMain::Start(const FieldContext& fieldContext) {
    const UserData& userData = *fieldContext.userData;
    const FieldMessageResource& messages = *fieldContext.messageResource;
    // Only multi mode with channel id 0 counts as having no choice. A solo player with channel id
    // 0 still gets the mode buttons.
    _hasModes = userData.channelType != SoloMode::Multi || userData.channelId != 0;
    if (_hasModes) {
        _popup = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
        AddModes(fieldContext);
    } else {
        using No = ChannelMenuMsgNo;
        const Message& texts = messages.channelMenuMessage;
        _popup = UIPopupWindow::createNewPopupWindowWithOK(
            texts.GetMessage(No::CHANNEL_MENU_MSG_CHANGE_CHANGE_DISABLED_ALERT_TITLE),
            texts.GetMessage(No::CHANNEL_MENU_MSG_CHANGE_CHANGE_DISABLED_ALERT_CONTENT),
            messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    }
    UIGlobal::uiManager->instantiateAndAdd(_popup);
}

// Adds a button for each mode except the current one.
void ChangePlayModeMenuMain::AddModes(const FieldContext& fieldContext) {
    using No = SystemMenuMsgNo;
    const FieldMessageResource& messages = *fieldContext.messageResource;
    const SoloMode current = fieldContext.userData->channelType;
    const auto add = [&](SoloMode mode, std::int32_t name, MenuResult result) {
        // The result travels in the tag because button positions vary: Solo is the second button
        // in a user channel, but the first in multi mode, where the Multi button is left out.
        if (current != mode)
            _popup->addCommand({.caption = messages.systemMenuMessage.GetMessage(name),
                                .tag = static_cast<std::int32_t>(result)});
    };
    // A user channel matches none of the three modes below, so none is left out and there can be
    // four buttons with Cancel. In the other modes there are at most three, which fit in one
    // column.
    _popup->getPopupWindowBackground().setColumnMax(current == SoloMode::UserChannel ? 2 : 1);
    add(SoloMode::Multi, No::SYSTEM_MENU_MSG_SIDE_MENU_MULTIMODE, MenuResult::Multi);
    add(SoloMode::Solo, No::SYSTEM_MENU_MSG_SIDE_MENU_SOLOMODE, MenuResult::Solo);
    if (fieldContext.userData->activeBondData.IsActiveBond())
        add(SoloMode::Bond, No::SYSTEM_MENU_MSG_SIDE_MENU_BONDMODE, MenuResult::Bond);
    _popup->addCommand({.caption = messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
                        .color = UIGlobal::BUTTON_NO_COLOR,
                        .tag = static_cast<std::int32_t>(MenuResult::Cancel),
                        .seId = SoundConstant::SE_UI_SCREEN_CANCEL});
    // Relies on Cancel having been added last; a button added after it would take over the back
    // key.
    _popup->setBackKeyLastButton();
    const std::int32_t text = current == SoloMode::Multi  ? No::SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_MULTIMODE
                              : current == SoloMode::Solo ? No::SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_SOLOMODE
                              : current == SoloMode::Bond
                                  ? No::SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_BONDMODE
                                  : No::SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_USERMODE;
    _popup->setText(messages.systemMenuMessage.GetMessage(text));
}

void ChangePlayModeMenuMain::Update() {
    const std::int32_t answer = _popup->getResult();
    if (answer == UIPopupWindow::NONE)
        return;
    // After the plain notice the result stays None, which callers can tell apart from Cancel.
    if (_hasModes)
        _menuResult = static_cast<MenuResult>(_popup->getButton(answer).buttonTag);
    Destroy();
}

void ChangePlayModeMenuMain::Destroy() {
    // Empties _popup before closing the window, so a second call, such as the one from the
    // destructor, does nothing.
    if (const std::shared_ptr<UIPopupWindow> popup = std::move(_popup))
        popup->setDestroyImmediately();
}

} // namespace game
