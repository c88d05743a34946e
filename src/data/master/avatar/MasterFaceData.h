#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/MasterTable.h"

namespace game {

// A selectable face for one gender. The equivalent for the other gender has the same ID.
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
    std::int32_t faceId = 0; // the ID used in a character's appearance
    std::int32_t faceIconId = 0;
    std::int32_t faceSortId = 0;
    bool lockFlag = false; // whether the face must be unlocked; old servers send the unlocked state as flag `bitNum`
    std::int32_t bitNum = 0;
};

class MasterFaceData : public MasterTable<FaceData> {
public:
    MasterFaceData();

    std::span<const FaceData> GetListByFaceId(std::int32_t faceId) const { return GetListById(faceId); }
};

} // namespace game
