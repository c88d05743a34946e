/*
 * Runs the status menu: it owns the widgets, the equipment data and one state object per kind of
 * screen, and passes each frame's input to the current state. CreateWidgets builds everything and
 * opens the status screen; SelectMenu later swaps the state. UpdateMenu advances model loads and
 * looks for changed possessions, then handles input, which an open popup or a pending server
 * request holds back. Model loads run as commands in _commandContainer and go on while the menu
 * closes.
 */
#include "menus/status/StatusMenuMain.h"

#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "core/const/ProgressFlags.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "menus/config/ServerSettings.h"
#include "menus/equip/StatusMenuEquipment.h"
#include "menus/equip/StatusMenuStateAdjust.h"
#include "menus/equip/StatusMenuStateEquip.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuLoadCharacterCommand.h"
#include "menus/status/StatusMenuStateStatus.h"
#include "menus/status/StatusMenuUI.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"

#include <utility>

namespace game {

// Takes the UI from the menu, so CreateWidgets must make _menuUi before it makes a state.
StatusMenuState::StatusMenuState(StatusMenuMain& menu)
    : _menuMain(menu), _menuContext(menu.GetContext()), _menuUi(menu.GetUI()) {}

StatusMenuMain::StatusMenuMain() = default;
StatusMenuMain::~StatusMenuMain() {
    Destroy();
    // _bg is still null if Start was never called.
    if (_bg)
        _bg->Destroy();
}

void StatusMenuMain::Start(const FieldContext& fieldContext) {
    // Has to come first, because the add function below takes the button texts from this context.
    _menuContext = std::make_unique<StatusMenuContext>(fieldContext);
    const auto add = [&](MenuType type, std::int32_t text) {
        AddButton(static_cast<std::int32_t>(type), SideMenuIcon::General, _menuContext->GetText(text));
    };
    add(MenuType::Status, StatusMenuMsgNo::STATUS_SIDE_MENU_STATUS);
    const GroupBattleInfo& groupBattle = fieldContext.groupBattleInfo;
    // In an active group battle outside the lobby map, the status screen is the only one on offer.
    if (!groupBattle.IsActive() || groupBattle.IsInLobbyMap()) {
        if (fieldContext.saveData->IsGlobalFlag(GlobalFlag::EquipMenuEnabled))
            add(MenuType::NormalEquip, StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
        if (fieldContext.saveData->IsGlobalFlag(GlobalFlag::AvatarMenuEnabled))
            add(MenuType::AvaterEquip, StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
        add(MenuType::Adjust, StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
    }
    // Must exist before the menu opens, since LocateObjects uses it without a null check.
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
    // Takes the first snapshot and ignores the result, so that the first frame doesn't report the
    // existing possessions as new.
    UpdatePossessions();
    SelectMenu(MenuType::Status);
    RequestInitData();
}

void StatusMenuMain::DestroyWidgets() {
    if (_isWaiting)
        GetFieldContext().connectingIcon->Hide();
    if (_popup)
        _popup->setDestroyImmediately();
    _equipment->RestoreEquipData();
    // The load commands refer to the character view inside _menuUi and call back into this menu,
    // so they must go before the UI does.
    _commandContainer.RemoveAll();
    // Cleared before the state objects are deleted, as it points to one of them; OnRecvEvent and
    // the load callback check it for null.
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

void StatusMenuMain::SetWidgetsEnabled(bool enabled) { _menuUi->TotalizedEnableStatedChanged(enabled); }

void StatusMenuMain::StartCloseAnimation() {
    // The model is loaded again after the equipment is restored, so that the character doesn't
    // leave the menu in something merely tried on. IsAnimation reports true while that command
    // runs.
    _state->End();
    _equipment->RestoreEquipData();
    LoadModel();
}
bool StatusMenuMain::IsAnimation() const { return _commandContainer.IsRun(); }
void StatusMenuMain::UpdateClosing() {
    // UpdateMenu calls this too, so model loads advance in the same way whether the menu is open
    // or closing.
    GetFieldContext().characterLoader->Update();
    _commandContainer.Update();
}

void StatusMenuMain::UpdateMenu() {
    UpdateClosing();
    const bool isNewStatus = _equipment->UpdateStatus();
    if (isNewStatus)
        LoadModel();
    // UpdatePossessions must be the left operand. On the right it would be skipped when
    // isNewStatus is true, and the same change would then be reported again in the next frame.
    if (UpdatePossessions() || isNewStatus) {
        _menuUi->uiMoneyHeader.SetStatus(GetFieldContext().userData->inventory);
        _state->OnChangedPossessions();
    }
    if (_popup) {
        // _updatePopup returns true for as long as the popup has to stay open. Until then, no
        // other input is handled.
        if (_updatePopup())
            return;
        std::exchange(_popup, nullptr)->setDestroy();
        _updatePopup = nullptr;
        // The answer may have called StartWaiting. In that case the controls stay disabled until
        // EndWaiting.
        return SetEnableControl(!_isWaiting);
    }
    // Model loads, possessions and popups above are still handled during a request; the input
    // below is not.
    if (_isWaiting)
        return;
    if (_menuUi->uiMoneyHeader.GetPushedFlagGem()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Without an answer function, Ask shows a plain OK popup, and the menu stays open.
        if (GetFieldContext().groupBattleInfo.IsActive())
            return Ask(_menuContext->GetText(StatusMenuMsgNo::STATUS_MENU_POPUP_DISABLE_CONTROL_TITLE),
                       _menuContext->GetText(StatusMenuMsgNo::STATUS_MENU_POPUP_DISABLE_CONTROL_MESSAGE), nullptr);
        // Set before Close, so that the owner finds the reason as soon as the menu is closed.
        _isTransitionWebShop = true;
        return Close();
    }
    // A push on the current character's button is ignored, and the state is updated as usual.
    if (const std::int32_t index = _menuUi->uiCharacterSelect.GetPushedIndex();
        index >= 0 && index != _menuContext->currentCharacterIndex)
        return ChangeCharacter(index);
    _state->Update();
}

// Items are sorted in their bags while they are listed; that counts as a change, too.
bool StatusMenuMain::UpdatePossessions() {
    const Inventory& inventory = GetFieldContext().userData->inventory;
    _newPossessions.items.clear();
    for (const ItemBag* const bag : {&inventory.bag, &inventory.warehouse})
        for (const auto& item : bag->items)
            _newPossessions.items.push_back(item.get());
    // The snapshot holds item pointers and three currency amounts. An item whose contents change
    // in place is therefore not noticed here.
    _newPossessions.gold = inventory.gold.money;
    _newPossessions.gem = inventory.gem.money;
    _newPossessions.etherStones = inventory.kariGold.money;
    if (_newPossessions == _possessions)
        return false;
    // Swapping keeps the storage of both lists, so that checking every frame needn't allocate
    // again.
    std::swap(_possessions, _newPossessions);
    return true;
}

// Screens

StatusMenuState& StatusMenuMain::GetState(MenuType menuType) const {
    // Normal and avatar equipment share one state object. Switching between them calls End and
    // then Start on the same object.
    return menuType == MenuType::Status ? *_stateStatus : menuType == MenuType::Adjust ? *_stateAdjust : *_stateEquip;
}

void StatusMenuMain::SelectMenu(MenuType menuType) {
    // The old state ends while its equipment data is still in place. The data is then restored and
    // the parameters recalculated before the model is loaded, so that the new state starts from
    // what is really worn. _state is null on the first call.
    if (_state)
        _state->End();
    _equipment->RestoreEquipData();
    _equipment->CalculateParameter();
    _menuType = menuType;
    SelectButton(static_cast<std::int32_t>(menuType));
    LoadModel();
    _state = &GetState(menuType);
    _state->Start();
    _menuUi->LocateObjects();
}

void StatusMenuMain::OnPushedButton(std::int32_t tag) {
    // The side buttons don't go through UpdateMenu, so the checks for a request and a popup are
    // repeated here.
    if (const auto type = static_cast<MenuType>(tag); type != _menuType && !_isWaiting && !_popup)
        SelectMenu(type);
}

// Characters

void StatusMenuMain::ChangeCharacter(std::int32_t index) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // These two calls still concern the old character. They must come before SetCurrentCharacter,
    // after which LoadModel would load the new one.
    _equipment->RestoreEquipData();
    LoadModel();
    _menuContext->currentCharacter->SetActive(false);
    _menuContext->SetCurrentCharacter(index);
    _equipment->SelectCharacter();
    _menuUi->uiCharacterSelect.SetSelect(index);
    _menuUi->characterLoadAndGesture.ResetGesture();
    LoadModel();
    _state->ChangeCharacter();
    _menuUi->LocateObjects();
}

void StatusMenuMain::LoadModel() {
    LegacyUICharacterLoadAndGesture& view = _menuUi->characterLoadAndGesture;
    const std::shared_ptr<Character>& character = _menuContext->currentCharacter;
    // The view is switched at once, and a character that it has already initialised is activated
    // without waiting. The load below is queued in either case.
    if (view.GetCurrentCharacter() != character) {
        view.SetCurrentCharacter(character);
        if (view.IsInitCharacter(*character))
            view.ActiveCharacter(*character);
    }
    LoadModel(character);
}

void StatusMenuMain::LoadModel(const std::shared_ptr<Character>& character) {
    // A character has at most one pending load, and the latest wins. If the equipment of network
    // ID 7 changes twice in a row, the second call drops the first command, while loads for other
    // IDs go on.
    _commandContainer.RemoveByTag(character->NetworkId());
    const auto command = std::make_shared<StatusMenuLoadCharacterCommand>(
        *_menuContext, _menuUi->characterLoadAndGesture, character, [this] {
            // SelectMenu queues the first load before _state is set, and loads also run while the
            // menu closes; the state must not be told in either case.
            if (_state && IsOpen())
                _state->OnLoadedModel();
        });
    command->SetTag(character->NetworkId());
    _commandContainer.Add(command);
}

// Popups

void StatusMenuMain::ShowPopup(std::shared_ptr<UIPopupWindow> popup, std::function<bool()> update) {
    popup->setEnableAlertBack(true);
    _popup = UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
    _updatePopup = std::move(update);
    // UpdateMenu enables the controls again once the update function returns false.
    SetEnableControl(false);
}

void StatusMenuMain::Ask(std::string_view title, std::string_view message, std::function<void(bool yes)> answer) {
    const Message& common = GetFieldContext().messageResource->commonMessage;
    // With an answer function the popup offers No and Yes, otherwise just OK. This is decided
    // before the function is moved into the lambda below.
    auto popup = answer ? UIPopupWindow::createNewPopupWindowWithNoYes(
                              title, message, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                              common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES))
                        : UIPopupWindow::createNewPopupWindowWithOK(
                              title, message, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    ShowPopup(std::move(popup), [this, answer = std::move(answer)] {
        const std::int32_t result = _popup->getResult();
        if (result == UIPopupWindow::NONE)
            return true;
        if (answer)
            answer(result == UIPopupWindow::YES);
        return false;
    });
}

// The server

void StatusMenuMain::StartWaiting() {
    // From here on, UpdateMenu and OnPushedButton ignore input until EndWaiting is called.
    _isWaiting = true;
    GetFieldContext().connectingIcon->Show();
    SetEnableControl(false);
}

void StatusMenuMain::EndWaiting() {
    _isWaiting = false;
    GetFieldContext().connectingIcon->Hide();
    SetEnableControl(true);
}

// Sends at most one request per call: the job list first, then the profile, then the name of the
// active bond. The handlers for the first two replies call this again, which moves the chain on.
// If the job list is up to date, for example, it starts with the profile; if nothing is missing,
// nothing is sent.
void StatusMenuMain::RequestInitData() {
    const FieldContext& context = GetFieldContext();
    const UserData& userData = *context.userData;
    const CharacterData& player = context.saveData->GetPlayer();
    if (player.status && player.status->jobData.updateJobList)
        context.sendBuffer->SendAvailableJob();
    else if (!userData.receivedProfile)
        context.sendBuffer->SendOtherMood(player.id);
    else if (userData.activeBondData.IsActiveBond() && !userData.receivedActiveBondName)
        context.sendBuffer->SendBondMyList();
}

void StatusMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // The menu's own handlers store the data first, so the state already sees the new values when
    // it gets the same event.
    Receive<&StatusMenuMain::OnRecvJobListEvent, &StatusMenuMain::OnRecvOtherMoodEvent,
            &StatusMenuMain::OnRecvBondMyListEvent>(event);
    if (_state)
        _state->OnRecvEvent(event);
}

void StatusMenuMain::OnRecvJobListEvent(const JobListEvent& event) {
    if (const auto& status = GetFieldContext().saveData->GetPlayer().status)
        status->jobData.FromPacket(event);
    RequestInitData();
}

void StatusMenuMain::OnRecvOtherMoodEvent(const OtherMoodEvent& event) {
    UserData& userData = *GetFieldContext().userData;
    // Only the first reply sets the profile. Later ones leave it as it is.
    if (!std::exchange(userData.receivedProfile, true))
        userData.profile = event.Mood;
    // Possessions haven't changed here; the call makes the state refresh what it shows.
    if (_state)
        _state->OnChangedPossessions();
    RequestInitData();
}

// A guild that isn't in the list has no name to wait for.
void StatusMenuMain::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    UserData& userData = *GetFieldContext().userData;
    // The first active entry is used. If there is none, the old name is kept.
    for (const BondParameter& bond : event.BondList)
        if (bond.ActiveBond) {
            userData.activeBondData.activeBondName = bond.Name;
            break;
        }
    userData.receivedActiveBondName = true;
    if (_state)
        _state->OnChangedPossessions();
}

} // namespace game
