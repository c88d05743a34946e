#pragma once

#include "field/housing/edit/state/HousingEditStatePlaceBlock.h"

namespace game {

// Something that stands in the room gets another place there.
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
