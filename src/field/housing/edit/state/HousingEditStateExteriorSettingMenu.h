#pragma once

#include "field/housing/HousingRoom.h"
#include "field/housing/edit/HousingEditStateBase.h"
#include "menus/housing/edit/LegacyUIHousingExteriorMenu.h"

namespace game {

struct HousingRoomUnlockElem;

// Previews new walls, floors and so on, buys those that aren't free, and applies the selection at the end.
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
    std::string GetPartText(TabType tab) const;                 // including the part's name
    const HousingRoomUnlockElem* GetElement(TabType tab) const; // null for a part that is no longer available
    std::string GetLockedParts() const;                         // one line for each; empty if all are unlocked
    void ShowExterior(const HousingRoomId& ids);
    void AskToUnlock();
    void Decide();

    HousingRoomId _shown;       // the exterior currently displayed in the room
    std::int32_t _unlockId = 0; // the unlock that was requested from the server
};

} // namespace game
