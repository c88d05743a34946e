#pragma once

#include "menus/smithing/BlackSmithStateMaterials.h"

namespace game {

struct EquipLevelLimitBreakEvent;

// Raises the maximum level of equipment, using another item of the same type or a tool.
class BlackSmithStateEquipLimitBreak final : public BlackSmithStateMaterials {
public:
    explicit BlackSmithStateEquipLimitBreak(const BlackSmithContext& context);

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowEquip(const UniqueItemData& equip) override;
    void ChooseMaterial(const UIBlackSmithItemData& row) override;
    void ShowPreview() override;
    void Send() override;
    void OnRecvLimitBreakEvent(const EquipLevelLimitBreakEvent& event);
};

} // namespace game
