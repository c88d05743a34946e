#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/growth/GrowthMenu.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using GrowthHint = LegacyUIMenuInputButtonHintType;

} // namespace

void GrowthMenu::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (UISimpleButtonListMenu* const list = GetButtonList())
            list->InputNavigationMove(event);
        else
            _uiList->InputNavigationMove(event);
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (UISimpleButtonListMenu* const list = GetButtonList())
            list->InputNavigationSubmit();
        else
            _uiList->InputNavigationSubmit();
    });
    _inputNavigation->SetContext1Callback([this] {
        if (_state == State::List)
            OnPushedChange();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_state == State::List)
            OpenSubMenu();
    });
    _uiList->SetListViewShowSelectCursor(true);
}

UISimpleButtonListMenu* GrowthMenu::GetButtonList() const {
    return _state == State::Root ? _uiRootMenuList.get() : _state == State::SubMenu ? _uiSubMenuList.get() : nullptr;
}

// The pages have a list of their own, in place of the side panel's buttons.

void GrowthMenu::OpenRootMenu() {
    if (_uiList->IsOpen())
        _uiList->StartCloseAnimation();
    if (_uiInfo->IsOpen())
        _uiInfo->StartCloseAnimation();
    if (!_uiRootMenuList) {
        _uiRootMenuList = CreateMenuButtonList(GetFieldContext(), _pages, [this](std::int32_t page) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _uiRootMenuList->StartCloseAnimation();
            PushLevel(_pages);
            SelectPage(page);
        });
        LocateObjects();
    }
    _uiRootMenuList->StartOpenAnimation(_page == 0 ? _pages[0].tag : _page);
    _page = 0;
    _state = State::Root;
    UpdateInputButtonHint();
}

void GrowthMenu::OpenSubMenu() {
    const std::vector<SideMenuButtonData> entries = MakeSubMenu();
    if (entries.empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (_uiSubMenuList) // that of another page
        _uiSubMenuList->Destroy();
    _uiSubMenuList = CreateMenuButtonList(GetFieldContext(), entries, [this](std::int32_t type) {
        CloseSubMenu();
        OnPushedSubMenu(type);
    });
    LocateObjects();
    _uiSubMenuList->SetListViewDefaultSelectCursorAndScroll();
    _uiSubMenuList->StartOpenAnimation();
    _state = State::SubMenu;
    UpdateInputButtonHint();
}

// Out of the sub-menu first, which is no page.
bool GrowthMenu::CanGoBack() {
    const bool hasSubMenu = _state == State::SubMenu;
    if (hasSubMenu)
        CloseSubMenu();
    return !hasSubMenu;
}

void GrowthMenu::CloseSubMenu() {
    _uiSubMenuList->StartCloseAnimation();
    _state = State::List;
    UpdateInputButtonHint();
}

// The hints

void GrowthMenu::UpdateInputButtonHint() {
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints)
        return;
    if (_state != State::List)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    const Message& common = GetFieldContext().messageResource->commonMessage;
    const Row* const row = _uiList->GetListViewSelectCursorData();
    const bool canConfirm = row && !row->buttonText.empty();
    const auto add = [&](GrowthHint type, const std::string& text) {
        hints->AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(type), text);
    };
    hints->ClearHint();
    add(GrowthHint::MenuConfirm,
        canConfirm ? row->buttonText : common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_CONFIRM));
    add(GrowthHint::MenuBack, common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_BACK));
    if (_uiInfo->IsChangeButtonActive())
        add(GrowthHint::MenuContext1, GetText(_design.texts.change));
    if (!MakeSubMenu().empty())
        add(GrowthHint::MenuContext2, common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_SUB_MENU));
    hints->Apply();
    hints->SetHintEnableColor(GrowthHint::MenuConfirm, canConfirm);
}

} // namespace game
