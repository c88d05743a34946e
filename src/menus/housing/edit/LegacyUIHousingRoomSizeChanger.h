#pragma once

#include "core/const/HousingTypes.h"
#include "menus/housing/edit/LegacyUIHousingChoiceWindow.h"

namespace game {

struct FieldContext;

// Selects the size of the room.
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
