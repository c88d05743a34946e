/*
 * Controls the housing menu, where the player edits rooms or picks one to visit. Start opens it,
 * with side buttons on a touch screen and a root menu otherwise; IsReady holds it back until the
 * free rooms are unlocked. SelectMenu then switches pages, and _menuType records the current one.
 * A request from a visit page starts a connection on _overlay, and the handler for the answer ends
 * it and uses _menuType to interpret the rows. Entering a room fills in _result before Leave
 * closes the menu.
 */
#include "menus/housing/HousingMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/VisitListMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/housing/HousingMenuStateRoomEdit.h"
#include "menus/housing/UIHousingMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using HousingNo = HousingNpcuiMsgNo;

} // namespace

HousingMenuMain::HousingMenuMain() = default;
// Destroy is called here, while the members of this class still exist.
HousingMenuMain::~HousingMenuMain() { Destroy(); }

void HousingMenuMain::Start(const FieldContext& fieldContext, bool bootRoomSearch) {
    Start(fieldContext, bootRoomSearch, fieldContext.saveData->configData.GetInputControlType());
}
void HousingMenuMain::Start(const FieldContext& fieldContext, bool bootRoomSearch, InputControlType control) {
    // Later code tests _isTouch, so a change of the setting has no effect until the next Start.
    _isTouch = control == InputControlType::Touchscreen;
    _bootRoomSearch = bootRoomSearch;
    // A start for room search offers the visits at once, without the level above them and without
    // editing.
    if (_isTouch)
        for (SideMenuButtonData& button : MakeButtons(
                 fieldContext, bootRoomSearch
                                   ? visits
                                   : std::initializer_list<MenuType>{MenuType::EditRoom, MenuType::VisitRoomSelect}))
            AddButton(button.tag, button.icon, std::move(button.text));
    Open(fieldContext);
}

// The order of the buttons comes from the table, not from types, and a type that isn't in the
// table gets no button. Favourites also depend on the network version.
std::vector<SideMenuButtonData> HousingMenuMain::MakeButtons(const FieldContext& context,
                                                             std::initializer_list<MenuType> types) {
    constexpr std::pair<MenuType, std::int32_t> texts[] = {
        {MenuType::EditRoom, HousingNo::MENU_TITLE_EDIT},
        {MenuType::VisitRoomSelect, HousingNo::MENU_TITLE_VISIT},
        {MenuType::VisitMyRoom, HousingNo::MENU_TITLE_VISIT_MY_ROOM},
        {MenuType::VisitFriendRoom, HousingNo::MENU_TITLE_VISIT_FRIEND_ROOM},
        {MenuType::VisitBondRoom, HousingNo::MENU_TITLE_VISIT_BOND_ROOM},
        {MenuType::VisitRandomRoom, HousingNo::MENU_TITLE_VISIT_RANDOM_ROOM},
        {MenuType::VisitFavorite, HousingNo::HOUSING_FAVORITE_VISIT_LABEL}};
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [type, text] : texts)
        if (std::ranges::find(types, type) != types.end() &&
            (type != MenuType::VisitFavorite ||
             context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::HousingFavorites)))
            buttons.push_back({.tag = static_cast<std::int32_t>(type),
                               .text = context.messageResource->housingNpcuiMessage.GetMessage(text)});
    return buttons;
}

const std::string& HousingMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->housingNpcuiMessage.GetMessage(number);
}

// Rooms that cost nothing must be unlocked as well. Before the menu opens, it sends a request for each of them in
// sequence.

bool HousingMenuMain::IsReady() {
    // No list means that it hasn't been worked out yet, and an empty list means that nothing is
    // left to wait for. IsReady can therefore be called repeatedly, and only the first call
    // collects the rooms and sends a request.
    if (!_remainedUnlockList) {
        _remainedUnlockList.emplace();
        for (const HousingRoomUnlockData& row : GetFieldContext().masterDatas->masterHousingRoomUnlockData->records)
            if (row.unlockCost < 1 && !GetFieldContext().userData->usableHousingUnlockData.IsContain(row.id))
                _remainedUnlockList->push_back(row.id);
        // If rooms 3 and 7 are free and still locked, this sends 3 and IsReady returns false. The
        // answer for 3 sends 7, and the answer for 7 leaves the list empty.
        SendFreeUnlock();
    }
    return _remainedUnlockList->empty();
}

void HousingMenuMain::SendFreeUnlock() {
    if (_remainedUnlockList->empty())
        return;
    // The id stays at the front of the list until its answer arrives, so that the handler knows
    // which room was unlocked.
    GetFieldContext().sendBuffer->SendHousingFlagUnLock(_remainedUnlockList->front());
    GetFieldContext().connectingIcon->Show();
}

