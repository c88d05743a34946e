#pragma once

#include "core/const/HousingTypes.h"
#include "menus/housing/edit/LegacyUIHousingChoiceWindow.h"

namespace game {

struct FieldContext;

// Offers how large the room can be.
class LegacyUIHousingRoomSizeChanger {
public:
    LegacyUIHousingRoomSizeChanger(UICanvas& canvas, const FieldContext& context); // hidden
    void Destroy() { window.Destroy(); }

    // `unlocked` has HousingRoomSizeFlag bits; each room has its own.
    void SetRoomSize(HousingRoomSizeFlag selected, std::int32_t unlocked);

    LegacyUIHousingChoiceWindow<LegacyUIHousingRoomSizeListItem> window; // its values are HousingRoomSizeFlag

private:
    const FieldContext& _context;
};

} // namespace game
