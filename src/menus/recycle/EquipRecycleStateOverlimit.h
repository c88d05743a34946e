#pragma once

#include "menus/recycle/EquipRecycleState.h"

#include <cstdint>

namespace game {

// Shows the recycle menu's page for adding an ability slot to a piece of equipment. The attempt can fail.
class EquipRecycleStateOverlimit final : public EquipRecycleState {
public:
    using EquipRecycleState::EquipRecycleState;

    void Begin() override;
    void Update() override;
    bool GoBack() override;
    void OnChangedBag() override;
    void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) override;

private:
    void OnPointerUpEquipRecycleEquipList(const UIItemListData& row);
    void OnPointerUpEquipRecycleItemList(const UIItemListData& row);
    void ConfirmTrade();
    void SendOverlimitReq();

    std::shared_ptr<UniqueItemData> _piece; // null until one is chosen
    std::int32_t _abilityCount = 0;         // the piece's number of slots when the request was sent
};

} // namespace game
