#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"

namespace game {

// What the two pages with a list of cores do alike.
class BlackSmithCoreState : public BlackSmithState {
protected:
    explicit BlackSmithCoreState(const BlackSmithContext& context);

    virtual void LoadCores() = 0; // loads the cores that the filter leaves
    virtual void CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const = 0;

    void UpdateList() override; // fills the list of cores
    // Fills the list without scrolling, and puts the cursor onto that kind of core.
    void UpdateCores(const UniqueItemData* core);
    void SetCursor(const UniqueItemData* core); // the cursor stays where it is if there is no core of that kind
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
