#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// The player is asked whether to try the room out, which begins once all of it is there.
class HousingEditStateChangeModeToWalkthroughMode final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;

private:
    void OpenRoom();
};

// The player is asked whether to go on furnishing the room.
class HousingEditStateChangeModeToEditMode final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;

private:
    void CloseRoom();
};

} // namespace game
