#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/SidePanelLayout.h"
#include "menus/housing/HousingMenuMain.h"
#include "menus/housing/HousingMenuStateRoomEdit.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using HousingHint = LegacyUIMenuInputButtonHintType;

constexpr auto housingTexts = &FieldMessageResource::housingNpcuiMessage;
constexpr MenuButtonHint housingBack{HousingHint::MenuBack, &FieldMessageResource::commonMessage,
                                     CommonMsgNo::COMMON_MSG_MENU_BACK};

} // namespace

// The menu

void HousingMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    const auto isOwnRooms = [this] { return _menuType == MenuType::EditRoom; };
    _inputNavigation->SetMoveCallback([=, this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (isOwnRooms())
            return _roomEditState->OnInputNavigationMove(event);
        if (!IsVisitList())
            return _uiRootMenuList->InputNavigationMove(event);
        _uiMenu->uiVisitList.InputNavigationMove(event);
        UpdateInputButtonHint();
    });
    _inputNavigation->SetSubmitCallback([=, this] {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationSubmit();
        else if (IsVisitList())
            _uiMenu->uiVisitList.InputNavigationSubmit();
        else
            _uiRootMenuList->InputNavigationSubmit();
    });
    _inputNavigation->SetCancelCallback([=, this] { return isOwnRooms() && _roomEditState->CloseSubMenuByKey(); });
    _inputNavigation->SetContext1Callback([=, this] {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationContext1();
    });
    _inputNavigation->SetContext2Callback([=, this] {
        if (isOwnRooms())
            _roomEditState->OnInputNavigationContext2();
        else if (const UIVisitListingData* const row =
                     IsVisitList() ? _uiMenu->uiVisitList.GetListViewSelectCursorData() : nullptr)
            ConfirmFavoriteRemove(*row);
    });
}

void HousingMenuMain::OpenRootMenu(MenuType selected) {
    if (!_uiRootMenuList) {
        std::vector<SideMenuButtonData> buttons =
            _bootRoomSearch ? std::vector<SideMenuButtonData>() : MakeButtons(GetFieldContext(), {MenuType::EditRoom});
        for (SideMenuButtonData& button : MakeButtons(GetFieldContext(), visits))
            buttons.push_back(std::move(button));
        _uiRootMenuList = AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, [this](std::int32_t tag) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            const MenuType type{tag};
            if (type == MenuType::VisitMyRoom) // which is only asked about
                return SelectMenu(type);
            _uiRootMenuList->StartCloseAnimation();
            if (type != MenuType::EditRoom) // which has a level of its own
                PushLevel({});
            SelectMenu(type);
        }));
    }
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
}

void HousingMenuMain::LocateObjects() {
    const float hintHeight = _overlay->LocateObjects();
    if (UISimpleButtonListMenu* const list = _roomEditState ? _roomEditState->GetSubMenu() : nullptr)
        LocateBesideSidePanel(*list, hintHeight);
    _uiMenu->LocateObjects(hintHeight);
}

void HousingMenuMain::SetInputControlTargetForVisitingList() {
    _uiMenu->uiVisitList.SetListViewShowSelectCursor(!_isTouch);
    UpdateInputButtonHint();
}

void HousingMenuMain::UpdateInputButtonHint() {
    if (_isTouch)
        return;
    constexpr MenuButtonHint visit{HousingHint::MenuConfirm, housingTexts, HousingNpcuiMsgNo::VISIT};
    const UIVisitListingData* const row = _uiMenu->uiVisitList.GetListViewSelectCursorData();
    if (row && row->removeEnabled)
        return _overlay->SetHints(
            {visit, housingBack, {HousingHint::MenuContext2, housingTexts, HousingNpcuiMsgNo::REMOVE}});
    _overlay->SetHints({visit, housingBack});
    _overlay->GetHintList()->SetHintEnableColor(HousingHint::MenuConfirm, row != nullptr);
    _overlay->GetHintList()->Apply();
}

// The own rooms

void HousingMenuStateRoomEdit::RestoreInputControlTarget() {
    const auto isUsed = [this](StateId state) { return !_menu.IsTouch() && _state == state; };
    _uiMenu.uiRoomList->SetListViewShowSelectCursor(isUsed(StateId::RoomSelect) || isUsed(StateId::RoomReplace));
    _uiMenu.uiSettingCategory->SetListViewShowSelectCursor(isUsed(StateId::CreateSetting));
    _uiMenu.uiRoomSettingList->SetListViewShowSelectCursor(isUsed(StateId::CreateSettingSize));
    UpdateInputButtonHint();
}

