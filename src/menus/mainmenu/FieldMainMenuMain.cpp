/*
 * Lets the player pick a destination from the main list or the shortcut list and keeps the choice
 * for the caller. The side panel's buttons switch between the lists through ShowList, which loads
 * the rows anew. During a tutorial, one entry stays usable and switching is blocked. A choice is
 * stored in _result before the menu closes.
 */
#include "menus/mainmenu/FieldMainMenuMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/mainmenu/FieldMainMenuResultType.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>

namespace game {

void FieldMainMenuMain::Start(const FieldContext& fieldContext) {
    const Message& messages = fieldContext.messageResource->systemMenuMessage;
    // The button's tag is the MenuType value itself, which OnPushedButton casts back.
    AddButton(MainMenuList, SideMenuIcon::General,
              messages.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_MAIN_MENU));
    AddButton(CourseMenuList, SideMenuIcon::General,
              messages.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_COURSE_MENU));
    Open(fieldContext);
}

void FieldMainMenuMain::CreateWidgets() {
    _list.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *GetFieldContext().uiCreator);
    _list->onChosen = [this](const UIFieldMainMenuItemData& entry) {
        // Choosing an unavailable entry has no effect, and the menu stays open.
        if (!entry.IsEnabled())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Without a choice this keeps its initial value None, which tells the caller that the
        // player has cancelled.
        _result = entry.itemType;
        Close();
    };
    ShowList(MainMenuList);
    _list->StartOpenAnimation();
}

void FieldMainMenuMain::OnPushedButton(std::int32_t tag) {
    const bool isTutorial =
        UIFieldMainMenuItemDataList::GetTutorialEntry(*GetFieldContext().sceneList) != FieldMainMenuResultType::None;
    // Skipping the current list keeps its scroll position, since ShowList would replace the rows.
    if (tag != _menuType && !isTutorial)
        ShowList(static_cast<MenuType>(tag));
}

void FieldMainMenuMain::ShowList(MenuType type) {
    const FieldContext& context = GetFieldContext();
    _menuType = type;
    SelectButton(type);
    UIFieldMainMenuItemDataList list;
    if (type == MainMenuList)
        list.LoadMainMenuList(context);
    else
        list.LoadCourseMenuList(context);

    const FieldMainMenuResultType wanted = list.GetTutorialEntry(*context.sceneList);
    const bool isTutorial = wanted != FieldMainMenuResultType::None;
    if (isTutorial)
        for (UIFieldMainMenuItemData& entry : list.records)
            if (entry.itemType != wanted)
                entry.menuTransitionResult = UIFieldMainMenuItemData::MenuTransitionResult::Failed;
    // The position has to be found before the records are moved away below. Outside a tutorial,
    // wanted is None, which no record has, so the list isn't scrolled.
    const auto found = std::ranges::find(list.records, wanted, &UIFieldMainMenuItemData::itemType);
    const auto index = static_cast<std::int32_t>(found - list.records.begin());
    const bool hasWanted = found != list.records.end();
    _list->SetRows(std::move(list.records));
    // The player can't scroll during a tutorial, so the wanted entry is brought into view below.
    _list->SetScrollEnabled(!isTutorial);
    if (hasWanted)
        _list->ScrollTo(index);
}

void FieldMainMenuMain::SetWidgetsEnabled(bool enabled) {
    // Does nothing as long as CreateWidgets hasn't created the list.
    if (_list)
        _list->SetEnableControl(enabled);
}

} // namespace game
