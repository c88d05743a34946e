#pragma once

#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/cores/LegacyUIEquipSlotExpandToolItemList.h"
#include "net/message/item/RuneMessages.h"

#include <optional>

namespace game {

struct InventoryUpdateEvent;
struct UIBlackSmithItemData;

// Tries to open a closed slot of equipment with a tool. The player selects the equipment, and then the tool.
class BlackSmithStateEquipSlotExpand final : public BlackSmithState {
public:
    explicit BlackSmithStateEquipSlotExpand(const BlackSmithContext& context);

    void Start() override;
    void End() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    bool UpdateButtons() override;
    void UpdateList() override;
    void ShowChanges();
    void OnPointerUpFilterButton() override;
    void OnPointerUpSortButton() override;
    void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void SubmitCursor() override;
    void OnUpdateInputButtonHint() override;

    void OpenToolList(const UIBlackSmithItemData& row);
    void CloseToolList();
    void OnPointerUpTool(const UIEquipSlotExpandToolItemData& row);
    void SendOpenJewelAttachment();
    void OnRecvOpenJewelAttachmentEvent(const OpenJewelAttachmentEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void ShowResult(const OpenJewelAttachmentEvent& result);

    std::shared_ptr<UniqueItemData> _targetEquipItemData; // null if none is selected
    UIEquipSlotExpandToolItemData _selectedEquipSlotExpandTool;
    std::optional<OpenJewelAttachmentEvent> _result; // the server's result, stored until the inventory update arrives
};

} // namespace game