void HousingMenuStateRoomEdit::UpdateInputButtonHint() {
    if (_menu.IsTouch())
        return;
    constexpr auto common = &FieldMessageResource::commonMessage;
    UIHousingRoomItemData* const* const room = _uiMenu.uiRoomList->GetListViewSelectCursorData();
    if (_state == StateId::CreateSetting)
        return _overlay.SetHints({{HousingHint::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
                                  housingBack,
                                  {HousingHint::MenuContext1, housingTexts, HousingNpcuiMsgNo::TOOL_TITLE_CREATE}});
    if (_state == StateId::RoomSelect && room)
        return _overlay.SetHints(
            {{HousingHint::MenuConfirm, housingTexts,
              (*room)->RoomParam.IsEmpty() ? HousingNpcuiMsgNo::TOOL_TITLE_CREATE : HousingNpcuiMsgNo::TOOL_TITLE_EDIT},
             housingBack,
             {HousingHint::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    _overlay.SetHints(MenuButtonHints::GetForAnswers(true));
    if (_state == StateId::RoomReplace && room) {
        _overlay.GetHintList()->SetHintEnableColor(HousingHint::MenuConfirm, (*room)->enabled);
        _overlay.GetHintList()->Apply();
    }
}

void HousingMenuStateRoomEdit::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_state == StateId::SubMenu)
        return _uiSubMenuList->InputNavigationMove(event);
    if (_state == StateId::CreateSetting)
        return _uiMenu.uiSettingCategory->InputNavigationMove(event);
    if (_state == StateId::CreateSettingSize) {
        _uiMenu.uiRoomSettingList->InputNavigationMove(event);
        return SelectRoomGrade(_uiMenu.uiRoomSettingList->GetListViewSelectCursorData());
    }
    _uiMenu.uiRoomList->InputNavigationMove(event);
    if (UIHousingRoomItemData* const* const room = _uiMenu.uiRoomList->GetListViewSelectCursorData();
        room && _state == StateId::RoomSelect)
        Select(**room);
    UpdateInputButtonHint();
}

void HousingMenuStateRoomEdit::OnInputNavigationSubmit() {
    switch (_state) {
        case StateId::SubMenu:
            return _uiSubMenuList->InputNavigationSubmit();
        case StateId::CreateSetting:
            return _uiMenu.uiSettingCategory->InputNavigationSubmit();
        case StateId::CreateSettingSize:
            return DecideRoomGrade();
        case StateId::RoomReplace:
            return _uiMenu.uiRoomList->InputNavigationSubmit();
        case StateId::RoomSelect:
            if (!_selectedRoomData)
                return;
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return _selectedRoomData->RoomParam.IsEmpty() ? TransitionRoomCreate() : TransitionRoomEdit();
        case StateId::RoomLock:
            return;
    }
}

bool HousingMenuStateRoomEdit::CloseSubMenuByKey() {
    if (_state != StateId::SubMenu)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    CloseSubMenu();
    return true;
}

void HousingMenuStateRoomEdit::OnInputNavigationContext1() {
    if (_state == StateId::CreateSetting)
        ConfirmCreateRoom();
}
void HousingMenuStateRoomEdit::OnInputNavigationContext2() {
    if (_state == StateId::RoomSelect && _selectedRoomData)
        OpenSubMenu();
}

// What fingers find in the panel
void HousingMenuStateRoomEdit::OpenSubMenu() {
    enum SubMenuType : std::int32_t { RoomSetting = 1, SetEntrance = 2, RoomReplace = 3, RoomLock = 4 };
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_uiSubMenuList) {
        _uiSubMenuList = CreateMenuButtonList(
            _context,
            {{.tag = RoomSetting, .text = GetText(HousingNpcuiMsgNo::TOOL_TITLE_EDIT_NAME)},
             {.tag = SetEntrance, .text = GetText(HousingNpcuiMsgNo::TOOL_TITLE_ENTRANCE)},
             {.tag = RoomReplace, .text = GetText(HousingNpcuiMsgNo::TOOL_TITLE_REPLACE)},
             {.tag = RoomLock, .text = GetText(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_MENU_TITLE)}},
            [this](std::int32_t tag) {
                CloseSubMenu();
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
        _menu.LocateObjects();
    }
    const UIHousingRoomItemData& room = *_selectedRoomData;
    _uiSubMenuList->SetEnableControlByType(RoomSetting, !room.RoomParam.IsEmpty());
    _uiSubMenuList->SetEnableControlByType(SetEntrance, !room.RoomParam.IsEmpty() && room.CanEntrance());
    _uiSubMenuList->SetListViewDefaultSelectCursorAndScroll();
    _uiSubMenuList->StartOpenAnimation();
    _menu.SetEnableControl(false);
    _state = StateId::SubMenu;
    _overlay.SetHints(MenuButtonHints::GetForAnswers(true));
}

void HousingMenuStateRoomEdit::CloseSubMenu() {
    _uiSubMenuList->StartCloseAnimation();
    _menu.SetEnableControl(true);
    _state = StateId::RoomSelect;
    RestoreInputControlTarget();
}

} // namespace game
