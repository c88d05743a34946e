#pragma once

#include "field/housing/HousingManager.h"

namespace game {

// The room belongs to no map, so it stays where it is when another one is shown for a while: hide it there.
inline void ShowHouse(HousingManager& house, bool shown) {
    const HousingData& room = house.GetHousingData();
    if (!house.IsVisitMode() || !room.roomController) // the editor decides by itself what is seen
        return;
    room.roomController->SetActive(shown);
    for (const auto& block : room.instancedBlockList)
        block->SetActive(shown);
}

} // namespace game
