#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// The player walks through the room as visitors will, and can use what stands there.
class HousingEditStateWalkThrough final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;
};

} // namespace game
