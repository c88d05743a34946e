#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/awaken/UIEquipAwakenItemDataList.h"

#include <vector>

namespace game {

// Shows what comes of what, also of equipment that the player doesn't have. One goes from an item to what it becomes,
// and on from there, and comes back the same way.
class BlackSmithStateEquipDerivationChart final : public BlackSmithState {
public:
    explicit BlackSmithStateEquipDerivationChart(const BlackSmithContext& context);

    void Start() override;
    void End() override;

private:
    // Where the player went on from.
    struct EquipDerivationChartHistoryInfo {
        std::int32_t itemId = 0; // whose derivations were listed; 0 for the first list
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
    std::int32_t FindRow(std::int32_t itemId) const; // -1 when it isn't there

    UIEquipAwakenItemDataList _equipAwakenItemDataList; // of the level that is seen, but for the first
    std::vector<EquipDerivationChartHistoryInfo> _derivationChartHistory;
    std::int32_t _itemId = 0;         // whose derivations are listed; 0 for the first list
    std::int32_t _selectedIndex = -1; // of the list
};

} // namespace game
