#pragma once

#include "data/master/MasterTable.h"
#include "data/player/HumanAvatarData.h"

#include <string>

namespace game {

// Which weapons are seen, and how they are held.
enum class CoordinateFlag {
    None = 0,
    FieldSheatheWeapon = 1,
    FieldDrawWeapon = 2,
    BattleSheatheWeapon = 4,
};

// The whole look of a character that no player has: a finished model, or a human who is put together as players are.
struct CoordinateData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsHuman() const { return modelPath.empty(); }

    // Of a finished model.
    std::string modelPath, texturePath, utilityTexturePath, emissiveTexturePath, physicsBonePath;
    std::string motionPath;
    std::string skeletonPath; // of a human
    std::string animationGroupPath;
    HumanAvatarData humanAvatar;
    std::int32_t flags = 0;  // CoordinateFlag
    std::string hitBoneName; // where it is hit
    engine::Vector3 positionOffset;

private:
    void SerializeHuman(TableFile& file, std::int32_t version);
};

class MasterCoordinateData : public MasterTable<CoordinateData> {
public:
    MasterCoordinateData();
};

} // namespace game
