/*
 * Runs the status menu: it switches between screens, opens submenus and popups, and keeps the
 * previewed character up to date. Each frame UpdateMenu advances the loading, compares a snapshot
 * of the player data with the last one, and then gives control to a submenu, a popup or the
 * current screen. Items can be tried on without being worn, so the paths that change screen,
 * character or submenu first call RestoreEquipData. Server events reach the menu's own handlers
 * before the submenu or screen.
 */
#include "menus/status/StatusMenuMain.h"

#include "character/avatar/UpdateAvatar.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/ProgressFlags.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/RideMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/director/FieldSceneList.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/tutorial/AvatarTutorialFieldMain.h"
#include "menus/config/ServerSettings.h"
#include "menus/equip/StatusMenuEquipment.h"
#include "menus/equip/StatusMenuStateAdjust.h"
#include "menus/equip/StatusMenuStateEquip.h"
#include "menus/ride/RideMenuMain.h"
#include "menus/rune/RuneMenuMain.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuLoadCharacterCommand.h"
#include "menus/status/StatusMenuStateStatus.h"
#include "menus/status/StatusMenuUI.h"
#include "menus/trophy/TrophyMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"

#include <algorithm>
#include <utility>

namespace game {

// Takes the context and the UI from the menu, so both must exist before a screen is constructed.
// CreateWidgets therefore makes the UI ahead of the three states.
StatusMenuState::StatusMenuState(StatusMenuMain& menu)
    : _menuMain(menu), _menuContext(menu.GetContext()), _menuUi(menu.GetUI()) {}

StatusMenuMain::StatusMenuMain() = default;
StatusMenuMain::~StatusMenuMain() {
    // Called here because the base class destructor could no longer reach this class's overrides
    // and members. DestroyWidgets leaves the background alone, so that is destroyed separately.
    Destroy();
    if (_bg)
        _bg->Destroy();
}

void StatusMenuMain::Start(const FieldContext& fieldContext) {
    // The scene list owns the tutorial; this is a plain pointer to it, tested wherever the menu
    // behaves differently in the tutorial.
    if (fieldContext.sceneList->IsAvatarTutorialRun())
        _tutorial = fieldContext.sceneList->avatarTutorial.get();
    // The context comes before the buttons, which take their texts from it.
    _menuContext = std::make_unique<StatusMenuContext>(fieldContext);
    const auto add = [&](MenuType type, std::int32_t text) {
        AddButton(static_cast<std::int32_t>(type), SideMenuIcon::General, _menuContext->GetText(text));
    };
    add(MenuType::Status, StatusMenuMsgNo::STATUS_SIDE_MENU_STATUS);
    const GroupBattleInfo& groupBattle = fieldContext.groupBattleInfo;
    // In a group battle outside its lobby, Status is the only entry. Elsewhere the two equipment
    // entries each depend on their own progress flag, and the ride entry on the network version.
    if (!groupBattle.IsActive() || groupBattle.IsInLobbyMap()) {
        if (fieldContext.saveData->IsGlobalFlag(GlobalFlag::EquipMenuEnabled))
            add(MenuType::NormalEquip, StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
        if (fieldContext.saveData->IsGlobalFlag(GlobalFlag::AvatarMenuEnabled))
            add(MenuType::AvaterEquip, StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
        add(MenuType::Adjust, StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
        if (_menuContext->IsNetworkVersionLater(NetworkVersionConstant::RideCharacterVer))
            AddButton(static_cast<std::int32_t>(MenuType::Ride), SideMenuIcon::General,
                      fieldContext.messageResource->rideMessage.GetMessage(RideMsgNo::RIDE_MENU_SIDE_MENU_TITLE));
    }
    _bg = std::make_unique<LegacyUIFullScreenMenuBG>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW), *fieldContext.uiCreator);
    Open(fieldContext);
}

void StatusMenuMain::CreateWidgets() {
    _menuUi = std::make_unique<StatusMenuUI>(*_menuContext);
    _equipment = std::make_unique<StatusMenuEquipment>(*_menuContext);
    _stateStatus = std::make_unique<StatusMenuStateStatus>(*this);
    _stateEquip = std::make_unique<StatusMenuStateEquip>(*this);
    _stateAdjust = std::make_unique<StatusMenuStateAdjust>(*this);
    // The first snapshot gives ShowChanges something to compare with, so that the first frame
    // doesn't report unchanged data as new.
    _shown = GetShown();
    SelectMenu(MenuType::Status);
    RequestInitData();
    if (!_tutorial)
        return;
    _menuUi->LockForTutorial();
    _tutorial->TransitionSelectAvatarMenu();
}

void StatusMenuMain::DestroyWidgets() {
    // The icon belongs to the field and outlives the menu, so it must not stay visible when the
    // menu goes while a reply is awaited.
    if (_isWaiting)
        GetFieldContext().connectingIcon->Hide();
    _subMenu.reset();
    if (_popup)
        _popup->setDestroyImmediately();
    // Must come before the avatar update below, which would otherwise still find the tried-on
    // items.
    _equipment->RestoreEquipData();
    const FieldContext& context = GetFieldContext();
    // If a tutorial has destroyed the menu without its closing animation, the character still wears the previewed
    // items.
    context.updateAvatar->UpdateHumanAvatarByCharacter(_menuContext->currentCharacter, true, *context.masterDatas,
                                                       *context.saveData, *context.userData);
    // Load commands hold references to the context and to the preview inside the UI, so they are
    // removed before the UI is destroyed.
    _commandContainer.RemoveAll();
    // From here on OnRecvEvent ignores events, as it tests this pointer.
    _state = nullptr;
    for (auto* const state : {&_stateStatus, &_stateEquip, &_stateAdjust})
        state->reset();
    _menuUi.reset();
    SendSettings();
}

void StatusMenuMain::SendSettings() const { ServerSettings::SendChanges(GetFieldContext()); }

void StatusMenuMain::LocateObjects() {
    _bg->LocateObjects();
    _menuUi->LocateObjects();
}

void StatusMenuMain::SetWidgetsEnabled(bool enabled) {
    // A submenu or a cover keeps the widgets disabled whatever the caller asks for. Code that ends
    // one of them has to clear its member before enabling the widgets.
    _menuUi->TotalizedEnableStatedChanged(enabled && !_subMenu && !_uncover);
}

void StatusMenuMain::StartCloseAnimation() {
    _state->End();
    _equipment->RestoreEquipData();
    LoadModel();
}
// Returns true while models are loading, which delays closing the menu. Ignores slow ones, which finish loading in the
// field.
bool StatusMenuMain::IsAnimation() const {
    // A command that still waits while the loader has nothing running doesn't delay closing.
    return _commandContainer.IsRun() && GetFieldContext().characterLoader->GetRunCount() > 0;
}
void StatusMenuMain::UpdateClosing() {
    // The loader advances before the commands, so a command that polls it sees this frame's
    // progress.
    GetFieldContext().characterLoader->Update();
    _commandContainer.Update();
}

void StatusMenuMain::UpdateMenu() {
    // Loading and the search for changes come ahead of all the early returns, so they go on behind
    // a submenu, behind a popup and while a reply is awaited.
    UpdateClosing();
    ShowChanges();
    if (_subMenu)
        return UpdateSubMenu();
    if (_popup)
        return UpdatePopup();
    // The popup was handled above, so it can still be answered while the menu waits for the
    // server.
    if (_isWaiting)
        return;
    // Taken only when no popup is open, because ShowPopup would destroy that one to show this
    // message.
    if (_equipment->TakeRefusal())
        return ShowConfirm(_menuContext->GetText(StatusMenuMsgNo::STATUS_MENU_MSG_ALERT_CANT_EQUIP_TITLE),
                           _menuContext->GetText(StatusMenuMsgNo::EQUIP_TEMPLATE_CONFIRM_FAILURE_APPLY_TITLE), nullptr);
    if (_tutorial)
        UpdateTutorial();
    if (_menuUi->uiMoneyHeader.GetPushedFlagGem()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        if (GetFieldContext().groupBattleInfo.IsActive())
            return ShowBusyMessage();
        _isTransitionWebShop = true;
        return Close();
    }
    // A negative index means that no character was pushed. Pushing the displayed one again does
    // nothing.
    if (const std::int32_t index = _menuUi->uiCharacterSelect.GetPushedIndex();
        index >= 0 && index != _menuContext->currentCharacterIndex)
        return ChangeCharacter(index);
    _state->Update();
}

// Updating the panels after changes by the server

StatusMenuMain::Shown StatusMenuMain::GetShown() const {
    const FieldContext& context = GetFieldContext();
    const Inventory& inventory = context.userData->inventory;
    const CharacterStatus& status = _menuContext->GetStatus();
    // Both the status pointer and its revision are kept: one reveals that the object was replaced,
    // the other that it was changed in place.
    return {.status = &status,
            .statusRevision = status.revision,
            .possessions = {inventory.bag.GetRevision(), inventory.warehouse.GetRevision()},
            .wallets = {inventory.gold.money, inventory.gem.money, inventory.kariGold.money, inventory.likePoint.money,
                        inventory.casinoMedal.money},
            .favorability = _menuContext->GetCharacterData().favorability,
            .homeMapId = context.saveData->fieldData.respawnMapId};
}

void StatusMenuMain::ShowChanges() {
    // The new snapshot is stored before the comparison, so a change is reported once, even when a
    // submenu ends the method early.
    const Shown before = std::exchange(_shown, GetShown());
    if (before == _shown)
        return;
    // The money header is updated behind a submenu too, since no later step here would do it once
    // the snapshot has moved on.
    if (before.wallets != _shown.wallets)
        _menuUi->uiMoneyHeader.SetStatus(GetFieldContext().userData->inventory);
    if (_subMenu) // the screen restarts when the submenu closes
        return;
    // If possessions and status changed together, only OnChangedPossessions is called. A change of
    // money alone takes the other branch: when gold falls from 100 to 90, the header is updated
    // and then OnChangedStatus runs.
    if (before.possessions != _shown.possessions)
        _state->OnChangedPossessions();
    else
        _state->OnChangedStatus();
}

// Screens

StatusMenuState& StatusMenuMain::GetState(MenuType menuType) const {
    switch (menuType) {
        case MenuType::Status:
            return *_stateStatus;
        case MenuType::Adjust:
            return *_stateAdjust;
        // Both equipment entries share one state object. Ride would end up here too, but
        // OnPushedButton opens it as a submenu instead.
        default:
            return *_stateEquip;
    }
}

void StatusMenuMain::SelectMenu(MenuType menuType) {
    // There is no state yet on the first call from CreateWidgets. After a submenu the state has
    // already been ended by OpenSubMenu, so End must bear a second call.
    if (_state)
        _state->End();
    _equipment->RestoreEquipData();
    // Calculated after the restore, so that items that were only tried on don't count.
    _equipment->CalculateParameter();
    // Set before the screen starts, because the type is what tells the two uses of the shared
    // equipment state apart.
    _menuType = menuType;
    SelectButton(static_cast<std::int32_t>(menuType));
    LoadModel();
    _state = &GetState(menuType);
    _state->Start();
    _menuUi->LocateObjects();
}

void StatusMenuMain::OnPushedButton(std::int32_t tag) {
    const auto type = static_cast<MenuType>(tag);
    if (type == _menuType)
        return;
    if (type != MenuType::Ride)
        return SelectMenu(type);
    // The ride menu is a submenu rather than a screen, and the player comes back from it to
    // Status, whichever screen was open before.
    auto menu = std::make_unique<RideMenuMain>();
    menu->Start(GetFieldContext());
    OpenSubMenu(std::move(menu), MenuType::Status);
    // UpdateSubMenu makes the character active again when the submenu ends.
    _menuContext->currentCharacter->SetActive(false);
}

void StatusMenuMain::ShowBusyMessage() {
    ShowConfirm(_menuContext->GetText(StatusMenuMsgNo::STATUS_MENU_POPUP_DISABLE_CONTROL_TITLE),
                _menuContext->GetText(StatusMenuMsgNo::STATUS_MENU_POPUP_DISABLE_CONTROL_MESSAGE), nullptr);
}

void StatusMenuMain::TransitionTrophyMenu() {
    if (GetFieldContext().groupBattleInfo.IsActive())
        return ShowBusyMessage();
    auto menu = std::make_unique<TrophyMenuMain>();
    menu->Start(GetFieldContext());
    // The reference stays valid after the move, because only the pointer changes hands.
    // UpdateSubMenu keeps the object alive until the callback has run.
    const TrophyMenuMain& trophies = *menu;
    OpenSubMenu(std::move(menu), MenuType::Status, [this, &trophies] { _transitionAchieve = trophies.GetResult(); });
}

void StatusMenuMain::TransitionRuneMenu() {
    const Message& texts = GetFieldContext().messageResource->runeMessage;
    // Any state other than Enable, including one where the server hasn't answered yet, leads to
    // the message.
    if (!GetFieldContext().userData->runeList.IsState(RuneList::State::Enable))
        return ShowConfirm(texts.GetMessage(RuneMsgNo::RUNE_ALERT_TITLE_DISABLE_RUNE_MENU),
                           texts.GetMessage(RuneMsgNo::RUNE_ALERT_MESSAGE_DISABLE_RUNE_MENU), nullptr);
    auto menu = std::make_unique<RuneMenuMain>();
    menu->Start(GetFieldContext(), _menuContext->GetCharacterData().id);
    const RuneMenuMain& runes = *menu;
    // Runs before the equipment screen restarts, so that screen already starts from the changed
    // weapons.
    OpenSubMenu(std::move(menu), MenuType::NormalEquip, [this, &runes] {
        if (runes.IsUnsetDualWeapon())
            _equipment->TakeOffSecondWeapon();
        _equipment->SelectCharacter();
    });
    _menuContext->currentCharacter->SetActive(false);
}

// Expects a submenu that has already been started. When it finishes, `finish` runs first if there
// is one, and then the screen `next` opens unless the whole menu closes.
void StatusMenuMain::OpenSubMenu(std::unique_ptr<StatusSubMenu> menu, MenuType next, std::function<void()> finish) {
    _state->End();
    _equipment->RestoreEquipData(); // removes items that were only tried on
    _subMenu = std::move(menu);
    _nextMenu = next;
    _finishSubMenu = std::move(finish);
    SetWidgetsEnabled(false);
    SetPanelsActive(false);
}

void StatusMenuMain::SetPanelsActive(bool active) {
    _menuUi->uiCharacterSelect.SetActive(active);
    _menuUi->uiMoneyHeader.SetActive(active);
}

void StatusMenuMain::UpdateSubMenu() {
    _subMenu->Update();
    if (!_subMenu->IsFinished())
        return;
    // Moved out of the member so that SetWidgetsEnabled no longer sees an open submenu, while the
    // local pointer keeps the object alive for the callback and the questions below.
    const std::unique_ptr<StatusSubMenu> menu = std::exchange(_subMenu, nullptr);
    if (const auto finish = std::exchange(_finishSubMenu, nullptr))
        finish();
    _menuContext->currentCharacter->SetActive(true);
    SetPanelsActive(true);
    SetWidgetsEnabled(true);
    // The next screen starts from current data, so changes made during the submenu need no further
    // report by ShowChanges.
    _shown = GetShown();
    _isTransitionWebShop = menu->IsTransitionWebShop();
    if (menu->IsClose() || _isTransitionWebShop || _transitionAchieve)
        Close();
    else
        SelectMenu(_nextMenu);
}

// Highlights the widgets that lead to the tutorial's item.
void StatusMenuMain::UpdateTutorial() {
    // The sequence values are ordered, so this also covers the steps after SequenceClosePanel.
    if (_tutorial->GetSequence() >= AvatarTutorialFieldMain::SequenceClosePanel)
        return Close();
    if (_tutorial->GetSequence() != AvatarTutorialFieldMain::SequenceSideMenu)
        return;
    if (_menuType == MenuType::AvaterEquip)
        return static_cast<StatusMenuStateEquip&>(*_stateEquip).UpdateTutorial();
    ImproveUISidePanel& panel = *GetFieldContext().uiField->uiImproveSidePanel->GetCurrentSidePanel();
    ImproveUISideMenuButton* const button = panel.GetMenuButtonByTag(static_cast<std::int32_t>(MenuType::AvaterEquip));
    // The button is missing if Start didn't add the entry. The second test keeps the guide from
    // being attached again each frame.
    if (!button || _tutorial->context.PointsTo(button->GetTransform()))
        return;
    button->SetEanbleControl(true);
    _tutorial->context.AttachGuideByTransform(button->GetTransform());
}

// Characters

void StatusMenuMain::ChangeCharacter(std::int32_t index) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _state->TakeBackChanges();
    // The restore and the reload act on the current character, so they must come before
    // SetCurrentCharacter. Otherwise the character left behind would keep the items it was only
    // trying on.
    _equipment->RestoreEquipData();
    LoadModel();
    _menuContext->currentCharacter->SetActive(false);
    _menuContext->SetCurrentCharacter(index);
    _equipment->SelectCharacter();
    _menuUi->uiCharacterSelect.SetSelect(index);
    _menuUi->characterLoadAndGesture.ResetGesture();
    // This load doesn't cancel the one above, as each is tagged with its own character. The
    // earlier one finishes without touching the preview, since its target is no longer displayed.
    LoadModel();
    _state->ChangeCharacter();
    // The new character has another status object, which ShowChanges would take for a change and
    // refresh the screen a second time.
    _shown = GetShown();
    _menuUi->LocateObjects();
}

void StatusMenuMain::LoadModel() {
    LegacyUICharacterLoadAndGesture& view = _menuUi->characterLoadAndGesture;
    const std::shared_ptr<Character>& character = _menuContext->currentCharacter;
    if (view.GetCurrentCharacter() != character) {
        view.SetCurrentCharacter(character);
        // A character that the preview has already initialised is shown at once, without waiting
        // for its reload.
        if (view.IsInitCharacter(*character))
            view.ActiveCharacter(*character);
    }
    LoadModel(character);
}

void StatusMenuMain::LoadModel(const std::shared_ptr<Character>& character) {
    // A new request replaces the pending one for the same character: three quick changes of items
    // leave one command, which ends with the latest.
    _commandContainer.RemoveByTag(character->NetworkId());
    const auto command = std::make_shared<StatusMenuLoadCharacterCommand>(
        *_menuContext, _menuUi->characterLoadAndGesture, character, [this] {
            // Loading can end before the first screen is set or while the menu closes, and then
            // there is no screen to tell.
            if (_state && IsOpen())
                _state->OnLoadedModel();
        });
    command->SetTag(character->NetworkId());
    _commandContainer.Add(command);
}

// Popups

void StatusMenuMain::UpdatePopup() {
    // A second owner keeps this popup alive and lets the code below see whether the callback put
    // another in its place.
    const std::shared_ptr<UIPopupWindow> popup = _popup;
    // Moved out before the call, because the callback may open a popup and so assign _updatePopup.
    // Overwriting a function while it runs would destroy it under its own feet.
    std::function<bool()> update = std::exchange(_updatePopup, nullptr);
    if (update()) {
        _updatePopup = std::move(update);
        return;
    }
    popup->setDestroy();
    // The new popup needs the controls to stay disabled, and _popup now belongs to it.
    if (_popup != popup) // the callback has opened another popup
        return;
    _popup.reset();
    // If the answer sent a request, StartWaiting has set the flag and the controls stay off until
    // EndWaiting.
    if (IsOpen())
        SetEnableControl(!_isWaiting);
}

// The function is called once per frame and returns true for as long as the popup is to stay open.
void StatusMenuMain::ShowPopup(std::shared_ptr<UIPopupWindow> popup, std::function<bool()> update) {
    if (_popup) // a server error can arrive while another prompt is open
        _popup->setDestroy();
    popup->setEnableAlertBack(true);
    _popup = UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
    _updatePopup = std::move(update);
    SetEnableControl(false);
}

void StatusMenuMain::ShowConfirm(std::string_view title, std::string_view message,
                                 std::function<void(bool yes)> answer) {
    const Message& common = GetFieldContext().messageResource->commonMessage;
    // With a callback the popup offers No and Yes; without one it has only OK.
    auto popup = answer ? UIPopupWindow::createNewPopupWindowWithNoYes(
                              title, message, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                              common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES))
                        : UIPopupWindow::createNewPopupWindowWithOK(
                              title, message, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    ShowPopup(std::move(popup), [this, answer = std::move(answer)] {
        const std::int32_t result = _popup->getResult();
        if (result == UIPopupWindow::NONE)
            return true;
        // Only YES passes true; closing the popup in another way counts as no.
        if (answer)
            answer(result == UIPopupWindow::YES);
        return false;
    });
}

// The callback must not be empty, since OnPoppedLevel calls it without a test. While it is stored,
// it also marks the menu as covered, which is why it is set before SetWidgetsEnabled.
void StatusMenuMain::Cover(std::function<void()> uncover) {
    _uncover = std::move(uncover);
    _menuUi->uiMoneyHeader.SetEnableControlColor(false);
    SetEnableControl(true);
    SetWidgetsEnabled(false);
    PushLevel({});
}

void StatusMenuMain::OnPoppedLevel() {
    // The member is emptied before the call, so the widgets can be enabled again below.
    std::exchange(_uncover, nullptr)();
    _menuUi->uiMoneyHeader.SetEnableControlColor(true);
    SetWidgetsEnabled(true);
}

// Server communication

void StatusMenuMain::StartWaiting() {
    // UpdateMenu skips the screens and UpdatePopup leaves the controls off until EndWaiting clears
    // this flag.
    _isWaiting = true;
    GetFieldContext().connectingIcon->Show();
    SetEnableControl(false);
}

void StatusMenuMain::EndWaiting() {
    _isWaiting = false;
    GetFieldContext().connectingIcon->Hide();
    SetEnableControl(true);
}

void StatusMenuMain::RequestInitData() {
    const FieldContext& context = GetFieldContext();
    const UserData& userData = *context.userData;
    const CharacterData& player = context.saveData->GetPlayer();
    // Sends at most one request per call, in the order job list, profile, bond name, runes, and
    // skips what is already present. The handlers of the replies carry the chain on: with a
    // current job list and no profile, the profile is requested now, and its reply leads to the
    // bond or the runes.
    if (player.status && player.status->jobData.updateJobList)
        context.sendBuffer->SendAvailableJob();
    else if (!userData.receivedProfile)
        context.sendBuffer->SendOtherMood(player.id);
    else if (userData.activeBondData.IsActiveBond() && !userData.receivedActiveBondName)
        context.sendBuffer->SendBondMyList();
    else
        RequestRuneState();
}

// Asks the server whether runes are available. That may have changed since the last refusal.
void StatusMenuMain::RequestRuneState() {
    if (!_menuContext->IsNetworkVersionLater(NetworkVersionConstant::RuneVer))
        return;
    RuneList& runes = GetFieldContext().userData->runeList;
    // For a refused state without the flag, this call only sets the flag, and the next one sends
    // the request.
    if (runes.IsSyncStateRequired())
        GetFieldContext().sendBuffer->SendRuneUsableRuneMenuReq();
    else if (runes.IsState(RuneList::State::Disable))
        runes.SetSyncStateRequired(true);
}

void StatusMenuMain::OnRecvRuneEvent(const RuneEvent& event) {
    // Other operations change nothing here, but OnRecvEvent still passes them to the submenu or
    // the screen.
    if (event.Operation != RuneOperationCode::UseRune)
        return;
    RuneList& runes = GetFieldContext().userData->runeList;
    runes.FromPacket(event);
    // After a refusal the flag stays set, so the next RequestRuneState asks again; any other state
    // clears it.
    runes.SetSyncStateRequired(runes.IsState(RuneList::State::Disable));
}

bool StatusMenuMain::TakesEvent(EventCode code) const {
    // An open submenu can hold back an event, but it can't admit one that the base class refuses.
    return SidePanelMenu::TakesEvent(code) && (!_subMenu || _subMenu->TakesEvent(code));
}

void StatusMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (!_state) // the menu is still opening, or already closed
        return;
    // The menu's handlers store the new data first, so the submenu or screen that gets the event
    // next can already read it.
    Receive<&StatusMenuMain::OnRecvStatusEvent, &StatusMenuMain::OnRecvJobListEvent,
            &StatusMenuMain::OnRecvOtherMoodEvent, &StatusMenuMain::OnRecvBondMyListEvent,
            &StatusMenuMain::OnRecvRuneEvent>(event);
    if (_subMenu)
        static_cast<MenuEventReceiver&>(*_subMenu).OnRecvEvent(event);
    else
        _state->OnRecvEvent(event);
}

