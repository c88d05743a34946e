#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Walkthrough mode: the player walks through the room like a visitor, and can use its objects.
class HousingEditStateWalkThrough final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;
};

} // namespace game
