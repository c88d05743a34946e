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
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

void PartnerBuildUpMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    _inputNavigation.emplace(*context.saveData);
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
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), *context.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
}

void PartnerBuildUpMenuMain::OpenRootMenu(MenuType selected) {
    if (!_uiRootMenuList) {
        _uiRootMenuList =
            CreateMenuButtonList(GetFieldContext(), MakeButtons(GetFieldContext()), [this](std::int32_t tag) {
                SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                if (static_cast<MenuType>(tag) != MenuType::Reset) { // that only asks
                    _uiRootMenuList->StartCloseAnimation();
                    PushLevel(MakeButtons(GetFieldContext()));
                }
                SelectMenu(static_cast<MenuType>(tag));
            });
        LocateObjects();
    }
    const bool isButton = selected != MenuType::None && selected != MenuType::Root;
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(
        static_cast<std::int32_t>(isButton ? selected : MenuType::BuildUp));
    if (!_uiRootMenuList->IsOpen())
        _uiRootMenuList->StartOpenAnimation();
    UpdateInputButtonHint();
}

void PartnerBuildUpMenuMain::UpdateInputButtonHint() {
    using Type = LegacyUIMenuInputButtonHintType;
    if (!_uiInputButtonHintList)
        return;
    const FieldMessageResource& messages = *GetFieldContext().messageResource;
    if (_menu != MenuType::BuildUp)
        MenuButtonHints::Show(_uiInputButtonHintList.get(), messages, MenuButtonHints::GetForAnswers(true));
    else
        MenuButtonHints::Show(
            _uiInputButtonHintList.get(), messages,
            {{Type::MenuConfirm, &FieldMessageResource::itemMenuMessage, ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE},
             {Type::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK},
             {Type::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_FILTER_BUTTON}});
    const UIItemListData* const row = _uiBuildItemList->GetList().GetListViewSelectCursorData();
    if (_menu == MenuType::BuildUp)
        _uiInputButtonHintList->SetHintEnableColor(Type::MenuConfirm, row && row->uniqueData->stack > 0);
    else if (_menu == MenuType::LimitBreak)
        _uiInputButtonHintList->SetHintEnableColor(Type::MenuConfirm, _canPayLimit);
}

} // namespace game
