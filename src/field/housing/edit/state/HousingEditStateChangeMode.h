#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Asks whether to switch to walkthrough mode, which begins once the whole room has loaded.
class HousingEditStateChangeModeToWalkthroughMode final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;

private:
    void OpenRoom();
};

// Asks whether to return to the editor.
class HousingEditStateChangeModeToEditMode final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;

private:
    void CloseRoom();
};

} // namespace game
