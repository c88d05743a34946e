/*
 * Routes key input in the skill menu and picks the button hints for what is on screen. The key
 * handlers read _menuType when they run, so they follow a change of menu type by themselves. The
 * hints are fixed when UpdateInputButtonHint runs, so it has to be called again after a change of
 * menu type, cursor row or editing state.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "menus/job/LegacyUIJobList.h"
#include "menus/skill/LegacyUIHaveSkillList.h"
#include "menus/skill/SkillMenuMain.h"

namespace game {

void SkillMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const auto hasJobs = [this] { return _menuType == MenuType::JobSkillList; };
    const auto move = [=, this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (hasJobs())
            _uiJobList->InputNavigationMove(event);
        else
            _uiHaveSkillList->InputNavigationMove(event);
    };
    // Submit does nothing in the job list. The handlers copy hasJobs because they outlive this
    // function and its locals.
    const auto submit = [=, this] {
        if (!hasJobs())
            _uiHaveSkillList->InputNavigationSubmit();
    };
    const auto sortOrFilter = [=, this] {
        if (hasJobs())
            OnPointerUpJobFilterButton();
        else
            _overlay->OpenSubMenu([this] { OnPointerUpSortButton(); }, [this] { OnPointerUpFilterButton(); });
    };
    SetKeys({.move = move, .submit = submit, .context2 = sortOrFilter});
}

void SkillMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    using Button = UISkillListData::ButtonType;
    constexpr MenuButtonHint filter{Hint::MenuContext2, &FieldMessageResource::fieldMessage,
                                    FieldMsgNo::FIELD_MSG_FILTER_BUTTON};
    if (_menuType == MenuType::Root)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    if (_menuType == MenuType::JobSkillList)
        return _overlay->SetHints({MenuButtonHints::Back, filter});
    if (_menuType == MenuType::SkillComboList)
        return _overlay->SetHints({MenuButtonHints::Back, MenuButtonHints::SubMenu});
    // Without a row under the cursor the button counts as Invisible, which makes the confirm
    // hint's last value false. While editing, such a row still gets the "set" text, because only
    // Remove has a text of its own.
    const UISkillListData* const row = _uiHaveSkillList->GetListViewSelectCursorData();
    const Button button = row ? row->buttonType : Button::Invisible;
    _overlay->SetHints({{Hint::MenuConfirm, &FieldMessageResource::skillMenuMessage,
                         !IsEditing()               ? SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_LEVELUP
                         : button == Button::Remove ? SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE
                                                    : SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET,
                         button != Button::Invisible},
                        MenuButtonHints::Back,
                        MenuButtonHints::SubMenu});
}

} // namespace game
