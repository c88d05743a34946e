#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/growth/GrowthMenu.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using GrowthHint = LegacyUIMenuInputButtonHintType;

engine::RectTransform& GetGrowthHintParent() {
    return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform();
}

void OpenButtons(UISimpleButtonListMenu& list, const std::vector<SideMenuButtonData>& buttons, std::int32_t selected) {
    list.ClearData();
    for (const SideMenuButtonData& button : buttons)
        list.AddData(button.tag, button.text);
    list.CreateList();
    list.SetListViewDefaultSelectCursorAndScrollByType(selected);
    list.SetListViewShowSelectCursor(true);
    list.StartOpenAnimation();
}

} // namespace

void GrowthMenu::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    _inputNavigation.emplace(*context.saveData);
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
    _uiInputButtonHintList =
        std::make_unique<LegacyUIMenuInputButtonHintList>(GetGrowthHintParent(), *context.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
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
        _uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(GetGrowthHintParent(), *GetFieldContext().uiCreator);
        _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _uiRootMenuList->StartCloseAnimation();
            PushLevel(_pages);
            SelectPage(data.itemType);
        };
        LocateObjects();
    }
    OpenButtons(*_uiRootMenuList, _pages, _page == 0 ? _pages[0].tag : _page);
    _page = 0;
    _state = State::Root;
    UpdateInputButtonHint();
}

void GrowthMenu::OpenSubMenu() {
    const std::vector<SideMenuButtonData> entries = MakeSubMenu();
    if (entries.empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_uiSubMenuList) {
        _uiSubMenuList = std::make_unique<UISimpleButtonListMenu>(GetGrowthHintParent(), *GetFieldContext().uiCreator);
        _uiSubMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
            CloseSubMenu();
            OnPushedSubMenu(data.itemType);
        };
        LocateObjects();
    }
    OpenButtons(*_uiSubMenuList, entries, entries[0].tag);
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
    ReturnToList();
}

// The hints

void GrowthMenu::ShowHints(MenuButtonHints::List hints) {
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource, hints);
}

void GrowthMenu::UpdateInputButtonHint() {
    if (!_uiInputButtonHintList)
        return;
    if (_state != State::List)
        return ShowHints(MenuButtonHints::GetForAnswers(true));
    const Message& common = GetFieldContext().messageResource->commonMessage;
    const Row* const row = _uiList->GetListViewSelectCursorData();
    const bool canConfirm = row && !row->buttonText.empty();
    const auto add = [&](GrowthHint type, const std::string& text) {
        _uiInputButtonHintList->AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(type), text);
    };
    _uiInputButtonHintList->ClearHint();
    add(GrowthHint::MenuConfirm,
        canConfirm ? row->buttonText : common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_CONFIRM));
    add(GrowthHint::MenuBack, common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_BACK));
    if (_uiInfo->IsChangeButtonActive())
        add(GrowthHint::MenuContext1, GetText(_design.texts.change));
    if (!MakeSubMenu().empty())
        add(GrowthHint::MenuContext2, common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_SUB_MENU));
    _uiInputButtonHintList->Apply();
    _uiInputButtonHintList->SetHintEnableColor(GrowthHint::MenuConfirm, canConfirm);
}

} // namespace game
