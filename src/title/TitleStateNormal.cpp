/*
 * Drives the idle title screen as a step machine: Execute passes the current step to the touch
 * handler, the menu, a confirmation popup or a sub-flow. Sub-flows lead back to the touch step or
 * to the menu. The state ends at step None, either because the player started the game or because
 * the demo is due, and _transitionDemo tells the two apart. The menu popup is built once, then
 * suspended and resumed.
 */
#include "title/TitleStateNormal.h"

#include "core/asset/AssetManager.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "engine/app/Time.h"
#include "platform/Hardware.h"
#include "title/TitleAssetDownloadAllFlow.h"
#include "title/TitleContact.h"
#include "title/TitleMigration.h"
#include "title/TitleStateDemo.h"
#include "title/TitleUI.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

using CommonNo = CommonMsgNo;

// The contact and migration flows share one TitleLogin. This works because _step selects a single
// flow to update at a time.
TitleStateNormal::TitleStateNormal(TitleLogin& login, Authenticate& authenticate, const Message& commonMessage,
                                   const SaveData& saveData, GameConfigData& gameConfigData, TitleUI& menuUI)
    : _commonMessage(commonMessage),
      _saveData(saveData),
      _gameConfigData(gameConfigData),
      _menuUI(menuUI),
      _assetDownloadAllFlow(
          std::make_unique<TitleAssetDownloadAllFlow>(commonMessage, saveData, gameConfigData, menuUI)),
      _contact(std::make_unique<TitleContact>(login, authenticate, commonMessage, saveData, gameConfigData, menuUI)),
      _migration(std::make_unique<TitleMigration>(login, authenticate, commonMessage)) {}

TitleStateNormal::~TitleStateNormal() {
    // The pointer is null if the menu was never opened. Otherwise the UI manager was given the
    // popup too, so it is destroyed explicitly instead of just dropping this reference.
    if (_uiMenuAlert)
        _uiMenuAlert->setDestroyImmediately();
}

const std::string& TitleStateNormal::GetText(std::int32_t number) const { return _commonMessage.GetMessage(number); }

void TitleStateNormal::Enter(bool disagreed) {
    MusicPlayer::Play(SoundConstant::BGM_TITLE);
    _menuUI.fade->FadeIn();
    _notBeenOperatedTime = 0;
    // Here _transitionDemo still holds the value from the previous run. If it is set, the player
    // is coming back from the demo, and the message about the rejected terms is not shown again.
    if (disagreed && !_transitionDemo) {
        _menuUI.ShowAlert("", GetText(CommonNo::TITLE_MSG_TERMS_OF_DISAGREE_CONFRIM_CONTENT));
        _step = Step::AlertTerm;
    } else {
        BeginTitleTouch();
    }
    // Cleared only after the test above has used it, so that the next end of this state counts as
    // a game start unless the demo is chosen again.
    _transitionDemo = false;
}

void TitleStateNormal::Execute() {
    // Updates a sub-flow. When it has finished, returns to the menu, or to the initial state.
    const auto run = [this](auto& flow, bool toMenu) {
        flow.Update();
        if (flow.IsFinished())
            toMenu ? OpenMenu() : BeginTitleTouch();
    };
    switch (_step) {
        case Step::None:
            return;
        case Step::Information:
            if (_menuUI.UpdatePage())
                BeginTitleTouch();
            return;
        case Step::AlertTerm:
            // Closing takes two phases: an answer starts the closing, and the title accepts
            // touches only once the popup reports that it is suspended.
            if (_menuUI.alert->getResult() != UIPopupWindow::NONE)
                _menuUI.alert->setSuspend();
            if (_menuUI.alert->getSuspendedFlagWithOutClosing())
                BeginTitleTouch();
            return;
        case Step::TitleTouch:
            return UpdateTitleTouch();
        case Step::WaitApplicationExit:
        case Step::WaitRecommendGame:
        case Step::WaitMenuAlertCacheClear:
        case Step::WaitMenuAlertAccountDeletionRequest:
            return UpdateConfirm();
        case Step::WaitTorvaneAccountForShortcut:
            // This is the same flow as the menu's migration entry, but the player came from the
            // title and not from the menu, so it returns there.
            return run(*_migration, false);
        case Step::Menu:
            return UpdateMenu();
        case Step::WaitMenuClose:
            if (_uiMenuAlert->getSuspendedFlagWithOutClosing())
                BeginTitleTouch();
            return;
        case Step::WaitMenuLoadResourceGroupForAssetDownloadAll:
            return run(*_assetDownloadAllFlow, true);
        case Step::WaitMenuContact:
            return run(*_contact, true);
        case Step::WaitMenuMigration:
            return run(*_migration, true);
    }
}

