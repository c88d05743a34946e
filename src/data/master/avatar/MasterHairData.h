#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/MasterTable.h"

namespace game {

// A selectable hair style, or a part of one, for one gender. The equivalent for the other gender has the same ID.
struct HairData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(gender);
        file.Int(hairId);
        file.Short(hairIconId);
        file.Short(hairSortId);
        file.Bool(lockFlag);
        file.Short(bitNum);
    }

    GenderType gender{};
    std::int32_t hairId = 0; // the ID used in a character's appearance
    std::int32_t hairIconId = 0;
    std::int32_t hairSortId = 0;
    bool lockFlag = false; // whether the hair must be unlocked; old servers send the unlocked state as flag `bitNum`
    std::int32_t bitNum = 0;
};

class MasterHairData : public MasterTable<HairData> {
public:
    MasterHairData();

    std::span<const HairData> GetListByHairId(std::int32_t hairId) const { return GetListById(hairId); }
};

} // namespace game
