#pragma once

#include "data/master/MasterTable.h"
#include "data/player/HumanAvatarData.h"

#include <string>

namespace game {

// Flags for the visibility and position of weapons.
enum class CoordinateFlag {
    None = 0,
    FieldSheatheWeapon = 1,
    FieldDrawWeapon = 2,
    BattleSheatheWeapon = 4,
};

// The complete appearance of an NPC or enemy: either a single model, or a human assembled from parts like players'
// characters.
struct CoordinateData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsHuman() const { return modelPath.empty(); }

    // These paths are empty for humans.
    std::string modelPath, texturePath, utilityTexturePath, emissiveTexturePath, physicsBonePath;
    std::string motionPath;
    std::string skeletonPath; // only for humans
    std::string animationGroupPath;
    HumanAvatarData humanAvatar;
    std::int32_t flags = 0;  // CoordinateFlag
    std::string hitBoneName; // bone at which hits are shown
    engine::Vector3 positionOffset;

private:
    void SerializeHuman(TableFile& file, std::int32_t version);
};

class MasterCoordinateData : public MasterTable<CoordinateData> {
public:
    MasterCoordinateData();
};

} // namespace game
