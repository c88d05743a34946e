#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Opens the settings of the selected object: its offset within its cells, and whether it falls onto what is below it.
class HousingEditStateBlockSettingMenu final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;

private:
    std::int32_t _targetBlockNumber = -1;
    HousingEditObjectData _before;
};

} // namespace game
