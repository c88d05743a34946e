/*
 * Serializes weapon rows in five versions and sets up the table that pairs a weapon with one for
 * the second hand.
 */
#include "data/master/avatar/MasterAvatarWeaponData.h"

namespace game {

MasterAvatarWeaponData::MasterAvatarWeaponData() : MasterTable(5) {}
MasterAvatarWeaponSetData::MasterAvatarWeaponSetData() : MasterTable(1) {}

void AvatarWeaponData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    SerializePart(file, version >= 3, version >= 5);
    file.Int(sheatheId);
    file.Int(drawId);
    // A new row read from an older version keeps 0 here, so CanEquipAsSubWeapon returns false for
    // it.
    if (version >= 4)
        file.Int(subSheatheId);
    file.Byte(motionType);
    file.Utf8(motionName);
    file.Byte(flags);
    // Version 1 has no sub colour IDs, versions 2 and 3 share one format, and version 4 switches
    // to another.
    if (version >= 2)
        SerializeSubColorIds(file, subColorIds, version >= 4);
}

} // namespace game
