/*
 * Passes keyboard and gamepad input to the list or room function on screen, and keeps cursors and
 * button hints in step with it. HousingMenuMain registers one set of key handlers, which check
 * _menuType at each press and forward to _roomEditState for own rooms, or else to the visit list.
 * HousingMenuStateRoomEdit then decides by _state. On its floor plan, moving the cursor also
 * changes _selectedRoomData, the room that confirm and the submenu act on. With a touch screen, no
 * keys are registered and the list cursors stay hidden.
 */
#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/housing/HousingMenuMain.h"
#include "menus/housing/HousingMenuStateRoomEdit.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using HousingHint = LegacyUIMenuInputButtonHintType;

// A pointer to member, so that a hint can name its text table without having a
// FieldMessageResource object at hand.
constexpr auto housingTexts = &FieldMessageResource::housingNpcuiMessage;

} // namespace

// Housing menu

void HousingMenuMain::InitInputControlTarget() {
    _uiMenu->uiVisitList.SetListViewShowSelectCursor(!_isTouch);
    if (_isTouch)
        return;
    // Evaluated at each key press, not at registration, so the same handlers stay right when the
    // player changes between the pages.
    const auto isOwnRooms = [this] { return _menuType == MenuType::EditRoom; };
    // The handlers outlive this function, so they copy isOwnRooms instead of referring to the
    // local variable.
    const auto move = [=, this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationMove(event);
        else
            _uiMenu->uiVisitList.InputNavigationMove(event);
    };
    const auto submit = [=, this] {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationSubmit();
        else
            _uiMenu->uiVisitList.InputNavigationSubmit();
    };
    const auto create = [=, this] {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationContext1();
    };
    // The visit list may have no row under the cursor, for example when it is empty; the key then
    // does nothing.
    const auto removeOrSubMenu = [=, this] {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationContext2();
        else if (const UIVisitListingData* const row = _uiMenu->uiVisitList.GetListViewSelectCursorData())
            ConfirmFavoriteRemove(*row);
    };
    SetKeys({.move = move, .submit = submit, .context1 = create, .context2 = removeOrSubMenu});
}

// Builds the button list on the first call and only reopens it afterwards, with the cursor on the
// given entry. The callback uses _uiRootMenuList through this, so the member is already set by the
// time a button can be pushed.
void HousingMenuMain::OpenRootMenu(MenuType selected) {
    if (!_uiRootMenuList) {
        // A menu started for the room search leaves out the entry for own rooms and offers the
        // visits alone.
        std::vector<SideMenuButtonData> buttons =
            _bootRoomSearch ? std::vector<SideMenuButtonData>() : MakeButtons(GetFieldContext(), {MenuType::EditRoom});
        for (SideMenuButtonData& button : MakeButtons(GetFieldContext(), visits))
            buttons.push_back(std::move(button));
        _uiRootMenuList = AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, [this](std::int32_t tag) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            const MenuType type{tag};
            if (type == MenuType::VisitMyRoom) // opens a dialog over the list, which stays open
                return SelectMenu(type);
            _uiRootMenuList->StartCloseAnimation();
            // The visit pages need a level of their own, so that going back returns to this list.
            // Pushing one for EditRoom as well would take the player two steps to get back.
            if (type != MenuType::EditRoom) // the page for own rooms adds its own level
                PushLevel({});
            SelectMenu(type);
        }));
    }
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    _overlay->SetHints(MenuButtonHints::GetForAnswers());
}

// Has to run again whenever the page or the row under the cursor changes, because the labels
// depend on both. Without a row, the visit hint stays visible but is disabled.
void HousingMenuMain::UpdateInputButtonHint() {
    if (_menuType == MenuType::EditRoom)
        return _roomEditState->UpdateInputButtonHint();
    if (!IsVisitList())
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    const UIVisitListingData* const row = _uiMenu->uiVisitList.GetListViewSelectCursorData();
    const MenuButtonHint visit{HousingHint::MenuConfirm, housingTexts, HousingNpcuiMsgNo::VISIT, row != nullptr};
    if (row && row->removeEnabled)
        _overlay->SetHints(
            {visit, MenuButtonHints::Back, {HousingHint::MenuContext2, housingTexts, HousingNpcuiMsgNo::REMOVE}});
    else
        _overlay->SetHints({visit, MenuButtonHints::Back});
}

// Floor plan of the player's house

void HousingMenuStateRoomEdit::RestoreInputControlTarget() {
    // Derives each cursor from _state, so at most one of the three lists shows one, and none does
    // with a touch screen. Callers must set _state first.
    const auto isUsed = [this](StateId state) { return !_menu.IsTouch() && _state == state; };
    _uiMenu.uiRoomList->SetListViewShowSelectCursor(isUsed(StateId::RoomSelect) || isUsed(StateId::RoomReplace));
    _uiMenu.uiSettingCategory->SetListViewShowSelectCursor(isUsed(StateId::CreateSetting));
    _uiMenu.uiRoomSettingList->SetListViewShowSelectCursor(isUsed(StateId::CreateSettingSize));
    UpdateInputButtonHint();
}

