#pragma once

#include "field/housing/edit/state/HousingEditStatePlaceBlock.h"

#include <memory>

namespace game {

// Places new objects in the room.
class HousingEditStateSelectNewBlock final : public HousingEditStatePlaceBlock {
public:
    using HousingEditStatePlaceBlock::HousingEditStatePlaceBlock;

    void InitializeState() override;
    void FinishState() override;

private:
    void Place() override;
    void Cancel() override;

    std::unique_ptr<HousingBlock> _preview; // not part of the room yet
};

} // namespace game
