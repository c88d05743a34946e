#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// An object in the room is selected; a radial menu around it offers its actions.
class HousingEditStateSelectLocatedBlock final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void SelectGrid(const HousingGridPosition& cell) override;

private:
    std::int32_t _blockNumber = -1;
};

} // namespace game
