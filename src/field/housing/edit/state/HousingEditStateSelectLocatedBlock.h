#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Shows a radial menu with the actions for the selected object.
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
