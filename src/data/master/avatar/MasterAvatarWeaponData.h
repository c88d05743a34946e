#pragma once

#include "data/master/avatar/AvatarAttachmentData.h"

namespace game {

struct AvatarWeaponData : AvatarAttachmentData {
    void Serialize(TableFile& file, std::int32_t version);

    bool CanEquipAsSubWeapon() const { return subSheatheId != 0; }

    // Attachment points of the sheathed and drawn weapon, as IDs in MasterAvatarEquipData.
    std::int32_t sheatheId = 0;
    std::int32_t drawId = 0;
    std::int32_t subSheatheId = 0; // attachment point as a sheathed second weapon; 0: can't be a second weapon

    std::int32_t motionType = 0;
    std::string motionName;
};

class MasterAvatarWeaponData : public MasterTable<AvatarWeaponData> {
public:
    MasterAvatarWeaponData();
};

// A weapon that comes with another one for the second hand.
struct AvatarWeaponSetData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(setWeaponId);
    }

    std::int32_t setWeaponId = 0;
};

class MasterAvatarWeaponSetData : public MasterTable<AvatarWeaponSetData> {
public:
    MasterAvatarWeaponSetData();
};

} // namespace game
