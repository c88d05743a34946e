/*
 * Transfers armour rows; the utility texture exists from version 4 on, the emissive one from
 * version 5 on.
 */
#include "data/master/avatar/MasterAvatarArmorData.h"

namespace game {

MasterAvatarArmorData::MasterAvatarArmorData() : MasterTable(5) {}

void AvatarArmorData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    SerializePart(file, version >= 4, version >= 5);
    file.Byte(armorType);
    file.Float(heightOffset);
    file.Byte(flags);
    // Version 2 stores one ID.
    if (version >= 2)
        SerializeSubColorIds(file, subColorIds, version >= 3);
}

} // namespace game
