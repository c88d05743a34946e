#pragma once

#include "menus/SidePanelMenu.h"
#include "menus/mainmenu/LegacyUIFieldMainMenuItem.h"
#include "menus/mainmenu/UIFieldMainMenuItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <optional>

namespace game {

// All menus in two lists, from which one is chosen: the main menu, and the shortcuts. It says which; the field opens it.
class FieldMainMenuMain final : public SidePanelMenu {
public:
    void Start(const FieldContext& fieldContext);
    FieldMainMenuResultType GetResult() const { return _result; } // None unless the player has chosen

private:
    enum MenuType { MainMenuList = 1, CourseMenuList = 2 }; // as the side panel's buttons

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
