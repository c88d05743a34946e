#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// The editor ends.
class HousingEditStateFinish final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void FinishState() override;
};

} // namespace game
