/*
 * Defines where weapons attach to the body: each row combines a bone, given by type and name, with
 * a placement inherited from AvatarPlacementData.
 */
#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/master/MasterTable.h"
#include "data/master/avatar/AvatarPlacementData.h"

#include <string>

namespace game {

// An attachment point for weapons on the body.
struct AvatarEquipData : IdData, AvatarPlacementData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        file.Byte(equipmentBoneType);
        file.Utf8(boneName);
        // The placement comes last in the row, and its format depends on the version too: the
        // switch is off for version 1 and on from version 2.
        SerializePlacement(file, version >= 2);
    }

    EquipmentBoneType equipmentBoneType{};
    std::string boneName;
};

class MasterAvatarEquipData : public MasterTable<AvatarEquipData> {
public:
    MasterAvatarEquipData();
};

} // namespace game
