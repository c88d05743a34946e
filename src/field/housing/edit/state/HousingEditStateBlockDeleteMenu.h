#pragma once

#include "field/housing/edit/HousingEditStateBase.h"
#include "menus/housing/edit/LegacyUIHousingDeleteMenu.h"

namespace game {

// Removes all objects from the room, or all of one type.
class HousingEditStateBlockDeleteMenu final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;

private:
    using DeleteType = LegacyUIHousingDeleteMenu::DeleteType;

    void DeleteBlocks(DeleteType type);
};

} // namespace game
