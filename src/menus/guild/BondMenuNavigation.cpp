#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "field/FieldContext.h"
#include "menus/guild/BondMenuState.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {

void BondMenuMain::InitInputNavigation() {
    if (_isTouch)
        return;
    _uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
        *_fieldContext->uiCreator);
    _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        PushLevel(GetButtons(_menuType));
        SelectMenu(static_cast<MenuType>(data.itemType));
    };
    _inputNavigation.emplace(*_fieldContext->saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (HasRootMenu())
            _uiRootMenuList->InputNavigationMove(event);
        else if (_screen)
            _screen->OnInputNavigationMove(event);
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (HasRootMenu())
            _uiRootMenuList->InputNavigationSubmit();
        else if (_screen)
            _screen->OnInputNavigationSubmit();
    });
    _inputNavigation->SetContext1Callback([this] {
        if (_screen)
            _screen->OnInputNavigationContext1();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_screen)
            _screen->OnInputNavigationContext2();
    });
}

// In place of the side panel's buttons, which only fingers reach.
void BondMenuMain::OpenRootMenu(MenuType level, MenuType selected) {
    _uiRootMenuList->ClearData();
    for (SideMenuButtonData& button : GetButtons(level))
        _uiRootMenuList->AddData(button.tag, std::move(button.text));
    _uiRootMenuList->CreateList();
    SetRootMenuEnableControl();
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(selected));
    _uiRootMenuList->SetListViewShowSelectCursor(true);
    _uiRootMenuList->StartOpenAnimation();
    _uiBondMenu->SetHints(MenuButtonHints::GetForAnswers(true));
}

} // namespace game
