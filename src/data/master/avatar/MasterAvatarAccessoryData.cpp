/*
 * Transfers accessory rows, joining part and placement fields in file order.
 */
#include "data/master/avatar/MasterAvatarAccessoryData.h"

namespace game {

MasterAvatarAccessoryData::MasterAvatarAccessoryData() : MasterTable(5) {}

void AvatarAccessoryData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    SerializePart(file, true, version >= 5);
    file.Byte(equipmentBoneType);
    SerializePlacement(file, version >= 3);
    file.Byte(flags);
    // Version 1 has no sub colours, versions 2 and 3 have one ID, later ones a list.
    if (version >= 2)
        SerializeSubColorIds(file, subColorIds, version >= 4);
}

} // namespace game
