#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// The idle state: the player looks around, and chooses the next action.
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
