#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

namespace game {

// Assigns a kind of equipment to a group. The file doesn't contain IDs, so don't look up rows by ID.
struct TargetTypeGroupData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(groupId);
        file.Short(itemCategory);
    }

    std::int32_t groupId = 0;
    ItemCategory itemCategory{};
};

class MasterTargetTypeGroupData : public MasterTable<TargetTypeGroupData> {
public:
    MasterTargetTypeGroupData();
};

} // namespace game
