/*
 * Adds keyboard and gamepad control to the guild menu. A list stands in for the side panel's
 * buttons, and input goes to it while it is shown, or else to the open page. Choosing an entry
 * adds a side panel level before the selection, so that the back key returns one step at a time.
 */
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "field/FieldContext.h"
#include "menus/guild/BondMenuState.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {

void BondMenuMain::InitInputNavigation() {
    // Without the list and the navigation, later code skips both by testing for null.
    if (_isTouch)
        return;
    _uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
        *_fieldContext->uiCreator);
    _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Must come before SelectMenu, which replaces `_menuType`. Choosing BondSupport in the
        // list of BondHideoutInfo pushes the buttons of BondHideoutInfo, and then shows the list
        // of BondSupport.
        PushLevel(GetButtons(_menuType));
        SelectMenu(static_cast<MenuType>(data.itemType));
    };
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (HasRootMenu())
            _uiRootMenuList->InputNavigationMove(event);
        else if (_screen)
            _screen->OnInputNavigationMove(event);
    };
    const auto submit = [this] {
        if (HasRootMenu())
            _uiRootMenuList->InputNavigationSubmit();
        else if (_screen)
            _screen->OnInputNavigationSubmit();
    };
    const auto context1 = [this] {
        // The list has no use for the context keys, so they only reach an open page.
        if (_screen)
            _screen->OnInputNavigationContext1();
    };
    const auto context2 = [this] {
        if (_screen)
            _screen->OnInputNavigationContext2();
    };
    _inputNavigation.emplace(*_fieldContext->saveData,
                             MenuKeys{.move = move, .submit = submit, .context1 = context1, .context2 = context2});
}

// Replaces the side panel's buttons, which are only reachable by touch.
void BondMenuMain::OpenRootMenu(MenuType level, MenuType selected) {
    // The same list serves all levels, so the entries of the previous one are removed first.
    _uiRootMenuList->ClearData();
    for (SideMenuButtonData& button : GetButtons(level))
        _uiRootMenuList->AddData(button.tag, std::move(button.text));
    _uiRootMenuList->CreateList();
    // Needs the entries to exist, because it disables them by their tag. SelectMenu has already
    // closed the page and set the type, so HasRootMenu is true here.
    SetRootMenuEnableControl();
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(selected));
    _uiRootMenuList->SetListViewShowSelectCursor(true);
    _uiRootMenuList->StartOpenAnimation();
    _uiBondMenu->SetHints(MenuButtonHints::GetForAnswers());
}

} // namespace game
