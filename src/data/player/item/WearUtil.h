#pragma once

#include "core/const/EquipmentTypes.h"

namespace game {

class MasterDatas;
struct ItemData;

// What may be worn where. The game offers things by this, and its server judges by it.
class WearUtil {
public:
    // The weapons that a character fights with; null for an empty hand.
    struct Hands {
        const ItemData* main = nullptr;
        const ItemData* sub = nullptr;
        bool canHoldTwo = false; // also a second one that belongs into the right hand
    };

    static bool CanWear(const ItemData& item, ItemEquipType type, EquipsIndex slot, const Hands& hands,
                        const MasterDatas& masterDatas);
    // Over a weapon, another one is only worn for its look if it is of the same kind.
    static bool CanCover(const ItemData& look, const ItemData* weapon);
};

} // namespace game
