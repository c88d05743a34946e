#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/MasterTable.h"

namespace game {

// A face that can be chosen for one gender. The other gender's has the same id.
struct FaceData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(gender);
        file.Int(faceId);
        file.Short(faceIconId);
        file.Short(faceSortId);
        file.Bool(lockFlag);
        file.Short(bitNum);
    }

    GenderType gender{};
    std::int32_t faceId = 0; // what the look of a character names
    std::int32_t faceIconId = 0;
    std::int32_t faceSortId = 0;
    bool lockFlag = false; // has to be unlocked; old servers tell that by the progress flag `bitNum`
    std::int32_t bitNum = 0;
};

class MasterFaceData : public MasterTable<FaceData> {
public:
    MasterFaceData();

    std::span<const FaceData> GetListByFaceId(std::int32_t faceId) const { return GetListById(faceId); }
};

} // namespace game
