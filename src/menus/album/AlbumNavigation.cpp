#include "core/const/msgno/AlbumMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/album/AlbumMain.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using AlbumHint = LegacyUIMenuInputButtonHintType;

} // namespace

void AlbumMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    engine::RectTransform& canvas =
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform();
    _uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(canvas, *context.uiCreator);
    for (std::int32_t type = 1; type <= static_cast<std::int32_t>(MenuType::Map); ++type)
        _uiRootMenuList->AddData(type, GetCaption(static_cast<MenuType>(type)));
    _uiRootMenuList->CreateList();
    _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& item) {
        _uiRootMenuList->StartCloseAnimation();
        if (item.itemType != static_cast<std::int32_t>(MenuType::Map))
            PushLevel({});
        SelectMenu(static_cast<MenuType>(item.itemType));
    };
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(canvas, *context.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();

    _inputNavigation.emplace(*context.saveData);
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
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(selected));
    _uiRootMenuList->StartOpenAnimation();
    UpdateHints();
}

void AlbumMain::SetHints(MenuButtonHints::List hints) {
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource, hints);
}

void AlbumMain::UpdateHints() {
    if (_isTouch)
        return;
    constexpr auto common = &FieldMessageResource::commonMessage;
    constexpr auto field = &FieldMessageResource::fieldMessage;
    constexpr HintText back{AlbumHint::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK};
    if (_uiAlbumSortPopup && _uiAlbumSortPopup->IsOpen())
        return SetHints({{AlbumHint::MenuConfirm, field, FieldMsgNo::FIELD_MSG_SORT_FILTER_SELECT_BUTTON_HINT},
                         back,
                         {AlbumHint::MenuContext1, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM}});
    if (_menuType == MenuType::Root)
        return SetHints({{AlbumHint::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM}, back});
    SetHints({{AlbumHint::MenuConfirm, &FieldMessageResource::albumMenuMessage,
               _state == StateId::Update ? AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_SELECT
                                         : AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_PLAY},
              back,
              {AlbumHint::MenuContext2, field, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
    _uiInputButtonHintList->SetHintEnableColor(AlbumHint::MenuConfirm, GetOpenList().window.HasListViewSelectCursor());
}

} // namespace game