void TitleStateNormal::BeginTitleTouch() {
    _listener.Open();
    _menuUI.EnableButtons(true);
    _step = Step::TitleTouch;
}

void TitleStateNormal::UpdateTitleTouch() {
    // The title's buttons are disabled before a popup or sub-flow takes over, so they cannot react
    // underneath it. BeginTitleTouch enables them again.
    const auto leave = [this](Step step) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _menuUI.EnableButtons(false);
        _step = step;
    };
    // The chain handles at most one input per update, and the first match wins. Idle time is
    // counted only in the last branch, when none of the inputs above occurred.
    if (_menuUI.uiTitleButton->getPushedFlag() || KeyConfig::ActionDown(KeyActionType::MenuDecide)) {
        SoundManager::PlaySE(SoundConstant::SE_OP_TITLE_START);
        // _transitionDemo is false at this point, so None means that the game starts.
        _step = Step::None;
    } else if (_menuUI.uiMenuButton->getPushedFlag()) {
        leave(Step::Menu);
        OpenMenu();
    } else if (_menuUI.uiTitleTorvaneAccountShortcut->GetPushedFlag()) {
        leave(Step::WaitTorvaneAccountForShortcut);
        _migration->Start();
    } else if (_menuUI.uiTitleRecommendGame->GetPushedFlag()) {
        leave(Step::WaitRecommendGame);
        _menuUI.ShowConfirm("", GetText(CommonNo::TITLE_MSG_ALERT_RECOMMEND_GAME_CONTENT));
    } else if (KeyConfig::BackKeyDown(_listener)) {
        leave(Step::WaitApplicationExit);
        _menuUI.ShowConfirm("", GetText(CommonNo::TITLE_MSG_ALERT_APPLICATION_EXIT_CONTENT),
                            GetText(CommonNo::COMMON_MSG_ALERT_NO),
                            GetText(CommonNo::COMMON_MSG_ALERT_APPLICATION_EXIT));
    } else if (_saveData.language == Language::Japanese) { // the demo is only available in Japanese
        // Frame times are summed, so the wait does not depend on the frame rate: at 30 updates per
        // second, the limit of 60 seconds is reached after about 1800 idle updates.
        _notBeenOperatedTime += engine::Time::GetDelta();
        if (_notBeenOperatedTime < DemoInterval)
            return;
        _notBeenOperatedTime = 0;
        // Without a movie the flag stays false and the title remains. As the timer was reset, the
        // file is looked up again only after another full interval.
        _transitionDemo = TitleStateDemo::HasMovie(_saveData);
        if (_transitionDemo)
            _step = Step::None;
    }
}

void TitleStateNormal::UpdateConfirm() {
    // Four steps share this one popup, and _step remembers which question it asked. The two
    // questions from the menu return to the menu, the other two fall through to the touch step.
    const std::int32_t answer = _menuUI.confirm->getResult();
    if (answer == UIPopupWindow::NONE)
        return;
    _menuUI.confirm->setSuspendImmediately();
    // An answer other than YES counts as a refusal.
    const bool yes = answer == UIPopupWindow::YES;
    switch (_step) {
        case Step::WaitMenuAlertCacheClear:
            if (yes)
                AssetManager::CleanCache();
            return OpenMenu();
        case Step::WaitMenuAlertAccountDeletionRequest:
            // Agreeing starts the contact flow, just as if Contact had been chosen in the menu.
            // The deletion itself is not carried out here.
            return yes ? SetMenuMode(MenuMode::Contact) : OpenMenu();
        case Step::WaitApplicationExit:
            if (yes)
                Hardware::Quit();
            break;
        // Execute calls this method for four steps, so the one left for the default case is
        // WaitRecommendGame.
        default:
            if (yes)
                Hardware::OpenUrl(_gameConfigData.GetRecommendGameUrl("jp"));
            break;
    }
    BeginTitleTouch();
}

