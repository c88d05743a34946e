#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// The player chooses what to place next.
class HousingEditStateSelectUseBlock final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;
};

} // namespace game
