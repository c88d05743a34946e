#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// The player looks over the room, and chooses what to do next.
class HousingEditStateIdle final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void SelectGrid(const HousingGridPosition& cell) override;

private:
    bool OpenState();
    void ChangeLocateMode();
    void SelectLocatedGrid(const HousingGridPosition& cell, std::int32_t number);
    void SelectNewGrid(const HousingGridPosition& cell);
};

} // namespace game