// Menu

void TitleStateNormal::OpenMenu() {
    // The commands are added only at creation. Resuming the existing popup avoids adding them a
    // second time.
    if (_uiMenuAlert)
        _uiMenuAlert->resume();
    else
        CreateMenuAlert();
    _step = Step::Menu;
}

void TitleStateNormal::CreateMenuAlert() {
    _uiMenuAlert = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
    _uiMenuAlert->setEnableCloseButton(true);
    // The order of the entries sets the order of the buttons, while the tag carries the mode.
    // Contact, for example, is second in the list but has tag 3, so entries can be moved without
    // changing what they do.
    constexpr struct {
        std::int32_t caption;
        MenuMode mode;
    } entries[] = {{CommonNo::TITLE_MSG_INFORMATION, MenuMode::Information},
                   {CommonNo::TITLE_MSG_CONTACT_US, MenuMode::Contact},
                   {CommonNo::TITLE_MSG_CACHE_CLEAR, MenuMode::CacheClear},
                   {CommonNo::TITLE_MSG_ASSET_DOWNLOAD_ALL, MenuMode::AssetDownloadAll},
                   {CommonNo::TITLE_MSG_MIGRATION, MenuMode::Migration},
                   {CommonNo::TITLE_MSG_ACCOUNT_DELETION_REQUEST, MenuMode::AccountDeletionRequest}};
    for (const auto& [caption, mode] : entries)
        _uiMenuAlert->addCommand({.caption = GetText(caption),
                                  .tag = static_cast<std::int32_t>(mode),
                                  .seId = SoundConstant::SE_UI_SCREEN_OK});
    UIGlobal::uiManager->instantiateAndAdd(_uiMenuAlert);
}

void TitleStateNormal::UpdateMenu() {
    if (const std::int32_t button = _uiMenuAlert->getResult(); button != UIPopupWindow::NONE) {
        // The cast is valid because CreateMenuAlert fills each tag from a MenuMode. A new mode
        // needs both an entry there and a case in SetMenuMode.
        SetMenuMode(static_cast<MenuMode>(_uiMenuAlert->getButton(button).buttonTag));
    } else if (_uiMenuAlert->getCloseButtonPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _uiMenuAlert->setSuspend();
        _step = Step::WaitMenuClose;
    }
}

void TitleStateNormal::SetMenuMode(MenuMode mode) {
    // Hidden at once, without a closing phase to wait for, since another popup, page or flow
    // follows. The popup itself is kept for OpenMenu to resume.
    _uiMenuAlert->setSuspendImmediately();
    switch (mode) {
        case MenuMode::Information:
            _menuUI.ShowPage(GetText(CommonNo::TITLE_MSG_INFORMATION), _gameConfigData.GetInformationUrl());
            // Unlike the other entries, closing this page leads to the touch step and not back to
            // the menu.
            _step = Step::Information;
            return;
        case MenuMode::CacheClear:
            _menuUI.ShowConfirm(GetText(CommonNo::TITLE_MSG_CACHE_CLEAR),
                                GetText(CommonNo::TITLE_MSG_ALERT_CACHE_CLEAR_CONTENT));
            _step = Step::WaitMenuAlertCacheClear;
            return;
        case MenuMode::AssetDownloadAll:
            _assetDownloadAllFlow->Start();
            _step = Step::WaitMenuLoadResourceGroupForAssetDownloadAll;
            return;
        case MenuMode::Contact:
            _contact->Start();
            _step = Step::WaitMenuContact;
            return;
        case MenuMode::Migration:
            _migration->Start();
            _step = Step::WaitMenuMigration;
            return;
        case MenuMode::AccountDeletionRequest:
            _menuUI.ShowConfirm(GetText(CommonNo::TITLE_MSG_ACCOUNT_DELETION_REQUEST),
                                GetText(CommonNo::TITLE_MSG_ALERT_ACCOUNT_DELETION_REQUEST_CONTENT));
            _step = Step::WaitMenuAlertAccountDeletionRequest;
            return;
    }
}

} // namespace game
