/*
 * Declares the state whose two private steps, asking and checking, alternate through dialog
 * callbacks until a name passes or the player cancels.
 */
#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Renames the room.
class HousingEditStateRoomNameChangeMenu final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;

private:
    void AskName(const std::string& name);
    void ChangeRoomName(const std::string& name);
};

} // namespace game
