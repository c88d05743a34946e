#pragma once

#include "field/housing/HousingRoom.h"
#include "field/housing/edit/HousingEditStateBase.h"
#include "menus/housing/edit/LegacyUIHousingExteriorMenu.h"

namespace game {

struct HousingRoomUnlockElem;

// The player tries out how the room could look, buys what costs something, and keeps it in the end.
class HousingEditStateExteriorSettingMenu final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;
    void OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent& event) override;

private:
    using TabType = LegacyUIHousingExteriorMenu::TabType;

    LegacyUIHousingExteriorMenu& GetMenu() const;
    const std::string& GetPartName(TabType tab) const;          // of the selected part
    std::string GetPartText(TabType tab) const;                 // with its name
    const HousingRoomUnlockElem* GetElement(TabType tab) const; // null for a part that isn't offered any more
    std::string GetLockedParts() const;                         // a line for each; empty when all can be used
    void ShowExterior(const HousingRoomId& ids);
    void AskToUnlock();
    void Decide();

    HousingRoomId _shown;       // in the room
    std::int32_t _unlockId = 0; // what the server was asked to unlock
};

} // namespace game
