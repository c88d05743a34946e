#pragma once

#include "menus/smithing/cores/BlackSmithCoreState.h"

#include <optional>

namespace game {

struct SetJewelEvent;
struct UIBlackSmithEquipSlotItemData;
struct UIBlackSmithItemData;

// Puts cores into the slots of equipment, and takes them out. The player chooses the equipment, a slot and a core; one
// that sits in other equipment, which nobody wears, is taken out there first.
class BlackSmithStateEquipSlotSetCore final : public BlackSmithCoreState {
public:
    explicit BlackSmithStateEquipSlotSetCore(const BlackSmithContext& context);

    void Start() override;
    void End() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    enum class List { Equip, Core, AttachedItem }; // the last has the other equipment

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

    // The equipment, and its slots
    void OnPointerUpEquip(const UIBlackSmithItemData& row);
    void ShowEquipSlotList(); // the list stays where it is
    void ShowEquipList();
    void CloseEquipSlotList();
    void OnPointerUpSlot(const UIBlackSmithEquipSlotItemData& row);
    bool IsSlotList() const; // whether the keys are there

    // The cores
    void CloseCoreList();
    void OnPointerUpCore(const UIEquipSlotCoreItemData& row);
    void OpenAttachedItemList();
    void CloseAttachedItemList();
    void ReturnToCoreList();
    std::string DescribeAttachedItem(const UIAttachEquipSlotData& other) const;

    void SendEquipSetJewel(const UniqueItemData& equipment, std::int64_t coreId, std::int32_t slotIndex);
    void SetCore(); // the selected one, or none where it is there now
    void OnRecvSetJewelEvent(const SetJewelEvent& event);
    void ChangeCore(UniqueItemData& equipment, std::int32_t slotIndex, std::int64_t coreId) const;
    const std::string& GetText(std::int32_t number) const;

    List _list = List::Equip;
    std::shared_ptr<UniqueItemData> _targetEquipItemData;
    std::int32_t _slotIndex = -1;
    UIEquipSlotCoreItemData _selectedCore;
    bool _detachOtherEquipItem = false;                           // the server is asked for that first
    LegacyUIEquipSlotCoreItemList::PrevScrollData _prevScrollPos; // of the cores, while other equipment is listed
};

} // namespace game
