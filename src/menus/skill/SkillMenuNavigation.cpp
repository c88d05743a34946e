#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/job/LegacyUIJobList.h"
#include "menus/skill/LegacyUIHaveSkillList.h"
#include "menus/skill/SkillMenuMain.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using SkillHint = LegacyUIMenuInputButtonHintType;

constexpr MenuButtonHint skillMenuHint(SkillHint type, std::int32_t text) {
    return {type, &FieldMessageResource::skillMenuMessage, text};
}
constexpr MenuButtonHint skillBackHint{SkillHint::MenuBack, &FieldMessageResource::commonMessage,
                                       CommonMsgNo::COMMON_MSG_MENU_BACK},
    skillSubMenuHint{SkillHint::MenuContext2, &FieldMessageResource::commonMessage,
                     CommonMsgNo::COMMON_MSG_MENU_SUB_MENU},
    jobFilterHint{SkillHint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_FILTER_BUTTON};

} // namespace

void SkillMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const auto& event) { OnInputNavigationMove(event); });
    _inputNavigation->SetSubmitCallback([this] { OnInputNavigationSubmit(); });
    _inputNavigation->SetCancelCallback([this] { return CloseSubMenuByKey(); });
    _inputNavigation->SetContext2Callback([this] { OnInputNavigationContext2(); });
}

void SkillMenuMain::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    if (_isTouch)
        return;
    if (GetButtonList())
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    if (target == InputControlTarget::JobList) {
        _uiJobList->SetListViewShowSelectCursor(true);
        return _overlay->SetHints({skillBackHint, jobFilterHint});
    }
    _uiHaveSkillList->SetListViewShowSelectCursor(true);
    if (_menuType == MenuType::SkillComboList)
        return _overlay->SetHints({skillBackHint, skillSubMenuHint});
    _overlay->SetHints(
        {skillMenuHint(SkillHint::MenuConfirm, _menuType == MenuType::SkillLevelUp
                                                   ? SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_LEVELUP
                                                   : SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET),
         skillBackHint, skillSubMenuHint});
    UpdateInputButtonHint();
}

// The hints

void SkillMenuMain::UpdateInputButtonHint() {
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints || _inputControlTarget != InputControlTarget::HaveSkillList || _menuType == MenuType::SkillComboList)
        return;
    using Button = UISkillListData::ButtonType;
    const UISkillListData* const row = _uiHaveSkillList->GetListViewSelectCursorData();
    const Button button = row ? row->buttonType : Button::Invisible;
    if (IsEditing())
        hints->SetHintName(SkillHint::MenuConfirm,
                           GetText(button == Button::Remove ? SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE
                                                            : SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET));
    hints->SetHintEnableColor(SkillHint::MenuConfirm, button != Button::Invisible);
    hints->Apply();
}

// The lists of buttons

UISimpleButtonListMenu* SkillMenuMain::GetButtonList() const {
    return _inputControlTarget == InputControlTarget::RootMenuList  ? _uiRootMenuList
           : _inputControlTarget == InputControlTarget::SubMenuList ? _uiSubMenuList
                                                                    : nullptr;
}

void SkillMenuMain::OpenRootMenu(MenuType selected) {
    if (!_uiRootMenuList)
        _uiRootMenuList = AddPageList(MakeButtons(GetFieldContext()),
                                      [this](std::int32_t tag) { SelectMenu(static_cast<MenuType>(tag)); });
    _uiRootMenuList->StartOpenAnimation(
        static_cast<std::int32_t>(selected == MenuType::None ? MenuType::EditPlayerDeck : selected));
    SetInputControlTarget(InputControlTarget::RootMenuList);
}

void SkillMenuMain::OpenSubMenu() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SetEnableControl(false);
    if (!_uiSubMenuList) {
        const auto open = [this](void (SkillMenuMain::*popup)()) {
            return [this, popup] {
                CloseSubMenu();
                (this->*popup)();
            };
        };
        _uiSubMenuList =
            AddButtonList(CreateSortFilterButtonList(GetFieldContext(), open(&SkillMenuMain::OnPointerUpSortButton),
                                                     open(&SkillMenuMain::OnPointerUpFilterButton)));
    }
    _uiSubMenuList->SetListViewDefaultSelectCursorAndScroll();
    _uiSubMenuList->StartOpenAnimation();
    SetInputControlTarget(InputControlTarget::SubMenuList);
}

void SkillMenuMain::CloseSubMenu() {
    SetEnableControl(true);
    _uiSubMenuList->StartCloseAnimation();
    SetInputControlTarget(InputControlTarget::HaveSkillList);
}

// The keys

void SkillMenuMain::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (UISimpleButtonListMenu* const list = GetButtonList())
        return list->InputNavigationMove(event);
    if (_inputControlTarget == InputControlTarget::JobList)
        return _uiJobList->InputNavigationMove(event);
    _uiHaveSkillList->InputNavigationMove(event);
    UpdateInputButtonHint();
}

void SkillMenuMain::OnInputNavigationSubmit() {
    if (UISimpleButtonListMenu* const list = GetButtonList())
        list->InputNavigationSubmit();
    else if (_inputControlTarget == InputControlTarget::HaveSkillList)
        _uiHaveSkillList->InputNavigationSubmit();
}

bool SkillMenuMain::CloseSubMenuByKey() {
    if (_inputControlTarget != InputControlTarget::SubMenuList)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    CloseSubMenu();
    return true;
}

void SkillMenuMain::OnInputNavigationContext2() {
    if (_inputControlTarget == InputControlTarget::HaveSkillList)
        OpenSubMenu();
    else if (_inputControlTarget == InputControlTarget::JobList)
        OnPointerUpJobFilterButton();
}

} // namespace game
