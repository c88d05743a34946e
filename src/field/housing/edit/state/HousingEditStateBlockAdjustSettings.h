/*
 * Declares the editor state for fine adjustment, which remembers one block and its initial values
 * between entering and leaving.
 */
#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Moves the selected object within its cells.
class HousingEditStateBlockAdjustSettings final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;

private:
    std::int32_t _targetBlockNumber = -1;
    // Exported on entry, before the window can change anything.
    HousingEditObjectData _before;
};

} // namespace game
