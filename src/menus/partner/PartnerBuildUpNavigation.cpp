#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/partner/LegacyUIPartnerBuildItemList.h"
#include "menus/partner/PartnerBuildUpMenuMain.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

void PartnerBuildUpMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_menu == MenuType::Root)
            return _uiRootMenuList->InputNavigationMove(event);
        _uiBuildItemList->GetList().InputNavigationMove(event);
        UpdateInputButtonHint();
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (_menu == MenuType::Root)
            _uiRootMenuList->InputNavigationSubmit();
        else
            _uiBuildItemList->GetList().InputNavigationSubmit();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_menu == MenuType::BuildUp)
            OpenFilter();
    });
    _uiBuildItemList->GetList().SetListViewShowSelectCursor(true);
}

void PartnerBuildUpMenuMain::OpenRootMenu(MenuType selected) {
    if (!_uiRootMenuList)
        _uiRootMenuList = AddButtonList(
            CreateMenuButtonList(GetFieldContext(), MakeButtons(GetFieldContext()), [this](std::int32_t tag) {
                SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                if (static_cast<MenuType>(tag) != MenuType::Reset) { // that only asks
                    _uiRootMenuList->StartCloseAnimation();
                    PushLevel(MakeButtons(GetFieldContext()));
                }
                SelectMenu(static_cast<MenuType>(tag));
            }));
    const bool isButton = selected != MenuType::None && selected != MenuType::Root;
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(isButton ? selected : MenuType::BuildUp));
    UpdateInputButtonHint();
}

void PartnerBuildUpMenuMain::UpdateInputButtonHint() {
    using Type = LegacyUIMenuInputButtonHintType;
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints)
        return;
    if (_menu != MenuType::BuildUp)
        _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    else
        _overlay->SetHints(
            {{Type::MenuConfirm, &FieldMessageResource::itemMenuMessage, ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE},
             {Type::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK},
             {Type::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_FILTER_BUTTON}});
    const UIItemListData* const row = _uiBuildItemList->GetList().GetListViewSelectCursorData();
    if (_menu == MenuType::BuildUp)
        hints->SetHintEnableColor(Type::MenuConfirm, row && row->uniqueData->stack > 0);
    else if (_menu == MenuType::LimitBreak)
        hints->SetHintEnableColor(Type::MenuConfirm, _canPayLimit);
}

} // namespace game
