#pragma once

#include "menus/status/StatusMenuState.h"

namespace game {

enum class EquipsIndex;

// The screen on which the player moves weapons and jewellery to where they look best.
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