void HousingMenuMain::OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent& event) {
    // As long as ids are left, an answer belongs to the free rooms. Later ones go to the room
    // editor if a connection is open.
    if (_remainedUnlockList && !_remainedUnlockList->empty()) {
        GetFieldContext().connectingIcon->Hide();
        std::vector<std::int32_t>& ids = *_remainedUnlockList;
        if (event.Result) {
            // Recorded in the user data, which IsReady checks, before the id is erased.
            GetFieldContext().userData->usableHousingUnlockData.AddUnlockedId(ids.front());
            ids.erase(ids.begin());
            SendFreeUnlock();
        } else {
            // A failure drops the other ids too, so the menu can open without these rooms instead
            // of waiting for answers to requests that are never sent.
            ids.clear();
        }
    } else if (_roomEditState && _overlay->IsConnecting()) {
        _roomEditState->OnRecvHousingFlagUnlockEvent(event);
    }
}

// Widgets

void HousingMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _uiMenu = std::make_unique<UIHousingMenu>(context, !_bootRoomSearch);
    _uiMenu->uiVisitList.onChosen = [this](const UIVisitListingData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // The name is escaped so that tag characters in it appear as text instead of formatting
        // the message.
        ConfirmVisitRoom(row.CharacterID,
                         TextUtil::Replace(GetFieldContext().messageResource->visitingListMenuMessage.GetMessage(
                                               VisitListMenuMsgNo::VISITING_LIST_MENU_MSG_MOVE_CONFIRM_DETAIL),
                                           TextUtil::EscapeTags(row.CharacterName)));
    };
    // Remove has its own confirmation; another button acts like choosing the row.
    _uiMenu->uiVisitList.onButton = [this](const UIVisitListingData& row, std::int32_t button) {
        if (static_cast<LegacyUIVisitingButton::PushedButtonType>(button) ==
            LegacyUIVisitingButton::PushedButtonType::Remove)
            ConfirmFavoriteRemove(row);
        else
            _uiMenu->uiVisitList.onChosen(row);
    };
    // Stays null in a start for room search, so the event handlers test it before use.
    if (!_bootRoomSearch)
        _roomEditState = std::make_unique<HousingMenuStateRoomEdit>(*this, *_uiMenu);
    InitInputControlTarget();
    // With a touch screen, Start has already added the side buttons.
    if (!_isTouch)
        OpenRootMenu(MenuType::None);
}

void HousingMenuMain::DestroyWidgets() {
    // The editor state was given _uiMenu by reference, so it goes first.
    _roomEditState.reset();
    _uiMenu->Destroy();
    _overlay.reset();
}

// The overlay is laid out first, because the pages need its result.
void HousingMenuMain::LocateObjects() { _uiMenu->LocateObjects(_overlay->LocateObjects()); }
void HousingMenuMain::SetWidgetsEnabled(bool enabled) { _uiMenu->SetEnableControl(enabled); }

void HousingMenuMain::StartCloseAnimation() {
    _uiMenu->ShowPage(UIHousingMenu::Page::None);
    _overlay->Close();
}

bool HousingMenuMain::IsAnimation() const { return SidePanelMenu::IsAnimation() || _uiMenu->IsAnimation(); }

void HousingMenuMain::UpdateMenu() {
    _uiMenu->Update();
    // The overlay has priority: the popup, the pages and the keys wait until its Update returns
    // true.
    if (!_overlay->Update())
        return;
    // A set _buy also marks the popup with three buttons as open, so AskToBuy needs a yes callback
    // that isn't empty.
    if (_buy) {
        const std::int32_t answer = _uiMenu->ui3ButtonPopup->GetResult();
        if (answer == LegacyUIHousing3ButtonPopupWindow::NONE)
            return;
        _uiMenu->ui3ButtonPopup->SetActive(false);
        SetEnableControl(true);
        const bool isBuying = answer == LegacyUIHousing3ButtonPopupWindow::ENTER;
        SoundManager::PlaySE(answer == LegacyUIHousing3ButtonPopupWindow::CANCEL ? SoundConstant::SE_UI_SCREEN_CANCEL
                                                                                 : SoundConstant::SE_UI_SCREEN_OK);
        // The callback is taken out and both members are cleared before it runs. It may call
        // AskToBuy again, and clearing them afterwards would wipe the new callbacks.
        const MenuDialog::Answer next = std::exchange(isBuying ? _buy : _dontBuy, nullptr);
        _buy = _dontBuy = nullptr;
        // Going to the coin shop runs neither callback: the choice is passed on in _result.
        if (answer == LegacyUIHousing3ButtonPopupWindow::GET_HOUSING_MEDALS) {
            _result.gotoWebChangeShop = true;
            Leave();
        } else if (next) {
            next();
        }
        return;
    }
    if (IsAnimation())
        return;
    if (_menuType == MenuType::EditRoom)
        _roomEditState->Update();
    // Tested after the editor's update, so that no keys are handled if that step closed the menu.
    if (IsOpen())
        UpdateKeys();
}

