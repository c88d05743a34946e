#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class HousingObjectCategory {
    Invalid = 0,
    Block = 1,
    Furniture = 2,
    Npc = 3,
};

enum class HousingBlockCollider {
    None = 0,
    Box = 1,
    Slope = 2,
    Ledge = 3,
    Retreat = 4,
};

enum class HousingObjectFlag {
    None = 0,
    FallEnabled = 1,
    AdjustEnabled = 2,
    GimmickEnabled = 4,
    TriggerEnabled = 8,
    AmbientEnabled = 16,
};

// Furniture or another object that can be placed in a room.
struct HousingObjectData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool HasOptionFlag(HousingObjectFlag flag) const {
        return (flags & static_cast<int>(flag)) == static_cast<int>(flag);
    }

    std::int32_t itemMstId = 0; // ID of the corresponding item in the bag
    HousingObjectCategory category{};
    std::string modelName;
    HousingBlockCollider colliderType{};
    std::int32_t adjustLimitX = 0, adjustLimitY = 0, adjustLimitZ = 0; // maximum offset of the object within its cells
    std::int32_t flags = 0;                                            // HousingObjectFlag
    std::int32_t point = 0;                                            // value that the object adds to the room's score
    std::int32_t gimmickId = 0, triggerId = 0, ambientId = 0;          // IDs in the lists of the housing map; 0: none
    HousingObjectShapeData shapeData;
};

class MasterHousingObjectData : public MasterTable<HousingObjectData> {
public:
    MasterHousingObjectData();
};

} // namespace game
