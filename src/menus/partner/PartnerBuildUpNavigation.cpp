#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/partner/LegacyUIPartnerBuildItemList.h"
#include "menus/partner/PartnerBuildUpMenuMain.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

void PartnerBuildUpMenuMain::InitInputControlTarget() {
    const auto filter = [this] {
        if (_menu == MenuType::BuildUp)
            OpenFilter();
    };
    if (!_isTouch)
        SetKeys(_uiBuildItemList->GetList(), {.context2 = filter});
}

void PartnerBuildUpMenuMain::OpenRootMenu(MenuType selected) {
    if (!_uiRootMenuList)
        _uiRootMenuList = AddButtonList(
            CreateMenuButtonList(GetFieldContext(), MakeButtons(GetFieldContext()), [this](std::int32_t tag) {
                SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                if (static_cast<MenuType>(tag) != MenuType::Reset) { // Reset only opens a prompt over the list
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
    using Hint = LegacyUIMenuInputButtonHintType;
    const UIItemListData* const row = _uiBuildItemList->GetList().GetListViewSelectCursorData();
    if (_menu == MenuType::BuildUp)
        _overlay->SetHints(
            {{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage, ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE,
              row && row->uniqueData->stack > 0},
             MenuButtonHints::Back,
             {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_FILTER_BUTTON}});
    else
        _overlay->SetHints(
            {MenuButtonHints::Confirm.EnabledIf(_menu != MenuType::LimitBreak || _canPayLimit), MenuButtonHints::Back});
}

} // namespace game
