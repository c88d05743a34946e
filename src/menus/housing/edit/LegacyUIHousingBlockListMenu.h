#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "menus/housing/edit/LegacyUIHousingBlockListItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUITabRow.h"

#include <vector>

namespace game {

class FieldMessageResource;

// Selects the object to place, from the player's inventory.
//
//     menu.Open(inventory, selected);
//     ... // once per frame
//     menu.Update();
//     if (menu.GetPushedDecision())
//         selected = menu.GetSelectedBlock();
class LegacyUIHousingBlockListMenu {
public:
    LegacyUIHousingBlockListMenu(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                 const FieldMessageResource& message); // the menu is initially hidden
    void Destroy() { _list.Destroy(); }

    // Both arguments must outlive the open menu.
    void Open(std::vector<HousingBlockItemData>& inventory, HousingBlockItemData* selected);
    void Close() { _list.StartCloseAnimation(); }
    bool GetPushedCancel() const; // whether Cancel was pressed, by touch or key
    bool GetPushedDecision() const;
    HousingBlockItemData* GetSelectedBlock() const { return _selected; } // null if no object is selected
    void Update();                                                       // call once per frame while the menu is open

private:
    void ShowTab(std::int32_t tab);
    void ShowSelected();

    UIResourceManager _icons{32}, _detailIcons{1};
    LegacyUIListWindow<HousingBlockItemData*, LegacyUIHousingBlockListItem> _list;
    LegacyUITabRow _tabs;
    LegacyUIHousingBlockDetail _detail;
    std::vector<HousingBlockItemData>* _inventory = nullptr;
    HousingBlockItemData* _selected = nullptr;
    std::int32_t _tab = 0;
};

} // namespace game
