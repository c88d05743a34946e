#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

namespace game {

// A kind of equipment that belongs to a group. The file has no ids, so the table has no lookup either.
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
