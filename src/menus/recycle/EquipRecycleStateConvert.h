#pragma once

#include "menus/recycle/EquipRecycleState.h"

#include <string>

namespace game {

// Turns equipment into materials, as much at once as the player picks.
class EquipRecycleStateConvert final : public EquipRecycleState {
public:
    using EquipRecycleState::EquipRecycleState;

    void Begin() override;
    void Update() override;
    void OnChangedBag() override;
    void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) override;

    void OnPointerUpConvertButton();

private:
    void UpdateConvertButton();
    std::string GetRareNames() const; // of what is picked, one below the other
    void ConfirmTrade();
    void SendConvertReq();
};

} // namespace game
