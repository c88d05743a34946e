#pragma once

#include "menus/SidePanelMenu.h"
#include "menus/mainmenu/LegacyUIFieldMainMenuItem.h"
#include "menus/mainmenu/UIFieldMainMenuItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <optional>

namespace game {

// Selects a menu from one of two lists: the main menu, and the shortcuts. The field then opens it.
class FieldMainMenuMain final : public SidePanelMenu {
public:
    void Start(const FieldContext& fieldContext);
    FieldMainMenuResultType GetResult() const { return _result; } // None if the player has cancelled

private:
    enum MenuType { MainMenuList = 1, CourseMenuList = 2 }; // tags of the side panel's buttons

    void CreateWidgets() override;
    void DestroyWidgets() override { _list->Destroy(); }
    void LocateObjects() override { _list->LocateObject(); }
    void UpdateMenu() override { _list->Update(); }
    void OnPushedButton(std::int32_t tag) override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override { _list->StartCloseAnimation(); }
    bool IsAnimation() const override { return _list->IsAnimation(); }
    void ShowList(MenuType type);

    std::optional<LegacyUIListWindow<UIFieldMainMenuItemData, LegacyUIFieldMainMenuItem>> _list;
    MenuType _menuType{};
    FieldMainMenuResultType _result{};
};

} // namespace game
