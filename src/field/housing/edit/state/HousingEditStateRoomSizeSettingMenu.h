#pragma once

#include "core/const/HousingTypes.h"
#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

class LegacyUIHousingRoomSizeChanger;

// Resizes the room, and buys additional sizes.
class HousingEditStateRoomSizeSettingMenu final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;
    void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event) override;

private:
    LegacyUIHousingRoomSizeChanger& GetMenu() const;
    bool IsUnlocked(HousingRoomSizeFlag size) const;
    bool HasSizeFlags() const;       // whether the server stores all unlocked sizes
    std::string GetSizeName() const; // of the selected size
    void ShowSize(HousingRoomSizeFlag size);
    void AskToUnlock();
    void SendUnlock();
    void Decide();
    void ChangeRoomSize();

    HousingRoomSizeFlag _shown{};
    bool _isUnlocking = false;
};

} // namespace game
