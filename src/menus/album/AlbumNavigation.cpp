/*
 * Adds keyboard and gamepad control to AlbumMain. A root list of categories takes the place of the
 * side panel buttons, and the keys act on whichever list GetOpenList returns. With a touch screen
 * the root list is never created, so OpenRootMenu must not be called then.
 */
#include "core/const/msgno/AlbumMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/album/AlbumMain.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

void AlbumMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    std::vector<SideMenuButtonData> buttons;
    // Relies on the categories being numbered without gaps from 1 to 5. None (0) and Root (6) lie
    // outside.
    for (std::int32_t type = 1; type <= static_cast<std::int32_t>(MenuType::Map); ++type)
        buttons.push_back({.tag = type, .text = GetCaption(static_cast<MenuType>(type))});
    _uiRootMenuList = AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, [this](std::int32_t type) {
        _uiRootMenuList->StartCloseAnimation();
        // The maps are left out because OpenSceneList pushes a level itself. With two levels, the
        // player would have to go back twice.
        if (type != static_cast<std::int32_t>(MenuType::Map))
            PushLevel({});
        SelectMenu(static_cast<MenuType>(type));
    }));
    SetKeys({.move = [this](const auto& event) { GetOpenList().window.InputNavigationMove(event); },
             .submit = [this] { GetOpenList().window.InputNavigationSubmit(); },
             .context2 = [this] { OnPointerUpSortButton(); }});
}

void AlbumMain::OpenRootMenu(MenuType selected) {
    // Coming from the maps, the quest list is already closed.
    if (_uiAlbumList->window.IsOpen())
        _uiAlbumList->window.StartCloseAnimation();
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    UpdateInputButtonHint();
}

void AlbumMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    if (_menuType == MenuType::Root)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    // The confirm hint names the action of the current list, and also depends on whether a row is
    // selected.
    _overlay->SetHints({{Hint::MenuConfirm, &FieldMessageResource::albumMenuMessage,
                         _state == StateId::Update ? AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_SELECT
                                                   : AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_PLAY,
                         GetOpenList().window.HasListViewSelectCursor()},
                        MenuButtonHints::Back,
                        {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
}

} // namespace game
