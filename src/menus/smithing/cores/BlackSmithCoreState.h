#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"

namespace game {

// Base class of the two pages with a list of cores.
class BlackSmithCoreState : public BlackSmithState {
protected:
    explicit BlackSmithCoreState(const BlackSmithContext& context);

    virtual void LoadCores() = 0; // loads the cores that match the filter
    virtual void CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const = 0;

    void UpdateList() override; // refills the list of cores
    // Refills the list without scrolling, and moves the cursor to the row with this type of core.
    void UpdateCores(const UniqueItemData* core);
    void SetCursor(const UniqueItemData* core); // keeps the cursor's position if the list has no core of this type
    bool UpdateSortFilterButtons();
    void OnPointerUpFilterButton() override;
    void OnPointerUpSortButton() override;
    void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _coreList.InputNavigationMove(event);
    }
    void SubmitCursor() override { _coreList.InputNavigationSubmit(); }
    void OnUpdateInputButtonHint() override;

    LegacyUIEquipSlotCoreItemList& _coreList;
};

} // namespace game
