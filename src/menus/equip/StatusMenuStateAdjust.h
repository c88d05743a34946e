#pragma once

#include "menus/status/StatusMenuState.h"

namespace game {

enum class EquipsIndex;

// The page to adjust the placement of weapons and accessories on the model.
class StatusMenuStateAdjust final : public StatusMenuState {
public:
    using StatusMenuState::StatusMenuState;

    void Start() override;
    void End() override;
    void Update() override;
    void TakeBackChanges() override { CloseAdjustment(); }
    void ChangeCharacter() override;
    void OnChangedPossessions() override;
    void OnLoadedModel() override;

private:
    void OnPointerUpEquipParts(EquipsIndex part);
    void OnPointerUpDecisionButton();
    void CloseAdjustment();
};

} // namespace game
