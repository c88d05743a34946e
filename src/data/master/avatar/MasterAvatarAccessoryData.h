/*
 * Combines attachment and placement into one accessory row, keyed by ID.
 */
#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/master/avatar/AvatarAttachmentData.h"
#include "data/master/avatar/AvatarPlacementData.h"

namespace game {

struct AvatarAccessoryData : AvatarAttachmentData, AvatarPlacementData {
    void Serialize(TableFile& file, std::int32_t version);

    // The bone that the offsets, rotations and scales of the placement are relative to.
    EquipmentBoneType equipmentBoneType{};
};

class MasterAvatarAccessoryData : public MasterTable<AvatarAccessoryData> {
public:
    MasterAvatarAccessoryData();
};

} // namespace game
