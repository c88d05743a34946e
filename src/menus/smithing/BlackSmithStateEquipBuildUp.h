#pragma once

#include "menus/smithing/BlackSmithStateMaterials.h"

namespace game {

struct BuildUpEvent;

// Raises the level of equipment. What is chosen goes to the server in parts, as much at a time as it takes.
class BlackSmithStateEquipBuildUp final : public BlackSmithStateMaterials {
public:
    explicit BlackSmithStateEquipBuildUp(const BlackSmithContext& context);

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowEquip(const UniqueItemData& equip) override;
    void ChooseMaterial(const UIBlackSmithItemData& row) override;
    void ShowPreview() override;
    bool IsEnableUnselected() const override;
    bool IsLevelMax() const; // already
    void Send() override;
    void SendBuildUp();
    std::int32_t SendSome();    // pieces, in stacks
    std::int32_t SendSomeIds(); // to old servers, one by one

    void OnRecvBuildUpEvent(const BuildUpEvent& event);
    std::int32_t GetEquipBuildupExpBonus() const;

    std::int32_t _prevLevel = 0; // when it was sent
    std::int32_t _sentCount = 0; // pieces, last
};

} // namespace game
