#pragma once

#include "data/master/item/MasterItemData.h"

namespace game {

// Additional effects of using an item. The ID is that of the item.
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
