#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Something that stands in the room is chosen, and what can be done with it is shown around it.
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
