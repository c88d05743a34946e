#pragma once

#include "menus/smithing/BlackSmithStateMaterials.h"

namespace game {

struct BuildUpEvent;

// Raises the level of equipment. The selected materials are sent in several requests, each as large as the server
// accepts.
class BlackSmithStateEquipBuildUp final : public BlackSmithStateMaterials {
public:
    explicit BlackSmithStateEquipBuildUp(const BlackSmithContext& context);

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowEquip(const UniqueItemData& equip) override;
    void ChooseMaterial(const UIBlackSmithItemData& row) override;
    void ShowPreview() override;
    bool IsEnableUnselected() const override;
    bool IsLevelMax() const;
    void Send() override;
    void SendBuildUp();
    std::int32_t SendSome();    // sends some of the selected stacks; returns the number of items
    std::int32_t SendSomeIds(); // for older servers, which accept only single items

    void OnRecvBuildUpEvent(const BuildUpEvent& event);
    std::int32_t GetEquipBuildupExpBonus() const;

    std::int32_t _prevLevel = 0; // the equipment's level before the request
    std::int32_t _sentCount = 0; // number of items in the last request
};

} // namespace game
