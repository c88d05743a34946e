#pragma once

#include "field/housing/edit/HousingEditStateBase.h"
#include "menus/housing/edit/LegacyUIHousingSelectMenu.h"

namespace game {

// The player looks for a place for something. It follows every touch, and can be turned.
class HousingEditStatePlaceBlock : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void Update() override;
    void SelectGrid(const HousingGridPosition& cell) override;

protected:
    void StartPlacing(HousingBlock& block, LegacyUIHousingSelectMenu::Mode mode); // which stays until the state ends
    virtual void Place() = 0;                                                     // only called where the block fits
    virtual void Cancel() = 0;

    HousingBlock* _block = nullptr;
};

} // namespace game