// Opening pages

void HousingMenuMain::OnPushedButton(std::int32_t tag) {
    // Presses are ignored during a connection, because a new page would change _menuType while the
    // answer for the old one is still due.
    if (const auto type = static_cast<MenuType>(tag); type != _menuType && !_overlay->IsConnecting())
        SelectMenu(type);
}

void HousingMenuMain::SelectMenu(MenuType type) {
    SelectButton(static_cast<std::int32_t>(type));
    // The player's own room has no page, just a confirmation. _menuType goes back to the level
    // that is still open, so the same button works again after a refusal.
    if (type == MenuType::VisitMyRoom) {
        _uiMenu->ShowPage(UIHousingMenu::Page::None);
        _menuType = _bootRoomSearch ? MenuType::None : MenuType::VisitRoomSelect;
        return ConfirmVisitRoom(GetFieldContext().saveData->GetPlayer().id,
                                GetFieldContext().messageResource->visitingListMenuMessage.GetMessage(
                                    VisitListMenuMsgNo::MSG_MOVE_CONFIRM));
    }
    _menuType = type;
    if (type == MenuType::EditRoom) {
        // Editing opens a level without side buttons, so that going back has a level to leave.
        PushLevel({});
        _roomEditState->Start();
    } else if (type == MenuType::VisitRoomSelect) {
        PushLevel(MakeButtons(GetFieldContext(), visits));
    } else if (IsVisitList()) {
        constexpr std::int32_t most = 50;
        // The category is the distance from VisitFriendRoom: that type gives 0 and the type one
        // above it gives 1. The two enums must keep the same order.
        GetFieldContext().sendBuffer->SendSearchRoomList(
            static_cast<SearchRoomListCategory>(static_cast<std::int32_t>(type) -
                                                static_cast<std::int32_t>(MenuType::VisitFriendRoom)),
            most);
        _overlay->StartConnection();
    }
}

// The type is tested first, as _roomEditState can be null on other pages.
bool HousingMenuMain::GoBackByStep() { return _menuType == MenuType::EditRoom && _roomEditState->GoBack(); }

void HousingMenuMain::OnPoppedLevel() {
    // The root menu receives the page that was left, while _menuType is already None when it
    // opens.
    const MenuType before = std::exchange(_menuType, MenuType::None);
    _uiMenu->ShowPage(UIHousingMenu::Page::None);
    if (_isTouch)
        SelectButton(static_cast<std::int32_t>(MenuType::None));
    else
        OpenRootMenu(before);
}

// Visiting rooms

void HousingMenuMain::OnRecvSearchRoomListEvent(const SearchRoomListEvent& event) {
    // An answer counts only while a connection is open on a visit page; a stray one would fill the
    // wrong page.
    if (!_overlay->IsConnecting() || !IsVisitList())
        return;
    EndConnection();
    std::vector<UIVisitListingData> rows;
    // Rows can be removed only on the favourites page.
    for (const CharacterSimpleParameter& character : event.CharacterDatas)
        rows.push_back({character.CharacterId, character.CharacterName, _menuType == MenuType::VisitFavorite});
    ShowVisitList(std::move(rows));
    _uiMenu->uiVisitList.SetListViewDefaultSelectCursorAndScroll();
    _uiMenu->ShowPage(UIHousingMenu::Page::Visit);
    UpdateInputButtonHint();
}

void HousingMenuMain::ShowVisitList(std::vector<UIVisitListingData> rows) {
    const Message& messages = GetFieldContext().messageResource->visitingListMenuMessage;
    // The last title serves each type that isn't named before it, which includes random rooms.
    _uiMenu->ShowVisitList(
        std::move(rows),
        _menuType == MenuType::VisitFavorite     ? GetText(HousingNo::HOUSING_FAVORITE_VISIT)
        : _menuType == MenuType::VisitFriendRoom ? messages.GetMessage(VisitListMenuMsgNo::TITLE_FRIEND)
        : _menuType == MenuType::VisitBondRoom   ? messages.GetMessage(VisitListMenuMsgNo::TITLE_BOND)
                                                 : messages.GetMessage(VisitListMenuMsgNo::TITLE_RANDOM));
}

