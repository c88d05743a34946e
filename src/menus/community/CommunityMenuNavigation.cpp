#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/CommunityPage.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

InputControlType CommunityMenuMain::GetControl() const {
    return _isTouch ? InputControlType::Touchscreen : InputControlType::Keyboard;
}

void CommunityMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    _uiRootMenuList =
        AddPageList(MakeButtons(context), [this](std::int32_t tag) { SelectMenu(static_cast<MenuType>(tag)); });
    _inputNavigation.emplace(*context.saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (UISimpleButtonListMenu* const list = GetButtonList())
            return list->InputNavigationMove(event);
        GetPage()->InputNavigationMove(event);
        UpdateHints();
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (UISimpleButtonListMenu* const list = GetButtonList())
            list->InputNavigationSubmit();
        else
            GetPage()->InputNavigationSubmit();
    });
    _inputNavigation->SetCancelCallback([this] { // of the lists, the side panel hears it
        if (GetButtonList())
            return false;
        if (!GetPage()->GoBack()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            PopLevel();
        }
        return true;
    });
    _inputNavigation->SetContext1Callback([this] {
        if (!GetButtonList())
            GetPage()->OnContext1();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (!GetButtonList())
            GetPage()->OnContext2();
    });
}

UISimpleButtonListMenu* CommunityMenuMain::GetButtonList() const {
    return _menuType == MenuType::Root ? _uiRootMenuList : GetPage() ? nullptr : _uiSystemMenu;
}

void CommunityMenuMain::OpenRootMenu(MenuType selected) {
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    UpdateHints();
}

void CommunityMenuMain::UpdateHints() {
    if (_isTouch)
        return;
    CommunityPage* const page = GetPage();
    if (!page)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    using Hint = LegacyUIMenuInputButtonHintType;
    _overlay->SetHints(page->GetHints());
    LegacyUIMenuInputButtonHintList& hints = *_overlay->GetHintList();
    if (const std::int32_t text = page->GetConfirmText())
        hints.SetHintName(Hint::MenuConfirm, GetFieldContext().messageResource->friendListMenuMessage.GetMessage(text));
    hints.SetHintEnableColor(Hint::MenuConfirm, page->CanConfirm());
    hints.Apply();
}

} // namespace game
