#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/awaken/UIEquipAwakenItemDataList.h"

#include <optional>

namespace game {

enum class EquipAwakenResult;
struct EquipAwakenEvent;
struct InventoryUpdateEvent;

// Equipment becomes another item, by awakening or by derivation: the player chooses it first, and then what it shall
// be. It keeps its level and its cores, and whoever wears it wears the other one then.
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

    // Which equipment
    void SelectEquip(const UIBlackSmithItemData& row);
    void ReturnToEquipList();

    // What it shall become
    void OpenResults(const UIBlackSmithItemData& row);
    void CloseResults();
    void ShowResults();
    void OnPointerUpResult(std::int32_t index);
    void SelectResult(std::int32_t index);
    const UIEquipAwakenItemData* GetResult() const; // the selected one, or null
    void Confirm();
    void SendEquipAwaken();
    void ShowAlert(EquipAwakenResult result);

    void OnRecvEquipAwakenEvent(const EquipAwakenEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void PutOn(std::int64_t uniqueId, std::int64_t awakenUniqueId) const; // the one in place of the other

    bool IsAwaken() const;
    std::int32_t GetTextNumber(std::int32_t ofAwaken, std::int32_t ofDerivation) const;

    const EquipAwakenVariationType _variationType;
    UIEquipAwakenItemDataList _equipAwakenItemDataList;
    bool _isResultList = false;
    std::shared_ptr<UniqueItemData> _selectedEquip;
    std::int32_t _selectedResult = -1;           // of the list
    std::optional<std::int64_t> _awakenUniqueId; // what it has become; the bag hears of that next
};

} // namespace game