void StatusMenuMain::OnRecvStatusEvent(const StatusEvent&) {
    _equipment->OnRecvStatusEvent();
    LoadModel();
    if (!_subMenu && IsOpen()) // filling the list behind a submenu would preview its first item on the character
        _state->OnChangedPossessions();
    // The snapshot includes what this event changed, so ShowChanges doesn't refresh the screen
    // again for it.
    _shown = GetShown();
}

void StatusMenuMain::OnRecvJobListEvent(const JobListEvent& event) {
    if (const auto& status = GetFieldContext().saveData->GetPlayer().status)
        status->jobData.FromPacket(event);
    RequestInitData();
}

void StatusMenuMain::OnRecvOtherMoodEvent(const OtherMoodEvent& event) {
    UserData& userData = *GetFieldContext().userData;
    userData.profile = event.Mood;
    userData.receivedProfile = true;
    // The profile is not part of the snapshot, so ShowChanges wouldn't notice it and the screen is
    // told directly.
    _state->OnChangedStatus();
    RequestInitData();
}

void StatusMenuMain::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    // After a failure, the menu requests the list again when it reopens.
    if (event.result == BondMyListResult::SUCCESS) {
        UserData& userData = *GetFieldContext().userData;
        const auto bond = std::ranges::find_if(event.BondList, [](const BondParameter& row) { return row.ActiveBond; });
        // Without an active bond in the list the name becomes empty. It still counts as received
        // and is not requested again.
        userData.activeBondData.activeBondName = bond == event.BondList.end() ? "" : bond->Name;
        userData.receivedActiveBondName = true;
        _state->OnChangedStatus();
    }
    // Also runs after a failure, so that a missing bond list doesn't keep the runes from being
    // requested.
    RequestRuneState();
}

} // namespace game
