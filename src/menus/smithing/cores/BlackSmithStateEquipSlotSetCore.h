#pragma once

#include "menus/smithing/cores/BlackSmithCoreState.h"

#include <optional>

namespace game {

struct SetJewelEvent;
struct UIBlackSmithEquipSlotItemData;
struct UIBlackSmithItemData;

// Inserts cores into the slots of equipment, and removes them. The player selects the equipment, a slot and a core. A
// core that is in other equipment is removed from there first; this isn't possible while a character wears that
// equipment.
class BlackSmithStateEquipSlotSetCore final : public BlackSmithCoreState {
public:
    explicit BlackSmithStateEquipSlotSetCore(const BlackSmithContext& context);

    void Start() override;
    void End() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    // AttachedItem lists other equipment from which a core can be removed.
    enum class List { Equip, Core, AttachedItem };

    bool UpdateButtons() override;
    void UpdateList() override;
    void ShowChanges();
    void LoadCores() override { _coreList.cores.LoadSetCore(*_targetEquipItemData, _slotIndex); }
    void CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const override;
    bool CanSortFilter() const override { return !IsSlotList() && _list != List::AttachedItem; }
    void OnPointerUpFilterButton() override;
    void OnPointerUpSortButton() override;
    void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void SubmitCursor() override;
    bool CancelCursor() override;
    void OnUpdateInputButtonHint() override;

    // Equipment and its slots
    void OnPointerUpEquip(const UIBlackSmithItemData& row);
    void ShowEquipSlotList(); // keeps the scroll position
    void ShowEquipList();
    void CloseEquipSlotList();
    void OnPointerUpSlot(const UIBlackSmithEquipSlotItemData& row);
    bool IsSlotList() const; // whether the slots have the input focus

    // Core selection
    void CloseCoreList();
    void OnPointerUpCore(const UIEquipSlotCoreItemData& row);
    void OpenAttachedItemList();
    void CloseAttachedItemList();
    void ReturnToCoreList();
    std::string DescribeAttachedItem(const UIAttachEquipSlotData& other) const;

    void SendEquipSetJewel(const UniqueItemData& equipment, std::int64_t coreId, std::int32_t slotIndex);
    void SetCore(); // inserts the selected core into the slot, or removes it if it is already there
    void OnRecvSetJewelEvent(const SetJewelEvent& event);
    void ChangeCore(UniqueItemData& equipment, std::int32_t slotIndex, std::int64_t coreId) const;
    const std::string& GetText(std::int32_t number) const;

    List _list = List::Equip;
    std::shared_ptr<UniqueItemData> _targetEquipItemData;
    std::int32_t _slotIndex = -1;
    UIEquipSlotCoreItemData _selectedCore;
    bool _detachOtherEquipItem = false;                           // the core is being removed from other equipment
    LegacyUIEquipSlotCoreItemList::PrevScrollData _prevScrollPos; // restored when returning to the core list
};

} // namespace game
