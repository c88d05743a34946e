#pragma once

#include "menus/recycle/EquipRecycleState.h"

#include <cstdint>
#include <string>

namespace game {

// Adds abilities to a piece of equipment. The player selects an ability slot and a material. If the slot already has an
// ability, the server offers another one, and the player keeps one of the two.
class EquipRecycleStateCustom final : public EquipRecycleState {
public:
    using EquipRecycleState::EquipRecycleState;

    void Begin() override;
    void Update() override;
    bool GoBack() override;
    void OnChangedBag() override;
    void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) override;

private:
    enum class State { BaseEquipSelect, AbilityIndexSelect, RecycleItemSelect };

    UIEquipRecycleAbilityList& GetAbilities() const { return _uiMenu.uiEquipRecycleInfo.abilityList; }
    std::string GetAbilityName(const EquipRecycleEvent& event) const;
    void OnPointerUpEquipRecycleEquipList(const UIItemListData& row);
    void OnPointerUpEquipRecycleAbilityList();
    void OnPointerUpEquipRecycleItemList(const UIItemListData& row);
    void SelectAbility();
    bool HasMaterial() const;
    void SendRecycleReq();
    void Refresh(const EquipRecycleEvent& event);
    void OnRecvAbilityCustom(const EquipRecycleEvent& event);
    void OnRecvReselectionStart(const EquipRecycleEvent& event);
    void SendReselectionConfirm(std::int32_t abilityId); // 0 keeps the old ability
    void OnRecvReselectionConfirm(const EquipRecycleEvent& event);
    void ShowFailureMessage(std::int32_t title, std::int32_t text);

    State _state = State::BaseEquipSelect;
    std::shared_ptr<UniqueItemData> _piece; // the selected piece of equipment
    std::int32_t _abilityIndex = 0;         // the selected ability slot
    bool _isChangeAbility = false;          // whether the player has accepted the offered ability
};

} // namespace game
