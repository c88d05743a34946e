#pragma once

#include "core/const/EquipmentTypes.h"

namespace game {

class MasterDatas;
struct ItemData;

// Rules for wearing items. The client uses them to offer items, the server to validate requests.
class WearUtil {
public:
    // The weapons in a character's hands. Null means an empty hand.
    struct Hands {
        const ItemData* main = nullptr;
        const ItemData* sub = nullptr;
        bool canHoldTwo = false; // whether a second right-hand weapon is allowed
    };

    static bool CanWear(const ItemData& item, ItemEquipType type, EquipsIndex slot, const Hands& hands,
                        const MasterDatas& masterDatas);
    // Returns whether `look` can replace the appearance of `weapon`: only if both are the same kind of weapon.
    static bool CanCover(const ItemData& look, const ItemData* weapon);
};

} // namespace game
