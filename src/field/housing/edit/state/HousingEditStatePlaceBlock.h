#pragma once

#include "field/housing/edit/HousingEditStateBase.h"
#include "menus/housing/edit/LegacyUIHousingSelectMenu.h"

namespace game {

// Base of the states that place an object. The object follows each touch, and can be rotated.
class HousingEditStatePlaceBlock : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void Update() override;
    void SelectGrid(const HousingGridPosition& cell) override;

protected:
    void StartPlacing(HousingBlock& block, LegacyUIHousingSelectMenu::Mode mode); // `block` must outlive the state
    virtual void Place() = 0; // only called if the block fits at its position
    virtual void Cancel() = 0;

    HousingBlock* _block = nullptr;
};

} // namespace game
