#pragma once

#include "core/const/HousingTypes.h"
#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct HousingRoomModelData {
    std::int32_t sizeFlag = 0; // HousingRoomSizeFlag: the compatible room sizes
    std::string modelName;
};

// A design for a room's walls, floor, ceiling or landscape.
struct HousingRoomData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    const HousingRoomModelData* GetBySize(HousingRoomSizeFlag sizeFlag) const; // null if not found

    std::string viewName;
    std::vector<HousingRoomModelData> modelDataList;
};

class MasterHousingRoomData : public MasterTable<HousingRoomData> {
public:
    MasterHousingRoomData();

    const HousingRoomModelData* GetModelById(std::int32_t id, HousingRoomSizeFlag sizeFlag) const;

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<HousingRoomData>& rows) override;
};

} // namespace game
