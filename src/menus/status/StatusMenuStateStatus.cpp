/*
 * Runs the profile screen with the widgets that open on top of it: the job list, the filter for
 * jobs or passive effects, and the popup for editing the comment. The widgets belong to
 * StatusMenuUI, are created on first use and stay there after the screen ends. Each frame, Update
 * passes control to the uppermost open widget, so those beneath don't react. An edited comment
 * goes to the server, and the menu stays locked until one of the two response handlers releases
 * it.
 */
#include "menus/status/StatusMenuStateStatus.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "menus/job/LegacyUIJobList.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/status/StatusMenuUI.h"
#include "menus/status/profile/UIPassiveMenu.h"
#include "menus/status/profile/UIProfileMenu.h"
#include "menus/status/profile/UIProfileWindow.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

StatusMenuStateStatus::StatusMenuStateStatus(StatusMenuMain& menu) : StatusMenuState(menu) {}

// Must run before the other methods, which use the profile window without checking that it exists.
// The window is kept between visits, so later calls just place it and open it again.
void StatusMenuStateStatus::Start() {
    if (!_menuUi.uiProfileWindow)
        _menuUi.uiProfileWindow = std::make_unique<UIProfileWindow>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), _menuContext);
    _menuUi.LocateObjects();
    _menuUi.uiProfileWindow->StartOpenAnimation();
}

// The job list is a separate widget beside the profile window, so it needs its own closing
// animation if the player leaves while it is open.
void StatusMenuStateStatus::End() {
    _menuUi.uiProfileWindow->StartCloseAnimation();
    if (_menuUi.uiJobListMenu && _menuUi.uiJobListMenu->IsOpen())
        _menuUi.uiJobListMenu->StartCloseAnimation();
}

// Also serves as the general refresh after changes of the status, the possessions or the comment.
// A closed job list is skipped, because OpenJobListMenu fills it anew anyway.
void StatusMenuStateStatus::ChangeCharacter() {
    _menuUi.uiProfileWindow->SetProfile();
    if (_menuUi.uiJobListMenu && _menuUi.uiJobListMenu->IsOpen())
        UpdateJobList();
}

void StatusMenuStateStatus::Update() {
    // Ignore the buttons during the tutorial, which is about another screen, and while a filter is open.
    if (_menuMain.GetTutorial() || UpdateFilter())
        return;
    UIProfileWindow& window = *_menuUi.uiProfileWindow;
    // While the job list is open, every path here returns, so the profile window behind it gets no
    // update and its buttons aren't read.
    if (LegacyUIJobList* const jobs = _menuUi.uiJobListMenu.get(); jobs && jobs->IsOpen()) {
        jobs->Update();
        if (jobs->GetFilterButtonPushedFlag())
            return OpenFilter(StatusSortFilterType::JobFilter);
        if (!jobs->GetPushedFlagCloseButton())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        jobs->StartCloseAnimation();
        // Reverses the lock that OpenJobListMenu has put on the profile window.
        return window.SetEnableControl(true);
    }
    // The first pushed button wins: each branch returns, so at most one action starts per frame.
    window.Update();
    if (window.GetProfileMenu().GetPushedEditMoodButton())
        return TransitionProfile();
    if (window.GetProfileMenu().GetPushedJobButton())
        return OpenJobListMenu();
    if (window.GetProfileMenu().GetPushedTrophyButton()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return _menuMain.TransitionTrophyMenu();
    }
    // The passive menu may be null or hidden behind another page, and its filter button counts
    // only while the menu is active. OpenFilter relies on this check, since it uses the passive
    // menu without testing for null.
    if (const UIPassiveMenu* const passives = window.GetPassiveMenu();
        passives && passives->IsActive() && passives->GetFilterButtonPushedFlag())
        OpenFilter(StatusSortFilterType::PassiveSkillFilter);
}

// Job list

void StatusMenuStateStatus::OpenJobListMenu() {
    const FieldContext& field = _menuContext.fieldContext;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The list's fixed settings are made once, at creation. LocateObjects must follow, as it skips
    // panels that don't exist and so hasn't given this one a size or position yet.
    if (!_menuUi.uiJobListMenu) {
        _menuUi.uiJobListMenu =
            std::make_unique<LegacyUIJobList>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                              *field.messageResource, *field.masterDatas, *field.uiCreator);
        _menuUi.uiJobListMenu->StandAtRight();
        _menuUi.uiJobListMenu->SetFilterButtonActive(true);
        _menuUi.uiJobListMenu->SetCloseButtonActive(true);
        _menuUi.LocateObjects();
    }
    // Fill the list before it appears: the character may have changed while it was closed. The
    // profile window stays locked until Update handles the close button.
    UpdateJobList();
    _menuUi.uiProfileWindow->SetEnableControl(false);
    _menuUi.uiJobListMenu->StartOpenAnimation();
}

void StatusMenuStateStatus::UpdateJobList() {
    // Compares addresses, not contents: the result is true if the displayed data is the very
    // object that the save data holds for the player.
    const bool isPlayer = &_menuContext.GetCharacterData() == &_menuContext.fieldContext.saveData->GetPlayer();
    _menuUi.uiJobListMenu->UpdateJobSkillList(isPlayer, _menuContext.GetStatus());
}

// Filters for jobs and passive effects

