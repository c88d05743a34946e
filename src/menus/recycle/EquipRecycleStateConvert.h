#pragma once

#include "menus/recycle/EquipRecycleState.h"

#include <string>

namespace game {

// Turns equipment into materials, as many pieces at once as the player has picked.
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
    std::string GetRareNames() const; // names of the rare pieces that are picked, one in each line
    void ConfirmTrade();
    void SendConvertReq();
};

} // namespace game
