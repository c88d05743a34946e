#pragma once

#include "field/housing/edit/state/HousingEditStatePlaceBlock.h"

namespace game {

// Moves an object that is already in the room.
class HousingEditStateMoveLocatedBlock final : public HousingEditStatePlaceBlock {
public:
    using HousingEditStatePlaceBlock::HousingEditStatePlaceBlock;

    void InitializeState() override;
    void FinishState() override;

private:
    void Place() override;
    void Cancel() override;
};

} // namespace game
