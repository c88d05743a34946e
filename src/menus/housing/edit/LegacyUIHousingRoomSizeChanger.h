#pragma once

#include "core/const/HousingTypes.h"
#include "menus/housing/edit/LegacyUIHousingChoiceWindow.h"

namespace game {

struct FieldContext;

// Shows the window in which the player selects the room's size, with the cost of sizes that aren't unlocked yet.
class LegacyUIHousingRoomSizeChanger {
public:
    LegacyUIHousingRoomSizeChanger(UICanvas& canvas, const FieldContext& context); // initially hidden
    void Destroy() { window.Destroy(); }

    // `unlocked`: HousingRoomSizeFlag bits, stored per room.
    void SetRoomSize(HousingRoomSizeFlag selected, std::int32_t unlocked);

    LegacyUIHousingChoiceWindow<LegacyUIHousingRoomSizeListItem> window; // its values are HousingRoomSizeFlag

private:
    const FieldContext& _context;
};

} // namespace game
