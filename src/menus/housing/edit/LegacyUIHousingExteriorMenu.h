#pragma once

#include "field/housing/HousingRoom.h"
#include "menus/housing/edit/LegacyUIHousingChoiceWindow.h"
#include "ui/widgets/button/LegacyUITabRow.h"

namespace game {

enum class HousingUnlockCategory;
struct FieldContext;

// Selects the room's landscape, ceiling, walls and floor, on a tab each.
class LegacyUIHousingExteriorMenu {
public:
    enum TabType : std::int32_t { Landscape = 0, Ceiling = 1, Wall = 2, Floor = 3, Max = 4 };

    LegacyUIHousingExteriorMenu(UICanvas& canvas, const FieldContext& context); // initially hidden
    void Destroy() { window.Destroy(); }

    void SetExterior(const HousingRoomId& ids) { _ids = ids; }
    const HousingRoomId& GetExterior() const { return _ids; } // including the player's selection
    void ShowTab(TabType tab);                                // call it again after a purchase
    TabType GetTab() const { return _tabType; }
    void Update(); // call once per frame while the menu is open
    void SetEnableControl(bool enabled);

    static std::int32_t HousingRoomId::*GetPart(TabType tab);
    static HousingUnlockCategory GetCategory(TabType tab);
    static const std::string& GetPartName(std::int32_t id, TabType tab, const FieldContext& context);

    LegacyUIHousingChoiceWindow<LegacyUIHousingExteriorListItem> window;

private:
    const FieldContext& _context;
    LegacyUITabRow _tabs;
    TabType _tabType = Floor;
    HousingRoomId _ids;
};

} // namespace game
