#include "core/const/msgno/AlbumMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/album/AlbumMain.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using AlbumHint = LegacyUIMenuInputButtonHintType;

} // namespace

void AlbumMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    std::vector<SideMenuButtonData> buttons;
    for (std::int32_t type = 1; type <= static_cast<std::int32_t>(MenuType::Map); ++type)
        buttons.push_back({.tag = type, .text = GetCaption(static_cast<MenuType>(type))});
    _uiRootMenuList = AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, [this](std::int32_t type) {
        _uiRootMenuList->StartCloseAnimation();
        if (type != static_cast<std::int32_t>(MenuType::Map))
            PushLevel({});
        SelectMenu(static_cast<MenuType>(type));
    }));
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_menuType == MenuType::Root)
            _uiRootMenuList->InputNavigationMove(event);
        else
            GetOpenList().window.InputNavigationMove(event);
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (_menuType == MenuType::Root)
            _uiRootMenuList->InputNavigationSubmit();
        else
            GetOpenList().window.InputNavigationSubmit();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_menuType != MenuType::Root)
            OnPointerUpSortButton();
    });
}

void AlbumMain::OpenRootMenu(MenuType selected) {
    if (_uiAlbumList->window.IsOpen())
        _uiAlbumList->window.StartCloseAnimation();
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    UpdateHints();
}

void AlbumMain::UpdateHints() {
    if (_isTouch)
        return;
    constexpr auto common = &FieldMessageResource::commonMessage;
    constexpr auto field = &FieldMessageResource::fieldMessage;
    constexpr HintText back{AlbumHint::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK};
    if (_menuType == MenuType::Root)
        return _overlay->SetHints({{AlbumHint::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM}, back});
    _overlay->SetHints({{AlbumHint::MenuConfirm, &FieldMessageResource::albumMenuMessage,
                         _state == StateId::Update ? AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_SELECT
                                                   : AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_PLAY},
                        back,
                        {AlbumHint::MenuContext2, field, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
    _overlay->GetHintList()->SetHintEnableColor(AlbumHint::MenuConfirm, GetOpenList().window.HasListViewSelectCursor());
}

} // namespace game
