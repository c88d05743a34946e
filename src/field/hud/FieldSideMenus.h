#pragma once

#include "field/hud/FieldSideMenu.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class UICanvas;

// The round buttons at the left edge of the field's screen, which open all menus: characters and items, the partner's
// services, quests, and shortcuts to services that are otherwise only available at certain places. Hidden while the
// side panel is open.
class FieldSideMenus {
public:
    enum MenuButton : std::size_t { MainMenu, SubMenu, NaviMenu, CourseMenu, Max };

    FieldSideMenus(UICanvas& canvas, const LegacyUICreator& uiCreator, FieldMain& field);
    void Destroy();

    void Update(); // once a frame while no level of the side panel is open
    void SetActive(bool active);
    void SetEnabled(MenuButton button, bool enabled); // in a group battle, only the main menu's button can be enabled
    engine::RectTransform& GetTransform(MenuButton button) const { return _buttons[button].button.GetTransform(); }
    engine::RectTransform* GetQuestEntry(); // the entry that opens the quest menu; null while it isn't visible
    void TotalizedEnableStatedChanged(bool enabled);
    void OnWalkStart() { _menu.UpdateEnabled(); }
    void OpenCourseMenu() { _menu.Open(GetCourseMenu()); } // opens the menu of service shortcuts
    void LocateObjects();

private:
    struct Button {
        LegacyUIRawImageButton button;
        LegacyUIRawImage text;
    };
    using Entry = FieldSideMenu::Entry;

    Button CreateButton(UICanvas& canvas, const LegacyUICreator& uiCreator, std::size_t index) const;
    void Open(MenuButton button);
    bool UpdateMenuKeys();
    void UpdateBackKey();
    std::vector<Entry> GetNaviMenu();
    std::vector<Entry> GetOtherMenu();
    std::vector<Entry> GetCourseMenu();
    std::vector<Entry> GetCharacterCreateMenu();
    std::vector<Entry> GetMarketMenu();

    FieldMain& _field;
    std::vector<Button> _buttons;
    FieldSideMenu _menu, _subMenu; // the first level, and the one that it opens
    MenuButton _opened = Max;      // the button that opened the first level
    PressListener _listener{PressListener::Kind::Back};
};

} // namespace game
