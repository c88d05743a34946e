#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/job/JobChangeMenuMain.h"
#include "menus/job/LegacyUIJobList.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

void JobChangeMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const auto& event) {
        if (UISimpleButtonListMenu* const list = GetButtonList())
            list->InputNavigationMove(event);
        else
            _uiJobList->InputNavigationMove(event);
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (UISimpleButtonListMenu* const list = GetButtonList())
            list->InputNavigationSubmit();
        else
            _uiJobList->InputNavigationSubmit();
    });
}

UISimpleButtonListMenu* JobChangeMenuMain::GetButtonList() const {
    return _menuType == MenuType::Root          ? _uiRootMenuList
           : _menuType == MenuType::RootJobRank ? _uiRankMenuList
                                                : nullptr;
}

void JobChangeMenuMain::OpenRootMenu(UISimpleButtonListMenu*& list, std::vector<SideMenuButtonData> buttons,
                                     MenuType selected) {
    if (!list)
        list = AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, [this, &list](std::int32_t tag) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            list->StartCloseAnimation();
            const auto type = static_cast<MenuType>(tag);
            if (type >= MenuType::Job1Rank)
                PushLevel(MakeRankButtons(GetFieldContext()), false);
            SelectMenu(type);
        }));
    list->StartOpenAnimation(static_cast<std::int32_t>(selected));
    UpdateInputButtonHint();
}

// The hints

void JobChangeMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    if (_isTouch)
        return;
    if (GetButtonList())
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    _overlay->SetHints({{Hint::MenuConfirm, &FieldMessageResource::jobChangeMenuMessage,
                         _menuType == MenuType::JobQuest ? JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER
                                                         : JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE},
                        {Hint::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK}});
    const UIJobListData* const row = _uiJobList->GetListViewSelectCursorData();
    _overlay->GetHintList()->SetHintEnableColor(Hint::MenuConfirm,
                                                row && row->buttonType != UIJobListData::ButtonType::None);
}

} // namespace game
