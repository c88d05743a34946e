#pragma once

#include "data/master/item/MasterItemData.h"

namespace game {

// What else happens when an item is used, by the item's id.
struct ItemEffectData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.ByteList(itemEffects, [&](ItemEffectInfo& effect) {
            file.Short(effect.type);
            file.Int(effect.value1);
        });
    }

    std::vector<ItemEffectInfo> itemEffects;
};

class MasterItemEffectData : public MasterTable<ItemEffectData> {
public:
    MasterItemEffectData();
};

} // namespace game