void StatusMenuStateStatus::OpenFilter(StatusSortFilterType type) {
    const FieldContext& field = _menuContext.fieldContext;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_menuUi.uiStatusFilterPopup)
        _menuUi.uiStatusFilterPopup = std::make_unique<LegacyUISortFilterStatus>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *field.messageResource, *field.uiCreator);
    _statusSortFilterType = type;
    LegacyUISortFilterStatus& popup = *_menuUi.uiStatusFilterPopup;
    if (type == StatusSortFilterType::JobFilter) {
        popup.CreateJobFilterText();
        popup.SetFilterData(_menuUi.uiJobListMenu->GetFilterList());
    } else {
        popup.CreatePassiveSkillFilterText(*field.gameConfigData);
        popup.SetFilterData(_menuUi.uiProfileWindow->GetPassiveMenu()->GetFilterList());
    }
    popup.Open();
}

// Stores the selection in the list and then rebuilds that list. The passive effects have no
// refresh of their own here; they are rebuilt with the whole profile.
void StatusMenuStateStatus::ApplyFilter() {
    const LegacyUISortFilterStatus& popup = *_menuUi.uiStatusFilterPopup;
    if (_statusSortFilterType == StatusSortFilterType::JobFilter) {
        _menuUi.uiJobListMenu->SetFilterList(popup.GetFilterData());
        UpdateJobList();
    } else {
        _menuUi.uiProfileWindow->GetPassiveMenu()->SetFilterList(popup.GetFilterData());
        _menuUi.uiProfileWindow->SetProfile();
    }
}

bool StatusMenuStateStatus::UpdateFilter() {
    using Pushed = LegacyUISortFilterStatus::PushedButtonType;
    LegacyUISortFilterStatus* const popup = _menuUi.uiStatusFilterPopup.get();
    if (!popup || !popup->IsOpen())
        return false;
    // Read the button once, before Close, and use this value for both decisions below. Decision
    // applies the selection; Close restores the former one, and the lists stay as they are.
    const Pushed pushed = popup->GetPushedButtonType();
    if (pushed == Pushed::Decision)
        ApplyFilter();
    else if (pushed == Pushed::Close)
        popup->RestoreSelectedIndex();
    if (pushed != Pushed::None)
        popup->Close();
    popup->Update();
    // Also true in the frame in which the popup closes, so that Update doesn't pass the same
    // frame's input on to the panels beneath.
    return true;
}

// The player's comment

void StatusMenuStateStatus::TransitionProfile() {
    using No = StatusMenuMsgNo;
    const Message& common = _menuContext.fieldContext.messageResource->commonMessage;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::string& profile = _menuContext.fieldContext.userData->profile;
    // A copy, in contrast to `profile`, which refers to the user data and changes when the
    // server's answer arrives. The callback below compares against this copy.
    const std::string before =
        profile.empty() ? _menuContext.GetText(No::STATUS_MENU_MSG_EDIT_PROFILE_PLACEHOLDER) : profile;
    const auto popup = UIPopupWindow::createNewPopupWindowWithForInputText(
        _menuContext.GetText(No::STATUS_MENU_MSG_ALERT_PROFILE_TITLE),
        _menuContext.GetText(No::STATUS_MENU_MSG_ALERT_PROFILE_CONTENT),
        common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL), common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER),
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CENTERMESSAGE));
    popup->getUIInputText().setEditLength(2 * EditMaxLength);
    _menuMain.ShowPopup(popup, [this, popup, before] {
        const std::int32_t answer = popup->getInputTextResult();
        if (answer == UIPopupWindow::NONE)
            return true;
        const std::string text = CharCode::TrimEnd(popup->getUIInputText().getInputedText());
        // Sends nothing if the text is unchanged or CheckNgWord returns false. With the comment
        // "Hello", entering "Hello" again causes no request, while "Hello!" goes on to the word
        // check.
        if (answer == UIPopupWindow::YES && text != before && NgWord::CheckNgWord(text)) {
            // Set together with the request, because OnRecvEvent drops events while the flag is
            // false. Without it, neither handler would run, and the lock from StartWaiting would
            // remain.
            _waitProfileResponse = true;
            _menuContext.fieldContext.sendBuffer->SendMoodChange(text);
            _menuMain.StartWaiting();
        }
        return false;
    });
    popup->getUIInputText().setText(before);
    popup->getUIInputText().setInputedText2(profile);
    popup->getUIInputText().SetSuspendInput(true);
}

// Passes an event to the handler for its type, but just while a comment is being saved. A refusal
// that arrives at another time thus can't end a wait that this screen hasn't started.
void StatusMenuStateStatus::OnRecvEvent(const EventPacketBase& event) {
    if (_waitProfileResponse)
        Receive<&StatusMenuStateStatus::OnRecvMyMoodEvent, &StatusMenuStateStatus::OnRecvFriendRefusalEventForMood>(
            event);
}

// Stores the text from the server's event, not the one typed, and then refreshes the profile so
// that it shows the new comment.
void StatusMenuStateStatus::OnRecvMyMoodEvent(const MyMoodEvent& event) {
    _menuContext.fieldContext.userData->profile = event.Message;
    _waitProfileResponse = false;
    _menuMain.EndWaiting();
    ChangeCharacter();
}

// The stored comment remains as it was, so nothing needs a refresh; just the wait ends.
void StatusMenuStateStatus::OnRecvFriendRefusalEventForMood(const FriendRefusalEvent&) {
    _waitProfileResponse = false;
    _menuMain.EndWaiting();
}

} // namespace game
