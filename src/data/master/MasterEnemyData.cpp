/*
 * Defines the file layout of an enemy row: the order of the calls is the order of the bytes, for
 * loading and saving alike.
 */
#include "data/master/MasterEnemyData.h"

namespace game {

MasterEnemyData::MasterEnemyData() : MasterTable(2) {}

void EnemyData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Int(nameId);
    file.Int(avatarId);
    file.Byte(elementalType);
    file.Byte(category);
    file.UShort(family);
    file.Short(flags);
    for (float* value : {&encountDistance, &battleHitArea, &walkSpeed, &runSpeed, &dashSpeed, &battleRunSpeed,
                         &battleStepLeftRightSpeed, &battleDamageMoveSpeed})
        file.Float(*value);
    // Version 1 files lack this value; reading it anyway would shift everything after it.
    if (version >= 2)
        file.Float(battleNameplateViewPosY);
    for (std::int32_t& weapon : weaponIds)
        file.Int(weapon);
    file.UShort(scaleMin);
    file.UShort(scaleMax);
    // Stored in pairs: min 0, max 0, min 1, max 1, and so on.
    for (std::size_t i = 0; i < individualMins.size(); ++i) {
        file.SByte(individualMins[i]);
        file.SByte(individualMaxs[i]);
    }
}

} // namespace game