void HousingMenuMain::ConfirmVisitRoom(std::int32_t characterId, const std::string& text) {
    // After a refusal a visit list stays as it is. The player's own room isn't a list, so its
    // button is deselected instead. The id is captured by value, as the answer comes after this
    // method has returned.
    _overlay->ShowPopupYesNo(
        GetText(HousingNo::HOUSING_POPUP_ROOM_ENTER_TITLE), text,
        [this, characterId] {
            // If the visit can't start, the menu stays open and _result is unchanged.
            if (!GetFieldContext().housingManager->StartHousingVisit(characterId))
                return;
            _result.characterId = characterId;
            Leave();
        },
        [this] {
            if (!IsVisitList())
                SelectButton(static_cast<std::int32_t>(MenuType::None));
        });
}

void HousingMenuMain::EnterOwnRoom(std::int32_t roomId) {
    const std::int32_t playerId = GetFieldContext().saveData->GetPlayer().id;
    // As with a visit, _result is written only once the housing manager has agreed.
    if (!GetFieldContext().housingManager->StartHousingEdit(playerId))
        return;
    _result = {playerId, roomId, false};
    Leave();
}

// Callers fill in _result first, since this closes the menu.
void HousingMenuMain::Leave() {
    GetFieldContext().uiField->uiImproveSidePanel->SetAllClose();
    Close();
}

void HousingMenuMain::ConfirmFavoriteRemove(const UIVisitListingData& row) {
    if (!row.removeEnabled)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _overlay->ShowPopupYesNo(
        GetText(HousingNo::HOUSING_FAVORITE_REMOVE),
        TextUtil::Replace(GetText(HousingNo::HOUSING_FAVORITE_REMOVE_CONFIRM), TextUtil::EscapeTags(row.CharacterName)),
        [this, id = row.CharacterID] {
            // Remembered for OnRecvFavoriteEvent, which takes the id from here rather than from
            // the event.
            _removedCharacterId = id;
            GetFieldContext().sendBuffer->SendHousingFavorite(id, false);
            _overlay->StartConnection();
        });
}

void HousingMenuMain::OnRecvFavoriteEvent(const HousingFavoriteEvent& event) {
    // Taken and cleared in one step, so that a removal is handled once. 0 means that none is
    // pending.
    const std::int32_t id = std::exchange(_removedCharacterId, 0);
    if (!_overlay->IsConnecting() || id == 0)
        return;
    EndConnection();
    // After a failure the list keeps the row.
    if (event.Result != HousingFavoriteResult::Success)
        return;
    UIHousingMenu::VisitList& list = _uiMenu->uiVisitList;
    // The remaining rows are copied before ShowVisitList replaces them. With characters 5, 8 and 9
    // in the list and 8 removed, 5 and 9 are left in the same order.
    std::vector<UIVisitListingData> rows;
    for (std::int32_t i = 0; i < list.GetRowCount(); ++i)
        if (list.GetRow(i).CharacterID != id)
            rows.push_back(list.GetRow(i));
    ShowVisitList(std::move(rows));
    // The scroll position and the cursor are set again after the rows have changed, so the player
    // stays at the same place in the list.
    list.SetPrevScrollPosition();
    list.SetListViewRefreshSelectCursor();
    UpdateInputButtonHint();
    if (HousingData& room = GetFieldContext().housingManager->GetHousingData(); room.ownerCharacterId == id) {
        room.isFavorite = false; // the player is in the house that was removed from the favourites
        GetFieldContext().uiField->UpdateHousingRoomOwner();
    }
}

// Dialogs

// Asks for confirmation of a purchase. With a touch screen, the popup has a third button that opens the coin shop.
void HousingMenuMain::AskToBuy(std::string_view title, std::string_view text, MenuDialog::Answer yes,
                               MenuDialog::Answer no) {
    if (!_isTouch)
        return _overlay->ShowPopupYesNo(title, text, std::move(yes), std::move(no));
    // Controls stay off while the popup is open; UpdateMenu switches them on again after the
    // answer.
    SetEnableControl(false);
    _buy = std::move(yes);
    _dontBuy = std::move(no);
    _uiMenu->ui3ButtonPopup->SetText(title, text);
    _uiMenu->ui3ButtonPopup->SetActive(true);
}

// Server events

void HousingMenuMain::EndConnection() {
    _overlay->EndConnection();
    UpdateInputButtonHint();
}

void HousingMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // The handlers of this class run first. If one of them ends the connection, the room editor
    // doesn't get the event.
    Receive<&HousingMenuMain::OnRecvHousingFlagUnLockEvent, &HousingMenuMain::OnRecvSearchRoomListEvent,
            &HousingMenuMain::OnRecvFavoriteEvent>(event);
    if (_roomEditState && _overlay->IsConnecting())
        _roomEditState->OnRecvEvent(event);
}

} // namespace game
