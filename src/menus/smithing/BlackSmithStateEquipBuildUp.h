#pragma once

#include "menus/smithing/BlackSmithStateMaterials.h"

namespace game {

struct BuildUpEvent;

// Raises the level of equipment. The chosen materials go to the server in parts, each as large as the server takes.
class BlackSmithStateEquipBuildUp final : public BlackSmithStateMaterials {
public:
    explicit BlackSmithStateEquipBuildUp(const BlackSmithContext& context);

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowEquip(const UniqueItemData& equip) override;
    void ChooseMaterial(const UIBlackSmithItemData& row) override;
    void ShowPreview() override;
    bool IsEnableUnselected() const override;
    bool IsLevelMax() const; // whether the equipment has reached its highest level
    void Send() override;
    void SendBuildUp();
    std::int32_t SendSome();    // sends stacks; returns the number of pieces
    std::int32_t SendSomeIds(); // the same for older servers, which take single pieces

    void OnRecvBuildUpEvent(const BuildUpEvent& event);
    std::int32_t GetEquipBuildupExpBonus() const;

    std::int32_t _prevLevel = 0; // the level when the materials were sent
    std::int32_t _sentCount = 0; // how many pieces the last part had
};

} // namespace game
