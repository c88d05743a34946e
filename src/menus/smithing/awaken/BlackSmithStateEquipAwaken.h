#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/awaken/UIEquipAwakenItemDataList.h"

#include <optional>

namespace game {

enum class EquipAwakenResult;
struct EquipAwakenEvent;
struct InventoryUpdateEvent;

// The page that turns equipment into another item, by awakening or derivation. The player first selects the equipment,
// and then the result. The new item keeps the level and the cores, and replaces the old one on the character that wears
// it.
class BlackSmithStateEquipAwaken final : public BlackSmithState {
public:
    BlackSmithStateEquipAwaken(const BlackSmithContext& context, EquipAwakenVariationType variationType);

    void Start() override;
    void End() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    using PushedButtonType = LegacyUIBlackSmithItemList::PushedButtonType;

    bool UpdateButtons() override;
    void UpdateList() override;
    void ShowChanges();
    void OnEndEffect() override { ReturnToEquipList(); }
    void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void SubmitCursor() override;
    void OnUpdateInputButtonHint() override;

    // Equipment selection
    void SelectEquip(const UIBlackSmithItemData& row);
    void ReturnToEquipList();

    // Result selection
    void OpenResults(const UIBlackSmithItemData& row);
    void CloseResults();
    void ShowResults();
    void OnPointerUpResult(std::int32_t index);
    void SelectResult(std::int32_t index);
    const UIEquipAwakenItemData* GetResult() const; // the selected result; null if none
    void Confirm();
    void SendEquipAwaken();
    void ShowAlert(EquipAwakenResult result);

    void OnRecvEquipAwakenEvent(const EquipAwakenEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    // Equips the new item wherever the old one was equipped.
    void PutOn(std::int64_t uniqueId, std::int64_t awakenUniqueId) const;

    bool IsAwaken() const;
    std::int32_t GetTextNumber(std::int32_t ofAwaken, std::int32_t ofDerivation) const;

    const EquipAwakenVariationType _variationType;
    UIEquipAwakenItemDataList _equipAwakenItemDataList;
    bool _isResultList = false;
    std::shared_ptr<UniqueItemData> _selectedEquip;
    std::int32_t _selectedResult = -1;           // index in the list; -1 for none
    std::optional<std::int64_t> _awakenUniqueId; // ID of the new item, until the bag contains it
};

} // namespace game
