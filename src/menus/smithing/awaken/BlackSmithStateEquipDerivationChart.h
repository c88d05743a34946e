#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/awaken/UIEquipAwakenItemDataList.h"

#include <vector>

namespace game {

// Shows the derivations of equipment, including equipment that the player doesn't own. The base list contains all
// equipment with derivations. The player navigates from an item to its derivations, and back the same way.
class BlackSmithStateEquipDerivationChart final : public BlackSmithState {
public:
    explicit BlackSmithStateEquipDerivationChart(const BlackSmithContext& context);

    void Start() override;
    void End() override;

private:
    // An entry of the navigation history: the list to which the back button returns.
    struct EquipDerivationChartHistoryInfo {
        std::int32_t itemId = 0; // item whose derivations were listed; 0 as in _itemId
        std::int32_t selectedItemId = 0;
        LegacyUIBlackSmithItemList::PrevScrollData prevScrollPos;
    };

    bool UpdateButtons() override;
    void UpdateList() override;
    void ShowChanges();
    void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) override;

    bool IsBase() const { return _itemId == 0; }
    void ShowLevel(std::int32_t itemId);
    void SelectItem(std::int32_t index);
    void GoOn(const UIBlackSmithItemData& row);
    void GoBack();
    std::int32_t FindRow(std::int32_t itemId) const; // -1 if not found

    UIEquipAwakenItemDataList _equipAwakenItemDataList; // the rows while an item's derivations are listed
    std::vector<EquipDerivationChartHistoryInfo> _derivationChartHistory;
    std::int32_t _itemId = 0;         // item whose derivations are listed; 0 for the list of all items with derivations
    std::int32_t _selectedIndex = -1; // the selected row; -1 for none
};

} // namespace game
