#pragma once

#include "menus/recycle/EquipRecycleState.h"

#include <string>

namespace game {

// Converts the selected pieces of equipment into materials.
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
    std::string GetRareNames() const; // names of the selected rare pieces, one per line
    void ConfirmTrade();
    void SendConvertReq();
};

} // namespace game