void HousingMenuStateRoomEdit::UpdateInputButtonHint() {
    // The rows of this list are pointers themselves, so the result points to a pointer. The outer
    // one is null without a row under the cursor and must be checked before (*room) is read.
    UIHousingRoomItemData* const* const room = _uiMenu.uiRoomList->GetListViewSelectCursorData();
    if (_state == StateId::CreateSetting)
        _overlay.SetHints({MenuButtonHints::Confirm,
                           MenuButtonHints::Back,
                           {HousingHint::MenuContext1, housingTexts, HousingNpcuiMsgNo::TOOL_TITLE_CREATE}});
    else if (_state == StateId::RoomSelect && room)
        _overlay.SetHints(
            {{HousingHint::MenuConfirm, housingTexts,
              (*room)->RoomParam.IsEmpty() ? HousingNpcuiMsgNo::TOOL_TITLE_CREATE : HousingNpcuiMsgNo::TOOL_TITLE_EDIT},
             MenuButtonHints::Back,
             MenuButtonHints::SubMenu});
    else
        _overlay.SetHints(
            {MenuButtonHints::Confirm.EnabledIf(_state != StateId::RoomReplace || !room || (*room)->enabled),
             MenuButtonHints::Back});
}

// Moves the cursor in the list that belongs to _state. Only the floor plan refreshes the hints
// afterwards, since those of the two setting lists do not depend on the row.
void HousingMenuStateRoomEdit::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_state == StateId::CreateSetting)
        return _uiMenu.uiSettingCategory->InputNavigationMove(event);
    if (_state == StateId::CreateSettingSize) {
        _uiMenu.uiRoomSettingList->InputNavigationMove(event);
        // The grade follows the cursor, so that DecideRoomGrade finds it already chosen when
        // confirm is pressed.
        return SelectRoomGrade(_uiMenu.uiRoomSettingList->GetListViewSelectCursorData());
    }
    _uiMenu.uiRoomList->InputNavigationMove(event);
    // While a room is being replaced, only the cursor may move: _selectedRoomData has to remain
    // the room that the swap started from.
    if (UIHousingRoomItemData* const* const room = _uiMenu.uiRoomList->GetListViewSelectCursorData();
        room && _state == StateId::RoomSelect)
        Select(**room);
    UpdateInputButtonHint();
}

void HousingMenuStateRoomEdit::OnInputNavigationSubmit() {
    switch (_state) {
        case StateId::CreateSetting:
            return _uiMenu.uiSettingCategory->InputNavigationSubmit();
        case StateId::CreateSettingSize:
            return DecideRoomGrade();
        case StateId::RoomReplace:
            return _uiMenu.uiRoomList->InputNavigationSubmit();
        // Acts on the selected room directly. Going through OnPointerUpRoom would merely select it
        // again, because a tap in this state does no more than that.
        case StateId::RoomSelect:
            if (!_selectedRoomData)
                return;
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return _selectedRoomData->RoomParam.IsEmpty() ? TransitionRoomCreate() : TransitionRoomEdit();
        // The lock menu has its own input target, set in TransitionRoomLock, and StateRoomLock
        // polls its result.
        case StateId::RoomLock:
            return;
    }
}

// Does the same as the button of the category list that Update polls in this state.
void HousingMenuStateRoomEdit::OnInputNavigationContext1() {
    if (_state == StateId::CreateSetting)
        ConfirmCreateRoom();
}
// The check for a selected room is needed here, because OpenSubMenu dereferences it unchecked.
void HousingMenuStateRoomEdit::OnInputNavigationContext2() {
    if (_state == StateId::RoomSelect && _selectedRoomData)
        OpenSubMenu();
}

// Opens a list of the room functions that are otherwise only reachable by touch.
void HousingMenuStateRoomEdit::OpenSubMenu() {
    enum SubMenuType : std::int32_t { RoomSetting = 1, SetEntrance = 2, RoomReplace = 3, RoomLock = 4 };
    UISimpleButtonListMenu& subMenu =
        _overlay.OpenSubMenu({{.tag = RoomSetting, .text = GetText(HousingNpcuiMsgNo::TOOL_TITLE_EDIT_NAME)},
                              {.tag = SetEntrance, .text = GetText(HousingNpcuiMsgNo::TOOL_TITLE_ENTRANCE)},
                              {.tag = RoomReplace, .text = GetText(HousingNpcuiMsgNo::TOOL_TITLE_REPLACE)},
                              {.tag = RoomLock, .text = GetText(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_MENU_TITLE)}},
                             [this](std::int32_t tag) {
                                 SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                                 switch (tag) {
                                     case RoomSetting:
                                         return TransitionRoomSetting();
                                     case SetEntrance:
                                         return TransitionSetEntrance();
                                     case RoomReplace:
                                         return TransitionRoomReplace();
                                     default:
                                         return TransitionRoomLock();
                                 }
                             });
    const UIHousingRoomItemData& room = *_selectedRoomData;
    // An empty room has no name to edit and cannot be the entrance. The other two entries stay
    // enabled for it: a swap only exchanges two positions, and the visitor permissions belong to
    // the entrance room, whichever room is selected.
    subMenu.SetEnableControlByType(RoomSetting, !room.RoomParam.IsEmpty());
    subMenu.SetEnableControlByType(SetEntrance, !room.RoomParam.IsEmpty() && room.CanEntrance());
}

} // namespace game
