#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

namespace game {

struct EquipLimitBreakToolCategoryData {
    ItemCategory itemCategory{};
};

// The categories of equipment whose limit a tool can break.
struct EquipLimitBreakToolData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.ByteList(categorys, [&](EquipLimitBreakToolCategoryData& data) { file.Short(data.itemCategory); });
    }

    bool HasCategory(ItemCategory itemCategory) const {
        return FindRow(categorys, &EquipLimitBreakToolCategoryData::itemCategory, itemCategory);
    }

    std::vector<EquipLimitBreakToolCategoryData> categorys;
};

class MasterEquipLimitBreakToolData : public MasterTable<EquipLimitBreakToolData> {
public:
    MasterEquipLimitBreakToolData();
};

} // namespace game
