#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Chooses the object to place next.
class HousingEditStateSelectUseBlock final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;
};

} // namespace game
