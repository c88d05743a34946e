/*
 * Routes keyboard and gamepad input in the job menu: it gives the keys to the job list, opens the
 * button lists for choosing a page or a rank, and matches the button hints to the current page. A
 * chosen button's tag goes back through SelectMenu as a MenuType.
 */
#include "core/const/SoundConstant.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/job/JobChangeMenuMain.h"
#include "menus/job/LegacyUIJobList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

void JobChangeMenuMain::InitInputControlTarget() {
    if (!_isTouch)
        SetKeys(*_uiJobList);
}

void JobChangeMenuMain::OpenRootMenu(UISimpleButtonListMenu*& list, std::vector<SideMenuButtonData> buttons,
                                     MenuType selected) {
    // Built only once: later calls reopen the same list and ignore `buttons`. The callback refers
    // to the caller's pointer itself, so `list` has to be a member that outlives it.
    if (!list)
        list = AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, [this, &list](std::int32_t tag) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            list->StartCloseAnimation();
            const auto type = static_cast<MenuType>(tag);
            // Tags 1 and 2 go straight to SelectMenu; from 3 up, a level is pushed first.
            if (type >= MenuType::Job1Rank)
                PushLevel(MakeRankButtons(GetFieldContext()), CloseAllButton::Hidden);
            SelectMenu(type);
        }));
    list->StartOpenAnimation(static_cast<std::int32_t>(selected));
    UpdateInputButtonHint();
}

void JobChangeMenuMain::UpdateInputButtonHint() {
    if (_menuType == MenuType::Root || _menuType == MenuType::RootJobRank)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    // Null without a row under the cursor, which disables the confirm hint.
    const UIJobListData* const row = _uiJobList->GetListViewSelectCursorData();
    _overlay->SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::jobChangeMenuMessage,
                         _menuType == MenuType::JobQuest ? JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER
                                                         : JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE,
                         row && row->buttonType != UIJobListData::ButtonType::None},
                        MenuButtonHints::Back});
}

} // namespace game
