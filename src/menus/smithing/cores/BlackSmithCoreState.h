#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"

namespace game {

// What both pages with the list of cores do alike.
class BlackSmithCoreState : public BlackSmithState {
protected:
    explicit BlackSmithCoreState(const BlackSmithContext& context);

    virtual void LoadCores() = 0; // by the filter
    virtual void CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const = 0;

    void UpdateList() override;                   // the cores
    void UpdateCores(const UniqueItemData* core); // the list stays where it is, with the cursor on that kind of core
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
